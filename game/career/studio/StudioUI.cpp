/*
 * Shows the studio's earnings and its three upgrade tracks, and carries the player's taps to
 * Studio. A tap that needs the backend passes the connection check, waits under a loading cover
 * and, once answered, leads to Refresh, which redraws everything from Studio's data. Rewards take
 * another way: Studio raises an event after a successful upgrade, and the handlers added in
 * Enabled open a panel with cards. Enabled and Disabled therefore have to stay a pair, for the
 * listeners as well as for the repeated RefreshEarnings.
 */
#include "game/career/studio/StudioUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/studio/StudioTrack.h"
#include "game/career/studio/StudioUpgradeCards.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/EventQueue.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/UIManager.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/ui/widgets/CellList.h"

namespace game {

REGISTER_COMPONENT(StudioUI);

using rules::StudioFlags;

namespace {

constexpr const char* Strings = "GameStrings";

std::string Text(std::string_view key, const engine::TextVariables& variables = {}) {
	return engine::Localization::Get().Text(Strings, key, variables);
}

int Reached(StudioFlags flag) {
	const rules::StudioData& studio = Studio::instance->StudioData();
	switch (flag) {
		case StudioFlags::StudioLevel: return studio.studioLevel;
		case StudioFlags::TeamLevel: return studio.teamLevel;
		case StudioFlags::EditorNumber: return studio.numberOfEditors;
		// Flags without a case of their own count as the player's level.
		default: return PlayerData::Current().playerLevel;
	}
}

// "Team level 2/3", with what is short in red.
std::string Requirements(const rules::StudioTable& table, int row) {
	std::string text;
	// A level beyond the last row has no requirements to show.
	if (row >= static_cast<int>(table.size())) return text;
	for (const rules::StudioFloat& needed : table[static_cast<std::size_t>(row)]) {
		const int target = static_cast<int>(needed.value);
		const int reached = Reached(needed.flag);
		std::string count = std::to_string(reached);
		// The count is coloured before it goes into the text, so in 2/3 only the 2 turns red.
		if (reached < target) count = StringUtilities::Color(count, engine::Colour::From("danger"));
		text += text.empty() ? "" : "   ";
		text +=
			Text(fmt::format("Needs_{}", engine::EnumName(needed.flag)), {{"N", fmt::format("{}/{}", count, target)}});
	}
	return text;
}

std::string HoursAndMinutes(engine::Utc::duration left, std::string_view format) {
	return StringUtilities::GetTimeString(std::chrono::floor<std::chrono::seconds>(left), format);
}

}  // namespace

void StudioUI::Created() {
	Instance = this;
}

void StudioUI::Enabled() {
	FirebaseAnalyticsClient::LogScreenView("Studio");
	Studio& studio = *Studio::instance;
	studio.OnStudioLeveledUp.Add(this, &StudioUI::OpenUpgradeStudioRewards);
	studio.OnManagerLeveledUp.Add(this, &StudioUI::OpenUpgradeManagerRewards);
	studio.OnEditorBought.Add(this, &StudioUI::OpenEditorRewards);
	CheckIdleGenStatus();
	CheckManagerPanelStatus();
	CloseInfoDialog();
	Refresh();
	// Earnings grow with the clock and raise no event, so they have to be drawn again and again.
	Every(1, 1, &StudioUI::RefreshEarnings);
}

void StudioUI::Disabled() {
	CancelCalls();
	// When everything is torn down, the studio may be gone before this screen.
	if (Studio::instance) {
		Studio::instance->OnStudioLeveledUp.RemoveAll(this);
		Studio::instance->OnManagerLeveledUp.RemoveAll(this);
		Studio::instance->OnEditorBought.RemoveAll(this);
	}
	OnClose();
}

void StudioUI::Close() {
	Owner().SetActive(false);
}

void StudioUI::CheckIdleGenStatus() {
	IdleGenGroup->SetActive(Studio::instance->GenUnlocked);
	LockedPanel->SetActive(!Studio::instance->GenUnlocked);
}

void StudioUI::CheckManagerPanelStatus() {
	ManagerGroup->SetActive(Studio::instance->ManagerUnlocked);
	ManagerLockedPanel->SetActive(!Studio::instance->ManagerUnlocked);
}

engine::Button& StudioUI::UpgradeStudioButton() const {
	return studio_->UpgradeButton();
}

engine::Button& StudioUI::EditorHireButton() const {
	return editors_->UpgradeButton();
}

engine::LocalizedText& StudioUI::StudioLv() const {
	return studio_->Level();
}

engine::LocalizedText& StudioUI::LevelupText() const {
	return studio_->LevelupText();
}

// --- what there is

void StudioUI::Refresh() {
	const Studio& studio = *Studio::instance;
	const rules::StudioData& data = studio.StudioData();
	const rules::StudioUpgradeData limits;
	// What a larger studio would lift looks different from the end.
	const auto limit = [](bool isCapped, bool isComplete, std::string needs) {
		// The end wins over the cap, and the cap over the needs: a finished track says nothing, a
		// capped one asks for a larger studio, and only an open one lists what it takes.
		return isComplete ? std::string() : isCapped ? Text("RaiseStudioFirst") : needs;
	};
	const bool studioDone = data.studioLevel >= limits.StudioCap;
	const bool teamDone = data.teamLevel >= limits.teamCap;
	const bool editorsDone = data.numberOfEditors >= limits.editorCap;
	// The studio has no cap but its end, hence the false. During onboarding, with no team yet, its
	// requirements stay hidden.
	studio_->Show({data.studioLevel, studio.StudioCost(), studio.CheckIfCanUpgradeStudio(), studioDone,
				   limit(false, studioDone,
						 isOnBoarding && data.teamLevel == 0
							 ? std::string()
							 : Requirements(studio.Tables().LevelUpRequirments, data.studioLevel))});
	team_->Show({data.teamLevel, studio.TeamCost(), studio.CheckCanLevelUpTeam(), teamDone,
				 limit(data.teamLevel >= data.managerLevelCap, teamDone,
					   Requirements(studio.Tables().ManagerRequirments, data.teamLevel))});
	editors_->Show({data.numberOfEditors, studio.EditorCost(), studio.CanHireEditor(), editorsDone,
					limit(data.numberOfEditors >= data.editorLevelCap, editorsDone, "")});
	studio_->ShowInfo(!studioDone);
	// The team's info dialog lists the editors too, so it stays of use until both are done.
	team_->ShowInfo(!teamDone || !editorsDone);
	RefreshEarnings();
}

void StudioUI::RefreshEarnings() {
	const Studio& studio = *Studio::instance;
	const auto now = engine::Clock::UtcNow();
	const int earned = studio.GetTotalGenerated();
	GenerationAmount->SetPart(static_cast<float>(earned) / static_cast<float>(std::max(1, studio.GenCap())));
	generationRate->SetText(StringUtilities::Price(studio.CoinsPerMin() * 60) +
							engine::Localization::Get().Text("GameStrings", "PerHour"));
	coinsInButton->SetText(fmt::format("+{}", StringUtilities::Grouped(earned)));
	claimButton->SetInteractable(earned > 0);

	// Counted from the last withdrawal: a cap of 600 at 10 a minute fills in 60 minutes, so 20
	// minutes after withdrawing toFull is 40.
	const auto minutesToFull = std::chrono::minutes(studio.GenCap() / std::max(1, studio.CoinsPerMin()));
	const auto toFull = studio.StudioData().lastTimeWithdraw + minutesToFull - now;
	// The text shows whole minutes, so less than one would read as zero anyway. A negative rest
	// lands here too and is shown as 0h 0m.
	const bool isFull = toFull < std::chrono::minutes(1);
	maxCollectText->SetVariable(
		"T", engine::TextVariable(
				 isFull ? StringUtilities::Color(HoursAndMinutes({}, "{0}h {1}m"), engine::Colour::From("danger"))
						: HoursAndMinutes(toFull, "{0}h {1:D2}m")));

	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const bool canCollect = studio.CanFullClaim();
	// The daily collection takes a skip-it or an ad, so one of them must be at hand as well.
	collectFullButton->SetInteractable(canCollect &&
									   (SkipItOrAd::TakesSkipIt() || AdsHandler::IsRewardedAdAvailable()));
	collectFullText->SetKey(canCollect ? keys.CollectFull : keys.ResetIn);
	collectFullText->SetVariable("N", engine::TextVariable(StringUtilities::Grouped(studio.GenCap())));
	collectFullText->SetVariable(
		"T", engine::TextVariable(HoursAndMinutes(
				 studio.StudioData().lastSuperWithdrawTime + std::chrono::days(1) - now, "{0:D2}h {1:D2}m")));
	collectFullPrice->Owner().SetActive(canCollect);
	collectFullPrice->SetText(SkipItOrAd::Sign());
}

// --- money

void StudioUI::CallWithdraw() {
	if (ConnectionValidator::Require(this, &StudioUI::CallWithdraw)) Withdraw();
}

engine::Task<> StudioUI::Withdraw() {
	int amount = 0;
	{
		// The braces end the cover before ShowMoney opens a dialog or the rewards.
		const InGameLoadingScreen::Cover cover;
		const auto call =
			AskBackend(Studio::instance->WithdrawGeneration(), "The studio's earnings stay where they are");
		amount = co_await call;
	}
	ShowMoney(amount, &StudioUI::CallWithdraw);
}

void StudioUI::CallWithdrawSuper() {
	// The button's state is as old as the last refresh, so the day's limit is asked again here.
	if (ConnectionValidator::Require(this, &StudioUI::CallWithdrawSuper) && Studio::instance->CanFullClaim())
		WithdrawSuper();
}

engine::Task<> StudioUI::WithdrawSuper() {
	const auto choice = SkipItOrAd::Choose(*this);
	const std::optional<rules::ClaimType> claimType = co_await choice;
	// Without a choice nothing is asked of the backend and nothing is paid.
	if (!claimType) co_return;
	int amount = 0;
	{
		const InGameLoadingScreen::Cover cover;
		const auto call = AskBackend(Studio::instance->WithdrawGenerationSuper(*claimType),
									 "The studio's earnings stay where they are");
		amount = co_await call;
	}
	// Settle waits for a paid amount, so a call that fails leaves the chosen means unsettled.
	if (amount > 0) SkipItOrAd::Settle(*claimType, "WithdrawStudioGenerationAd");
	ShowMoney(amount, &StudioUI::CallWithdrawSuper);
}

void StudioUI::ShowMoney(int amount, void (StudioUI::*again)()) {
	Refresh();
	// Zero is also what Studio returns for a failed call, so the dialog offers the same action
	// again as its retry.
	if (amount <= 0) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		return DialogMenuMaster::Instance->OpenDialogDoubleOption(keys.Error, keys.RetriveDataFailed, {this, again}, {},
																  keys.Retry);
	}
	// The amount is in the profile by now, put there by Studio::TakeMoney, so it must not be
	// counted a second time from here.
	AwardSystem::Instance->HandleAddReward({static_cast<float>(amount), "", rules::AwardType::Money, ""}, false);
	EventQueue::Instance->FireEvent(std::make_unique<ShowRewardsCommand>(), false);
}

// --- upgrades

void StudioUI::CallUpgradeStudio() {
	// If the studio is refused for its requirements, the team's track pulses to show where to go
	// on. For the team's own upgrade the editors' track does.
	if (ConnectionValidator::Require(this, &StudioUI::CallUpgradeStudio))
		UpgradeOr(team_, Studio::instance->UpgradeStudio());
}

void StudioUI::CallUpgradeTeam() {
	if (ConnectionValidator::Require(this, &StudioUI::CallUpgradeTeam)) CallUpgradeTeamTask();
}

engine::Task<> StudioUI::CallUpgradeTeamTask() {
	return UpgradeOr(editors_, Studio::instance->LevelUpTeam());
}

engine::Task<> StudioUI::UpgradeOr(engine::Ref<StudioTrack> first, engine::Task<UpgradeStatus> task) {
	const auto upgrade = Upgrade(std::move(task));
	const UpgradeStatus status = co_await upgrade;
	// Upgrade has lifted the cover and refreshed the tracks by now, so the pulse isn't hidden
	// behind it.
	if (status == UpgradeStatus::RequirmenetNotMet && first) first->Pulse();
}

void StudioUI::CallHireEditor() {
	if (ConnectionValidator::Require(this, &StudioUI::CallHireEditor)) Upgrade(Studio::instance->AddEditor());
}

engine::Task<UpgradeStatus> StudioUI::Upgrade(engine::Task<UpgradeStatus> upgrade) {
	// Error stands until there is an answer, and goes to AskBackend along with the task.
	UpgradeStatus status = UpgradeStatus::Error;
	{
		const InGameLoadingScreen::Cover cover;
		const auto call = AskBackend(std::move(upgrade), "The studio didn't grow", status);
		status = co_await call;
	}
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	// Missing requirements and a reached end open no dialog; the tracks show them after Refresh.
	if (status == UpgradeStatus::NotEnoughResource) UIManager::OpenDialogInsufficientCurrency();
	if (status == UpgradeStatus::Error)
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
	Refresh();
	co_return status;
}

// --- what they bring

void StudioUI::OpenUpgradeStudioRewards() {
	ShowRewards(StudioUpgradeType::Studio, Studio::instance->StudioData().studioLevel,
				Studio::instance->Tables().studioLevelupRewards);
}

void StudioUI::OpenUpgradeManagerRewards() {
	ShowRewards(StudioUpgradeType::Team, Studio::instance->StudioData().teamLevel,
				Studio::instance->Tables().ManagerRewards);
}

void StudioUI::OpenEditorRewards() {
	ShowRewards(StudioUpgradeType::Editor, Studio::instance->StudioData().numberOfEditors,
				Studio::instance->Tables().EditorNumberRewards);
}

void StudioUI::ShowRewards(StudioUpgradeType type, int level, const rules::StudioTable& rewards) {
	// Studio raises its events after Grow but before Upgrade gets to its own Refresh, so without
	// this the tracks would still show the old level behind the panel.
	Refresh();
	// The first level of the studio and of its team is how the player gets them at all.
	if (level == 1 && type != StudioUpgradeType::Editor) return;
	auto& panel = UpgradePanelResult->Spawn<StudioUpgradePanel>(&Owner());
	const StudioUpgrades& keys = studioUpgradeKeys->Of(type);
	panel.Setup(keys, level).SetOnCloseCallBack([self = engine::Ref(this)] {
		// The Ref lets the callback notice that this screen is gone. exchange empties the member
		// before the call, so it runs once and may set a successor.
		if (self && self->onCloseUpgradePanel) std::exchange(self->onCloseUpgradePanel, {})();
	});
	// Row 0 belongs to level 1: reaching level 3 reads row 2.
	StudioUpgradeCards(panel, keys, rewards, false).SetUpgradePanelData(level - 1);
	const auto row = static_cast<std::size_t>(level) - 1;
	if (row < rewards.size() && !rewards[row].empty()) return;
	// With a range of 5, level 7 gives 7 + 5 - 2 = 10. Level 10 gives 15, the next milestone and
	// not itself.
	const int milestone = level + studioMilestoneRange - level % studioMilestoneRange;
	panel.SpawnTextCard(Text("NextMilestone", {{"LV", int64_t{milestone}}}), "levelStar");
}

void StudioUI::OpenStudioInfoDialog() {
	infoDialog->SetActive(true);
	AddInfo(StudioUpgradeType::Studio, Studio::instance->StudioData().studioLevel,
			Studio::instance->Tables().studioLevelupRewards, studioMilestoneRange);
}

void StudioUI::OpenManagerInfoDialog() {
	infoDialog->SetActive(true);
	const Studio& studio = *Studio::instance;
	AddInfo(StudioUpgradeType::Team, studio.StudioData().teamLevel, studio.Tables().ManagerRewards, 1);
	AddInfo(StudioUpgradeType::Editor, studio.StudioData().numberOfEditors, studio.Tables().EditorNumberRewards, 1);
}

void StudioUI::AddInfo(StudioUpgradeType type, int level, const rules::StudioTable& rewards, int milestone) {
	auto& panel = infoUpgradePanel->Spawn<StudioUpgradePanel>(infoContent);
	const StudioUpgrades& keys = infoUpgradeKeys->Of(type);
	panel.Setup(keys, 0);
	StudioUpgradeCards(panel, keys, rewards, true).SetUpgradePanelInfo(level, infoRange, milestone);
}

void StudioUI::CloseInfoDialog() {
	// AddInfo only adds to infoContent, so without this the next opening would show the old panels
	// as well.
	EmptyList(*infoContent);
	infoDialog->SetActive(false);
}

}  // namespace game
