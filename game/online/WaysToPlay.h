#pragma once

#include "engine/scene/Component.h"

namespace game {

// Shows what fingers need to those who play with them, and the keys to all others.
class WaysToPlay : public engine::Component {
protected:
	void Frame() override;

private:
	engine::Ref<engine::Object> fingers;
	engine::Ref<engine::Object> keys;
	BOOST_DESCRIBE_CLASS(WaysToPlay, (engine::Component), (), (), (fingers, keys))
};

}  // namespace game
