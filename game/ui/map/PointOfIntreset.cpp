/*
 * Has the world map draw an icon for its object, on Init or on enabling with autoInit, and erase
 * it on disabling unless the point is permanent.
 */
#include "game/ui/map/PointOfIntreset.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/SpriteAsset.h"
#include "game/ui/map/WorldMap.h"

namespace game {

REGISTER_COMPONENT(PointOfIntreset);

int PointOfIntreset::ID() const {
	return Owner().Id();
}

glm::vec3 PointOfIntreset::Position() const {
	return Owner().Position();
}

void PointOfIntreset::Enabled() {
	if (autoInit) Init();
}

void PointOfIntreset::Disabled() {
	if (permenant) return;
	RequestEraseIcon();
	if (_dynamic && WorldMap::Instance) WorldMap::Instance->RemoveFromDynamicList(this);
}

void PointOfIntreset::Init() {
	// Only a permanent point remembers that it was drawn; others are erased on disabling and so
	// may ask again.
	if (!WorldMap::Instance || (permenant && set)) return;
	set = permenant;
	RequestDrawIcon(_dynamic, this, _iconSprite.Get());
}

void PointOfIntreset::RequestDrawIcon(bool dynamic, PointOfIntreset* point, const engine::Sprite* sprite) {
	// The id is the object's own, and RequestEraseIcon names the icon by the same one.
	WorldMap::Instance->RequestIconDraw(Position(), ID(), _iconType, PointName, dynamic, offsetInWorld, point, sprite);
}

void PointOfIntreset::RequestEraseIcon() {
	if (WorldMap::Instance) WorldMap::Instance->RemoveIcon(ID());
}

}  // namespace game
