#pragma once

#include "engine/scene/World.h"

namespace engine {

class BehaviourTree;

// Gives every active behaviour tree its tick, after the frame's components and routines.
class Behaviours : public System {
public:
	void Frame() override;

	void Add(BehaviourTree& tree) { trees_.emplace_back(&tree); }
	void Remove(BehaviourTree& tree);

private:
	std::vector<BehaviourTree*> trees_;  // with gaps until the next frame ends
};

}  // namespace engine
