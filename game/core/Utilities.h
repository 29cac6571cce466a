/*
 * Shuffles a list in place and collects the keys of a map.
 */
#pragma once

#include <vector>

#include "engine/base/Random.h"

namespace game {

class Utilities {
public:
	template <class T>
	static void ShuffleList(std::vector<T>& list) {
		engine::Random::Shuffle(list);
	}
	template <class Map>
	static std::vector<typename Map::key_type> GetKeys(const Map& dictionary) {
		// Copies in the map's own order of iteration; later changes to the map don't show here.
		std::vector<typename Map::key_type> keys;
		keys.reserve(dictionary.size());
		for (const auto& [key, value] : dictionary) keys.push_back(key);
		return keys;
	}
};

}  // namespace game
