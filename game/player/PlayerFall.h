#pragma once

#include "engine/behaviour/StateGraph.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/ISlip.h"

namespace engine {
class Animator;
class CapsuleCollider;
class CharacterMover;
class ImpulseSource;
}  // namespace engine

namespace game {

class PlayerControllor;
class Player_Hit;

// What brings the player down, a blow or a slippery thing, and how they get up again: not by themselves.
class PlayerFall : public engine::Component, public ISlip {
public:
	void Slip() override;
	// By the person with this id; nothing happens to whoever is down, or was hit a moment ago.
	void GetHit(const glm::vec3& point, const std::string& npcId);
	engine::Event<const std::string&> PlayerKnocked;  // by the person with this id
	engine::Event<> PlayerSlipped;

	bool OnGround() const { return onGround_; }
	bool IsKnocked() const { return onGround_ || isSlipping_ || isKnocked; }
	float Pace() const;  // 0..1 of the usual one: the legs come under the body only little by little

protected:
	void Created() override;
	void Frame() override;

private:
	void LoseFooting();
	void SlippingState();
	void LieDown();
	void PlayerOnGround();
	void Revive();
	void StandUp();

	engine::Ref<engine::Object> headacheParticle;
	engine::Ref<engine::CapsuleCollider> _triggerCollider;  // what the blows of others meet

	engine::StateGraph states_;
	bool onGround_ = false;
	bool isSlipping_ = false;
	bool isKnocked = false;
	float _invincibiltyTimer = 0;  // seconds left
	float _currentTime = 0;        // seconds on the ground
	engine::Ref<PlayerControllor> player_;
	engine::Ref<Player_Hit> blows_;
	engine::Ref<engine::Animator> animator_;
	engine::Ref<engine::CharacterMover> mover_;
	engine::Ref<engine::ImpulseSource> _cameraImpulse;

	BOOST_DESCRIBE_CLASS(PlayerFall, (engine::Component), (), (), (headacheParticle, _triggerCollider))
};

}  // namespace game
