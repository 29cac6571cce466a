#pragma once

#include "engine/base/Json.h"
#include "server/Outside.h"

#include <functional>
#include <string_view>

namespace server {

class Call;

// What the server can be asked for. Every call and every cloud function adds itself, from a file of its own:
//   rules::protocol::Done UpdateAvatarUrl(Call& call, const rules::protocol::UpdateAvatarUrl& request) { ... }
//   const Serves updateAvatarUrl{UpdateAvatarUrl};
//   const CloudFunction addEnergy{"AddEnergy", AddEnergy};
struct Registry {
	using Handler = std::function<engine::Json(Call&, const engine::Json&)>;

	struct Entry {
		Handler handler;
		bool open = false;  // to callers without a session
	};
	// Empty when there is no such call.
	static const Entry* FindCall(std::string_view name);
	static const Entry* FindFunction(std::string_view name);

	static void AddCall(std::string_view name, Entry entry);
	static void AddFunction(std::string_view name, Entry entry);

	template <class Answer, class Request>
	static Handler Wrap(Answer (*function)(Call&, const Request&)) {
		return [function](Call& call, const engine::Json& json) {
			const auto request = json.is_null() ? Request{} : Outside::Read<Request>(json);
			return engine::ToJson(function(call, request));
		};
	}
};

enum class Admits { SignedIn, Everybody };

struct Serves {
	template <class Answer, class Request>
	explicit Serves(Answer (*function)(Call&, const Request&), Admits admits = Admits::SignedIn) {
		static_assert(std::is_same_v<Answer, typename Request::Answer>);
		Registry::AddCall(engine::TypeName<Request>(), {Registry::Wrap(function), admits == Admits::Everybody});
	}
};

struct CloudFunction {
	template <class Result, class Request>
	CloudFunction(std::string_view name, Result (*function)(Call&, const Request&)) {
		Registry::AddFunction(name, {Registry::Wrap(function)});
	}
};

}  // namespace server
