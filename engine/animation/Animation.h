#pragma once

#include "engine/scene/World.h"

namespace engine {

class Animator;

// Moves all animators on, after the frame's game code and before the late frame.
class Animation : public System {
public:
	void Frame() override;

	void Add(Animator& animator);
	void Remove(Animator& animator);

private:
	std::vector<Animator*> animators_;  // with gaps until the next frame ends
	bool hasGaps_ = false;
};

}  // namespace engine
