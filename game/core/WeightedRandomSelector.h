#pragma once

#include <vector>

#include "engine/base/Random.h"

namespace game {

// Picks one of several, the heavier the likelier.
template <class T>
class WeightedRandomSelector {
public:
	void AddEntry(T value, float weight) {
		_entries.push_back({std::move(value), weight});
		_totalWeight += weight;
	}

	// Of an empty selector an empty value.
	T GetRandom() const {
		if (_entries.empty()) return T{};
		float drawn = engine::Random::Range(0.f, _totalWeight);
		for (const Entry& entry : _entries) {
			if (drawn < entry.Weight) return entry.Value;
			drawn -= entry.Weight;
		}
		return _entries.back().Value;
	}

private:
	struct Entry {
		T Value;
		float Weight;
	};

	std::vector<Entry> _entries;
	float _totalWeight = 0;
};

}  // namespace game
