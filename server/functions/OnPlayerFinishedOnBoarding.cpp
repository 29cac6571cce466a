#include "rules/DataKeys.h"
#include "rules/Results.h"
#include "server/Call.h"
#include "server/Introduction.h"

namespace server {

namespace {

// From now on nothing is a newcomer's present any more, even if the game ends before it has stored its phase.
rules::ResultBase OnPlayerFinishedOnBoarding(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	auto introduction = Introduction::Of(caller);
	introduction.ended = true;
	introduction.Store(caller);
	caller.SetTold(rules::PlayerDataKeys::OnBoardingPhase, std::to_string(Introduction::LastPhase));
	return {200, "", {}};
}
const CloudFunction onPlayerFinishedOnBoarding{"OnPlayerFinishedOnBoarding", OnPlayerFinishedOnBoarding};

}  // namespace

}  // namespace server
