/*
 * Carries a mission from its first stage to its reward. StartMission listens to the tasks and sets
 * up the first stage; a finished task then comes to ProgressTask, which moves on to the next stage
 * or, after the last, to EndMission. Succeed cleans up, tells of the end and asks the server for
 * the reward; its answer goes to Reward, a failure to OfferAnotherTry, which can ask again.
 */
#include "game/missions/MissionsHandler.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/Statics.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsInitializer.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/MissionResults.h"

namespace game {

REGISTER_COMPONENT(MissionsHandler);

namespace {

constexpr int StartsToAnAdvertisement = 3;

// The events and the flag are static and outlive any one handler, so they are emptied by hand; a
// new static event needs its line here too.
const Statics::Cleaner missionsHandlerCleaner([] {
	MissionsHandler::MissionStarted.Clear();
	MissionsHandler::MissionEnded.Clear();
	MissionsHandler::OnMissionFailed.Clear();
	MissionsHandler::MissionAbandoned.Clear();
	MissionsHandler::MissionRewardGenerated.Clear();
	MissionsHandler::hasMissionStarted = false;
});

}  // namespace

void MissionsHandler::StartMission(engine::Ref<Mission> mission, bool bypassProgressChangedListener) {
	if (!mission) return;
	missionStartTime = static_cast<float>(engine::Clock::Now());
	hasMissionStarted = true;
	if (!bypassProgressChangedListener) {
		// Tasks of later stages are listened to from the start as well; ProgressTask ignores them
		// until their stage is the current one.
		for (const MissionStage& stage : mission->stages) {
			for (const auto& task : stage.tasks) task->OnTaskProgressChanged.Add(this, &MissionsHandler::ProgressTask);
		}
	}
	BeginStage(*mission);
	// Setting up the tasks can already end the mission, and then its start isn't announced.
	if (mission->IsOver()) return;
	MissionStarted(mission);
	CheckAndShowInterstitialAds();
	GlobalEventSystem::Instance->CallEvent(GEvent::MissionNotifcationEvent);
	CountWhatIsDone(*mission);
}

void MissionsHandler::BeginStage(Mission& mission) {
	// While this is set ProgressTask returns at once, so a task that finishes during its own
	// set-up can't change the stage under this loop. CountWhatIsDone catches up on it afterwards.
	mission.isEntering = true;
	for (const auto& task : mission.Stage().tasks) {
		task->Initialize();
		task->SetMissionTarget();
		MissionsInitializer::OnMissionInitialized(&mission, task.get());
	}
	mission.isEntering = false;
}

void MissionsHandler::CountWhatIsDone(Mission& mission) {
	if (mission.IsOver()) return;
	const auto& tasks = mission.Stage().tasks;
	const auto done = std::ranges::find_if(tasks, &MissionTask::IsFinished, &std::shared_ptr<MissionTask>::operator*);
	if (done != tasks.end()) ProgressTask(&mission, done->get());
}

// A stage is done with its first finished task.
void MissionsHandler::ProgressTask(Mission* mission, MissionTask* missionTask) {
	if (!mission || mission->isEntering || mission->IsOver() || mission->HasEnded() || !missionTask->IsFinished())
		return;
	// A copy: its shared pointers keep the tasks alive while listeners run and the stage changes.
	const auto tasks = mission->Stage().tasks;
	const auto isThis = [&](const auto& task) { return task.get() == missionTask; };
	if (std::ranges::none_of(tasks, isThis)) return;
	GlobalEventSystem::Instance->CallEvent(GEvent::OnMissionTaskFinished);
	// The stage's other tasks stop counting too, not just the finished one.
	for (const auto& task : tasks) {
		task->OnTaskProgressChanged.Remove(this, &MissionsHandler::ProgressTask);
		task->RemoveMissionItems();
	}
	++mission->currentStage;
	if (mission->HasEnded()) return EndMission(mission);
	BeginStage(*mission);
	// The new stage may hold a task that is finished already; then this comes back to ProgressTask
	// and passes through that stage as well.
	CountWhatIsDone(*mission);
}

void MissionsHandler::CheckAndShowInterstitialAds() {
	// Starts before the end of onboarding aren't counted. After it the first and second start
	// pass, the third shows the advertisement and the count begins again at 0.
	if (!PlayerData::Current().FinishedOnBoarding() || ++missionStarted < StartsToAnAdvertisement) return;
	missionStarted = 0;
	AdsHandler::ShowInterstitialAd({});
}

void MissionsHandler::EndMission(engine::Ref<Mission> mission) {
	if (mission && mission->TakeEnd()) Succeed(mission);
}

void MissionsHandler::Succeed(engine::Ref<Mission> mission) {
	if (!mission) return;
	// Taken before the end is told: MissionsInitializer destroys the mission's object when it
	// hears MissionEnded, but the reward still needs the data.
	const std::shared_ptr<const MissionData> data = mission->missionData;
	mission->CleanUpMission();
	MissionEnded(mission, static_cast<float>(engine::Clock::Now()) - missionStartTime);
	GlobalEventSystem::Instance->CallEvent(GEvent::MissionSucces);
	// The doubling holds for one reward: it is handed on and reset in one step.
	HandleMissionRewards(data, std::exchange(isDoubleReward, false));
}

void MissionsHandler::HandleMissionRewards(std::shared_ptr<const MissionData> mission, bool isDouble) {
	// The answer comes later, when this handler may be gone, so both callbacks check for it and
	// share ownership of the mission's data.
	CloudFunctionsHandler::HandleMissionRewards(
		[self = engine::Ref(this), mission](const rules::MissionResultBase& result) {
			if (self) self->Reward(*mission, result);
		},
		[self = engine::Ref(this), mission, isDouble](const std::string&, int) {
			if (self) self->OfferAnotherTry(mission, isDouble);
		},
		mission->missionDifficulty, isDouble);
}

void MissionsHandler::OfferAnotherTry(std::shared_ptr<const MissionData> mission, bool isDouble) {
	const auto& keys = LocalizationKeys::Instance();
	// The doubling travels with the retry, because Succeed has reset the member by now.
	const DialogAction again(this, &MissionsHandler::HandleMissionRewards, mission, isDouble);
	DialogMenuMaster::Instance->OpenDialogDoubleOption(keys.Error, keys.RetriveDataFailed, again, {}, keys.Retry);
}

// The amounts come from the server's result; the mission's data gives the name, genre, difficulty
// and skins. Money and followers are only logged and passed on here.
void MissionsHandler::Reward(const MissionData& mission, const rules::MissionResultBase& result) {
	AwardSystem::Instance->IncreaseXP(result.XpAmount, result.PlayerLevel).AddXpReward().ShowXpSpriteEffect();
	FirebaseAnalyticsClient::LogEvent(EventName::Completed_Mission,
									  {{"Mission_Name", mission.missionName},
									   {"Fan Reward", result.FollowersAmount},
									   {"Coin Reward", result.MoneyAmount}},
									  true);
	for (const SkinData& skin : mission.skinData) AwardSystem::Instance->UnlockItem(skin.skinId);
	MissionRewardGenerated({mission.missionGenre,
							mission.missionDifficulty,
							engine::Clock::UtcNow(),
							{result.MoneyAmount, result.FollowersAmount}});
}

}  // namespace game
