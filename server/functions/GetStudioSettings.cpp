/*
 * Answers 200 with empty settings, whoever asks; neither the call nor the request is looked at.
 */
#include "rules/StudioResults.h"
#include "server/Call.h"

namespace server {

namespace {

rules::ResultBaseStudioGSettings GetStudioSettings(Call&, const rules::RequestsBase&) {
	return {200, "", {}, {}};
}
const CloudFunction getStudioSettings{"GetStudioSettings", GetStudioSettings};

}  // namespace

}  // namespace server
