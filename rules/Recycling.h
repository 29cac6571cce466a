#pragma once

namespace rules {

// Shards beyond an item's need aren't lost: they fill the recycle box.
struct Recycling {
	static constexpr int BoxPrice = 500;
};

}  // namespace rules
