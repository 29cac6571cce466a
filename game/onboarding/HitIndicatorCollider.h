#pragma once

#include "engine/scene/Component.h"

namespace game {

class FirstStageOnBoarding;

// Where the newcomer is shown how to strike, once.
class HitIndicatorCollider : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;

private:
	engine::Ref<FirstStageOnBoarding> firstStageOnBoarding;
	BOOST_DESCRIBE_CLASS(HitIndicatorCollider, (engine::Component), (), (), (firstStageOnBoarding))
};

}  // namespace game
