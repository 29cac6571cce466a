#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Object.h"

namespace game {

// For lists whose cells nobody keeps.
inline void EmptyList(const engine::Object& list) {
	for (const auto& cell : list.Children()) cell->Destroy();
}

// The cells of a list that is drawn anew whenever it is opened: one for each thing, copies of one template.
template <class T>
class CellList {
public:
	T& Add(const engine::Template& cell, engine::Object* list) {
		T& made = cell.Spawn<T>(list);
		cells_.emplace_back(&made);
		return made;
	}
	void Clear() {
		for (const auto& cell : cells_)
			if (cell) cell->Owner().Destroy();
		cells_.clear();
	}

	int Count() const { return static_cast<int>(cells_.size()); }
	bool IsEmpty() const { return cells_.empty(); }
	// Null when there is none of that number.
	T* At(int index) const {
		return index >= 0 && index < Count() ? cells_[static_cast<std::size_t>(index)].Get() : nullptr;
	}
	auto begin() const { return cells_.begin(); }
	auto end() const { return cells_.end(); }

private:
	std::vector<engine::Ref<T>> cells_;
};

}  // namespace game
