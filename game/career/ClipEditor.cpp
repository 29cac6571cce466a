/*
 * Draws EDITS_COUNT edits a roll, each by its own random number from 0 to 100 that the chances
 * turn into an edit: two rolls give six.
 */
#include "game/career/ClipEditor.h"

#include "engine/base/Random.h"

namespace game {

std::vector<rules::EditData> ClipEditor::RollEdits(int numberOfRolls) const {
	std::vector<rules::EditData> edits;
	for (int i = 0; i < EDITS_COUNT * numberOfRolls; ++i)
		edits.push_back(chances_.Draw(engine::Random::Range(0.f, 100.f)));
	return edits;
}

}  // namespace game
