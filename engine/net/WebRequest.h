#pragma once

#include <string>

#include "engine/base/Task.h"

namespace engine {

struct WebAnswer {
	int status = 0;  // 200: all is well
	std::string body;
};

// Asks a web server for a page: "http://example.org:8080/time". The task fails when nobody answers within 10 seconds.
Task<WebAnswer> WebGet(std::string address);

}  // namespace engine
