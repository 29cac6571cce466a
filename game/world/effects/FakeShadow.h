#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

// A blob on the ground below its object, wider the higher it is.
class FakeShadow : public engine::Component {
protected:
	void Started() override;
	void Frame() override;
	void Destroyed() override;

private:
	engine::Ref<engine::Object> shadow;
	float maxShadowDist = 3;  // metres
	float minSize = 0.1f;
	float maxSize = 0.7f;
	glm::vec3 scale{1};

	BOOST_DESCRIBE_CLASS(FakeShadow, (engine::Component), (), (), (shadow, maxShadowDist, minSize, maxSize))
};

}  // namespace game
