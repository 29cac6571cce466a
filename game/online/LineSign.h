#pragma once

#include "engine/scene/Component.h"

namespace game {

// Tells whoever plays with others that the line to them is down, for as long as it is.
class LineSign : public engine::Component {
protected:
	void Frame() override;

private:
	engine::Ref<engine::Object> sign;
	double lastDown_ = -1e9;  // seconds of real time
	BOOST_DESCRIBE_CLASS(LineSign, (engine::Component), (), (), (sign))
};

}  // namespace game
