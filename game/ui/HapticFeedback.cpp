/*
 * Turns game events into vibrations by way of one table of events and methods. Init waits for the
 * world, whose event then registers the table's rows with GlobalEventSystem; Disabled takes the
 * same rows out again. The methods that play a clip all go through PlayVibration, which drops what
 * comes during the cooldown. ToggleVib joins the player's setting with what the platform offers.
 */
#include "game/ui/HapticFeedback.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/services/PlatformServices.h"
#include "game/core/GameSettings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/ui/PhoneBuzz.h"

namespace game {

REGISTER_COMPONENT(HapticFeedback);

// Registering and removing both walk this table, so a new row needs no change elsewhere. Events
// may share a method, as PlayerHit and OnMissionTaskFinished do.
const HapticFeedback::Answer HapticFeedback::Answers[] = {
	{GEvent::PlayerHit, &HapticFeedback::OnPlayerHit},
	{GEvent::OnMissionTaskFinished, &HapticFeedback::OnPlayerHit},
	{GEvent::NpcKnocked, &HapticFeedback::OnNPCKnocked},
	{GEvent::NpcHitByThrowable, &HapticFeedback::OnNPCKnocked},
	{GEvent::PlayerSprint, &HapticFeedback::OnPlayerSprint},
	{GEvent::CarPedal, &HapticFeedback::OnCarGas},
	{GEvent::PlayerHUDReady, &HapticFeedback::ListenToPhone},
};

void HapticFeedback::Started() {
	engine::Haptics::Current().Reset();
	// Applies the setting after the reset if the world was ready first; otherwise
	// InitHapticFeedbackCallbacks does so later.
	if (isInitialized) ToggleVib(GameSettings::Instance->SettingsData.vibration);
}

void HapticFeedback::Init(engine::Event<>& onWorldInitialized) {
	onWorldInitialized.Add(this, &HapticFeedback::InitHapticFeedbackCallbacks);
	GameSettings::Instance->OnVibChanged.Add(this, &HapticFeedback::ToggleVib);
	SetEnabled(true);
}

void HapticFeedback::InitHapticFeedbackCallbacks() {
	// Without this a second world event would register every row again.
	if (isInitialized) return;
	for (const auto& [event, answer] : Answers) GlobalEventSystem::Instance->Listen(event, this, answer);
	isInitialized = true;
	ToggleVib(GameSettings::Instance->SettingsData.vibration);
}

// Switched on again, it stays still.
void HapticFeedback::Disabled() {
	onCooldown = false;  // its routine has ended
	if (!isInitialized || !GameSettings::Instance || !GlobalEventSystem::Instance) return;
	GameSettings::Instance->OnVibChanged.RemoveAll(this);
	for (const auto& [event, answer] : Answers) GlobalEventSystem::Instance->RemoveListener(event, this, answer);
}

void HapticFeedback::ListenToPhone() {
	if (!PhoneBuzz::Instance) return;
	// The HUD may report ready more than once; removing first keeps a single subscription.
	PhoneBuzz::Instance->OnSoundEmitted.RemoveAll(this);
	PhoneBuzz::Instance->OnSoundEmitted.Add(this, &HapticFeedback::OnPhoneBuzz);
}

void HapticFeedback::OnPhoneBuzz() {
	engine::Log::Info("Call Phone buzz");
	PlayVibration(phoneBuzz);
}

void HapticFeedback::ToggleVib(bool isOn) {
	const bool available = PlatformServices::Current().settings.haptics != ServiceSettings::Haptics::None;
	engine::Haptics::Current().SetEnabled(isOn && available);
}

void HapticFeedback::PlayVibration(const engine::HapticClip& clip) {
	if (onCooldown || !IsActive()) return;
	// Raised before the routine starts, since the routine is what lowers it.
	onCooldown = true;
	Run(Cooldown());
	engine::Haptics::Current().Play(clip);
}

engine::Routine HapticFeedback::Cooldown() {
	constexpr double Shortest = 0.04;  // seconds between two
	// After a clip at 0 s, one at 0.03 s is dropped, not queued; the next can play once this wait
	// is over.
	co_await engine::Seconds(Shortest);
	onCooldown = false;
}

}  // namespace game
