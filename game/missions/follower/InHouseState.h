#pragma once

#include "engine/scene/Object.h"
#include "game/missions/follower/FollowerState.h"

namespace game {

// Makes itself at home: watches television, plays, dances.
class InHouseState : public FollowerState {
public:
	using FollowerState::FollowerState;
	void OnEnter() override;
	void OnUpdate() override;
	void OnExit() override;

	void ChangeInteractableLocation(engine::Object* prop);

	engine::Ref<engine::Object> interactableLocation;
	float originalPhoneAnimation = 0;  // whether it films once it is outside
	bool isPlayerInHouse = false;

private:
	void MoveTowardsInteractablePoint();
	void PlayLocationAnimation();

	bool reachedDistanation = false;
};

}  // namespace game
