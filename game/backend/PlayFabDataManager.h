#pragma once

#include "engine/base/Event.h"

namespace game {

// Loads all that the game needs of the backend, right after the sign-in.
class PlayFabDataManager {
public:
	// The tables of the catalogue are made.
	static inline engine::Event<> OnThrowableDataFetched;
	// An existing player's data is in the DataContainer.
	static inline engine::Event<> OnDataLoad;
};

}  // namespace game
