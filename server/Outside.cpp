#include "server/Outside.h"

#include "server/Refusal.h"

namespace server {

namespace {

// A large object takes quadratic time to read, and a deep one all of the stack.
bool IsReasonable(std::string_view text, const Limits& limits) {
	std::vector<int> members;  // of what is open
	for (std::size_t i = 0; i < text.size(); ++i) {
		switch (text[i]) {
			case '"':
				for (++i; i < text.size() && text[i] != '"'; ++i)
					if (text[i] == '\\') ++i;
				break;
			case '[':
			case '{':
				members.push_back(1);
				if (static_cast<int>(members.size()) > limits.deepestMessage) return false;
				break;
			case ']':
			case '}':
				if (!members.empty()) members.pop_back();
				break;
			case ',':
				if (!members.empty() && ++members.back() > limits.mostMembers) return false;
				break;
			default: break;
		}
	}
	return true;
}

}  // namespace

engine::Json Outside::Parse(std::string_view text, const Limits& limits) {
	if (!IsReasonable(text, limits)) throw Refusal("The message is too large", rules::protocol::ErrorCode::BadRequest);
	try {
		// No comments: they could hide members from the count.
		return engine::Json::parse(text);
	} catch (const engine::Json::exception& error) {
		throw engine::JsonError(error.what());
	}
}

void Outside::RefuseNumber(std::string_view enumeration, int64_t number) {
	throw engine::JsonError(fmt::format("{} is no {}", number, enumeration));
}

}  // namespace server
