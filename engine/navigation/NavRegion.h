#pragma once

#include "engine/scene/Component.h"

namespace engine {

// The part of the world around its object where agents can walk. It is surveyed when the scene begins, a little in each
// frame, from the colliders that stand there.
class NavRegion : public Component {
public:
	void SetSize(const glm::vec3& size) { size_ = size; }
	// After something in it was built or moved.
	void Survey();

protected:
	void Started() override;
	void Disabled() override;

private:
	glm::vec3 size_{100, 20, 100};  // metres

	BOOST_DESCRIBE_CLASS(NavRegion, (Component), (), (), (size_))
};

}  // namespace engine
