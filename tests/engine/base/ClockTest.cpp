/*
 * Checks that the clock takes over a time it hears if that is hours away from its own, but not one
 * that differs by a second.
 */
#include "engine/base/Clock.h"

#include <gtest/gtest.h>

using engine::Clock;

TEST(WrongClocks, FollowWhoeverKnowsBetter) {
	Clock::Reset();
	constexpr std::chrono::hours Ahead{14};
	constexpr std::chrono::seconds Moment{2};
	const engine::Utc machine = Clock::UtcNow();
	Clock::Hear(machine + std::chrono::seconds(1));
	EXPECT_LT(Clock::UtcNow() - machine, std::chrono::milliseconds(900)) << "it only took a moment to get here";
	Clock::Hear(machine - Ahead);
	EXPECT_LT(Clock::UtcNow(), machine - Ahead + Moment);
	EXPECT_GE(Clock::UtcNow(), machine - Ahead);
	// Turns the corrected time back into the machine's own, so the 14 hours are gone again.
	EXPECT_LT(Clock::OnTheMachine(Clock::UtcNow()) - machine, Moment) << "what the desktop is told";
	Clock::Reset();
}
