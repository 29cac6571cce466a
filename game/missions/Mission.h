#pragma once

#include <functional>
#include <map>
#include <utility>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/MissionColor.h"
#include "game/missions/MissionData.h"

namespace game {

class Throwable;

// A mission that the player has accepted and not yet ended: its own tasks, and what stands in the city for it.
class Mission : public engine::Component {
public:
	int missionID = 0;  // of its icon on the map; 0 until it gets one
	MissionColor missionMapColor = MissionColor::Blue;
	std::shared_ptr<const MissionData> missionData;  // as it was written
	const std::string& Name() const { return missionData->missionName; }

	// --- what there is to do
	std::vector<MissionStage> stages;
	int currentStage = 0;
	engine::Ref<MissionTask> currentActiveTask;
	bool HasEnded() const { return currentStage >= static_cast<int>(stages.size()); }
	bool isEntering = false;  // a stage: what its tasks find done already counts once all of them have begun
	const MissionStage& Stage() const { return stages[static_cast<std::size_t>(currentStage)]; }

	// --- its end. There is one: whoever comes first decides it, and nothing can happen to the mission after that.
	bool TakeEnd() { return !std::exchange(isOver_, true); }  // by the caller; false when somebody has
	bool IsOver() const { return isOver_; }
	void Fail(MissionFailReason reason);
	void Abandon();
	// What must be undone when it ends, whichever way.
	void WhenOver(std::function<void()> undo) { undo_.push_back(std::move(undo)); }

	// --- what the city holds for it, by the ids of the data
	engine::Task<> SpawnMissionRequirements();
	// Its tasks let go of all they follow, and what the city holds for it goes once nobody sees it.
	void CleanUpMission();
	std::map<std::string, engine::Ref<engine::Object>> missionNpcsDictionary;
	std::map<std::string, engine::Ref<NPCEventSpawn>> npcEvents;
	std::vector<engine::Ref<engine::Object>> missionInteractableProps;
	std::map<std::string, engine::Ref<Throwable>> uniqueItems;

protected:
	void Started() override;

private:
	void Watch();
	static void WipeStreet();
	void CreateNpcs();
	engine::Task<> CreateMissionNpcEvent();
	void CreateInteractableProps();
	void CreateUniqueItems();
	void CreateMissionTimer();

	bool isOver_ = false;
	std::vector<std::function<void()>> undo_;

	BOOST_DESCRIBE_CLASS(Mission, (engine::Component), (missionID, missionMapColor), (), ())
};

}  // namespace game
