/*
 * Turns missions into plain records, stores them as JSON and brings a new Mission to the point
 * that its record tells. Describe() makes a record, Save() and Load() move the whole set, IsIt()
 * matches a record to a mission and Restore() applies it. Restore() needs a mission with at least
 * one stage.
 */
#include "game/missions/ActiveMissions.h"

#include "engine/base/CopiedFile.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/missions/Mission.h"

namespace game {
namespace {

engine::CopiedFile File() {
	return engine::CopiedFile(PlayFabLogin::OwnFile("MissionSave.Text"));
}

bool HandsOutThings(const MissionStage& stage) {
	return std::ranges::any_of(stage.tasks, [](const auto& task) { return task->HandsOutThings(); });
}

}  // namespace

MissionDataHolder ActiveMissions::Describe(const MissionData& mission) {
	return {mission.missionName, mission._missionId, 0, {}};
}

// The ids of written ones are their places, which another version may have changed.
bool ActiveMissions::IsIt(const MissionData& mission, const MissionDataHolder& left) {
	return mission.missionName == left.missionName &&
		   (!mission.isRandomMission || mission._missionId == left.missionId);
}

MissionDataHolder ActiveMissions::Describe(const Mission& mission) {
	MissionDataHolder holder = Describe(*mission.missionData);
	holder.currentStage = mission.currentStage;
	for (const MissionStage& stage : mission.stages) {
		MissionStageData& data = holder.stages.emplace_back();
		// A task whose progress doesn't last still gets an entry with 0, because Restore() matches
		// tasks by position.
		for (const auto& task : stage.tasks) data.tasks.push_back({task->ProgressLasts() ? task->progress : 0});
	}
	return holder;
}

void ActiveMissions::Restore(const MissionDataHolder& left, Mission& mission) {
	// Keeps the index inside the mission as it is now: a stored 7 becomes 2 when there are three
	// stages.
	const int reached = std::clamp(left.currentStage, 0, static_cast<int>(mission.stages.size()) - 1);
	const auto first = mission.stages.begin();
	// Goes back to the earliest stage before the reached one that hands something out: with 3
	// reached and things handed out in 1, it goes on at 1. If there is none, find_if returns its
	// end, which is the reached stage.
	mission.currentStage = static_cast<int>(std::find_if(first, first + reached, HandsOutThings) - first);
	const auto stage = static_cast<std::size_t>(mission.currentStage);
	// Stored progress is used only for the reached stage itself. A record made from MissionData
	// has no stages and ends here too.
	if (mission.currentStage != reached || stage >= left.stages.size()) return;
	const auto& done = left.stages[stage].tasks;
	const auto& tasks = mission.stages[stage].tasks;
	for (std::size_t i = 0; i < std::min(tasks.size(), done.size()); ++i) tasks[i]->progress = done[i].progress;
}

void ActiveMissions::Save(const MissionSaveData& data) {
	const std::string text = engine::ToJsonText(data);
	if (File().Keep(text)) File().Copy(text);
}

MissionSaveData ActiveMissions::Load() {
	MissionSaveData data;
	try {
		if (const auto stored = File().Read()) engine::ReadJson(*stored, data);
	} catch (const engine::JsonError& error) {
		engine::Log::Error("How far the missions had come can't be read: {}", error.what());
		// Reading may have filled part of data before it threw, so an empty one is returned
		// instead.
		return {};
	}
	return data;
}

}  // namespace game
