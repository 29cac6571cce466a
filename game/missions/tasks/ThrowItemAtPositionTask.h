#pragma once

#include "game/missions/tasks/TaskWithThing.h"

namespace game {

class ThrowableDetector;

// Have so many things of one kind lie in a circle on the ground.
class ThrowItemAtPositionTask : public TaskWithThing<MissionTask> {
public:
	glm::vec3 areaTaskPosition{0};

	ThrowItemAtPositionTask() { throwableType = ThrowableType::Ball; }
	bool ProgressLasts() const override { return false; }

protected:
	void Begin() override;
	void End() override;
	engine::Object* NextThing() const override;  // the circle
	std::vector<std::string> TextArguments() const override;

private:
	void Landed() { AddProgress(); }
	void PickableOffArea();
	engine::Ref<ThrowableDetector> throwableDetector;

	BOOST_DESCRIBE_CLASS(ThrowItemAtPositionTask, (MissionTask), (areaTaskPosition, throwableType), (), ())
};

}  // namespace game
