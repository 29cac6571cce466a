/*
 * Shows the player's level, the progress to the next one and one page of the level rewards. The
 * work happens in Enabled, so Open only has to switch the panel on; the tiles spawned there are
 * kept in _rewards until Disabled destroys them. Each opening thus starts from the player's
 * present level.
 */
#include "game/career/TrophyRoadPanel.h"

#include <algorithm>

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/LocalizationKeys.h"
#include "game/economy/rewards/LevelRewardInfo.h"
#include "rules/CurrencyForumlas.h"

namespace game {

REGISTER_COMPONENT(TrophyRoadPanel);

void TrophyRoadPanel::Open() {
	Owner().SetActive(true);
}

void TrophyRoadPanel::Close() {
	Owner().SetActive(false);
}

void TrophyRoadPanel::Enabled() {
	using rules::CurrencyForumlas;
	const PlayerData& player = PlayerData::Current();
	const int level = player.playerLevel;
	const auto next = static_cast<float>(CurrencyForumlas::GetNextLevelXp(level));
	// There is no next level at the top, so the text changes, the progress shows only the
	// experience, and the slider is put at its full end.
	const bool isTop = level == CurrencyForumlas::TopLevel;
	_levelText->SetText(std::to_string(level));
	_nextLevelText->SetVariable("LV", level + 1);
	_nextLevelText->SetKey(isTop ? "MaxLevel" : LocalizationKeys::Instance().Level);
	_progressText->SetText(isTop ? fmt::format("{:.0f}", player.xp) : fmt::format("{:.0f}/{:.0f}", player.xp, next));
	// The slider runs from the experience where this level began to where the next begins, not
	// from zero.
	_levelSlider->SetBounds(static_cast<float>(CurrencyForumlas::GetCurrentLevelXp(level)), next);
	_levelSlider->SetValue(isTop ? next : player.xp);

	const rules::LevelAwardContainer& track = GameManager::Instance->levelAwardContainer;
	const int length = static_cast<int>(track.awards.size());
	// With no reward past the starter level there is no page to show.
	if (length <= track.starterLevel) return;
	const int place = std::clamp(level - track.starterLevel, 0, length - 1);
	// Whole division finds the page. With five to a page and a level 7 past the starter level, 5 *
	// (7 / 5) is 5, so the page covers the rewards 5 to 9 past it.
	const int start = track.starterLevel + maxLevelInUI * (place / maxLevelInUI);
	for (int k = start; k < std::min(start + maxLevelInUI, length); ++k) {
		const rules::LevelRewardData& reward = track.awards[static_cast<std::size_t>(k)];
		const auto& look = reward.extraAwardData.empty() ? levelTile : milestoneTile;
		LevelRewardInfo& tile = look->Spawn<LevelRewardInfo>(_container);
		// The index counts from zero and levels from one, so index 4 is level 5. Indices below the
		// player's level are reached, and the one just below it is the present level.
		tile.Init(reward.award, reward.extraAwardData, k + 1, k < level, k >= level, k + 1 == level);
		// The index equal to the level belongs to the level after it, which gets the marker.
		if (k == level) nextGoalTransform->Spawn(&tile.Owner());
		_rewards.emplace_back(&tile);
	}
}

void TrophyRoadPanel::Disabled() {
	for (const auto& tile : _rewards) {
		// A tile may have been destroyed with its container, so it is checked first.
		if (tile) tile->Owner().Destroy();
	}
	_rewards.clear();
}

}  // namespace game
