#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {
class LayoutGroup;
}

namespace game {

// Lets the entries of a list slide to their distance each time it is shown.
class UIAnimTween : public engine::Component {
public:
	void PlayTween();

protected:
	void Enabled() override { PlayTween(); }

private:
	engine::Ref<engine::LayoutGroup> layout;
	float _targetSpacing = 0;
	float startSpacing = 0;
	float duration = 0.5f;  // seconds
	engine::Tween sliding_;
	BOOST_DESCRIBE_CLASS(UIAnimTween, (engine::Component), (PlayTween), (),
						 (layout, _targetSpacing, startSpacing, duration))
};

}  // namespace game
