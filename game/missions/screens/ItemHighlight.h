#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace game {

class Throwable;

// Shows where one of the mission's things lies: it floats and turns, until somebody picks it up and again once it has
// come to rest.
class ItemHighlight : public engine::Component {
public:
	void Init(Throwable& item);
	void Disable();

protected:
	void Frame() override;
	void Disabled() override { Disable(); }

private:
	void Enable();
	void UpdateVisuals();

	engine::Ref<Throwable> _throwable;
	engine::Tween positionTween;
	engine::Tween rotationTween;
	float restsFor_ = 0;  // seconds

	BOOST_DESCRIBE_CLASS(ItemHighlight, (engine::Component), (), (), ())
};

}  // namespace game
