#pragma once

#include "engine/scene/Component.h"

namespace game {

// Begins an animator in a certain state.
class PlayAnimation : public engine::Component {
protected:
	void Started() override;

private:
	std::string stateToPlay;
	BOOST_DESCRIBE_CLASS(PlayAnimation, (engine::Component), (), (), (stateToPlay))
};

}  // namespace game
