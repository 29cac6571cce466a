/*
 * Lights up a thing when it touches the ground and puts the light out when it is picked up. Events
 * of the Throwable and contacts with the ground drive it.
 */
#include "game/player/things/Item_Highlight.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(Item_Highlight);

void Item_Highlight::Created() {
	auto* thing = Get<Throwable>();
	if (!thing) return;
	thing->ItemPicked.Add(this, &Item_Highlight::OnPicked);
	thing->ItemThrown.Add(this, &Item_Highlight::OnDropped);
}

void Item_Highlight::EnableHighlightEffect() {
	if (_highlight) _highlight->SetActive(true);
}

void Item_Highlight::DisableHighLightEffect() {
	if (_highlight) _highlight->SetActive(false);
}

// It lies flat, however the thing came to lie.
void Item_Highlight::LateFrame() {
	// Set anew each frame in world space, because the thing may have turned since.
	if (_highlight && _highlight->IsSwitchedOn()) _highlight->SetRotation({1, 0, 0, 0});
}

void Item_Highlight::OnPicked() {
	_picked = true;
	DisableHighLightEffect();
}

void Item_Highlight::Touched(const engine::Contact& contact) {
	// Ground touched while the thing is carried does not light it.
	if (!_picked && contact.other.Owner().HasTag(ConstStrings::GameObjectsTags::Ground)) EnableHighlightEffect();
}

}  // namespace game
