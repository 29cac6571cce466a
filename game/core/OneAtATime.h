#pragma once

#include <memory>

namespace game {

// Work that runs once at a time, however often it is asked for:
//   const OneAtATime::Turn turn = buying_.Take();
//   if (!turn) co_return;
// The next turn begins where this one ends: at the end of its scope, also when that is left by an error.
class OneAtATime {
public:
	using Turn = std::shared_ptr<const void>;

	// Empty while somebody else has it.
	Turn Take() {
		if (IsTaken()) return {};
		const Turn turn = std::make_shared<char>();
		turn_ = turn;
		return turn;
	}
	bool IsTaken() const { return !turn_.expired(); }

private:
	std::weak_ptr<const void> turn_;
};

}  // namespace game
