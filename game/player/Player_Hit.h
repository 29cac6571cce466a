#pragma once

#include <glm/glm.hpp>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Animator;
}

namespace game {

class Hands;
class PlayerControllor;

// The player's blows, and where those of others arrive.
class Player_Hit : public engine::Component {
public:
	// Uses what the hands hold; with nothing in them, the fists.
	void Attack();
	void BreakOff();  // in the middle of a blow
	// While the arm swings, the weapon or the fist hurts what it meets.
	void ActivateDamageBox();
	void DeActivateDamgeBox();
	// A blow from there at whatever that is. Whether it was a person who felt it.
	bool Strike(engine::Collider& other, const glm::vec3& from);

	// By the person with this id.
	void TakeHit(const glm::vec3& point, const std::string& npcId);
	void CreateHitEffect(const glm::vec3& point) const;

protected:
	void Created() override;

private:
	void FaceTarget();
	engine::Routine StepCloser(glm::vec3 way);  // metres
	engine::Routine ResetAttack();

	engine::Asset<engine::Template> hitParticle;
	engine::Ref<engine::Object> _damageBox;  // the fist
	engine::RoutineHandle attackReset;
	engine::RoutineHandle step_;
	engine::Ref<PlayerControllor> _playerControllor;
	engine::Ref<Hands> hands_;
	engine::Ref<engine::Animator> animator_;
	BOOST_DESCRIBE_CLASS(Player_Hit, (engine::Component), (), (), (hitParticle, _damageBox))
};

}  // namespace game
