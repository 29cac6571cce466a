/*
 * Takes one skip-it from the caller, and answers 402 when that fails or 200 when it is paid.
 */
#include "rules/Results.h"
#include "server/Call.h"

namespace server {

namespace {

rules::ResultBase DeductSkippits(Call& call, const rules::RequestsBase&) {
	if (!call.Caller().Take(rules::Currency::SkipIts, 1)) return {402, "No skip-its left", {}};
	return {200, "", {}};
}
const CloudFunction deductSkippits{"DeductSkippits", DeductSkippits};

}  // namespace

}  // namespace server
