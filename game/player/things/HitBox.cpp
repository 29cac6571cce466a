/*
 * Turns a touch into a blow: below a Player_Hit the player strikes it, otherwise the touched
 * object's own IDamagable takes the damage.
 */
#include "game/player/things/HitBox.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IDamagable.h"
#include "game/player/Player_Hit.h"

namespace game {

REGISTER_COMPONENT(HitBox);

void HitBox::TriggerEntered(engine::Collider& other) {
	// Who swings it has struck the blow.
	if (auto* player = Owner().GetInParents<Player_Hit>())
		player->Strike(other, Owner().Position());
	else if (auto* hurt = other.Owner().Get<IDamagable>())
		hurt->Damage(Owner());
}

}  // namespace game
