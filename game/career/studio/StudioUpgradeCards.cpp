/*
 * Turns rows of a reward table into cards on an upgrade panel, either as the result of one upgrade
 * or as a preview for an info dialog. SetUpgradePanelInfo picks the coming rows and hands them to
 * SetUpgradePanelData, which pairs a reward with its titles and icon and passes it on by upgrade
 * type. The methods for each type then choose the card by the reward's flag. Previews get their
 * level through TellLevel, while a cash result leaves its payment to the closing of the panel.
 */
#include "game/career/studio/StudioUpgradeCards.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "engine/text/Localization.h"
#include "game/account/profile/AwardSystem.h"
#include "game/career/MeetAndGreetFeature.h"
#include "game/career/studio/Studio.h"
#include "game/career/video/VideoEditor.h"
#include "game/core/StringUtilities.h"
#include "game/economy/daily/CheckInManager.h"

namespace game {

using rules::StudioFlags;
using rules::StudioForumlas;

namespace {

// The names are sprites for StudioUpgradeField::SetIcon, which treats "money" specially by
// colouring it white. Cash, GenRate and GenAmount reach it through the default.
const char* RewardIcon(StudioFlags flag) {
	switch (flag) {
		case StudioFlags::TeamLevel: return "people";
		case StudioFlags::EditorNumber: return "scissors";
		case StudioFlags::MeetAndGreatLevel: return "camera";
		case StudioFlags::ClipCount:
		case StudioFlags::VideoStorage:
		case StudioFlags::DrawChanceLevel: return "film";
		case StudioFlags::CheckIn: return "pin";
		default: return "money";
	}
}

// The leading space parts the sprite from the number it is appended to.
std::string Coins() {
	return " " + StringUtilities::GetSpriteHTML(HtmlSprites::money);
}

}  // namespace

// Rows count from zero and levels from one: index 4 holds what level 5 brings. An index outside
// the table adds no cards, so asking for a level past the last row is allowed.
void StudioUpgradeCards::SetUpgradePanelData(int levelIndex) {
	if (levelIndex < 0 || levelIndex >= static_cast<int>(table_.size())) return;
	for (const rules::StudioFloat& reward : table_[static_cast<std::size_t>(levelIndex)]) {
		const Card card{reward, keys_.KeysOf(reward.flag), RewardIcon(reward.flag), levelIndex};
		if (card.keys.empty()) return;
		switch (keys_.studioUpgradeType) {
			case StudioUpgradeType::Studio: SetStudioUpgradeData(card); break;
			case StudioUpgradeType::Team: SetTeamUpgradeData(card); break;
			case StudioUpgradeType::Editor: SetEditorUpgradeData(card); break;
		}
	}
}

// Starts at the first multiple of milestone above typeLevel. With level 7, range 3 and milestone
// 5, next is 12 and start is 12 - 2 - 1 = 9, so rows 9, 14 and 19 tell of levels 10, 15 and 20, if
// the table reaches that far. At level 10 the start is 14, so a milestone already reached is not
// repeated. The milestone must not be zero, as it is a divisor.
void StudioUpgradeCards::SetUpgradePanelInfo(int typeLevel, int range, int milestone) {
	const int next = typeLevel + milestone;
	const int start = next - next % milestone - 1;
	const int end = std::min(start + range * milestone, static_cast<int>(table_.size()));
	for (int i = start; i < end; i += milestone) {
		SetUpgradePanelData(i);
		// Leaves a gap only when another row follows, so none trails the last one.
		if (milestone > 1 && i + milestone < end) panel_.AddSpace(static_cast<float>(range * milestone));
	}
}

void StudioUpgradeCards::SetStudioUpgradeData(const Card& card) {
	const int level = card.levelIndex;
	const std::string& key = card.keys.front();
	// A default StudioData supplies the starting caps, shown as the old value when no smaller one
	// is in the table.
	const rules::StudioData newcomer;
	const auto rise = [&](float before, float now, const char* extra) {
		TellLevel(isInfo_ ? panel_.SpawnTextLocalCard(key, card.icon)
						  : panel_.SpawnIncrementCard(key, card.icon, before, now, extra),
				  level);
	};
	switch (card.reward.flag) {
		case StudioFlags::TeamLevel: return AddIncrement(card, newcomer.managerLevelCap);
		case StudioFlags::EditorNumber: return AddIncrement(card, newcomer.editorLevelCap);
		case StudioFlags::GenRate:
			// The numbers come from the formulas, not from the reward's value: index 4 compares
			// level 4 with level 5. The rate is per minute, hence the 60 for coins per hour.
			return rise(StudioForumlas::CalculateGeneratedCoinsPerMin(level) * 60,
						StudioForumlas::CalculateGeneratedCoinsPerMin(level + 1) * 60,
						engine::Localization::Get().Text("GameStrings", "PerHour").c_str());
		case StudioFlags::GenAmount:
			return rise(StudioForumlas::GetStudioGenCap(level), StudioForumlas::GetStudioGenCap(level + 1), "");
		default: return;
	}
}

void StudioUpgradeCards::SetTeamUpgradeData(const Card& card) {
	switch (card.reward.flag) {
		case StudioFlags::Cash: return AddCash(card);
		case StudioFlags::CheckIn: return AddCheckIn(card);
		case StudioFlags::MeetAndGreatLevel: return AddMeetAndGreet(card);
		default: return;
	}
}

void StudioUpgradeCards::SetEditorUpgradeData(const Card& card) {
	const rules::StudioData newcomer;
	switch (card.reward.flag) {
		case StudioFlags::ClipCount: return AddIncrement(card, newcomer.clipCapacity);
		case StudioFlags::VideoStorage: return AddIncrement(card, newcomer.storageLimit);
		case StudioFlags::DrawChanceLevel: return AddDrawChances(card);
		default: return;
	}
}

// The money is the player's once the panel that shows it is closed.
void StudioUpgradeCards::AddCash(const Card& card) {
	// Copied out because the closing action runs later, when the card and its references may be
	// gone.
	const float value = card.reward.value;
	if (isInfo_) {
		const std::string amount =
			StringUtilities::Color(fmt::format("{:g}", value), engine::Colour::From("success")) + Coins();
		return TellLevel(panel_.SpawnTextCard(amount, card.icon), card.levelIndex);
	}
	panel_.SpawnSingleCard(card.keys.front(), card.icon, value, Coins());
	AwardSystem::Instance->AddSpriteEffect(rules::AwardType::Money);
	// The panel keeps a single closing action, so setting another on the same panel would replace
	// this payment. Both instances are tested when the action runs, as either may have gone by
	// then.
	panel_.SetOnCloseCallBack([value] {
		if (Studio::instance) Studio::instance->AddMoneyReward(value);
		if (AwardSystem::Instance) AwardSystem::Instance->ShowSpriteEffect();
	});
}

void StudioUpgradeCards::AddCheckIn(const Card& card) {
	const auto level = static_cast<std::size_t>(card.reward.value);
	// Level 1 takes the first key, and levels beyond the last key reuse it: with three keys, level
	// 5 gives the third. The clamp needs at least one key, which SetUpgradePanelData ensures.
	const std::string& key = card.keys[std::clamp<std::size_t>(level, 1, card.keys.size()) - 1];
	const auto* checkIn = engine::World::Current().Find<CheckInManager>(true);
	if (isInfo_ || !checkIn) return TellLevel(panel_.SpawnTextLocalCard(key, card.icon), card.levelIndex);
	switch (level) {
		case 1: panel_.SpawnSingleCard(key, card.icon, checkIn->GetSingleValue(1), "%"); break;
		case 2: panel_.SpawnTextLocalCard(key, card.icon); break;
		case 3: panel_.SpawnSingleCard(key, card.icon, checkIn->GetSingleValue(0), "%"); break;
		// Catches 0 as well as 4 and up. The increments are asked for by the level reached, not by
		// the reward's value.
		default:
			panel_.SpawnMultipleIncrementCard(key, card.icon, checkIn->GetIncrementVaules(card.levelIndex + 1), "%");
	}
}

void StudioUpgradeCards::AddMeetAndGreet(const Card& card) {
	const auto level = static_cast<std::size_t>(card.reward.value);
	const std::string& key = card.keys[std::clamp<std::size_t>(level, 1, card.keys.size()) - 1];
	const auto* fans = MeetAndGreetFeature::Instance.Get();
	// The first two levels are told in words alone; from the third on, numbers appear in previews
	// too.
	if (level <= 2 || !fans) return TellLevel(panel_.SpawnTextLocalCard(key, card.icon), card.levelIndex);
	const int before = GetOldValue(card, rules::StudioData().meetAndGreetLevel);
	TellLevel(panel_.SpawnIncrementCard(key, card.icon, fans->GetSingleValue(before),
										fans->GetSingleValue(static_cast<int>(level)), ""),
			  card.levelIndex);
}

void StudioUpgradeCards::AddDrawChances(const Card& card) {
	TellLevel(panel_.SpawnTextLocalCard(card.keys.front(), card.icon), card.levelIndex);
	// A preview ends with the title card; a result goes on with a card for each tier whose chance
	// changed.
	if (isInfo_ || !VideoEditor::Instance) return;
	const auto chances = VideoEditor::Instance->GetIncrementVaules(static_cast<int>(card.reward.value));
	for (std::size_t i = 0; i < chances.size(); ++i) {
		// Indexed alongside chances, which must therefore hold no more than three entries.
		static constexpr std::array Tiers{"Common", "Rare", "Legendary"};
		if (chances[i].first != chances[i].second)
			panel_.SpawnIncrementCard(Tiers[i], {}, chances[i].first, chances[i].second, "%");
	}
}

// Shows old and new numbers in previews as well as results. The new value is cut to a whole number
// to match the int from GetOldValue.
void StudioUpgradeCards::AddIncrement(const Card& card, int before) {
	TellLevel(panel_.SpawnIncrementCard(card.keys.front(), card.icon, static_cast<float>(GetOldValue(card, before)),
										std::trunc(card.reward.value), ""),
			  card.levelIndex);
}

void StudioUpgradeCards::TellLevel(StudioUpgradeField& field, int levelIndex) const {
	if (isInfo_)
		field.SetTitleExtra(
			engine::Localization::Get().Text("GameStrings", keys_.levelKey, {{"LV", int64_t{levelIndex + 1}}}));
}

// What the latest row before this one that speaks of the same has brought.
int StudioUpgradeCards::GetOldValue(const Card& card, int defaultValue) const {
	// Compares values, not row positions, so it relies on a flag's values rising down the table.
	// With 2, 3 and 5, a card for 5 finds 3, and a card for 2 falls back to defaultValue.
	for (auto row = table_.rbegin(); row != table_.rend(); ++row) {
		for (const rules::StudioFloat& reward : *row) {
			if (reward.flag == card.reward.flag && reward.value < card.reward.value)
				return static_cast<int>(reward.value);
		}
	}
	return defaultValue;
}

}  // namespace game
