#include "game/economy/counters/CurrencyBoosters.h"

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
}

void CurrencyBoosters::Refresh() {
	const std::size_t running = BoostersManager::Instance().consumableBoosterDatas.size();
	currencyText->SetText(std::to_string(running));
	currencyText->Owner().Parent()->SetActive(running > 0);
}

}  // namespace game
