#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

class HouseDoor;

// The room before a door: the door stands open while the player is in it.
class HouseDoorPlayerDetection : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	engine::Ref<HouseDoor> houseDoor;
	BOOST_DESCRIBE_CLASS(HouseDoorPlayerDetection, (engine::Component), (), (), (houseDoor))
};

}  // namespace game
