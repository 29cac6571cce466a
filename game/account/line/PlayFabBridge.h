#pragma once

#include "engine/base/Clock.h"
#include "engine/base/Task.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/Deeds.h"
#include "game/account/line/PlayFabException.h"
#include "rules/Protocol.h"

namespace game {

// Makes the calls of the backend awaitable:
//   const auto answer = co_await PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetUserInventory{});
// Throws PlayFabException for a refusal. Questions have a time-out, and throw TimeoutError when no answer comes; what
// changes the account waits until it is settled.
class PlayFabBridge {
public:
	static constexpr int DEFAULT_TIMEOUT = 30000;  // milliseconds

	// With the signed-in player's session.
	template <class Request>
	static engine::Task<typename Request::Answer> AsyncPlayFabMethod(const Request& request) {
		return AsyncPlayFabMethod(request, Session());
	}
	template <class Request>
	static engine::Task<typename Request::Answer> AsyncPlayFabMethod(const Request& request, std::string session) {
		using Answer = typename Request::Answer;
		engine::TaskSource<Answer> source;
		const std::string call(engine::TypeName<Request>());
		engine::Json record = engine::ToJson(request);
		const int patience = Deeds::Has(call, record) ? -1 : DEFAULT_TIMEOUT;
		BackendClient::Get().Send(
			call, std::move(record), std::move(session),
			[source](const engine::Json& result) {
				Answer answer{};
				try {
					engine::ReadJson(result, answer);
				} catch (const engine::JsonError&) {
					source.FailWith(std::current_exception());
					return;
				}
				source.Succeed(std::move(answer));
			},
			[source](const rules::protocol::Error& error) { source.Fail(PlayFabException(error)); });
		return TimeoutAfter(source.GetTask(), patience);
	}

	// The task itself when there is nothing to wait for; -1 waits for ever.
	template <class T>
	static engine::Task<T> TimeoutAfter(engine::Task<T> task, int millisecondsTimeout) {
		if (millisecondsTimeout == -1 || task.IsDone()) return task;
		engine::TaskSource<T> proxy;
		if (millisecondsTimeout == 0) {
			proxy.Fail(TimeoutError());
			return proxy.GetTask();
		}
		MarshalTaskResults(task, proxy);
		FailAfter(proxy, millisecondsTimeout);
		return proxy.GetTask();
	}

	static void PlayFabErrorCallback(const rules::protocol::Error& error);

private:
	template <class T>
	static engine::Task<> MarshalTaskResults(engine::Task<T> source, engine::TaskSource<T> proxy) {
		try {
			T result = co_await source;
			proxy.Succeed(std::move(result));
		} catch (...) {
			proxy.FailWith(std::current_exception());
		}
	}
	template <class T>
	static engine::Task<> FailAfter(engine::TaskSource<T> proxy, int milliseconds) {
		const double due = engine::Clock::RealNow() + milliseconds / 1000.0;
		const engine::Wait over =
			engine::Until([proxy, due] { return proxy.IsDone() || engine::Clock::RealNow() >= due; });
		co_await over;
		proxy.Fail(TimeoutError());
	}

	static std::string Session();
};

}  // namespace game
