#pragma once

#include "engine/scene/Component.h"

namespace game {

// For developers: has the fan beside it follow the player in a scene that nobody starts up.
class FollowerTest : public engine::Component {
protected:
	void Enabled() override;
	BOOST_DESCRIBE_CLASS(FollowerTest, (engine::Component), (), (), ())
};

}  // namespace game
