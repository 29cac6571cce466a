#pragma once

#include "rules/Requests.h"

namespace rules {

// For an advertisement or a skip-it. The store gives more than the popup and the missions.
struct GrantEnergyRequest : ClaimRequest {
	static constexpr const char* Store = "Store";

	std::optional<std::string> source;
};
BOOST_DESCRIBE_STRUCT(GrantEnergyRequest, (ClaimRequest), (source))

}  // namespace rules
