#pragma once

#include "engine/scene/Component.h"

namespace game {

// Behind trees, signs and people the player shows as a pale figure, so that nobody loses themselves in a crowd.
class SeenBehindThings : public engine::Component {
protected:
	void Started() override;

private:
	// Clothes come and go.
	void Mark();

	BOOST_DESCRIBE_CLASS(SeenBehindThings, (engine::Component), (), (), ())
};

}  // namespace game
