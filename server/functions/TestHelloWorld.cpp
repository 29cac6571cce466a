/*
 * Answers each call with 200 and a fixed greeting, without reading the caller or the request.
 */
#include "rules/Results.h"
#include "server/Call.h"

namespace server {

namespace {

rules::ResultBase TestHelloWorld(Call&, const rules::RequestsBase&) {
	return {200, "Hello world", {}};
}
const CloudFunction testHelloWorld{"TestHelloWorld", TestHelloWorld};

}  // namespace

}  // namespace server
