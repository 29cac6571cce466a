#pragma once

#include <filesystem>

#include "engine/sound/Samples.h"

namespace engine {

// For whoever wants to hear or measure them elsewhere.
void WriteWave(const Samples& samples, const std::filesystem::path& file);

}  // namespace engine
