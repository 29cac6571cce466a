#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

// Turns its object, upright, to face another.
class RotateTowardsTarget : public engine::Component {
public:
	engine::Ref<engine::Object> target;
	bool active = true;

protected:
	void Frame() override;

private:
	float rotationSpeed = 10;

	BOOST_DESCRIBE_CLASS(RotateTowardsTarget, (engine::Component), (target, active), (), (rotationSpeed))
};

}  // namespace game
