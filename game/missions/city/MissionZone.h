#pragma once

#include "engine/scene/Component.h"

namespace game {

// The part of the city where missions happen. Whoever leaves it during one, and has no arrow to follow, is led back.
class MissionZone : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	bool leadsBack_ = false;

	BOOST_DESCRIBE_CLASS(MissionZone, (engine::Component), (), (), ())
};

}  // namespace game
