/*
 * Sends three studio requests to the backend and logs what comes back, all through one coroutine
 * that the callers don't wait for.
 */
#include "game/start/StudioCloudCalls.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "rules/StudioResults.h"

namespace game {

REGISTER_COMPONENT(StudioCloudCalls);

namespace {

// The member pointer picks the number to log, so one template serves results whose fields have
// different names. A call without a result logs nothing.
template <class Result>
engine::Task<> Tell(CloudFunctionsHandler::Answer<Result> call, int Result::*level) {
	const std::optional<Result> result = co_await call;
	if (result) engine::Log::Info("{} {}", (*result).*level, result->message);
}

}  // namespace

void StudioCloudCalls::CallUpgradeStudio() {
	Tell(CloudFunctionsHandler::UpgradeStudio(), &rules::StudioUpgradeResult::studioLevel);
}

void StudioCloudCalls::CallUpgradeTeam() {
	Tell(CloudFunctionsHandler::UpgradeTeam(), &rules::TeamUpgradeResult::teamLevel);
}

void StudioCloudCalls::CallEditorTeam() {
	Tell(CloudFunctionsHandler::BuyEditor(), &rules::EditorHireResult::EditorNumber);
}

}  // namespace game
