/*
 * Parses texts from outside and turns whatever fails into a BadRequest refusal.
 */
#include "server/Outside.h"

#include "server/Refusal.h"

namespace server {

engine::Json Outside::Parse(std::string_view text, const Limits& limits) {
	// Measured on the raw text, before parsing builds anything from it.
	if (!limits.members.Hold(text)) throw Refusal("The message is too large", rules::protocol::ErrorCode::BadRequest);
	try {
		return engine::Json::parse(text);
	} catch (const engine::Json::exception& error) {
		Refuse(error.what());
	}
}

void Outside::RefuseNumber(std::string_view enumeration, int64_t number) {
	Refuse(fmt::format("{} is no {}", number, enumeration));
}

void Outside::Refuse(const std::string& why) {
	Refusal refusal("The request can't be read", rules::protocol::ErrorCode::BadRequest);
	// The message stays general; the exact reason travels in the details.
	refusal.error.details = why;
	throw refusal;
}

}  // namespace server
