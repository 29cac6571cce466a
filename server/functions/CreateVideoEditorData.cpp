#include "rules/MissionResults.h"
#include "server/Call.h"
#include "server/Earnings.h"

namespace server {

namespace {

// The clips that the introduction hands out once the editor is explained, in place of whatever was stored.
rules::VideoEditorInitialClipsResult CreateVideoEditorData(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	rules::VideoEditorInitialClipsResult result;
	const auto phase = caller.Data(rules::PlayerDataKeys::OnBoardingPhase, false);
	if (phase && engine::ParseJson<int>(*phase) >= IntroductionEnded) {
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
