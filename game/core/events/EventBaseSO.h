#pragma once

#include "engine/base/Event.h"

namespace game {

// What all channels have in common by which parts of the game reach each other without knowing each other.
class EventBaseSO {
protected:
	// Ends what listens for nobody in particular. The handlers of a component stay for as long as it lives.
	template <class... Args>
	static void UnsibscribeSingle(engine::Event<Args...>& callback) {
		callback.RemoveAll(nullptr);
	}
};

}  // namespace game
