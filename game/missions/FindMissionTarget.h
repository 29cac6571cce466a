#pragma once

#include "engine/scene/Component.h"

namespace game {

// A hidden thing that counts once the player has walked up to it; it jumps for joy and is gone.
class FindMissionTarget : public engine::Component {
public:
	void Initialize(const glm::vec3& place);
	engine::Event<> OnTargetFound;

protected:
	void Frame() override;

private:
	void Celebrate();

	bool isFound = false;
	float radius_ = 3;  // metres

	BOOST_DESCRIBE_CLASS(FindMissionTarget, (engine::Component), (), (), ())
};

}  // namespace game
