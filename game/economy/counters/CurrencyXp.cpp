/*
 * Keeps the level number, the xp text and the bar in step with the player's xp. Both the start and
 * a change of xp end in SetCurrencyValue, which redraws everything for the current level; a gain
 * first slides the bar and leaves that redraw to the end of the slide. shown_ holds the xp last
 * drawn or being slid to, and a gain is measured against it.
 */
#include "game/economy/counters/CurrencyXp.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "rules/CurrencyForumlas.h"

namespace game {

REGISTER_COMPONENT(CurrencyXp);

void CurrencyXp::Started() {
	GameManager::Instance->XpChange.Add(this, &CurrencyXp::UpdateXpUI);
	SetCurrencyValue(PlayerData::Current().xp);
}

void CurrencyXp::SetCurrencyValue(float xp) {
	using rules::CurrencyForumlas;
	const int level = PlayerData::Current().playerLevel;
	const auto next = static_cast<float>(CurrencyForumlas::GetNextLevelXp(level));
	const bool isTop = level == CurrencyForumlas::TopLevel;  // there is no way left to go
	levelText->SetText(std::to_string(level));
	currencyText->SetText(isTop ? fmt::format("{:.0f}", xp) : fmt::format("{:.0f}/{:.0f}", xp, next));
	// The bounds are in total xp, so the raw xp can be set as the value.
	slider->SetBounds(static_cast<float>(CurrencyForumlas::GetCurrentLevelXp(level)), next);
	slider->SetValue(isTop ? next : xp);
	shown_ = xp;
}

void CurrencyXp::UpdateXpUI(float xp) {
	// A slide left running would put the older xp back when it ends.
	growth_.Kill();
	if (xp <= shown_) return SetCurrencyValue(xp);
	ActiveFire();
	if (slider->Value() >= slider->Highest()) return SetCurrencyValue(xp);
	// Over the end of a level the bar fills up first, and then shows the next one.
	const float top = slider->Highest();
	const float growth = std::min(xp, top) - shown_;
	// The slide takes as long as the gained part of what was missing: from 100 to 150 with the end
	// at 200 gives 0.5 seconds. The test keeps the divisor above zero.
	const float seconds = top > shown_ ? std::clamp(growth / (top - shown_), 0.2f, 1.0f) : 0.2f;
	growth_ = SlideTo(*slider, std::min(xp, top), seconds).Then([this, xp] { SetCurrencyValue(xp); });
	shown_ = xp;
	currencyText->SetText(fmt::format("{:.0f}/{:.0f}", xp, top));
}

void CurrencyXp::ActiveFire() {
	if (!levelFire) return;
	levelFire->SetActive(true);
	burnsUntil_ = engine::Clock::Now() + fireTime;
}

void CurrencyXp::Frame() {
	if (levelFire && levelFire->IsActive() && engine::Clock::Now() >= burnsUntil_) levelFire->SetActive(false);
}

}  // namespace game
