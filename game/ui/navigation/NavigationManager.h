#pragma once

#include <glm/glm.hpp>

#include "engine/base/Colour.h"
#include "engine/base/Event.h"
#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
class Template;
}

namespace game {

class MissionTask;

// Leads the player through the city with two arrows over their head or car: one points at a place that they chose,
// the other at what the mission wants.
class NavigationManager : public engine::Component {
public:
	static inline engine::Ref<NavigationManager> Instance;

	// Makes the arrows, hidden.
	void Init();
	// Whom the arrows follow: the character, or the car with the player in it.
	void SetPlayer(engine::Object* transform);
	void SetupPlayerDirect() { SetPlayer(_player); }

	// --- where to
	void SetCustomPosition(const glm::vec3& point) { _targetPosition = point; }
	void ToggleCustomTrack(bool state);
	void SetMisionTarget(engine::Object* transform);
	void ToggleMissionTrack(bool state);
	void SetMisionZoneTarget(engine::Object* transform);
	void ToggleMissionZoneTrack(bool state);
	void SetHouseTarget(const glm::vec3& point) { _housePosition = point; }
	void ToggleHouseTrack(bool state) { _followHouse = state; }
	void NavigateToHouse();
	// Rooms lie apart from the city: between them the arrows lead to the door.
	void SetDoor(engine::Object& door, bool leadsOut) { (leadsOut ? wayOut_ : wayIn_) = &door; }
	engine::Object* WayIn() const { return wayIn_; }
	void SetActiveNavigationMission(MissionTask* task);

	void ColorArrow(engine::Object& arrow, const engine::Colour& colour);
	void SetupDebugCommands();
	void ClearDebugCommands();

	engine::Event<> OnTargetReached;  // the place that the player chose
	engine::Event<MissionTask*> OnMissionReached;
	engine::Event<MissionTask*> OnMissionLeftArea;
	engine::Event<> OnArrowToggledOn;
	engine::Event<> OnArrowToggledOff;

	engine::Ref<MissionTask> activeMissionTask;
	engine::Ref<engine::Object> _player;
	engine::Ref<engine::Object> _missionPosition;
	engine::Ref<engine::Object> _missionZonePosition;  // first, while the player has left where missions happen
	engine::Ref<engine::Object> _targetArrow;
	engine::Ref<engine::Object> _missionArrow;
	glm::vec3 _targetPosition{0};

	bool IsFollowingTarget() const { return _followTarget; }
	bool IsFollowingMission() const { return _followMission; }
	const glm::vec3& ArrowOffset() const { return _arrowPosOffset; }

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void FollowPlayerPosition();
	void HandleCarMissionNavigation();
	void HandleCarTargetNavigation();
	void MoveCarArrow(const glm::vec3& offset);
	void Navigate();
	void RotateTowards(engine::Object& arrow, const glm::vec3& target);
	bool HasReached(const glm::vec3& target) const;
	bool IsAtTarget() const;
	bool IsIndoors(const glm::vec3& place) const;
	glm::vec3 WayTo(const glm::vec3& target) const;
	void OnRideCar();
	void OnExitCar();
	void PlaceArrowsAhead(float distance);
	void ActivateCustomTrack() { ToggleCustomTrack(true); }

	engine::Asset<engine::Template> missionArrow;
	engine::Asset<engine::Template> targetArrow;
	float _arrowRotSpeed = 5;  // a second, of the way to the right direction
	glm::vec3 _arrowPosOffset{0, 2, 0};
	float _naviagationMinDistance = 5;  // metres; nearer means that the player is there
	bool isInitiated = false;
	glm::vec3 _housePosition{0};
	engine::Ref<engine::Object> wayIn_;
	engine::Ref<engine::Object> wayOut_;
	bool _followTarget = false;
	bool leadsHome_ = false;
	bool _followHouse = false;
	bool _followMission = false;
	float _distanceFromPlayer = 0;  // metres that the arrows float ahead
	float _distanceFromCar = 3;

	// Where the arrows go around the car, to be seen beside it.
	glm::vec3 sideOffset{-2, 0.2f, 0};
	glm::vec3 sideOffsetPositive{2, 0.2f, 0};
	glm::vec3 originalOffset{0, 0.2f, 0};
	glm::vec3 topOffset{0, 0.2f, 1};
	glm::vec3 bottomOffset{0, 0.2f, -1};
	glm::vec3 rightOffset{2, 0.2f, 0};
	glm::vec3 leftOffset{-2, 0.2f, 0};
	glm::vec3 housePos{-64.7f, 0, -23};
	float carAngle = 120;  // degrees
	bool inCar = false;

	BOOST_DESCRIBE_CLASS(NavigationManager, (engine::Component), (NavigateToHouse), (),
						 (missionArrow, targetArrow, _arrowRotSpeed, _arrowPosOffset, _naviagationMinDistance,
						  _distanceFromPlayer, _distanceFromCar, sideOffset, sideOffsetPositive, originalOffset,
						  topOffset, bottomOffset, rightOffset, leftOffset, housePos, carAngle))
};

}  // namespace game
