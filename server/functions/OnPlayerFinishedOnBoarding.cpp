#include "rules/Results.h"
#include "server/Call.h"

namespace server {

namespace {

// From now on nothing is a newcomer's present any more, even if the game ends before it has stored its phase.
rules::ResultBase OnPlayerFinishedOnBoarding(Call& call, const rules::RequestsBase&) {
	call.Caller().SetData(rules::PlayerDataKeys::OnBoardingPhase, "16", false);
	return {200, "", {}};
}
const CloudFunction onPlayerFinishedOnBoarding{"OnPlayerFinishedOnBoarding", OnPlayerFinishedOnBoarding};

}  // namespace

}  // namespace server
