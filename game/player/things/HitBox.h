#pragma once

#include "engine/scene/Component.h"

namespace game {

// Hurts what it meets while its object is switched on.
class HitBox : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;

private:
	BOOST_DESCRIBE_CLASS(HitBox, (engine::Component), (), (), ())
};

}  // namespace game
