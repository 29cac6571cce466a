#pragma once

#include <vector>

#include "engine/base/Task.h"
#include "rules/Career.h"

namespace game {

// Has the backend draw edits for a video of these clips; a free roll goes for them, if there is one. Brings none when
// that failed.
struct ClipEditor {
	static engine::Task<std::vector<rules::EditData>> RollEdits(std::vector<int> clips);
};

}  // namespace game
