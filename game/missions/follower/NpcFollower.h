#pragma once

#include <memory>

#include "engine/content/Template.h"
#include "game/core/kinds/Emotion.h"
#include "game/core/kinds/IDamagable.h"
#include "game/core/kinds/ISlip.h"
#include "game/core/kinds/ISoundEntity.h"

namespace engine {
class Animator;
class CharacterMover;
class NavAgent;
}  // namespace engine

namespace game {

class EntityEmoji;
class FollowerInteractable;
class FollowerStateMachine;
class PlayerControllor;

// The player's greatest fan, who goes everywhere with them: follows on foot, rides along, lives in the house, films the
// missions and comes for a high five after each.
class NpcFollower : public engine::Component, public IDamagable, public ISlip, public ISoundEntity {
public:
	// --- its beginning: first the player, then the rest
	engine::Ref<PlayerControllor> Player;
	void Initialize();

	// --- in the house
	void SetInHouseInteractable(engine::Object* prop);
	void OnPlayerEnteredHouse();
	void OnPlayerLeftHouse(const glm::vec3& nearestExitSpot);
	void ChangeInHouseInteractable(engine::Object* prop);

	// --- what happens to it
	void Damage(engine::Object& attacker) override;
	void Slip() override;
	void OnKnocked() { isKnocked = true; }
	bool IsKnocked() const { return isKnocked; }
	engine::Event<> OnFollowerRecovered;  // back on its feet after a blow

	// --- for its states
	bool isKnocked = false;
	bool isSlipping = false;
	bool isInHouse = false;
	bool missionEnded = false;
	bool highfiveEnded = false;
	bool InCar = false;  // the player drives
	float _dis = 0.3f;   // metres to the player, as last measured
	float FollowDistance() const { return _followDis; }
	bool IsFarBehind() const { return _dis > 6 * _followDis; }
	bool IsAtHomeWithPlayer() const;  // where it stays however large the house is
	float GetPlayerDistance() const;
	void MeasureDistance() { _dis = GetPlayerDistance(); }
	void LookAtPlayer();  // comes round little by little
	void FacePlayer();
	void StandBesidePlayer();
	void WalkOn(float speed);  // m/s, where it looks
	void GiveWay();            // steps aside when the player walks into it
	// Turns there first, then walks; false when there is no way.
	bool SetDestination(const glm::vec3& destination);
	void SetAgentOn(bool on);
	void SetWalkingAnimation(bool on);
	void SetRunningAnimation(bool on);
	void HoldPhone();
	void HidePhone();
	float Filming() const;  // 0..1
	void SetFilming(float part);
	void CompleteHighFiveState();
	void FailHighFiveState();
	void Activate() { Owner().SetActive(true); }

	engine::Ref<engine::Animator> animator;
	engine::Ref<engine::CharacterMover> characterController;
	engine::Ref<engine::NavAgent> agent;
	engine::Ref<EntityEmoji> emoji;
	engine::Ref<FollowerInteractable> followerInteractable;

	NpcFollower();
	~NpcFollower() override;

protected:
	void Created() override;
	void Disabled() override { isInHouse = false; }
	void Frame() override;

private:
	void OnMissionEnded() { missionEnded = true; }
	void OnMissionNavigationToggledOn();
	void OnMissionNavigationToggledOff();
	void HandlePlayerKnockedEmoji();
	void SetMissionEnded() { missionEnded = false; }
	void GetUp();
	void SetKnockedFalse();
	void Ride() { InCar = true; }
	void Leave() { InCar = false; }
	engine::Routine PlayEmoji(Emotion emotion);
	engine::Routine RampFilming(float to);
	engine::Routine RotateTowardsWayPoint(glm::vec3 point);
	engine::Routine LoadVFX(const engine::Template* effect, float delay);

	float _rotSpeed = 3;                // a second, of the way to the right direction
	float highFiveFailureDelay = 2.5f;  // seconds
	float highFiveCompleteDelay = 1.5f;
	float _timeToGetUp = 1;
	float _followDis = 3;            // metres
	float _phoneAnimationSpeed = 5;  // a second
	engine::Ref<engine::Object> Phone;
	engine::Ref<engine::Object> rec;  // the light of the recording
	engine::Asset<engine::Template> brokenHartVFX;
	engine::Asset<engine::Template> hartVFX;
	engine::RoutineHandle filmingRamp_;
	engine::RoutineHandle turn_;
	bool isInitialized = false;
	std::unique_ptr<FollowerStateMachine> _followerStateMachine;

	BOOST_DESCRIBE_CLASS(NpcFollower, (engine::Component), (agent, emoji, followerInteractable), (),
						 (_rotSpeed, highFiveFailureDelay, highFiveCompleteDelay, _timeToGetUp, _phoneAnimationSpeed,
						  Phone, rec, brokenHartVFX, hartVFX))
};

}  // namespace game
