#include "server/Call.h"

// Runs cloud functions by name; each stands in a file of its own in server/functions.
namespace server {

namespace {

using namespace rules::protocol;

ExecuteFunctionResult Execute(Call& call, const ExecuteFunction& request) {
	const auto* function = Registry::FindFunction(request.functionName);
	if (!function) throw Refusal("There is no function \"" + request.functionName + "\"", ErrorCode::NotFound, 404);
	return {request.functionName, function->handler(call, request.functionParameter)};
}
const Serves execute{Execute};

}  // namespace

}  // namespace server
