#pragma once

#include "engine/scene/Component.h"

namespace game {

// On a mission: tells the game of what its rules may forbid, for as long as it runs.
class MissionEvents : public engine::Component {
protected:
	bool IsRunning() const;

	BOOST_DESCRIBE_CLASS(MissionEvents, (engine::Component), (), (), ())
};

}  // namespace game
