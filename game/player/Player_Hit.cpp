#include "game/player/Player_Hit.h"

#include <array>
#include <span>

#include "engine/base/Maths.h"
#include "engine/physics/CharacterMover.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IDamagable.h"
#include "game/npc/NpcController.h"
#include "game/player/PlayerControllor.h"
#include "game/player/things/Throwable.h"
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

bool Player_Hit::FaceTarget() {
	constexpr float reach = 1.6f;   // metres
	constexpr float sideways = 75;  // degrees
	const glm::vec3 here = Owner().Position(), ahead = Owner().Forward();
	std::array<engine::Ref<engine::Collider>, 32> near;
	const int count = engine::PhysicsWorld::Current().OverlapSphere(here + engine::Up, reach, near, engine::Layers::All,
																	engine::Triggers::Ignored);
	glm::vec3 best(0);
	for (const auto& collider : std::span(near).first(static_cast<std::size_t>(count))) {
		const engine::Object& thing = collider->Owner();
		const auto* person = thing.Get<NpcController>();
		// Neither oneself nor the fan, and nobody who lies on the ground.
		if (!thing.Get<IDamagable>() || thing.Get<engine::CharacterMover>() || thing.Get<Throwable>()) continue;
		if (person && person->Life().isKnocked) continue;
		const glm::vec3 way = (collider->ClosestPoint(here + engine::Up) - here) * glm::vec3(1, 0, 1);
		const bool isNearer = best == glm::vec3(0) || glm::length(way) < glm::length(best);
		if (glm::length(way) > 0.05f && isNearer && engine::Angle(ahead, way) < sideways) best = way;
	}
	if (best == glm::vec3(0)) return false;
	_playerControllor->desiredDirection = engine::Normalised(best);
	Owner().SetRotation(engine::LookRotation(best));
	return true;
}

void Player_Hit::CreateHitEffect(const glm::vec3& point) const {
	VFXManager::Show(hitParticle, point);
}

}  // namespace game
