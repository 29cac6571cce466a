#include "engine/behaviour/Behaviours.h"

#include "engine/base/Log.h"
#include "engine/behaviour/BehaviourTree.h"

namespace engine {

void Behaviours::Frame() {
	for (std::size_t i = 0; i < trees_.size(); ++i) {  // those that are activated meanwhile have their turn too
		if (!trees_[i]) continue;
		try {
			trees_[i]->Tick();
		} catch (const std::exception& error) {
			Log::Error("a behaviour tree's task failed: {}", error.what());
		}
	}
	std::erase(trees_, nullptr);
}

void Behaviours::Remove(BehaviourTree& tree) {
	std::ranges::replace(trees_, &tree, nullptr);
}

}  // namespace engine
