/*
 * Keeps a single time for each account and purpose: when its allowance will be whole again.
 * Spending moves that time ahead, and waiting lets the clock catch up.
 */
#include "server/Allowances.h"

#include <algorithm>

namespace server {

bool Allowances::Spend(int64_t account, std::string_view what, const Allowance& allowance, engine::Utc now,
					   int amount) {
	if (whole_.size() >= forgetAt_) Forget(now);
	const auto all = allowance.atOnce * allowance.each;
	engine::Utc& whole = whole_[{account, what}];
	// Further away than ever possible: the clock was set back.
	if (whole < now || whole > now + all) whole = now;
	// With 3 at once and 10 minutes each, three spends reach now + 30; a fourth would need now +
	// 40 and is refused.
	if (whole + amount * allowance.each > now + all) return false;
	whole += amount * allowance.each;
	return true;
}

engine::Utc Allowances::Next(int64_t account, std::string_view what, const Allowance& allowance,
							 engine::Utc now) const {
	const auto all = allowance.atOnce * allowance.each;
	const auto found = whole_.find({account, what});
	const bool isKnown = found != whole_.end() && found->second <= now + all;
	return isKnown ? std::max(now, engine::Utc(found->second + allowance.each - all)) : now;
}

void Allowances::Forget(engine::Utc now) {
	// A time gone by means the same as no entry, so nothing is lost.
	std::erase_if(whole_, [now](const auto& entry) { return entry.second < now; });
	forgetAt_ = std::max<std::size_t>(1000, 2 * whole_.size());
}

}  // namespace server
