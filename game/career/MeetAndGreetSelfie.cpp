// What happens when the player walks up to a crowd of fans.

#include "engine/base/Clock.h"
#include "engine/base/StoredSettings.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/IncreaseXpCommand.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/MeetAndGreetFeature.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/screens/MiniGameSelfi.h"
#include "game/missions/screens/MissionHUD.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/events/EmojiOnNPCEvent.h"
#include "game/npc/events/GeneralNPCEventSpawn.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/world/effects/RotateTowardsTarget.h"
#include "rules/Fans.h"
#include "rules/PlayerResults.h"

namespace game {

namespace {

constexpr const char* Reason = "MeetAndGreetReward";

// Each amount takes two steps: its own call on the award system, then show, which passes it to
// AddReward and logs it.
void Pay(const rules::ClaimMeetAndGreetResult& result) {
	using rules::AwardType;
	AwardSystem& awards = *AwardSystem::Instance;
	const auto show = [&awards](AwardType type, int amount, CurrencyCode code) {
		awards.AddReward({static_cast<float>(amount), "", type, ""}, false);
		FirebaseAnalyticsClient::LogCurrencyEvent(code, static_cast<float>(amount), Reason, true);
	};
	// Gems are left out when there are none, while money and followers are shown even at zero.
	if (result.Gems > 0) {
		awards.IncreaseGems(result.Gems);
		show(AwardType::Gem, result.Gems, CurrencyCode::GM);
	}
	awards.IncreaseMoney(result.MoneyAmount);
	show(AwardType::Money, result.MoneyAmount, CurrencyCode::MN);
	awards.AdjustInfluence(result.FollowersAmount);
	show(AwardType::Follower, result.FollowersAmount, CurrencyCode::FO);
	awards.AddXpReward();
	// The rewards are fired before the experience, which carries the player's level as the backend
	// gave it.
	EventQueue::Instance->FireEvent(std::make_unique<ShowRewardsCommand>(), false)
		.FireEvent(std::make_unique<IncreaseXpCommand>(result.XpAmount, result.PlayerLevel), true);
}

}  // namespace

void MeetAndGreetFeature::Greet(Crowd crowd, const engine::Template& game) {
	const auto now = engine::Clock::UtcNow();
	// The period is tested when the player arrives, since it may have run out while the crowd
	// stood there.
	if (IsScheduled(crowd) && rules::Fans::IsScheduledOver(DataContainer::meetAndGreetData, now))
		return PeriodIsOver(scheduledEvents);
	if (rules::Fans::IsUnscheduledOver(DataContainer::meetAndGreetData, now)) {
		PeriodIsOver(unscheduledEvents);
		// InitUnscheduled reads the points back from the settings, so clearing the member alone
		// would bring the old places back. The empty list makes it draw new ones.
		meetAndGreetPoints = {};
		return StorePoints();
	}
	StartSelfi(crowd, game);
}

void MeetAndGreetFeature::PeriodIsOver(Crowds& crowds) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogSingleOption(keys.EventRefresh, keys.TimeExpiered);
	DestroyEvents(crowds);
	// Must come before the reset, or InitEvents would take the crowds for placed and return.
	isSpawned = false;
	ResetAndInitData();
}

engine::Task<> MeetAndGreetFeature::StartSelfi(Crowd crowd, const engine::Template& game) {
	// The backend's count comes with the claim.
	rules::MeetAndGreetData& data = DataContainer::meetAndGreetData;
	// Appointments are counted by fans and the others by crowds: four fans with an appointment add
	// 4, four who came unasked add 1.
	IsScheduled(crowd) ? data.scheduledTakes += crowd->npcCount : ++data.unscheduledTakes;
	// Without it the same crowd can't be greeted a second time.
	crowd->Get<GenericInteractable>()->Destroy();
	if (auto* emoji = crowd->Get<EmojiOnNPCEvent>()) emoji->Destroy();
	// Every way on from here has to let go again: the early return below does, and so does
	// ClaimAndEndSelfi.
	Controls::Current().Hold(*this);
	CityPlayer::Character()->SetTarget(crowd->Owner().Children().back().get());
	co_await engine::Seconds(0.3);
	// A mission that takes the park may have destroyed the crowd during the short wait.
	if (!crowd) co_return Controls::Current().LetGo(*this);
	for (const auto& fan : crowd->npcs) {
		if (fan) fan->Company->StopRole();
	}
	mgSelfi = &game.Spawn<MiniGameSelfi>(&MissionHUD::Instance->Owner());
	mgSelfi->OnClick.Add(this, &MeetAndGreetFeature::OnShowResult);
	mgSelfi->OnFinish.Add(this, &MeetAndGreetFeature::OnFinishSelfi);
	Play(crowd);
}

// Serves the first try and the second, both with the same mgSelfi. The last child of the crowd is
// the player's place, and that child's first child goes in as the second argument.
void MeetAndGreetFeature::Play(const Crowd& crowd) {
	mgSelfi->SetupUI(crowd->Owner(), *crowd->Owner().Children().back()->Child(0));
}

void MeetAndGreetFeature::OnShowResult(engine::Object* crowd, bool isCorrect) {
	PlayerControllor& player = *CityPlayer::Character();
	if (isCorrect) player.PlayerSelfi();
	// The player's pose needs no crowd, but all that follows does.
	if (!crowd) return;
	const engine::Object& place = *crowd->Children().back();
	player.desiredDirection = place.Forward();
	player.Owner().SetPose(place.Position(), place.Rotation());  // whoever came from the side, too
	for (const auto& fan : crowd->Get<GeneralNPCEventSpawn>()->npcs) {
		if (!fan) continue;
		// Left active, it would turn the fan back to the player and undo the rotation set next.
		if (auto* facing = fan->Get<RotateTowardsTarget>()) facing->active = false;
		fan->Owner().SetRotation(place.Rotation());  // into the camera
		fan->Moods->StopEmoji();
		fan->Activity->SetAction(NpcAction::GroupSelfi);
		fan->Activity->EvaluateAnim();
		fan->Company->EnableRole();
	}
}

void MeetAndGreetFeature::OnFinishSelfi(engine::Object* object, bool isCorrect) {
	const Crowd crowd = object ? object->Get<GeneralNPCEventSpawn>() : nullptr;
	// A set lastNpcEvent means the second try has been used. The first miss opens the dialog, and
	// another miss goes straight to the claim as not correct.
	if (isCorrect || lastNpcEvent) return void(ClaimAndEndSelfi(crowd, isCorrect));
	lastNpcEvent = crowd;
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	// The dialog gets two ways on: TryAgain, or a claim for a missed photo.
	DialogMenuMaster::Instance->OpenDialogForWatchAds(
		keys.Failed, keys.WantToTryAgain, {this, &MeetAndGreetFeature::TryAgain, crowd},
		{this, &MeetAndGreetFeature::ClaimAndEndSelfi, crowd, false}, keys.Retry, "");
}

engine::Task<> MeetAndGreetFeature::TryAgain(Crowd crowd) {
	const auto payment = SkipItOrAd::Pay("TryAgainMeetAndGreet");
	const bool paid = co_await payment;
	// Unpaid, or with the crowd gone, the photo is claimed as missed, so the claim still closes
	// the game and frees the controls.
	paid&& crowd ? Play(crowd) : void(ClaimAndEndSelfi(crowd, false));
}

engine::Task<> MeetAndGreetFeature::ClaimAndEndSelfi(Crowd crowd, bool isCorrect) {
	if (mgSelfi) mgSelfi->Owner().Destroy();
	Controls::Current().LetGo(*this);
	// Worked out before SendAway takes the crowd off the list, after which IsScheduled would say
	// no. Zero stands for a crowd that came unasked, or for one that is gone.
	const int fans = crowd && IsScheduled(crowd) ? crowd->npcCount : 0;
	std::optional<rules::ClaimMeetAndGreetResult> result;
	{
		// Lives to the end of this block, so it covers the call to the backend and is gone before
		// a dialog or the rewards appear.
		const InGameLoadingScreen::Cover cover;
		const auto call =
			AskBackend(CloudFunctionsHandler::ClaimMeetAndGreet(fans, isCorrect), "The fans' photo brought nothing");
		result = co_await call;
	}
	if (!result) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
		co_return;
	}
	lastNpcEvent = nullptr;
	rules::MeetAndGreetData& data = DataContainer::meetAndGreetData;
	// The backend's counts replace those that StartSelfi raised in advance.
	data.unscheduledTakes = result->unscheduledTakes;
	data.scheduledTakes = result->scheduledTakes;
	SendAway(crowd);
	// After SendAway another crowd may stand first in the list, and that one is now put on the
	// map.
	ShowOnMap();
	// Once the limit is reached the crowds that are left go too. With a limit of two, the second
	// photo removes the third crowd.
	if (fans == 0 && data.unscheduledTakes >= rules::Fans::UnscheduledTakes) DestroyEvents(unscheduledEvents);
	GlobalEventSystem::Instance->CallEvent(GEvent::MeetAndGreet);
	Pay(*result);
}

// They leave once nobody looks.
void MeetAndGreetFeature::SendAway(Crowd crowd) {
	std::erase(unscheduledEvents, crowd);
	std::erase(scheduledEvents, crowd);
	if (!crowd) return;
	for (const auto& fan : crowd->npcs) {
		if (!fan) continue;
		if (auto* facing = fan->Get<RotateTowardsTarget>()) facing->Destroy();
		// Taken off before the wave, so that a change of goal on the way out no longer reaches the
		// handler from SetupFan.
		fan->OnGoalChanged.RemoveAll(this);
		fan->Activity->SetAction(NpcAction::Wave);
		fan->Activity->EvaluateAnim();
		fan->Moods->StopEmoji();
		fan->OnNpcReleased.Add(this, &MeetAndGreetFeature::OnNpcReleased);
		// As long as a fan is listed here, ResetAndInitData puts off placing the next period.
		resetNPCs.push_back(fan);
	}
	crowd->ClearEvent(false);
	crowd->Owner().Destroy();
}

void MeetAndGreetFeature::OnNpcReleased(NpcController* fan) {
	fan->OnNpcReleased.Remove(this, &MeetAndGreetFeature::OnNpcReleased);
	// Entries whose fan no longer exists are dropped as well, otherwise the list might not become
	// empty and the waiting period would not begin.
	std::erase_if(resetNPCs, [fan](const auto& waiting) { return !waiting || waiting.Get() == fan; });
	if (resetNPCs.empty() && isReset) InitEvents();
}

}  // namespace game
