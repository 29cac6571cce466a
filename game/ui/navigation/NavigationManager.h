#pragma once

#include <glm/glm.hpp>

#include <array>

#include "engine/base/Event.h"
#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
class Template;
}

namespace game {

class MissionTask;

// Leads the player through the city with two arrows beside them or over the car: one points at a place that they chose,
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
	// The zone is where missions happen: back there comes first.
	enum class Goal { Chosen, Mission, Zone };
	void Guide(Goal goal, const glm::vec3& place);
	void Guide(Goal goal, engine::Object& thing);  // wherever it goes, as long as it is there
	void EndGuide(Goal goal);
	bool Guides(Goal goal) const { return Of(goal).leads; }
	glm::vec3 PlaceOf(Goal goal) const;
	engine::Object* ThingOf(Goal goal) const { return Of(goal).leads ? Of(goal).thing.Get() : nullptr; }
	void NavigateToHouse();
	// Rooms lie apart from the city: between them the arrows lead to the door.
	void SetDoor(engine::Object& door, bool leadsOut) { (leadsOut ? wayOut_ : wayIn_) = &door; }
	engine::Object* WayIn() const { return wayIn_; }
	glm::vec3 InCity(const glm::vec3& place) const;  // what lies in the rooms is there behind the door
	void SetActiveNavigationMission(MissionTask* task);

	void SetupDebugCommands();
	void ClearDebugCommands();

	engine::Event<> OnTargetReached;   // the place that the player chose
	engine::Event<> OnArrowToggledOn;  // the mission's
	engine::Event<> OnArrowToggledOff;

	engine::Ref<MissionTask> activeMissionTask;
	engine::Ref<engine::Object> _player;
	engine::Ref<engine::Object> _targetArrow;
	engine::Ref<engine::Object> _missionArrow;

	const glm::vec3& ArrowOffset() const { return _arrowPosOffset; }

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	struct Way {
		bool leads = false;
		bool hasThing = false;
		engine::Ref<engine::Object> thing;
		glm::vec3 place{0};  // without one
	};
	Way& Of(Goal goal) { return ways_[static_cast<std::size_t>(goal)]; }
	const Way& Of(Goal goal) const { return ways_[static_cast<std::size_t>(goal)]; }
	engine::Object* ArrowOf(Goal goal) const { return goal == Goal::Chosen ? _targetArrow : _missionArrow; }
	void Begin(Goal goal, Way way);
	void Point(Goal goal);
	void Navigate();
	bool IsThere() const;
	bool IsIndoors(const glm::vec3& place) const;
	glm::vec3 ByTheDoor(const glm::vec3& target) const;

	void FollowPlayerPosition();
	glm::vec3 BesideCar(Goal goal) const;
	void OnRideCar();
	void OnExitCar();
	void PlaceArrowsAhead(float distance);
	void TrackHouse(bool on);
	void TrackMission(bool on);
	void TrackCustom(bool on);
	void TrackAgain() { TrackCustom(true); }

	engine::Asset<engine::Template> missionArrow;
	engine::Asset<engine::Template> targetArrow;
	float _arrowRotSpeed = 5;  // a second, of the way to the right direction
	glm::vec3 _arrowPosOffset{0, 2, 0};
	float _naviagationMinDistance = 5;  // metres; nearer means that the player is there
	float _distanceFromPlayer = 0;      // metres that the arrows float ahead
	float _distanceFromCar = 3;
	glm::vec3 sideOffset{2, 0.2f, 1};  // from the car: over its roof, and back where they point sideways
	glm::vec3 housePos{-64.7f, 0, -23};
	float carAngle = 120;  // degrees to the car's way; from half of it on an arrow points sideways

	std::array<Way, 3> ways_;
	engine::Ref<engine::Object> wayIn_;
	engine::Ref<engine::Object> wayOut_;
	bool leadsHome_ = false;
	bool inCar = false;

	BOOST_DESCRIBE_CLASS(NavigationManager, (engine::Component), (NavigateToHouse), (),
						 (missionArrow, targetArrow, _arrowRotSpeed, _arrowPosOffset, _naviagationMinDistance,
						  _distanceFromPlayer, _distanceFromCar, sideOffset, housePos, carAngle))
};

}  // namespace game
