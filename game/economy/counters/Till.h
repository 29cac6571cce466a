#pragma once

#include "engine/scene/Component.h"

namespace game {

// Is heard whenever the player pays with money or gems, wherever that is.
class Till : public engine::Component {
protected:
	void Started() override;

private:
	static void Hear(int now, int& before);

	int money_ = 0;
	int gems_ = 0;
	BOOST_DESCRIBE_CLASS(Till, (engine::Component), (), (), ())
};

}  // namespace game
