#include "rules/DataKeys.h"
#include "rules/MissionResults.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/Introduction.h"

namespace server {

namespace {

// The clips that the introduction hands out once the editor is explained, in place of whatever was stored. As
// often as the introduction is begun again, until they are released.
rules::VideoEditorInitialClipsResult CreateVideoEditorData(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	rules::VideoEditorInitialClipsResult result;
	const auto introduction = Introduction::Of(caller);
	if (introduction.ended || (introduction.videoReleased && !call.developer)) {
		result.responseCode = 403;
		return result;
	}
	auto editor = VideoEditorOf(caller);
	const rules::VideoEditorMissionData clip{
		rules::MissionGenre::Promotion, rules::MissionDifficulty::Easy, call.now, {200, 400}};
	editor.clips.assign(3, clip);
	editor.savedData.reset();
	caller.SetRecord(rules::PlayerReadonlyDataKeys::VideoEditor, editor);
	result.responseCode = 200;
	result.missions = editor.clips;
	return result;
}
const CloudFunction createVideoEditorData{"CreateVideoEditorData", CreateVideoEditorData};

}  // namespace

}  // namespace server
