/*
 * Shows the number of boosters that still run and hides the label's parent when there are none.
 * Refresh counts afresh each time, at the start, on BoostersChanged and every ten seconds.
 */
#include "game/economy/counters/CurrencyBoosters.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "game/account/profile/BoostersManager.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(CurrencyBoosters);

void CurrencyBoosters::Started() {
	GlobalEventSystem::Instance->Listen(GEvent::BoostersChanged, this, &CurrencyBoosters::Refresh);
	Refresh();
	Every(10, 10, &CurrencyBoosters::Refresh);  // they end without a word
}

void CurrencyBoosters::Refresh() {
	// Compares end dates itself, so boosters that have ended but are still listed aren't counted.
	const auto lasts = [now = engine::Clock::UtcNow()](const auto& booster) { return booster.endDate >= now; };
	const auto running = std::ranges::count_if(BoostersManager::Instance().consumableBoosterDatas, lasts);
	currencyText->SetText(std::to_string(running));
	currencyText->Owner().Parent()->SetActive(running > 0);
}

}  // namespace game
