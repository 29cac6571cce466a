/*
 * Chooses a clip's badge and colour from its mission's genre and difficulty. The two single
 * getters return references to this component's own fields, good as long as it lives, while
 * GetThumbnailData returns copies.
 */
#include "game/career/video/ThumbnailManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/SpriteAsset.h"

namespace game {

REGISTER_COMPONENT(ThumbnailManager);

using rules::MissionDifficulty;
using rules::MissionGenre;

const engine::Asset<engine::Sprite>& ThumbnailManager::GetGenreSprite(MissionGenre genre) const {
	if (genre == MissionGenre::Charity) return _charitySprite;
	// Every genre but charity and sponsor gets the promotion badge.
	return genre == MissionGenre::Sponsor ? _sponsorSprite : _promotionSprite;
}

const engine::Colour& ThumbnailManager::GetDifficultyColor(MissionDifficulty difficulty) const {
	if (difficulty == MissionDifficulty::Meduim) return _mediumColor;
	// Whatever is neither medium nor hard gets the easy colour.
	return difficulty == MissionDifficulty::Hard ? _hardColor : _easyColor;
}

std::pair<engine::Asset<engine::Sprite>, engine::Colour> ThumbnailManager::GetThumbnailData(
	const rules::VideoEditorMissionData& clip) const {
	return {GetGenreSprite(clip.missionGenre), GetDifficultyColor(clip.missionDifficulty)};
}

}  // namespace game
