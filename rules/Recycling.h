#pragma once

#include "rules/Awards.h"

namespace rules {

// Shards beyond an item's need aren't lost: they fill the recycle box. The rarer the item, the more they count, so that
// whoever opens a box a day fills it in a month or so.
struct Recycling {
	static constexpr int BoxPrice = 500;

	static constexpr int Worth(Tier tier) {
		switch (tier) {
			case Tier::Legendary: return 100;
			case Tier::Rare: return 40;
			default: return 20;
		}
	}
};

}  // namespace rules
