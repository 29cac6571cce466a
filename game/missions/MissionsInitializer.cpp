/*
 * Creates missions, prepares them, hands them to MissionsHandler and takes them away again. The
 * ways to load differ in their conditions and in who pays, but they all pass through Create, which
 * puts the mission on the list, and Load, which waits for Prepare before it starts it. Success,
 * failure and abandonment all end in Remove. The list is saved after a start, at task progress and
 * after a removal, so that running missions can be taken up again.
 */
#include "game/missions/MissionsInitializer.h"

#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/Statics.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/ActiveMissions.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionNavigator.h"
#include "game/missions/MissionReward.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/city/MissionNpcLocation.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/CurrencyForumlas.h"

namespace game {

REGISTER_COMPONENT(MissionsInitializer);

namespace {

const Statics::Cleaner missionsInitializerCleaner([] { MissionsInitializer::OnMissionInitialized.Clear(); });

}  // namespace

void MissionsInitializer::Created() {
	Instance = this;
	// The last city may have been left in the middle of one.
	MissionsHandler::hasMissionStarted = false;
	MissionNpcLocation::Get().Reset();
	PlayerOnScreenControls::tellsHowToHit = false;
	engine::Console::Add("Fail", "End mission with fail", this, &MissionsInitializer::EndMissionFailed);
	engine::Console::Add("Finish", "End mission with success", this, &MissionsInitializer::EndMissionSuccess);
}

// After everybody who wants to look at a mission before it is gone.
void MissionsInitializer::Started() {
	// Remove destroys the mission's object, so listeners called after these could no longer use
	// it.
	MissionsHandler::MissionEnded.Add(this, &MissionsInitializer::RemoveInitializedMission);
	MissionsHandler::OnMissionFailed.Add(this, &MissionsInitializer::RemoveTimerExpiredMission);
	MissionsHandler::MissionAbandoned.Add(this, &MissionsInitializer::RemoveAbandonedMission);
}

// Both commands are bound to this object and must not outlast it.
void MissionsInitializer::Destroyed() {
	engine::Console::Remove("Fail");
	engine::Console::Remove("Finish");
}

// --- beginning

void MissionsInitializer::LoadAndInitialize(std::shared_ptr<const MissionData> mission) {
	// With three missions on the list the call does nothing.
	if (MissionLimitReached()) return;
	LoadMission(std::move(mission), false, Energy::Taken);
}

engine::Task<> MissionsInitializer::LoadAndInitializeSpecificMission(std::shared_ptr<const MissionData> mission,
																	 bool bypass) {
	if (!MissionLimitReached()) co_await LoadMission(std::move(mission), bypass);
}

engine::Task<> MissionsInitializer::LoadAndInitializeTutorial(std::shared_ptr<const MissionData> mission) {
	if (MissionLimitReached()) co_return;
	// Worked out first, because the next line moves `mission` away.
	const int energy = rules::CurrencyForumlas::GetMissionEnergy(mission->missionDifficulty);
	co_await LoadMission(std::move(mission), false);
	PlayerData::Current().energy -= energy;
}

void MissionsInitializer::LoadFailedMission(std::shared_ptr<const MissionData> mission) {
	// Stricter than the limit of three: no other mission may be on the list, and none may be held
	// back.
	if (!CanLoadMission()) return;
	MissionSystem::instance->ForceCleanUp();
	// Logged before the move below, while the name can still be read.
	FirebaseAnalyticsClient::LogEvent(EventName::Retry_Mission, {{"Mission_Name", mission->missionName}}, true);
	LoadMission(std::move(mission), false);
}

void MissionsInitializer::LoadLeftMission(std::shared_ptr<const MissionData> mission, const MissionDataHolder& left) {
	if (!CanLoadMission()) return;
	Mission& again = Create(std::move(mission));
	// Between creating and loading: it needs the mission object, and Load goes on to begin a
	// stage.
	ActiveMissions::Restore(left, again);
	Load(&again, false, Energy::Free);
}

// Create runs right in this call and not after a wait, so the mission counts towards the limit
// while it is still being prepared.
engine::Task<> MissionsInitializer::LoadMission(std::shared_ptr<const MissionData> data, bool bypass, Energy energy) {
	return Load(&Create(std::move(data)), bypass, energy);
}

Mission& MissionsInitializer::Create(std::shared_ptr<const MissionData> data) {
	// Taking any mission settles the open offer, which is then no longer saved.
	offeredOnceMore_ = nullptr;
	Mission& mission = MissionSystem::instance->CreateMission(std::move(data), Owner());
	initializedMissions.emplace_back(&mission);
	return mission;
}

engine::Task<> MissionsInitializer::Load(engine::Ref<Mission> mission, bool bypass, Energy energy) {
	const auto preparation = Prepare(mission);
	const bool ready = co_await preparation;
	// The mission can disappear while its preparation waits, so the reference is checked again.
	if (!ready || !mission) co_return;
	// Paid only once everything is in place. A mission loaded as Free skips the promise of a
	// reward here as well as the energy.
	if (energy == Energy::Taken) {
		MissionReward::Promise(*mission->missionData);
		PlayFabController::ConsumeEnergy(mission->missionData->missionDifficulty);
	}
	MissionsHandler::Instance->StartMission(mission, bypass);
	// StartMission may run through to the end if the tasks are finished already; the mission's
	// object is then destroyed.
	if (!mission) co_return;
	SaveActiveMissions();
	// Added for bypassed missions too, unlike the listeners of MissionsHandler, so their progress
	// is also saved.
	for (const MissionStage& stage : mission->stages) {
		for (const auto& task : stage.tasks)
			task->OnTaskProgressChanged.Add(this, &MissionsInitializer::SaveActiveMissions);
	}
}

void MissionsInitializer::SaveActiveMissions() {
	MissionSaveData& data = GameManager::Instance->missionSaveData;
	// Built anew each time: two running missions and one on offer give three entries, with the
	// offer last.
	data.missionDataHolder.clear();
	for (const auto& mission : initializedMissions) {
		if (mission) data.missionDataHolder.push_back(ActiveMissions::Describe(*mission));
	}
	if (offeredOnceMore_) data.missionDataHolder.push_back(ActiveMissions::Describe(*offeredOnceMore_));
	ActiveMissions::Save(data);
}

// Without what it needs there is no mission, and it costs nothing. An advertisement for another try is seen to its end.
engine::Task<bool> MissionsInitializer::Prepare(engine::Ref<Mission> mission) {
	try {
		co_await mission->SpawnMissionRequirements();
	} catch (const std::exception& error) {
		engine::Log::Error("The mission {} can't begin: {}", mission->Name(), error.what());
		mission->TakeEnd();
		// Before Remove, which destroys the mission's object. The mission has been on the list
		// since Create, so it has to be taken off here.
		mission->CleanUpMission();
		Remove(*mission);
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
		co_return false;
	}
	if (!AdsHandler::IsShowing()) co_return true;
	while (AdsHandler::IsShowing()) co_await engine::NextFrame();
	// Sets the count of starts to 0. After onboarding this mission's start makes it 1, so the next
	// advertisement of that kind comes two starts later.
	MissionsHandler::Instance->PlayerHasSeenAdvertisement();
	co_return true;
}

// --- ending

// What the city held for it went before: whoever leads a mission by itself may go on with its people.
void MissionsInitializer::RemoveInitializedMission(Mission* mission, float) {
	Remove(*mission);
}

// Succeed has cleaned up before RemoveInitializedMission is called; here the clean-up is done on
// the spot, while the object still exists.
void MissionsInitializer::RemoveTimerExpiredMission(Mission* mission, MissionFailReason) {
	mission->CleanUpMission();
	Remove(*mission);
}

void MissionsInitializer::RemoveAbandonedMission(Mission* mission) {
	mission->CleanUpMission();
	Remove(*mission);
}

void MissionsInitializer::Remove(Mission& mission) {
	// Asked before the erase: a size of 1 means that the last mission is going.
	if (initializedMissions.size() == 1) MissionNavigator::Rest();
	std::erase(initializedMissions, &mission);
	SaveActiveMissions();
	// Stays true while another mission is on the list or a hold is set. With two missions,
	// removing one leaves one, so CanLoadMission is false and the flag true.
	MissionsHandler::hasMissionStarted = !CanLoadMission();
	MissionNpcLocation::Get().isActive = false;
	MissionSystem::instance->OnMissionFinished(mission);
	// Comes after the last use of `mission`; nothing below may touch it.
	mission.Owner().Destroy();
	GlobalEventSystem::Instance->CallEvent(GEvent::MissionNotifcationEvent);
}

void MissionsInitializer::EndMissionFailed() {
	if (!initializedMissions.empty()) initializedMissions.front()->Fail(MissionFailReason::ObjectiveFailed);
}

// Skips the remaining stages of the mission longest on the list, but then takes the same way as a
// finished one, with the request for its reward.
void MissionsInitializer::EndMissionSuccess() {
	if (!initializedMissions.empty()) MissionsHandler::Instance->EndMission(initializedMissions.front());
}

}  // namespace game
