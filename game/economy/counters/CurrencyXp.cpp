#include "game/economy/counters/CurrencyXp.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "game/account/profile/GameManager.h"
#include "rules/CurrencyForumlas.h"

namespace game {

REGISTER_COMPONENT(CurrencyXp);

void CurrencyXp::Started() {
	GameManager::Instance->XpChange.Add(this, &CurrencyXp::SetCurrencyValue);
	SetCurrencyValue(GameManager::Instance->PlayerData.xp);
}

void CurrencyXp::SetCurrencyValue(float xp) {
	using rules::CurrencyForumlas;
	const int level = GameManager::Instance->PlayerData.playerLevel;
	const int next = CurrencyForumlas::GetNextLevelXp(level);
	levelText->SetText(std::to_string(level));
	currencyText->SetText(fmt::format("{:.0f}/{}", xp, next));
	slider->SetBounds(static_cast<float>(CurrencyForumlas::GetCurrentLevelXp(level)), static_cast<float>(next));
	slider->SetValue(xp);
}

}  // namespace game
