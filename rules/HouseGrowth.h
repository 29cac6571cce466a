#pragma once

namespace rules {

// The house rises a level with so many items in it.
struct HouseGrowth {
	static constexpr int ItemsForLevel = 27;
	static constexpr int TopLevel = 5;

	static constexpr int Level(int items) {
		const int level = items / ItemsForLevel + 1;
		return level < TopLevel ? level : TopLevel;
	}
};

}  // namespace rules
