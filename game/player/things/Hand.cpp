#include "game/player/things/Hand.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IDamagable.h"
#include "game/npc/NpcController.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Hit.h"

namespace game {

REGISTER_COMPONENT(Hand);

void Hand::TriggerEntered(engine::Collider& other) {
	auto* hurt = other.Owner().Get<IDamagable>();
	auto* player = Owner().GetInParents<PlayerControllor>();
	if (!hurt || !player) return;
	const auto* person = other.Owner().Get<NpcController>();
	if (person && person->isKnocked) return;
	if (person && _angerZone) {
		constexpr float lasts = 0.1f;  // seconds
		const engine::Ref<engine::Object> zone = &_angerZone->Spawn(Owner().Position(), {1, 0, 0, 0});
		player->Later(lasts, [zone] {
			if (zone) zone->Destroy();
		});
	}
	player->OnSoundEmitted(person ? Sounds::PunchImpact : Sounds::PunchObject);
	const glm::vec3 point = other.ClosestPoint(Owner().Position());
	hurt->Damage(player->Owner());
	player->Get<Player_Hit>()->CreateHitEffect(point);
}

}  // namespace game
