#pragma once

#include "engine/scene/Component.h"

namespace game {

// Turns an element all the time.
class RotateUI : public engine::Component {
protected:
	void Created() override;
	void Frame() override;

private:
	engine::Ref<engine::Object> _transform;
	float _rotSpeed = 0;  // degrees a second
	BOOST_DESCRIBE_CLASS(RotateUI, (engine::Component), (), (), (_transform, _rotSpeed))
};

}  // namespace game
