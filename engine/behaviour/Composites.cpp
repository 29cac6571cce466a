/*
 * Registers the composites and decorators and draws the order for the random ones.
 */
#include "engine/behaviour/Composites.h"

#include "engine/base/Random.h"

namespace engine::tree {

REGISTER_TREE_TASK(Sequence);
REGISTER_TREE_TASK(Selector);
REGISTER_TREE_TASK(RandomSequence);
REGISTER_TREE_TASK(RandomSelector);
REGISTER_TREE_TASK(Parallel);
REGISTER_TREE_TASK(ParallelSelector);
REGISTER_TREE_TASK(Inverter);
REGISTER_TREE_TASK(ReturnSuccess);
REGISTER_TREE_TASK(ReturnFailure);
REGISTER_TREE_TASK(Repeater);
REGISTER_TREE_TASK(UntilSuccess);
REGISTER_TREE_TASK(UntilFailure);

void RandomOrder::Begin() {
	order_.resize(static_cast<std::size_t>(ChildCount()));
	for (std::size_t i = 0; i < order_.size(); ++i) order_[i] = static_cast<int>(i);
	Random::Shuffle(order_);
	// The swap puts the child that an abort asked for in front and keeps every child in the order
	// once. With -1 nothing is found and the draw stands.
	if (const auto first = std::ranges::find(order_, first_); first != order_.end())
		std::iter_swap(first, order_.begin());
}

}  // namespace engine::tree
