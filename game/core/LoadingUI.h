#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace game {

// What the player sees while a group of scenes loads: a bar, a busy icon or neither, as the load wants it.
class LoadingUI : public engine::Component {
private:
	void Started() override;
	void Frame() override;

	engine::Ref<engine::Label> _progressText;
	engine::Ref<engine::Object> _progressBar;
	engine::Ref<engine::Slider> _fillAmount;
	engine::Ref<engine::Object> _icon;

	BOOST_DESCRIBE_CLASS(LoadingUI, (engine::Component), (), (), (_progressText, _progressBar, _fillAmount, _icon))
};

}  // namespace game
