#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
class Slider;
}  // namespace engine

namespace game {

class IPrepare;

// The bar on the title screen: how far the game has come with getting ready, and with what.
class LoadLevelBarUI : public engine::Component {
public:
	// Followed from now on, until it is gone.
	void SetPrepareProg(IPrepare* prepare);

protected:
	void Frame() override;

private:
	engine::Ref<engine::Slider> _loadingBar;
	engine::Ref<engine::LocalizedText> _progressMessege;
	engine::Ref<IPrepare> _prepare;
	float _minSlider = 0.05f;  // a little of the bar is always to be seen
	BOOST_DESCRIBE_CLASS(LoadLevelBarUI, (engine::Component), (), (), (_loadingBar, _progressMessege, _minSlider))
};

}  // namespace game
