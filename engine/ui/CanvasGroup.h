#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Fades and locks everything below it at once.
class CanvasGroup : public Component {
public:
	float Alpha() const { return alpha; }
	void SetAlpha(float value) { alpha = value; }
	bool IsInteractable() const { return interactable; }
	void SetInteractable(bool on) { interactable = on; }
	// Otherwise touches reach what lies below the group.
	bool BlocksTouches() const { return blocksTouches; }
	void SetBlocksTouches(bool on) { blocksTouches = on; }

private:
	float alpha = 1;
	bool interactable = true;
	bool blocksTouches = true;
	BOOST_DESCRIBE_CLASS(CanvasGroup, (Component), (), (), (alpha, interactable, blocksTouches))
};

}  // namespace engine
