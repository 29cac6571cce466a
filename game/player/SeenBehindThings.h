#pragma once

#include "engine/scene/Component.h"

namespace game {

// Behind houses and trees the player shows as a pale figure, so that nobody loses themselves.
class SeenBehindThings : public engine::Component {
protected:
	void Started() override;

private:
	// Clothes come and go.
	void Mark();

	BOOST_DESCRIBE_CLASS(SeenBehindThings, (engine::Component), (), (), ())
};

}  // namespace game
