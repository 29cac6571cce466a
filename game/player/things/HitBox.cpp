#include "game/player/things/HitBox.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IDamagable.h"

namespace game {

REGISTER_COMPONENT(HitBox);

void HitBox::TriggerEntered(engine::Collider& other) {
	if (auto* hurt = other.Owner().Get<IDamagable>()) hurt->Damage(Owner());
}

}  // namespace game
