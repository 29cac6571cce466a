#pragma once

#include <vector>

#include "rules/VideoRewards.h"

namespace game {

// Draws edits on this device, by the player's chances.
class ClipEditor {
public:
	static constexpr int EDITS_COUNT = 3;  // of a video

	explicit ClipEditor(const rules::DrawChances& chances) : chances_(chances) {}
	std::vector<rules::EditData> RollEdits() const { return RollEdits(1); }
	std::vector<rules::EditData> RollEdits(int numberOfRolls) const;

private:
	rules::DrawChances chances_;
};

}  // namespace game
