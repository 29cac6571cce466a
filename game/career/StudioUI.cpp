/*
 * Draws the studio's screen and carries out its buttons. Refresh reads the state of Studio and
 * writes it into the slider, the labels and the three tracks, on opening, on a timer and after
 * each finished request. The buttons go through the Call methods, which check the connection first
 * and then start a coroutine that waits for Studio under a loading cover. Results are told after
 * the cover is gone.
 */
#include "game/career/StudioUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/ui/UIManager.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/events/EventQueue.h"
#include "game/ui/LocalizationKeys.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(StudioTrack);
REGISTER_COMPONENT(StudioUI);

namespace {

// The first thing that is still missing, in the player's language.
std::string Missing(const rules::StudioTable& table, int row) {
	if (row >= static_cast<int>(table.size())) return {};
	const Studio& studio = *Studio::instance;
	for (const rules::StudioFloat& needed : table[static_cast<std::size_t>(row)]) {
		if (rules::StudioForumlas::RequirmentMet(needed, studio.StudioData(),
												 GameManager::Instance->PlayerData.playerLevel))
			continue;
		// The key comes from the name of the flag, and the needed value is cut to a whole number
		// for the text.
		return engine::Localization::Get().Text("GameStrings", fmt::format("Needs_{}", engine::EnumName(needed.flag)),
												{{"LV", int64_t{static_cast<int>(needed.value)}}});
	}
	return {};
}

}  // namespace

void StudioTrack::Show(int level, int cost, UpgradeStatus status, const std::string& needs) {
	const bool top = status == UpgradeStatus::MaxReached;
	level_->SetVariable("LV", level);
	cost_->SetText(top ? "–" : std::to_string(cost));
	needs_->SetText(needs);
	// Too little money leaves the button usable on purpose: pressing it leads to Upgrade, which
	// opens the dialog for that. Other refusals lock it.
	upgrade_->SetInteractable(status == UpgradeStatus::Success || status == UpgradeStatus::NotEnoughResource);
}

// Refreshes at once, so nothing old is seen, and then repeatedly, because the earnings grow while
// the screen is open.
void StudioUI::Enabled() {
	Refresh();
	Every(1, 1, &StudioUI::Refresh);
}

void StudioUI::Close() {
	// Enabled schedules its refresh at each opening, so the calls are ended here before the screen
	// goes.
	CancelCalls();
	Owner().SetActive(false);
}

void StudioUI::Refresh() {
	const Studio& studio = *Studio::instance;
	const rules::StudioData& data = studio.StudioData();
	const int earned = studio.GetTotalGenerated();
	// The lower bound of 1 keeps a capacity of zero from dividing by zero. Both sides are floats,
	// so 30 of 120 gives 0.25 and not 0.
	GenerationAmount->SetPart(static_cast<float>(earned) / static_cast<float>(std::max(1, studio.GenCap())));
	generationRate->SetVariable("K", studio.CoinsPerMin());
	coinsInButton->SetText(fmt::format("{}/{}", earned, studio.GenCap()));
	claimButton->SetInteractable(earned > 0);
	collectFullButton->SetInteractable(studio.CanFullClaim());
	studio_->Show(data.studioLevel, studio.StudioCost(), studio.CheckIfCanUpgradeStudio(),
				  Missing(studio.Tables().LevelUpRequirments, data.studioLevel));
	team_->Show(data.teamLevel, studio.TeamCost(), studio.CheckCanLevelUpTeam(),
				Missing(studio.Tables().ManagerRequirments, data.teamLevel));
	// Hiring has no table of needs here, hence the empty text.
	editors_->Show(data.numberOfEditors, studio.EditorCost(), studio.CanHireEditor(), {});
}

// Not just a question: without a connection it also sets off the game's handling of that, so it is
// asked once per press, and before anything else.
bool StudioUI::MayCall() {
	if (ConnectionValidator::IsPlayerConnected()) return true;
	GameManager::Instance->OnConnectionFailed();
	return false;
}

// --- money

void StudioUI::CallWithdraw() {
	if (MayCall()) Withdraw();
}

engine::Task<> StudioUI::Withdraw() {
	int amount = 0;
	{
		const InGameLoadingScreen::Cover cover;
		amount = co_await Studio::instance->WithdrawGeneration();
	}
	ShowMoney(amount);
}

void StudioUI::CallWithdrawSuper() {
	if (MayCall() && Studio::instance->CanFullClaim()) WithdrawSuper();
}

engine::Task<> StudioUI::WithdrawSuper() {
	const auto choice = SkipItOrAd::Choose(SkipItOrAd::Price::Shown);
	const std::optional<rules::ClaimType> claimType = co_await choice;
	// No choice made means the player backed out, and nothing is requested.
	if (!claimType) co_return;
	int amount = 0;
	{
		const InGameLoadingScreen::Cover cover;
		amount = co_await Studio::instance->WithdrawGenerationSuper(*claimType);
	}
	// Settled only once an amount has come back, so a failed withdrawal leaves the choice
	// unsettled.
	if (amount > 0) SkipItOrAd::Settle(*claimType, "WithdrawStudioGenerationAd");
	ShowMoney(amount);
}

// Common end of both withdrawals. The refresh comes first and also after a failure; an amount of
// zero or less counts as one.
void StudioUI::ShowMoney(int amount) {
	Refresh();
	if (amount <= 0) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		return DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
	}
	AwardSystem::Instance->HandleAddReward({static_cast<float>(amount), "", rules::AwardType::Money, ""}, false);
	EventQueue::Instance->FireEvent(std::make_unique<ShowRewardsCommand>(), false);
}

// --- upgrades

void StudioUI::CallUpgradeStudio() {
	// The Studio method is called only after the check has passed, and its task is handed on for
	// Upgrade to wait for.
	if (MayCall()) Upgrade(Studio::instance->UpgradeStudio());
}

void StudioUI::CallUpgradeTeam() {
	if (MayCall()) Upgrade(Studio::instance->LevelUpTeam());
}

void StudioUI::CallHireEditor() {
	if (MayCall()) Upgrade(Studio::instance->AddEditor());
}

// Owns the task by value, so it lives as long as the wait. The status starts as Error, so an
// exception ends in the same dialog as a reported error. Success and the remaining refusals open
// none and show only through the refresh.
engine::Task<> StudioUI::Upgrade(engine::Task<UpgradeStatus> upgrade) {
	UpgradeStatus status = UpgradeStatus::Error;
	try {
		const InGameLoadingScreen::Cover cover;
		status = co_await upgrade;
	} catch (const std::exception&) {
		// Told below, like a refusal.
	}
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	if (status == UpgradeStatus::NotEnoughResource) UIManager::Instance->OpenDialogInsufficientCurrency();
	if (status == UpgradeStatus::Error)
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
	Refresh();
}

}  // namespace game
