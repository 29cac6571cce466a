/*
 * Sends kinds of award as sprites to the counters of the current panel state and tells the
 * AwardSystem when they arrive. ShowSpriteEffect() takes the kinds that have a counter out of the
 * caller's list, Fly() launches them one after another, and Announce() follows when the first
 * sprite lands, or at once when nothing can fly. The AwardSystem must exist before Started().
 */
#include "game/economy/rewards/SpritePanel.h"

#include <algorithm>

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "game/account/profile/AwardSystem.h"
#include "game/core/kinds/ICurrency.h"
#include "game/ui/UIManager.h"
#include "game/ui/widgets/SpritePickupEffect.h"

namespace game {

using rules::AwardType;

REGISTER_COMPONENT(SpritePanel);

namespace {

constexpr float LongestFlight = 2;  // seconds

void Announce(AwardType type) {
	if (AwardSystem::Instance) AwardSystem::Instance->Land(type);
}

}  // namespace

void SpritePanel::Started() {
	for (const Effect& effect : effects) {
		effect.effect->OnFirstReachEnd = [kind = effect.kind] { Announce(kind); };
	}
	AwardSystem::Instance->OnShowSprite.Add(this, &SpritePanel::ShowSpriteEffect);
}

void SpritePanel::ShowSpriteEffect(std::vector<AwardType>& types, bool showXp) {
	showXp_ |= showXp;
	std::vector<AwardType> flying;
	// Walks from the back, so the kind added last flies first.
	for (auto it = types.rbegin(); it != types.rend(); ++it) {
		if (CounterOf(*it)) flying.push_back(*it);
	}
	std::erase_if(types, [&](AwardType type) { return std::ranges::find(flying, type) != flying.end(); });
	if (showXp_ && CounterOf(AwardType::Xp)) {
		flying.push_back(AwardType::Xp);
		showXp_ = false;
	}
	if (!flying.empty()) Run(Fly(std::move(flying)));
}

engine::Routine SpritePanel::Fly(std::vector<AwardType> types) {
	float wait = LongestFlight;
	// Every kind is reported before the first launch, with the time until LongestFlight after its
	// own start. Three kinds a second apart start at 0, 1 and 2 seconds and are given 2, 3 and 4.
	for (const AwardType type : types) {
		AwardSystem::Instance->TakeOff(type, wait);
		wait += coolDownTime;
	}
	for (const AwardType type : types) {
		const ICurrency* counter = CounterOf(type);
		if (counter)
			ShowSprite(type, *counter);
		else
			Announce(type);  // the screen has changed meanwhile
		co_await engine::Seconds(coolDownTime);
	}
}

void SpritePanel::ShowSprite(AwardType type, const ICurrency& counter) {
	const auto effect = std::ranges::find(effects, type, &Effect::kind);
	if (effect != effects.end())
		effect->effect->SpawnUI(nullptr, &counter.sprite->Owner());
	else
		Announce(type);
}

ICurrency* SpritePanel::CounterOf(AwardType type) {
	IPanelState* screen = UIManager::Instance ? UIManager::Instance->currentPanelState.Get() : nullptr;
	if (!screen) return nullptr;
	// All boosters are counted together.
	const bool isBooster = type >= AwardType::MoneyBooster && type <= AwardType::CheckInBooster;
	// The range test relies on the order of the enum, and StoreBooster has to be named apart from
	// it.
	if (isBooster || type == AwardType::StoreBooster) type = AwardType::HyperBooster;
	for (ICurrency* counter : screen->GetCurrencyContainer()) {
		if (counter->currency == type && counter->IsActive()) return counter;
	}
	return nullptr;
}

}  // namespace game
