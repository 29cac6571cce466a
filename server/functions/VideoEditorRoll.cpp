#include "rules/DataKeys.h"
#include "rules/MissionResults.h"
#include "rules/VideoRewards.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/Title.h"

namespace server {

namespace {

constexpr int EditsForARoll = 3;

// Edits for the video that these clips make. Once the free rolls are used up the game asks for a skip-it or an
// advertisement before it calls.
rules::VideoEditorRollResult VideoEditorRoll(Call& call, const rules::VideoEditorRollRequest& request) {
	Player& caller = call.Caller();
	auto editor = VideoEditorOf(caller);
	CheckClips(editor, request.clipsIdsLockedList);

	const bool isFree = rules::FreeRolls::Left(editor.freeRolls, editor.freeRollResetTime, call.now) > 0;
	if (!isFree && !call.Spend("rolls", call.limits.rolls)) throw Refusal("Nobody rolls so often");

	const auto& levels = call.title.Tables().editChances;
	const auto level =
		std::clamp<std::size_t>(static_cast<std::size_t>(std::max(0.f, editor.editsDrawChance)), 0, levels.size() - 1);
	rules::VideoEditorRollResult result;
	result.ResponseCode = 200;
	result.rollDate = call.now;
	for (int i = 0; i < EditsForARoll; ++i) result.editData.push_back(levels[level].Draw(100 * call.DrawPart()));

	rules::FreeRolls::Spend(editor.freeRolls, editor.freeRollResetTime, call.now);
	editor.savedData = rules::VideoEditorSavedData{request.clipsIdsLockedList, result.editData};
	caller.SetRecord(rules::PlayerReadonlyDataKeys::VideoEditor, editor);
	return result;
}
const CloudFunction videoEditorRoll{"VideoEditorRoll", VideoEditorRoll};

}  // namespace

}  // namespace server
