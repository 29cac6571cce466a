#pragma once

#include "engine/scene/Component.h"

namespace game {

// The player's fist: hurts what it meets while its object is switched on.
class Hand : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;

private:
	BOOST_DESCRIBE_CLASS(Hand, (engine::Component), (), (), ())
};

}  // namespace game
