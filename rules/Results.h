#pragma once

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "rules/Requests.h"

// What the cloud functions answer, by subject: see also StoreResults.h and its neighbours. A response code of 200
// alone means that it was done; else the message says why not. Read them with the ordinary style: names match without
// regard to case.
namespace rules {

struct ResultBase {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
};
BOOST_DESCRIBE_STRUCT(ResultBase, (), (responseCode, message, request))

}  // namespace rules
