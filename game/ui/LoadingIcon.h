#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {
class RectTransform;
}

namespace game {

// An icon that turns while something loads.
class LoadingIcon : public engine::Component {
public:
	void Show();
	void Hide();
	void ShowLoadingIcon() { Show(); }
	void HideLoadingIcon() { Hide(); }

protected:
	void Enabled() override;
	void Disabled() override;

private:
	void Turn();

	engine::Ref<engine::RectTransform> _rect;
	float rotationDuration = 1;  // seconds a turn
	engine::Curve rotationCurve;
	bool turnsByItself = false;  // whenever it is to be seen, without a call of Show
	engine::Tween _rotationTween;
	BOOST_DESCRIBE_CLASS(LoadingIcon, (engine::Component), (Show, Hide, ShowLoadingIcon, HideLoadingIcon), (),
						 (_rect, rotationDuration, rotationCurve, turnsByItself))
};

}  // namespace game
