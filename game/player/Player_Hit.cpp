#include "game/player/Player_Hit.h"

#include "engine/scene/ClassInfo.h"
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

void Player_Hit::CreateHitEffect(const glm::vec3& point) const {
	VFXManager::Show(hitParticle, point);
}

}  // namespace game
