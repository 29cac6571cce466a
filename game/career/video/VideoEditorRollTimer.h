#pragma once

#include <string>

#include "engine/base/DateTime.h"

namespace game {

// The free edits, which come back with time.
struct VideoEditorRollTimer {
	static int UpdateRollNumber();          // how many there are now
	static std::string GetNextRollTimer();  // until the next one: "4h 30m"
	static void ConsumeFreeRoll(engine::Utc rollDate);
};

}  // namespace game
