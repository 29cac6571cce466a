/*
 * Builds a running mission from its written data, as a component on an object of its own, and
 * gives it copies of the tasks so that the shared data stays as it was. Colours are lent from a
 * stack: CreateMission() takes one and OnMissionFinished() puts it back. The rest keeps the best
 * scores, finds throwables, takes away what missions leave in the city and marks one tool on the
 * map. Others reach it through the instance that Created() sets.
 */
#include "game/missions/MissionSystem.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/account/line/CatalogUtil.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/kinds/Equipment.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionTaskKinds.h"
#include "game/missions/MultiSlipDetection.h"
#include "game/missions/MultiSlipMission.h"
#include "game/missions/RoleMission.h"
#include "game/missions/TutorialMission.h"
#include "game/missions/city/MissionObjectDestroy.h"
#include "game/missions/city/MissionThing.h"
#include "game/player/things/Throwable.h"
#include "game/player/things/ThrowableManager.h"
#include "game/ui/map/PointOfIntreset.h"
#include "game/ui/map/WorldMap.h"

namespace game {

REGISTER_COMPONENT(MissionSystem);

namespace {

// The order of the tests decides: a tutorial wins over a role, and a role over the number to slip.
// Without either, npcToSlip 0 gives a plain Mission, 1 a plain Mission with a MultiSlipDetection
// beside it, and 3 a MultiSlipMission that is told 3.
Mission& AddMission(engine::Object& object, const MissionData& data) {
	if (data.IsTutorial()) return object.Add<TutorialMission>();
	if (data.targetRole != NpcAction::None) {
		auto& mission = object.Add<RoleMission>();
		mission.targetRole = data.targetRole;
		return mission;
	}
	if (data.npcToSlip == 1) object.Add<MultiSlipDetection>();
	if (data.npcToSlip <= 1) return object.Add<Mission>();
	auto& mission = object.Add<MultiSlipMission>();
	mission.npcToSlip = data.npcToSlip;
	return mission;
}

}  // namespace

void MissionSystem::Created() {
	instance = this;
	MissionScores = PlayerData::Current().missionScores;
}

// --- running missions

Mission& MissionSystem::CreateMission(std::shared_ptr<const MissionData> missionData, engine::Object& parent) {
	Mission& mission = AddMission(engine::World::Current().Create(missionData->missionName, &parent), *missionData);
	// Colours go out from the back: Blue first, then Green, then Red. A fourth mission at the same
	// time finds the stack empty and keeps the colour it was made with.
	if (!missionColors.empty()) {
		mission.missionMapColor = missionColors.back();
		missionColors.pop_back();
	}
	for (const MissionStage& stage : missionData->stages) {
		MissionStage& own = mission.stages.emplace_back();
		for (const auto& task : stage.tasks) {
			own.tasks.push_back(CopyOf(*task));
			// A task finds its mission only through this, and Initialize() uses it without a
			// check.
			own.tasks.back()->mission = &mission;
		}
	}
	// Moved last, since the loop above still reads the stages through it.
	mission.missionData = std::move(missionData);
	return mission;
}

void MissionSystem::OnMissionFinished(const Mission& mission) {
	missionColors.push_back(mission.missionMapColor);
	// Ids start at 1 and are given out when an icon is first drawn, so 0 means there is none to
	// remove.
	if (WorldMap::Instance && mission.missionID) WorldMap::Instance->RemoveIcon(mission.missionID);
}

void MissionSystem::AddScore(const std::string& type, float score) {
	// An entry that exists is left alone here: with 5 stored, a 3 keeps the 5 and an 8 replaces
	// it. PlayerData is told each score, also a lower one.
	const auto [best, isNew] = MissionScores.try_emplace(type, score);
	if (!isNew) best->second = std::max(best->second, score);
	PlayerData::Current().AddMissionScore(type, score);
}

std::vector<Throwable*> MissionSystem::GetThrowables(ThrowableType throwableType) const {
	std::vector<Throwable*> found;
	if (!ThrowableManager::Instance) return found;
	for (const auto& item : ThrowableManager::Instance->ThrowablesInScene()) {
		if (item && item->throwableType == throwableType) found.push_back(item);
	}
	return found;
}

// --- what missions leave behind

void MissionSystem::CleanUp(engine::Object* object) {
	if (!object || MissionThing::LeaveInHand(*object)) return;
	if (!object->IsActive()) return object->Destroy();
	// Asking twice for the same object adds no second component.
	object->GetOrAdd<MissionObjectDestroy>();
}

void MissionSystem::ForceCleanUp(engine::Object& object) {
	object.GetOrAdd<MissionObjectDestroy>().DestroyNow();
}

void MissionSystem::ForceCleanUp() {
	for (auto* left : engine::World::Current().FindAll<MissionObjectDestroy>()) left->DestroyNow();
}

void MissionSystem::AddPointOfInterest(engine::Object& tool, const Equipment& equipment) {
	// One tool at a time is marked, so the mark of the one before goes first.
	RemovePointOfIntrests();
	toolPointOfIntreset = &tool.Add<PointOfIntreset>();
	const rules::CatalogItem* item = CatalogUtil::GetCatalogItemById(equipment.Name);
	toolPointOfIntreset->PointName = item ? item->DisplayName : "";
	toolPointOfIntreset->_iconSprite = equipment.Pic;
	toolPointOfIntreset->_dynamic = true;
	toolPointOfIntreset->Init();
}

void MissionSystem::RemovePointOfIntrests() {
	if (toolPointOfIntreset) toolPointOfIntreset->Destroy();
}

}  // namespace game
