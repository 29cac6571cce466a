#pragma once

#include <string_view>

namespace game {

// Of this build. The backend's "GameVersion" says which ones may play: raise both together, see ARCHITECTURE.md.
inline constexpr std::string_view ApplicationVersion = "1.2.0";

}  // namespace game
