#pragma once

#include <vector>

#include "engine/base/Random.h"

namespace engine {

// Picks one of several, the heavier the likelier.
template <class T>
class WeightedRandomSelector {
public:
	WeightedRandomSelector& AddEntry(T value, float weight) {
		_entries.push_back({std::move(value), weight});
		_totalWeight += weight;
		return *this;
	}

	const T& GetRandom() const { return At(Random::Value()); }
	// For those with dice of their own: 0..1, evenly. There must be an entry.
	const T& At(float drawn) const {
		float left = drawn * _totalWeight;
		for (const Entry& entry : _entries) {
			if (left < entry.Weight) return entry.Value;
			left -= entry.Weight;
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

}  // namespace engine
