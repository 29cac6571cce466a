#pragma once

#include "engine/scene/Component.h"

namespace game {

// A panel that a tab bar shows and hides.
class Tab : public engine::Component {
	BOOST_DESCRIBE_CLASS(Tab, (engine::Component), (), (), ())
};

}  // namespace game
