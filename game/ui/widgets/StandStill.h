#pragma once

#include "engine/scene/Component.h"

namespace game {

// While its screen is open the player stands still: keys and thumbs are for the screen.
class StandStill : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	bool holds_ = false;  // the player could walk before
	BOOST_DESCRIBE_CLASS(StandStill, (engine::Component), (), (), ())
};

}  // namespace game
