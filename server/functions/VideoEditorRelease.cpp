/*
 * Takes clips out of a player's video editor and pays money and followers for them. The clips are
 * checked first and the claim second, and a refused claim returns 402 before anything is granted
 * or stored. Then the number of clips, and saved edits if they belong to just these clips, give
 * points; the points give stars, and the stars together with the clips' own rewards give the pay.
 * The editor is stored afterwards without the clips and without the saved edits.
 */
#include "rules/DataKeys.h"
#include "rules/MissionResults.h"
#include "rules/VideoRewards.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/Introduction.h"

namespace server {

namespace {

using rules::Currency;

// The clips leave the editor and pay what they hold, by the video's stars. An advertisement or a skip-it doubles it.
rules::VideoEditorReleaseResult VideoEditorRelease(Call& call, const rules::VideoEditorReleaseRequest& request) {
	Player& caller = call.Caller();
	auto editor = VideoEditorOf(caller);
	CheckClips(editor, request.clipsToRelease);
	rules::VideoEditorReleaseResult result;
	if (const auto refused = RefuseClaim(call, request.claimType)) {
		result.ResponseCode = 402;
		result.Message = *refused;
		return result;
	}

	std::vector<int> clips = request.clipsToRelease;
	std::ranges::sort(clips);
	int points = rules::VideoPoints::OfClips(static_cast<int>(clips.size()));
	if (editor.savedData) {
		// The edits count only if they were saved for the same set of clips. Both lists are
		// sorted, so {4, 1} matches {1, 4}.
		std::ranges::sort(editor.savedData->lockedVideos);
		if (editor.savedData->lockedVideos == clips) points += rules::VideoPoints::OfEdits(editor.savedData->editsData);
	}
	// Positions mean something else from now on.
	editor.savedData.reset();

	int money = 0;
	int followers = 0;
	// Goes from the highest position down, as an erase moves up what lies behind it: with {1, 3},
	// erasing 1 first would leave the clip of 3 at position 2.
	for (auto clip = clips.rbegin(); clip != clips.rend(); ++clip) {
		const auto place = editor.clips.begin() + *clip;
		money += place->rewards.money;
		followers += place->rewards.followers;
		editor.clips.erase(place);
	}
	auto& paid = result.videoEditRewards;
	paid = rules::RewardCalculator::CalculateRewards(money, followers, rules::VideoPoints::Stars(points));
	if (request.claimType != static_cast<int>(rules::ClaimType::Normal)) paid = {2 * paid.money, 2 * paid.followers};
	caller.Grant(Currency::Money, paid.money);
	caller.Grant(Currency::Followers, paid.followers);
	caller.SetRecord(rules::PlayerReadonlyDataKeys::VideoEditor, editor);
	if (auto introduction = Introduction::Of(caller); !introduction.ended && !introduction.videoReleased) {
		introduction.videoReleased = true;
		introduction.Store(caller);
	}

	result.ResponseCode = 200;
	result.MoneyAmount = paid.money;
	result.FollowersAmount = paid.followers;
	result.CurrentMoneyAmount = caller.Balance(Currency::Money);
	result.CurrentFollowersAmount = caller.Balance(Currency::Followers);
	return result;
}
const CloudFunction videoEditorRelease{"VideoEditorRelease", VideoEditorRelease};

}  // namespace

}  // namespace server
