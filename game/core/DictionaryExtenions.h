#pragma once

namespace game {

class DictionaryExtenions {
public:
	// A copy to keep while the original changes.
	template <class Map>
	static Map CloneDictionary(const Map& dictionary) {
		return dictionary;
	}
};

}  // namespace game
