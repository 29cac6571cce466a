#pragma once

#include "engine/behaviour/TreeTask.h"

namespace engine {
class Animator;
class NavAgent;
}  // namespace engine

namespace game {

// Walks to some place on the ground around where it began.
class Wander : public engine::TreeTask {
public:
	engine::Shared<float> within = 15.f;  // metres

	void Created() override;
	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

private:
	engine::Ref<engine::NavAgent> agent_;
	engine::Ref<engine::Animator> animator_;
	glm::vec3 home_{0};
	bool knowsHome_ = false;
	bool goes_ = false;

	BOOST_DESCRIBE_CLASS(Wander, (engine::TreeTask), (within), (), ())
};

}  // namespace game
