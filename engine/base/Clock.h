#pragma once

#include <cstdint>

#include "engine/base/DateTime.h"

namespace engine {

// The one clock of the program. Whoever runs the frames advances it; a test steps it as fast as it likes.
class Clock {
public:
	// Of the present frame, in seconds. Game time can be slowed or stopped with the scale, real time can't.
	static float Delta();
	static float RealDelta();
	// Since the start, in seconds.
	static double Now();
	static double RealNow();
	static int64_t FrameNumber();

	static float Scale();
	static void SetScale(float scale);

	static Utc UtcNow();
	// The wall clock where the player lives, as if it were UTC.
	static Utc LocalNow();
	// From somebody whose clock counts. A machine whose own one is wrong follows it from here on.
	static void Hear(Utc now);
	// What the machine's own clock shows then.
	static Utc OnTheMachine(Utc time);

	// Begins the next frame.
	static void Advance(double realSeconds);
	// From here on the date moves only with Advance, not with the machine's clock.
	static void SetUtc(Utc now);
	static void Reset();
};

}  // namespace engine
