#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A moment in UTC. Records write it as ISO 8601: "2026-01-31T17:05:00.000Z".
using Utc = std::chrono::sys_time<std::chrono::microseconds>;

std::string ToIso(Utc time);
// Also reads a bare date, any number of fractional digits and an offset from UTC; empty when it is none of these.
std::optional<Utc> FromIso(std::string_view text);

}  // namespace engine
