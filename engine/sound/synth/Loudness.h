#pragma once

#include <span>

namespace engine {

// How loud a sound is to the ear over its loudest 0.4 s, in LUFS (ITU-R BS.1770). One side alone: `right` is empty.
float Loudness(std::span<const float> left, std::span<const float> right = {});

}  // namespace engine
