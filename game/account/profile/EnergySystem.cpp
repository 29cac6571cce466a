/*
 * Adds energy to the profile as time passes, up to a limit, and turns the remaining wait into
 * texts. The amount that can be spent lives in PlayerData; currentEnergy is a copy that
 * GameManager refreshes whenever it tells of a change. Frame judges by that copy whether the
 * player is full, derives the wait from nextRechargeDate and writes gained points to the profile.
 * Init supplies the wait and the copy that Frame goes on from.
 */
#include "game/account/profile/EnergySystem.h"

#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IScreens.h"
#include "rules/Energy.h"
#include "rules/Results.h"

namespace game {

REGISTER_COMPONENT(EnergySystem);

// The rules and this component must share one limit, so a change to either alone does not build.
static_assert(EnergySystem::maxEnergy == rules::Energy::MaxEnergy);

namespace {

constexpr int rechargeTime = static_cast<int>(rules::Energy::RechargeTime.count());  // seconds for one point

std::string MinutesAndSeconds(int seconds) {
	return StringUtilities::GetTimeString(std::chrono::seconds(seconds), "{1}m {2:D2}s");
}

}  // namespace

void EnergySystem::CreateInstance() {
	if (Instance) Instance->Owner().Destroy();
	engine::Object& object = engine::World::Current().Create("EnergySystem");
	object.KeepAcrossScenes();
	Instance = &object.Add<EnergySystem>();
}

void EnergySystem::Created() {
	// No real count is -1, so the next Remind sets the reminder again.
	CloudMessagingHandler::Forgot.Add(this, [this] { remindedAt_ = -1; });
}

void EnergySystem::Init(int secondsToRecharge, int energy) {
	SetSecondsToRecharge(secondsToRecharge);
	currentEnergy = energy;
}

void EnergySystem::SetSecondsToRecharge(int seconds) {
	// A date instead of a countdown lets the wait go on while no frames run.
	nextRechargeDate = engine::Clock::UtcNow() + std::chrono::seconds(seconds);
}

void EnergySystem::EnableEnergyTimer() {
	SetSecondsToRecharge(rechargeTime);
	CanRecharge = true;
	NotifyEnergyChanged();
}

void EnergySystem::Frame() {
	if (IsFull()) {
		wasFull_ = true;
		// Needed here too: reaching the limit is what cancels the reminder.
		Remind();
		return;
	}
	// The point under way begins with the first one spent.
	if (std::exchange(wasFull_, false)) SetSecondsToRecharge(rechargeTime);
	if (!CanRecharge) return;

	// Comes before Remind, which reckons with this value through SecondsUntilFull.
	SecondsToRecharge = std::chrono::duration<float>(nextRechargeDate - engine::Clock::UtcNow()).count();
	Remind();
	if (SecondsToRecharge > 0) return;

	// Several at once when the computer slept.
	const int points = 1 + static_cast<int>(-SecondsToRecharge) / rechargeTime;
	// If the date passed two and a half waits ago, points is 1 + 2 = 3.
	IncreaseEnergy(points);
	// Moving the old date on, not starting from now, keeps the half wait already gone: the next
	// point is due in half a wait.
	nextRechargeDate += std::chrono::seconds(rechargeTime) * points;
	// Keeps the texts from showing a negative time until the next frame.
	SecondsToRecharge = 0;
}

void EnergySystem::Remind() {
	// Runs every frame, but goes on only when the count differs from the one last handled.
	if (std::exchange(remindedAt_, currentEnergy) == currentEnergy) return;
	constexpr const char* Title = "Your energy is full";
	if (IsFull()) return CloudMessagingHandler::CancelNotification(Title);
	// A moment early, or being full would take it back.
	const auto left = std::chrono::seconds(static_cast<int>(SecondsUntilFull()) - 1);
	CloudMessagingHandler::SchudeleNotification(Title, "Time for the next mission", engine::Clock::UtcNow() + left);
}

bool EnergySystem::CheckIfPlayerHasEnergy(int requiredEnergy) {
	const int energy = PlayerData::Current().energy;  // also what is still on its way to the counter
	if (energy >= requiredEnergy) return true;
	// The event carries what the player has, not what was required.
	GlobalEventSystem::Instance->CallEvent(GEvent::insufficientEnergy, {.intData = energy});
	return false;
}

// A reward that is still being shown may have gone beyond the limit already.
void EnergySystem::IncreaseEnergy(int amount) {
	int& energy = PlayerData::Current().energy;
	// 34 plus 5 gives 35, while 40 plus 1 stays 40.
	energy = std::max(energy, std::min(maxEnergy, energy + amount));
}

void EnergySystem::DetuctEnergy(int amount) {
	int& energy = PlayerData::Current().energy;
	if (amount > energy) engine::Log::Error("Error calculation");
	energy = std::max(0, energy - amount);
}

void EnergySystem::NotifyEnergyChanged() {
	GameManager::Instance->CallEnergyChange();
}

engine::Task<bool> EnergySystem::GrantEnergy(rules::ClaimType claimType) {
	// Held as a local, so it lasts until the task ends, whether granted or refused.
	const std::shared_ptr<void> cover = IScreens::Current().Cover();
	const auto call = AskBackend(CloudFunctionsHandler::GrantEnergyAd(claimType), "Failed to grant energy");
	const auto result = co_await call;
	if (!result) co_return false;
	AwardSystem::Instance->IncreaseEnergy(rules::Energy::AdGrant).ShowRewards();
	SkipItOrAd::Settle(claimType, "GrantEnergy");
	co_return true;
}

std::string EnergySystem::GetEnergyTime() const {
	return MinutesAndSeconds(static_cast<int>(SecondsToRecharge));
}

std::string EnergySystem::GetDefaultEnergyTime() const {
	return MinutesAndSeconds(rechargeTime);
}

std::string EnergySystem::GetEnergyFullRecoveryTime() const {
	if (IsFull()) return {};
	return GetFullEnergyTime(SecondsUntilFull());
}

float EnergySystem::SecondsUntilFull() const {
	// The point under way counts with its remaining seconds, the others with a full wait: at 33 of
	// 35 that is one full wait plus the rest.
	return static_cast<float>((maxEnergy - currentEnergy - 1) * rechargeTime) + SecondsToRecharge;
}

std::string EnergySystem::GetFullEnergyTime(float secondsTillNextFull) {
	const int seconds = static_cast<int>(std::floor(secondsTillNextFull));
	// 3599 seconds still show minutes and seconds; 3720 become "1h 02m", without the seconds.
	if (seconds < 3600) return MinutesAndSeconds(seconds);
	return StringUtilities::GetTimeString(std::chrono::seconds(seconds), "{0}h {1:D2}m");
}

}  // namespace game
