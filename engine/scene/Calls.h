#pragma once

#include "engine/scene/RefForm.h"

namespace engine {

// What a file says shall happen: an operation of a component, by its name, with a value if it takes one.
//   "clicked": [{"target": "#Menu", "component": "ShopScreen", "method": "Open", "value": 2}]
struct AuthoredCall {
	Ref<Object> target;
	std::string component;
	std::string method;
	Json value;
};
BOOST_DESCRIBE_STRUCT(AuthoredCall, (), (target, component, method, value))

using Calls = std::vector<AuthoredCall>;

// Runs them in order; one that leads nowhere is logged.
void Run(const Calls& calls);

}  // namespace engine
