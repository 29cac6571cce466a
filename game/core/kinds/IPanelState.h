#pragma once

#include <vector>

namespace engine {
class Object;
}

namespace game {

class ICurrency;

// A screen whose counters earned coins, gems and points fly to.
class IPanelState {
public:
	virtual ~IPanelState() = default;
	virtual std::vector<ICurrency*> GetCurrencyContainer() const = 0;
	// What flies is drawn within it; none for the whole screen.
	virtual engine::Object* Parent() const = 0;
};

}  // namespace game
