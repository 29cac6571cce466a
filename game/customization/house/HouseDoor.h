#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "engine/tween/Tween.h"

namespace game {

// One leaf of a door that swings open and shut.
class HouseDoor : public engine::Component {
public:
	void Open();
	void Close();

private:
	void Swing(const glm::vec3& rotation, float effect);

	glm::vec3 originalDoorRotation{0};  // these two in degrees, from its frame
	glm::vec3 targetDoorRotation{0, 100, 0};
	float doorAnimationDuration = 0.5f;      // seconds
	engine::Ref<engine::Object> doorEffect;  // as wide as the door is open; may be missing
	int doorIndex = 0;
	bool isOpened = false;
	engine::Tween swing_;
	engine::Tween spread_;
	BOOST_DESCRIBE_CLASS(HouseDoor, (engine::Component), (Open, Close), (),
						 (originalDoorRotation, targetDoorRotation, doorAnimationDuration, doorEffect, doorIndex))
};

}  // namespace game
