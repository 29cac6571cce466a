#pragma once

#include <type_traits>

namespace game::Helpers::Linq {

class LinqUtil {
public:
	// -1 when there is none.
	template <class Sequence, class T>
	static int FirstIndex(const Sequence& sequence, const T& element) {
		int index = 0;
		for (const auto& item : sequence) {
			if (item == element) return index;
			++index;
		}
		return -1;
	}
	// The action takes the item, or the item and its place.
	template <class Sequence, class Action>
	static void ForEach(Sequence&& sequence, Action action) {
		int index = 0;
		for (auto&& item : sequence) {
			if constexpr (std::is_invocable_v<Action&, decltype(item), int>)
				action(item, index++);
			else
				action(item);
		}
	}
};

}  // namespace game::Helpers::Linq
