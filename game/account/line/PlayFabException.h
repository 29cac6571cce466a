#pragma once

#include <stdexcept>

#include "rules/Protocol.h"

namespace game {

// The backend refused a call or could not be reached; the message is the backend's.
class PlayFabException : public std::runtime_error {
public:
	explicit PlayFabException(rules::protocol::Error error)
		: std::runtime_error(error.message), PlayFabError(std::move(error)) {}

	rules::protocol::Error PlayFabError;
};

// A question got no answer in time.
class TimeoutError : public std::runtime_error {
public:
	TimeoutError() : std::runtime_error("The operation has timed out") {}
};

}  // namespace game
