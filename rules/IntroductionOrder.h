#pragma once

#include <array>

namespace rules {

// The introduction's phases as they follow each other, by the numbers that accounts store. The second visit to the
// studio comes after the level-up mission, whatever their numbers say.
inline constexpr std::array IntroductionOrder{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 10, 12, 13, 14, 15, 16};

}  // namespace rules
