/*
 * Shows the boosters that are at work, with their sums for experience, money and followers.
 * Enabled, the BoostersChanged event and Frame all lead to Refresh, which builds the rows anew
 * from BoostersManager and sets the time for the next round, so any refresh restarts the ten
 * seconds. Listening begins in Enabled and ends in Disabled, which keeps events away from a closed
 * panel.
 */
#include "game/economy/counters/BoostersPanel.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/text/Localization.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/BoostersManager.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/rewards/RewardPicture.h"
#include "game/ui/widgets/CellList.h"

namespace game {

REGISTER_COMPONENT(BoostersPanel);

namespace {

// A booster counted in days shows a fixed text, and its endDate isn't read. For others the time
// left is cut to whole seconds, so 5400 of them read "01h 30m".
std::string LastsUntil(const rules::ConsumableBoosterData& booster) {
	if (AwardSystem::IsDaysBooster(booster.awardType))
		return engine::Localization::Get().Text("GameStrings", "UntilNextDailyReward");
	const auto left = std::chrono::duration_cast<std::chrono::seconds>(booster.endDate - engine::Clock::UtcNow());
	return StringUtilities::GetTimeString(left, "{0:D2}h {1:D2}m");
}

// Takes a fraction and rounds to a tenth of a percent: 0.125 becomes 125, then 12.5, and reads
// "+12.5%". The format drops idle zeros, so 0.5 reads "+50%".
std::string Percent(float part) {
	return fmt::format("+{:g}%", std::round(part * 1000) / 10);
}

}  // namespace

void BoostersPanel::Open() {
	Owner().SetActive(true);
}

void BoostersPanel::Close() {
	Owner().SetActive(false);
}

void BoostersPanel::Enabled() {
	GlobalEventSystem::Instance->Listen(GEvent::BoostersChanged, this, &BoostersPanel::Refresh);
	Refresh();
}

void BoostersPanel::Disabled() {
	if (GlobalEventSystem::Instance)
		GlobalEventSystem::Instance->RemoveListener(GEvent::BoostersChanged, this, &BoostersPanel::Refresh);
}

void BoostersPanel::Frame() {
	if (engine::Clock::RealNow() >= nextRefresh_) Refresh();
}

void BoostersPanel::Refresh() {
	nextRefresh_ = engine::Clock::RealNow() + 10;  // the rows count minutes
	BoostersManager& boosters = BoostersManager::Instance();
	const rules::ModifireData sums = boosters.GetBoostersAmount();
	xpBoostAmount->SetText(Percent(sums.xpBooster));
	softCurrencyBoostAmount->SetText(Percent(sums.moneyBooster));
	followersBoostAmount->SetText(Percent(sums.followerBooster));

	EmptyList(*rows);
	none->SetActive(sums.progressionBooster <= 0 && boosters.consumableBoosterDatas.empty());
	if (sums.progressionBooster > 0) AddRow("levelStar", "ProgressionBoost", sums.progressionBooster, "");
	// The sums above are fractions already, whereas a booster's own value is divided by 100 to
	// match what Percent expects.
	for (const rules::ConsumableBoosterData& booster : boosters.consumableBoosterDatas)
		AddRow(RewardPicture::AddressOf({0, "", booster.awardType, ""}), engine::EnumName(booster.awardType),
			   booster.value / 100, LastsUntil(booster));
}

// The row template must contain children called "picture", "name", "amount" and "time" with the
// components used here, as the results aren't checked.
void BoostersPanel::AddRow(std::string_view sprite, std::string_view name, float percent, const std::string& time) {
	engine::Object& line = row->Spawn(rows);
	RewardPicture::Show(*line.FindDeep("picture")->Get<engine::Picture>(), sprite);
	line.FindDeep("name")->Get<engine::LocalizedText>()->SetKey(name);
	line.FindDeep("amount")->Get<engine::Label>()->SetText(Percent(percent));
	line.FindDeep("time")->Get<engine::Label>()->SetText(time);
}

}  // namespace game
