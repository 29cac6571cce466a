/*
 * Answers a rise of the player's level with an effect and a sound, then hands out the award of
 * that level. The handler set by SetPlayerDataProxy drives it, and lastLevelClaimed decides
 * whether a level is new. Each path of the handler ends at the event queue, either by checking it
 * or by firing the rewards into it.
 */
#include "game/career/LevelUpReward.h"

#include "engine/base/Console.h"
#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/events/EventQueue.h"
#include "game/player/PlayerControllor.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER_COMPONENT(LevelUpReward);

void LevelUpReward::Created() {
	engine::Console::Add("LevelVFX", "Show Level up VFX", this, [this] { PlayLevelUpVFX(); });
	const auto sound = SoundInitializer::UISounds.find(Sounds::LevelUp);
	if (sound != SoundInitializer::UISounds.end())
		Owner().GetOrAdd<SoundHandler>().Initialize(*this, Sounds::LevelUp, sound->second);
}

void LevelUpReward::Destroyed() {
	engine::Console::Remove("LevelVFX");
}

void LevelUpReward::SetPlayerDataProxy(PlayerData& playerData, PlayerControllor* player) {
	playerDataProxy = &playerData;
	playerControllor = player;
	lastLevelClaimed = playerData.playerLevel;
	// Removed before it is added, so a second call with the same data doesn't pay twice.
	playerData.OnPlayerLevelChanged.RemoveAll(this);
	playerData.OnPlayerLevelChanged.Add(this, [this](int level) { OnPlayerLevelChanged(level); });
}

engine::Task<> LevelUpReward::OnPlayerLevelChanged(int playerLevel) {
	// Whoever raised the level has left the queue to us.
	if (lastLevelClaimed >= playerLevel) {
		EventQueue::Instance->CheckQueue();
		co_return;
	}
	// Noted before the first wait: the same level reported again during the effect turns back
	// above.
	lastLevelClaimed = playerLevel;
	const rules::Award* levelAward = GameManager::Instance->levelAwardContainer.GetAward(playerDataProxy->playerLevel);
	// A copy, because it is used again after the waits below.
	const std::optional<rules::Award> award = levelAward ? std::optional(*levelAward) : std::nullopt;
	if (award) {
		if (const auto code = AwardSystem::GetCurrencyCode(*award))
			FirebaseAnalyticsClient::LogCurrencyEvent(*code, award->intValue, "LevelUpReward", true);
	}
	// Held until this coroutine ends, through both waits and the payment.
	const std::shared_ptr<void> owed = AwardSystem::Instance ? AwardSystem::Instance->Owe() : nullptr;
	co_await PlayLevelUpVFX();
	co_await engine::RealSeconds(delayAfterVFX);
	// The award system is asked for again, since it may have gone during the waits. The queue must
	// go on even when nothing is paid.
	if (!award || !AwardSystem::Instance) {
		EventQueue::Instance->CheckQueue();
		co_return;
	}
	AwardSystem& awards = *AwardSystem::Instance;
	if (award->awardType != rules::AwardType::HyperBooster) awards.Redeem(*award);
	awards.SetNewLevel(true).HandleAddReward(*award, false);
	EventQueue::Instance->FireEvent(std::make_unique<ShowRewardsCommand>(), false);
}

engine::Task<> LevelUpReward::PlayLevelUpVFX() {
	co_await engine::RealSeconds(delayBeforeVFX);
	// Often a won mission has brought it, and is still being celebrated.
	const std::function<bool()> isQuiet = [] {
		return !SoundManager::Instance || !SoundManager::Instance->HearsFanfare();
	};
	co_await engine::Until(isQuiet);
	// Spawned once and kept for later levels. After a failed load the next level tries again.
	if (!levelUpVFX) {
		const engine::Template* effect = co_await engine::LoadLater<engine::Template>(levelUpVFXKey).Done();
		if (effect) levelUpVFX = &effect->Spawn(&Owner());
	}
	if (levelUpVFX) {
		// Switched off while it is moved, so that an effect left on from the last level starts
		// afresh at the new place.
		levelUpVFX->SetActive(false);
		if (playerControllor) levelUpVFX->SetPosition(playerControllor->Owner().Position());
		levelUpVFX->SetActive(true);
	}
	OnSoundEmitted(Sounds::LevelUp);
}

}  // namespace game
