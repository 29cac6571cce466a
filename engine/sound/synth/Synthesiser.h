#pragma once

#include "engine/sound/Samples.h"

namespace engine {

struct Score;

// Turns a score into sound. The same score always gives the same samples, on any thread.
Samples Synthesise(const Score& score);

}  // namespace engine
