#pragma once

#include <utility>

#include "engine/base/Colour.h"
#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "rules/Career.h"

namespace engine {
struct Sprite;
}

namespace game {

// What badge says of which kind of mission a clip is, and in which colour how hard it was.
class ThumbnailManager : public engine::Component {
public:
	const engine::Asset<engine::Sprite>& GetGenreSprite(rules::MissionGenre genre) const;
	const engine::Colour& GetDifficultyColor(rules::MissionDifficulty difficulty) const;
	std::pair<engine::Asset<engine::Sprite>, engine::Colour> GetThumbnailData(
		const rules::VideoEditorMissionData& clip) const;

private:
	engine::Asset<engine::Sprite> _promotionSprite;
	engine::Asset<engine::Sprite> _charitySprite;
	engine::Asset<engine::Sprite> _sponsorSprite;
	engine::Colour _easyColor{0, 1, 0};
	engine::Colour _mediumColor{1, 0.92156863f, 0.015686275f};
	engine::Colour _hardColor{1, 0, 0};

	BOOST_DESCRIBE_CLASS(ThumbnailManager, (engine::Component), (), (),
						 (_promotionSprite, _charitySprite, _sponsorSprite, _easyColor, _mediumColor, _hardColor))
};

}  // namespace game
