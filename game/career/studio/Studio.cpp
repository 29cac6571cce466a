/*
 * Keeps the game's copy of the studio in step with the backend: what it has earned, which upgrades
 * are open and what they cost. The rules come from StudioForumlas and the tables read in Created,
 * while the numbers live in the shared DataContainer::studioData. An upgrade is checked locally,
 * then asked of the backend, and only on success entered by Grow, after which an event tells the
 * listeners. Withdrawals also wait for the backend before TakeMoney books the amount.
 */
#include "game/career/studio/Studio.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/BackendTable.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/events/GlobalEventSystem.h"
#include "rules/StudioResults.h"

namespace game {

REGISTER_COMPONENT(Studio);

using rules::StudioForumlas;

namespace {

rules::StudioData& Data() {
	return DataContainer::studioData;
}

PlayerData& Profile() {
	return PlayerData::Current();
}

}  // namespace

void Studio::Created() {
	instance = this;
	tables_ = ReadBackendTable<rules::StudioTables>("studio.json");
	RemindWhenFull();
}

void Studio::RemindWhenFull() const {
	// With a cap of 600, 450 earned and 10 a minute, 150 are left and the reminder is set for 15
	// minutes ahead. A full studio counts a whole cap instead, 60 minutes.
	const int left = GenCap() - GetTotalGenerated();
	const int minutes = (left > 0 ? left : GenCap()) / std::max(1, CoinsPerMin());
	CloudMessagingHandler::SchudeleNotification("Claim Studio Earns", "Collect your Money",
												engine::Clock::UtcNow() + std::chrono::minutes(minutes));
}

const rules::StudioData& Studio::StudioData() const {
	return Data();
}

// --- what it earns

int Studio::GetTotalGenerated() const {
	return StudioForumlas::GetTotalGenerated(Data(), Data().studioLevel, engine::Clock::UtcNow());
}

int Studio::CoinsPerMin() const {
	return static_cast<int>(StudioForumlas::CalculateGeneratedCoinsPerMin(Data().studioLevel));
}

int Studio::GenCap() const {
	return static_cast<int>(StudioForumlas::GetStudioGenCap(Data().studioLevel));
}

bool Studio::CanFullClaim() const {
	return engine::Clock::UtcNow() - Data().lastSuperWithdrawTime >= std::chrono::days(1);
}

engine::Task<int> Studio::WithdrawGeneration() {
	const auto result = co_await CloudFunctionsHandler::WithdrawGeneration();
	if (!CloudFunctionsHandler::Succeeded(result)) co_return 0;
	// The local copy must move on before RemindWhenFull, which works out the generated total from
	// it.
	Data().lastTimeWithdraw = engine::Clock::UtcNow();
	TakeMoney(result->amount, "StudioGeneration");
	RemindWhenFull();
	co_return result->amount;
}

engine::Task<int> Studio::WithdrawGenerationSuper(rules::ClaimType claimType) {
	const auto result = co_await CloudFunctionsHandler::WithdrawGenerationSuper(claimType);
	if (!CloudFunctionsHandler::Succeeded(result)) co_return 0;
	// Cut down to midnight UTC: a withdrawal at 15:00 makes CanFullClaim true again at the next
	// midnight, not a full 24 hours later.
	Data().lastSuperWithdrawTime = std::chrono::floor<std::chrono::days>(engine::Clock::UtcNow());
	TakeMoney(result->amount, "WithdrawStudioGenerationAd");
	co_return result->amount;
}

void Studio::TakeMoney(int amount, const char* reason) {
	Profile().IncreaseMoney(amount);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::MN, static_cast<float>(amount), reason, true);
}

// --- growing

int Studio::StudioCost() const {
	return StudioForumlas::GetStudioLevelUpCost(Data().studioLevel + 1);
}

int Studio::TeamCost() const {
	return StudioForumlas::GetManagerLevelUpCost(Data().teamLevel + 1);
}

int Studio::EditorCost() const {
	return StudioForumlas::GetEditorHireCost(Data().numberOfEditors + 1);
}

UpgradeStatus Studio::Check(bool atTheTop, bool requirements, int cost) const {
	// The order decides which reason the player sees: the end outranks missing requirements, and
	// money is looked at last.
	if (atTheTop) return UpgradeStatus::MaxReached;
	if (!requirements) return UpgradeStatus::RequirmenetNotMet;
	return Profile().CanAfford(cost) ? UpgradeStatus::Success : UpgradeStatus::NotEnoughResource;
}

UpgradeStatus Studio::CheckIfCanUpgradeStudio() const {
	const int level = Data().studioLevel;
	return Check(level >= rules::StudioUpgradeData().StudioCap,
				 StudioForumlas::RequirmentsMet(tables_.LevelUpRequirments, level, Data(), Profile().playerLevel),
				 StudioCost());
}

UpgradeStatus Studio::CheckCanLevelUpTeam() const {
	const int level = Data().teamLevel;
	// There are two limits: managerLevelCap belongs to the studio's own data, teamCap is the end
	// for good. Both give MaxReached, and StudioUI tells them apart.
	return Check(level >= Data().managerLevelCap || level >= rules::StudioUpgradeData().teamCap,
				 StudioForumlas::RequirmentsMet(tables_.ManagerRequirments, level, Data(), Profile().playerLevel),
				 TeamCost());
}

UpgradeStatus Studio::CanHireEditor() const {
	const int editors = Data().numberOfEditors;
	// Nothing is required for an editor, hence the true; only the caps and the money count.
	return Check(editors >= Data().editorLevelCap || editors >= rules::StudioUpgradeData().editorCap, true,
				 EditorCost());
}

engine::Task<UpgradeStatus> Studio::UpgradeStudio() {
	const UpgradeStatus status = CheckIfCanUpgradeStudio();
	if (status != UpgradeStatus::Success) co_return status;
	// Taken before the await and before Grow, since StudioCost goes by the current level and would
	// afterwards name the price of the step after this one.
	const int cost = StudioCost();
	const auto result = co_await CloudFunctionsHandler::UpgradeStudio();
	if (!CloudFunctionsHandler::Succeeded(result)) co_return UpgradeStatus::Error;
	Grow(Data().studioLevel, cost, tables_.studioLevelupRewards, "UpgradeStudio", EventName::Upgraded_Studio_Level);
	// Rate and cap go by the level, so the time of being full is worked out anew.
	RemindWhenFull();
	OnStudioLeveledUp();
	GlobalEventSystem::Instance->CallEvent(GEvent::StudioUpgraded);
	co_return UpgradeStatus::Success;
}

engine::Task<UpgradeStatus> Studio::LevelUpTeam() {
	const UpgradeStatus status = CheckCanLevelUpTeam();
	if (status != UpgradeStatus::Success) co_return status;
	const int cost = TeamCost();
	const auto result = co_await CloudFunctionsHandler::UpgradeTeam();
	// Looked at before the general test, so that this refusal keeps its own status and doesn't end
	// as Error.
	if (result && result->responseCode == 401) co_return UpgradeStatus::RequirmenetNotMet;
	if (!CloudFunctionsHandler::Succeeded(result)) co_return UpgradeStatus::Error;
	Grow(Data().teamLevel, cost, tables_.ManagerRewards, "UpgradeTeam", EventName::Upgraded_Studio_Manager);
	OnManagerLeveledUp();
	co_return UpgradeStatus::Success;
}

engine::Task<UpgradeStatus> Studio::AddEditor() {
	const UpgradeStatus status = CanHireEditor();
	if (status != UpgradeStatus::Success) co_return status;
	const int cost = EditorCost();
	const auto result = co_await CloudFunctionsHandler::BuyEditor();
	// The backend can refuse what the local check let through; these two answers keep their
	// meaning instead of becoming Error.
	if (result && result->message == "CapReached") co_return UpgradeStatus::MaxReached;
	if (result && result->message == "NoMoney") co_return UpgradeStatus::NotEnoughResource;
	if (!CloudFunctionsHandler::Succeeded(result)) co_return UpgradeStatus::Error;
	Grow(Data().numberOfEditors, cost, tables_.EditorNumberRewards, "HireEditor", EventName::Upgraded_Studio_Editor);
	OnEditorBought();
	co_return UpgradeStatus::Success;
}

// The backend has granted it; this is the game's side. Money among the rewards waits for the panel that shows it.
void Studio::Grow(int& level, int cost, const rules::StudioTable& rewards, const char* reason, EventName event) {
	Profile().DetuctMoney(cost);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::MN, static_cast<float>(-cost), reason, true);
	// level refers to a field of Data() and still holds the old value here: on the way from 2 to 3
	// the formulas get 2. The increment has to stay behind this call.
	StudioForumlas::Grow(Data(), DataContainer::videoEditorData, rewards, level, engine::Clock::UtcNow());
	++level;
	FirebaseAnalyticsClient::LogEvent(event, {{"LevelReached", level}}, true);
}

void Studio::AddMoneyReward(float value) {
	TakeMoney(static_cast<int>(value), "TeamUpgradeReward");
}

bool Studio::HasNotifcation() {
	return ReachMaximumGen() || CheckIfCanUpgradeStudio() == UpgradeStatus::Success ||
		   CheckCanLevelUpTeam() == UpgradeStatus::Success || CanHireEditor() == UpgradeStatus::Success;
}

}  // namespace game
