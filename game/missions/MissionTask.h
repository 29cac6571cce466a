#pragma once

#include <glm/glm.hpp>

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "game/core/events/GEvent.h"
#include "game/core/kinds/Area.h"
#include "game/missions/MissionFailReason.h"
#include "game/missions/TaskNpcData.h"

namespace engine {
class Object;
}

namespace game {

class Mission;
class MissionTargetLocation;
class MissionTimer;
class TaskRandomizer;
struct EventData;
struct MissionData;

// A task's words: an entry of "MissionStrings" and what stands for its {0}, {1}...
struct TaskLocalizedData {
	std::string key;
	std::vector<std::string> arguments;
	bool isPreparation = false;  // what it says isn't what is counted
	bool operator==(const TaskLocalizedData&) const = default;
};

// One thing to do in a mission. A kind of task follows the game's events from Begin() on and counts with AddProgress();
// when it is finished the mission goes on to its next stage. Authored tasks are never run, only copies of them.
class MissionTask : public engine::Referable {
public:
	// --- authored
	std::string des;  // an entry of "MissionStrings"
	int threshold = 1;
	Area area = Area::Any;                 // where it happens; Any: anywhere
	std::vector<TaskNpcData> taskNpcData;  // the mission's people whom it needs
	bool requiresTimer = false;
	float TimeLimit = 0;                // seconds
	bool isTaskInMissionTimer = false;  // the time of the whole mission runs on
	std::optional<GEvent> rule;         // when this happens the mission has failed

	// --- its life
	static constexpr bool CanBeLost = true;
	void Initialize();          // once, when its stage begins
	void RemoveMissionItems();  // and stops following what happens; any number of times
	bool IsRunning() const { return isInitialized && !ended_; }
	virtual bool IsFinished() const { return progress >= threshold; }
	// What it takes is to be had.
	virtual bool CanBeOffered() const { return true; }
	// Only for players who have one by then.
	virtual bool NeedsCar() const { return false; }
	virtual bool BringsCar() const { return false; }
	// Later stages may need what the player gets here.
	virtual bool HandsOutThings() const { return false; }
	virtual bool IsDoneByHitting() const { return false; }
	// Looks twice a second for what no event tells.
	virtual void Watch() {}
	// What has been done stays done, even when the game is closed meanwhile.
	virtual bool ProgressLasts() const { return true; }
	// Draws what a mission made by chance leaves open.
	virtual void RandomizeTask(TaskRandomizer& random) { (void)random; }

	// --- where the player is led
	void SetMissionTarget();  // the arrow follows this task from now on
	void TaskDeselected() { isActive = false; }
	void LeadOn();  // and says what to do; is asked twice a second, and by whoever knows that something has changed
	// What the player needs first, else the next thing that counts, else the place where to look; none: they are there.
	virtual engine::Object* Target() const;
	bool isActive = false;

	// What there is to do, all in all; and what the player should do just now.
	TaskLocalizedData GetTaskLocalizedData() const { return {des, TextArguments()}; }
	// The same before anybody has taken the mission.
	virtual TaskLocalizedData TextOfOffer(const MissionData& offer) const;
	virtual TaskLocalizedData GetTaskDescription() const;

	int progress = 0;
	bool isInitialized = false;
	engine::Ref<Mission> mission;
	engine::Ref<MissionTargetLocation> missionTargetLocation;
	std::vector<engine::Ref<engine::Object>> taskCreatedGameobjects;
	std::vector<std::string> targetIds;  // who or what has been counted
	engine::Event<> OnTaskFinished;
	engine::Event<Mission*, MissionTask*> OnTaskProgressChanged;

protected:
	virtual void Begin() {}
	virtual void End() {}
	virtual void HandleTimerFinish();
	virtual std::vector<std::string> TextArguments() const { return {}; }

	void AddProgress();
	void Finish();  // and takes everything away
	void TellProgress() { OnTaskProgressChanged(mission, this); }
	void Fail(MissionFailReason reason);

	// Zones to which the player is led.
	MissionTargetLocation* CreateMissionLocationTarget(Area targetArea);
	MissionTargetLocation& CreateMissionLocationTarget(const glm::vec3& position, float radius);
	virtual engine::Object* NextThing() const { return nullptr; }
	// The nearest of them. While there is nobody: the middle of the task's area, where somebody will come by.
	engine::Object* NearestOf(const std::vector<engine::Object*>& people) const;

	MissionTimer* Countdown() const;
	bool CheckIfTargetIsNew(const std::string& id);

private:
	void EndTask();

	bool ended_ = false;
	TaskLocalizedData told_;  // by the card

	BOOST_DESCRIBE_CLASS(MissionTask, (),
						 (des, threshold, area, taskNpcData, requiresTimer, TimeLimit, isTaskInMissionTimer, rule), (),
						 ())
};

}  // namespace game
