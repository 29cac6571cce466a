#include "game/player/things/Item_Highlight.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"

namespace game {

REGISTER_COMPONENT(Item_Highlight);

void Item_Highlight::EnableHighlightEffect() {
	_highlight->SetActive(true);
}

void Item_Highlight::DisableHighLightEffect() {
	_highlight->SetActive(false);
}

void Item_Highlight::OnPicked() {
	_picked = true;
	DisableHighLightEffect();
}

void Item_Highlight::Touched(const engine::Contact& contact) {
	if (!_picked && contact.other.Owner().HasTag(ConstStrings::GameObjectsTags::Ground)) EnableHighlightEffect();
}

}  // namespace game
