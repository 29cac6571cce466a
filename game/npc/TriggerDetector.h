#pragma once

#include "engine/scene/Component.h"

namespace game {

class NpcController;

// Tells a person that the car has passed. Lies on a trigger right below the person.
class TriggerDetector : public engine::Component {
protected:
	void Created() override;
	void TriggerLeft(engine::Collider& other) override;

private:
	engine::Ref<NpcController> npcController;
	BOOST_DESCRIBE_CLASS(TriggerDetector, (engine::Component), (), (), ())
};

}  // namespace game
