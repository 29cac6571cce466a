#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/core/kinds/ITarget.h"
#include "game/player/Stamina.h"
#include "game/player/controls/PlayerInputData.h"

namespace engine {
class Animator;
class CharacterMover;
class ParticleEffect;
}  // namespace engine

namespace game {

class PlayerFall;

// The player's character on foot: walks, and runs as long as its breath lasts. Others can freeze it, send it to a
// place, or let it pose. Its blows are Player_Hit's, its falls PlayerFall's.
class PlayerControllor : public engine::Component, public ITarget, public ISoundEntity {
public:
	// --- how it is
	bool isRunning = false;
	bool isWalking = false;
	bool isMoving = false;
	Stamina stamina;
	bool lockRotation = false;
	bool inHouse = false;
	bool switchSpeed = false;  // runs at `editSpeed`
	bool switchInput = false;  // goes the other way
	bool randomAim = false;    // throws anywhere
	glm::vec3 desiredDirection{0, 0, 1};
	bool Frozen() const;  // the controls are not its own just now
	bool IsKnocked() override;
	bool IsProtected() override;

	// --- what others make it do
	void DisableMovement();
	void EnableMovement();
	void SetTarget(engine::Object* target);
	void PlayInteraction(engine::Object& target);  // a high-five, face to face
	void PlayerPose();
	void PlayerSelfi();
	void ActivePhone(bool inHand);
	void ResetAnimParams();
	void ResetSounds();  // its steps, until the next one
	void SetPlayerInput(const PlayerInputData& data) { input_ = data; }
	const PlayerInputData& GetPlayerInput() const { return input_; }

protected:
	void Created() override;
	void Started() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void PlayerNormalLoop();
	void StandStill();

	void Move(const glm::vec3& way);
	void Turn(const glm::vec3& way);
	void Hurry(bool run);
	void RaiseDust(engine::ParticleEffect* dust);
	void MoveToTarget();
	engine::Routine HighFive();

	float moveSpeed = 3;  // m/s
	float runSpeed = 6;
	float editSpeed = 6;
	float currentSpeed = 3;
	float _rotSpeed = 10;
	float currentDistanceTimeout = 0;
	bool runOrderTaken = false;
	bool shouldVibrate = true;
	bool runningIsActive = false;
	bool walkIsActive = false;

	PlayerInputData input_;
	engine::Ref<engine::Object> Target;
	engine::Ref<engine::Animator> animator_;
	engine::Ref<engine::CharacterMover> mover_;
	engine::Ref<PlayerFall> fall_;
	engine::Ref<engine::ParticleEffect> sprintParticle;
	engine::Ref<engine::ParticleEffect> normalParticle;
	engine::Ref<engine::Object> phone;

	BOOST_DESCRIBE_CLASS(PlayerControllor, (engine::Component), (), (),
						 (moveSpeed, runSpeed, editSpeed, _rotSpeed, sprintParticle, normalParticle, phone))
};

}  // namespace game
