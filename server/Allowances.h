#pragma once

#include "engine/base/DateTime.h"
#include "server/Limits.h"

#include <map>
#include <string_view>

namespace server {

// What players have lately done of what they may do only so often. Not stored: a server that starts again is generous.
class Allowances {
public:
	// False when there isn't so much left of it.
	bool Spend(int64_t account, std::string_view what, const Allowance& allowance, engine::Utc now, int amount = 1);
	// When there will be one, or now.
	engine::Utc Next(int64_t account, std::string_view what, const Allowance& allowance, engine::Utc now) const;

private:
	void Forget(engine::Utc now);

	// When all of it will have come back. `what` is a literal.
	std::map<std::pair<int64_t, std::string_view>, engine::Utc> whole_;
	std::size_t forgetAt_ = 1000;  // entries
};

}  // namespace server
