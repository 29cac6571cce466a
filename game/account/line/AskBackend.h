#pragma once

#include "engine/base/Log.h"
#include "game/account/line/CloudFunctionsHandler.h"

namespace game {

// The answer, or `otherwise` when the backend couldn't be reached; the log then tells what failed. A refusal gives no
// record.
//   const auto claim = AskBackend(CloudFunctionsHandler::ClaimTrophyTitles(), "The title stays in its box");
//   if (const auto result = co_await claim) ...
template <class Answer>
engine::Task<Answer> AskBackend(engine::Task<Answer> call, std::string failure, Answer otherwise = {}) {
	Answer answer = otherwise;
	try {
		answer = co_await call;
	} catch (const std::exception& error) {
		engine::Log::Error("{}: {}", failure, error.what());
	}
	if constexpr (
		requires { answer->responseCode; } || requires { answer->ResponseCode; }) {
		if (!CloudFunctionsHandler::Succeeded(answer)) co_return Answer();
	}
	co_return answer;
}

}  // namespace game
