/*
 * Puts the owner of each collider through one filter, then tells the handlers in code before the
 * calls set up in scenes.
 */
#include "game/core/TriggerBox.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IOwnerShip.h"

namespace game {

REGISTER_COMPONENT(TriggerBox);

void TriggerBox::TriggerEntered(engine::Collider& other) {
	if (!Notices(other.Owner())) return;
	OnTrigger(other.Owner());
	engine::Run(entered_);
}

void TriggerBox::TriggerLeft(engine::Collider& other) {
	// The filter runs afresh on leaving, so whoever changed layer or tag inside may enter without
	// ever being reported as gone.
	if (!Notices(other.Owner())) return;
	OnExit(other.Owner());
	engine::Run(left_);
}

bool TriggerBox::Notices(const engine::Object& other) const {
	if (layerCheck) return effectedLayer.Has(other.Layer());
	if (tagCheck) return other.HasTag(effectedTag);
	if (!NetworkCheck) return true;
	const auto* player = other.Get<IOwnerShip>();
	return other.HasTag(effectedTag) && player && player->IsLocal();
}

}  // namespace game
