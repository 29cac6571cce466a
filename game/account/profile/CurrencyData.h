#pragma once

namespace game {

// Balances as the backend has them now.
struct CurrencyData {
	int energy = 0;
	int money = 0;
	int xp = 0;
	int influencePoints = 0;
};

}  // namespace game
