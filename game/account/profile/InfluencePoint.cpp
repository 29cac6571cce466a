/*
 * Counts followers in groups of three digits, lowest first, so that the total can exceed an int.
 * Increase and Decrease walk up from a starting group, and each step handles three digits and
 * passes the rest on. Every group below the top one stays between 0 and 999, and the top one takes
 * whatever is left.
 */
#include "game/account/profile/InfluencePoint.h"

#include <algorithm>
#include <charconv>
#include <optional>

#include "game/core/LargeValue.h"

namespace game {
namespace {

// The vector in the header needs as many groups as this table has units, because the steps index
// it up to Top.
constexpr int Groups = static_cast<int>(LargeValue::largePointsShortcut.size());
constexpr int Top = Groups - 1;

struct Amount {
	int index;
	int amount;
};

std::optional<Amount> AmountIn(std::string_view text) {
	const auto run = [&](auto belongs) {
		const auto begin = std::find_if(text.begin(), text.end(), belongs);
		return std::string_view(begin, std::find_if_not(begin, text.end(), belongs));
	};
	// Letters and digits are found separately: "25K" gives the unit "K" and the number 25.
	const auto unit = run([](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); });
	const auto digits = run([](char c) { return c >= '0' && c <= '9'; });
	int amount = 0;
	std::from_chars(digits.data(), digits.data() + digits.size(), amount);
	const auto& units = LargeValue::largePointsShortcut;
	const auto found = std::find(units.begin(), units.end(), unit);
	// A number too large for an int leaves amount at 0 and is turned away here, like a text
	// without digits.
	if (amount <= 0 || found == units.end()) return {};
	return Amount{static_cast<int>(found - units.begin()), amount};
}

}  // namespace

void InfluencePoint::Init(int amount) {
	// Drops the earlier count; a negative amount then leaves zero.
	points.assign(Groups, 0);
	Increase(amount);
}

void InfluencePoint::Increase(int amount) {
	Increase(0, amount);
}

void InfluencePoint::Decrease(int amount) {
	Decrease(0, amount);
}

void InfluencePoint::Increase(int index, int amount) {
	// 1234567 from group 0 adds 567, then 234, then 1. A negative amount does nothing.
	for (; index < Groups && amount > 0; ++index) amount = IncreaseStep(index, amount);
}

void InfluencePoint::Decrease(int index, int amount) {
	for (; index < Groups && amount > 0; ++index) amount = DecreaseStep(index, amount);
}

void InfluencePoint::Increase(std::string_view amountString) {
	if (const auto amount = AmountIn(amountString)) Increase(amount->index, amount->amount);
}

void InfluencePoint::Decrease(std::string_view amountString) {
	if (const auto amount = AmountIn(amountString)) Decrease(amount->index, amount->amount);
}

// Both steps return what is left for the next group.
int InfluencePoint::IncreaseStep(int index, int amount) {
	int& group = points[static_cast<std::size_t>(index)];
	if (index == Top) {
		// Summed in 64 bits, so the top group stops at the largest int instead of overflowing.
		group = static_cast<int>(std::min<int64_t>(int64_t{group} + amount, std::numeric_limits<int>::max()));
		return 0;
	}
	// 800 in the group plus 2500 makes 1300: 300 stays, and 2 + 1 = 3 goes on.
	group += amount % 1000;
	const int carry = group / 1000;
	group %= 1000;
	return amount / 1000 + carry;
}

int InfluencePoint::DecreaseStep(int index, int amount) {
	const auto place = static_cast<std::size_t>(index);
	const int part = index == Top ? amount : amount % 1000;
	// When no higher group can lend, the count is smaller than the amount, so all of it becomes
	// zero.
	if (points[place] < part && !Borrow(place)) {
		points.assign(Groups, 0);
		return 0;
	}
	points[place] -= part;
	return index == Top ? 0 : amount / 1000;
}

// Takes a unit from the next group that has one, and adds it to this group.
bool InfluencePoint::Borrow(std::size_t index) {
	const auto first = points.begin() + static_cast<std::ptrdiff_t>(index) + 1;
	const auto lender = std::find_if(first, points.end(), [](int group) { return group > 0; });
	if (lender == points.end()) return false;
	--*lender;
	// Groups skipped on the way become 999: a million lent to the ones leaves 999 thousands and
	// 1000 ones.
	std::fill(first, lender, 999);
	points[index] += 1000;
	return true;
}

double InfluencePoint::GetValue() const {
	double value = 0;
	// From the top down, 1, 234 and 567 become 1, 1234 and 1234567.
	for (auto group = points.rbegin(); group != points.rend(); ++group) value = value * 1000 + *group;
	return value;
}

std::string InfluencePoint::ToString() const {
	for (std::size_t i = points.size(); i-- > 0;) {
		// Lower groups are cut off, not rounded: 12999 gives "12K".
		if (points[i] > 0) return std::to_string(points[i]).append(LargeValue::largePointsShortcut[i]);
	}
	return "0";
}

}  // namespace game
