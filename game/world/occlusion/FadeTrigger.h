/*
 * Turns enter and leave events into one answer, CanFadeOut(), which others can ask for at any
 * time.
 */
#pragma once

#include "engine/scene/Component.h"

namespace game {

// Knows whether anything stands within its collider.
class FadeTrigger : public engine::Component {
public:
	bool CanFadeOut() const { return canFadeOut; }

protected:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	// Holds the objects themselves, each once; the number is its size.
	std::vector<engine::Ref<engine::Object>> numberOfCollidedObjects;
	bool canFadeOut = true;

	BOOST_DESCRIBE_CLASS(FadeTrigger, (engine::Component), (), (), ())
};

}  // namespace game
