#pragma once

#include "rules/Protocol.h"

#include <stdexcept>

namespace server {

// Thrown anywhere inside a call: all that the call did is undone and the caller gets this error.
class Refusal : public std::runtime_error {
public:
	explicit Refusal(const std::string& message, rules::protocol::ErrorCode code = rules::protocol::ErrorCode::Refused,
					 int status = 400)
		: std::runtime_error(message), error{status, code, message, ""} {}

	rules::protocol::Error error;
};

}  // namespace server
