#pragma once

#include <string_view>

namespace game {

// Of this build. The backend's "GameVersion" says which ones may play.
inline constexpr std::string_view ApplicationVersion = "1.0.0";

}  // namespace game
