#pragma once

#include <concepts>
#include <string>

#include "engine/base/Log.h"
#include "engine/scene/Object.h"

namespace game {

// Log lines for developers, written only by builds made with the flag "DebugOn". The text comes from a function, so
// that others don't even put it together:  OV_Debug::Log([&] { return fmt::format("{} clips", clips.size()); });
class OV_Debug {
public:
	static constexpr const char* k_Debug = "DebugOn";

	template <std::invocable Message>
	static void Log([[maybe_unused]] Message message) {
#ifdef DebugOn
		engine::Log::Info("{}", message());
#endif
	}
	template <std::invocable Message>
	static void Log([[maybe_unused]] Message message, [[maybe_unused]] const engine::Object& context) {
#ifdef DebugOn
		engine::Log::Info("{} ({})", message(), context.Name());
#endif
	}
	template <std::invocable Message>
	static void LogError([[maybe_unused]] Message message) {
#ifdef DebugOn
		engine::Log::Error("{}", message());
#endif
	}
};

}  // namespace game
