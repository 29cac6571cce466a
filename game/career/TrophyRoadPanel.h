#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
class LocalizedText;
class Slider;
}  // namespace engine

namespace game {

class LevelRewardInfo;

// The player's level, and what the next ones bring.
class TrophyRoadPanel : public engine::Component {
public:
	void Open();
	void Close();

protected:
	void Enabled() override;
	void Disabled() override;

private:
	engine::Asset<engine::Template> levelTile;
	engine::Ref<engine::Label> _levelText;
	engine::Ref<engine::LocalizedText> _nextLevelText;
	engine::Ref<engine::Label> _progressText;
	engine::Ref<engine::Slider> _levelSlider;
	engine::Ref<engine::Object> _container;
	std::vector<engine::Ref<LevelRewardInfo>> _rewards;
	engine::Asset<engine::Template> milestoneTile;      // for levels that bring more than one thing
	engine::Asset<engine::Template> nextGoalTransform;  // marks the next level
	int maxLevelInUI = 5;
	BOOST_DESCRIBE_CLASS(TrophyRoadPanel, (engine::Component), (Open, Close), (),
						 (levelTile, milestoneTile, nextGoalTransform, _levelText, _nextLevelText, _progressText,
						  _levelSlider, _container, maxLevelInUI))
};

}  // namespace game
