#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Bytes as text that any message can carry.
std::string ToBase64(std::string_view bytes);
// Empty for a text that is none.
std::optional<std::string> FromBase64(std::string_view text);

}  // namespace engine
