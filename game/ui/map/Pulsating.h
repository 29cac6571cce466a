#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace game {

// Lets its element swell and shrink all the time.
class Pulsating : public engine::Component {
protected:
	void Started() override;
	void Frame() override;
	void Disabled() override;

private:
	engine::Ref<engine::Object> _transform;
	float _maxScale = 1;
	float _frequancy = 4;
	float _range = 0.1f;
	glm::vec3 targetScale{1};
	BOOST_DESCRIBE_CLASS(Pulsating, (engine::Component), (), (), (_maxScale, _frequancy, _range))
};

}  // namespace game
