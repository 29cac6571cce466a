/*
 * Turns an index into the level awards into a localized title, or empties the text if the index is
 * outside them. With 10 awards, 0 to 9 have a title; -1 and 10 have none.
 */
#include "game/ui/widgets/PlayerTitle.h"

#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/profile/GameManager.h"

namespace game {

bool PlayerTitle::Show(engine::LocalizedText& text, int playerTitleIndex) {
	const std::vector<rules::LevelRewardData>& levels = GameManager::Instance->levelAwardContainer.awards;
	const bool hasTitle = playerTitleIndex >= 0 && playerTitleIndex < static_cast<int>(levels.size());
	if (hasTitle) {
		text.SetKey(levels[static_cast<std::size_t>(playerTitleIndex)].award.stringValue);
	} else {
		text.Clear();
		text.Get<engine::Label>()->SetText("");
	}
	return hasTitle;
}

}  // namespace game
