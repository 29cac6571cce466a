/*
 * Fetches edits from the backend and turns a failed call, whether it throws or brings no result,
 * into an empty list. Callers therefore need to test just for emptiness.
 */
#include "game/career/video/ClipEditor.h"

#include "engine/base/Log.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/career/video/VideoEditorRollTimer.h"
#include "rules/MissionResults.h"

namespace game {

engine::Task<std::vector<rules::EditData>> ClipEditor::RollEdits(std::vector<int> clips) {
	std::vector<rules::EditData> edits;
	engine::Utc rolled;
	try {
		const auto result = co_await CloudFunctionsHandler::VideoEditorRoll(clips);
		if (result) {
			edits = result->editData;
			rolled = result->rollDate;
		}
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	// A free roll is used up only once edits have come, with the date from the backend's answer.
	if (!edits.empty()) VideoEditorRollTimer::ConsumeFreeRoll(rolled);
	co_return edits;
}

}  // namespace game
