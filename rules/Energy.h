#pragma once

#include "engine/base/DateTime.h"

#include <algorithm>

namespace rules {

// Energy comes back by itself, a point at a time, up to a limit. What is granted may go beyond the limit.
struct Energy {
	static constexpr int MaxEnergy = 35;
	static constexpr std::chrono::seconds RechargeTime{360};  // for one point
	static constexpr int AdGrant = 10;                        // for an advertisement, a skip-it, or free once a day
	static constexpr int StoreGrant = 20;                     // for an advertisement or a skip-it in the store
	static constexpr int ConsoleGrant = 50;

	static constexpr std::chrono::minutes ClockDrift{10};  // that nobody needs to wonder about

	int points = MaxEnergy;
	engine::Utc since;  // when the point now under way began

	bool IsFull() const { return points >= MaxEnergy; }

	// Adds the points that have come back until now.
	void Recharge(engine::Utc now) {
		if (since > now + ClockDrift) since = {};  // noted while the clock was ahead
		if (IsFull() || now < since) return;
		const auto come = (now - since) / RechargeTime;
		if (come >= MaxEnergy - points) {
			points = MaxEnergy;
			since = now;
		} else {
			points += static_cast<int>(come);
			since += come * RechargeTime;
		}
	}

	// Below the limit a new point begins at once.
	void Set(int newPoints, engine::Utc now) {
		Recharge(now);
		if (IsFull()) since = now;
		points = newPoints;
	}

	// 0 when full.
	int SecondsToRecharge(engine::Utc now) const {
		if (IsFull()) return 0;
		const auto left = std::chrono::ceil<std::chrono::seconds>(since + RechargeTime - now);
		return static_cast<int>(std::clamp(left, std::chrono::seconds(0), RechargeTime).count());
	}
};

}  // namespace rules
