#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

class StarsDisplay;
struct AutomatedVideo;

// One of the videos into which the storage is cut at once: its clips, its stars and what it brings.
class VideoUI : public engine::Component {
public:
	void Initialize(const AutomatedVideo& made, int clipCapacity);

private:
	engine::Ref<engine::Label> _clipsAmountText;
	engine::Ref<engine::Label> _followersText;
	engine::Ref<engine::Label> _moneyText;
	engine::Ref<StarsDisplay> _starsDisplay;

	BOOST_DESCRIBE_CLASS(VideoUI, (engine::Component), (), (),
						 (_clipsAmountText, _followersText, _moneyText, _starsDisplay))
};

}  // namespace game
