#include "game/player/Player_Hit.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IDamagable.h"
#include "game/npc/NpcController.h"
#include "game/player/PlayerControllor.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(Player_Hit);

void Player_Hit::Created() {
	_playerControllor = Get<PlayerControllor>();
}

void Player_Hit::TakeHit(const glm::vec3& point, const std::string& npcId) {
	_playerControllor->OnSoundEmitted(Sounds::PunchImpact);
	_playerControllor->GetHit(point, npcId);
}

bool Player_Hit::Strike(engine::Collider& other, const glm::vec3& from) {
	// As far as a thing is heard or smelled, one doesn't hit it.
	auto* hurt = other.IsTrigger() ? nullptr : other.Owner().Get<IDamagable>();
	const auto* person = other.Owner().Get<NpcController>();
	if (!hurt || (person && person->Life().isKnocked)) return false;
	_playerControllor->OnSoundEmitted(person ? Sounds::PunchImpact : Sounds::PunchObject);
	const glm::vec3 point = other.ClosestPoint(from);
	hurt->Damage(Owner());
	CreateHitEffect(point);
	return person;
}

void Player_Hit::CreateHitEffect(const glm::vec3& point) const {
	VFXManager::Show(hitParticle, point);
}

}  // namespace game
