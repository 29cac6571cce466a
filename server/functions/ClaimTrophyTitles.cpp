#include "rules/DataKeys.h"
#include "rules/PlayerResults.h"
#include "server/Call.h"
#include "server/Title.h"

namespace server {

namespace {

// The title of the highest title level reached. Its number is the level's place on the track.
rules::ClaimTrophyTitleResult ClaimTrophyTitles(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	const int title = call.title.Tables().levels.TitleAt(caller.Level());
	if (title < 0) return {403, "No title reached yet", -1};
	caller.SetTold(rules::PlayerDataKeys::PlayerTitle, std::to_string(title));
	return {200, "", title};
}
const CloudFunction claimTrophyTitles{"ClaimTrophyTitles", ClaimTrophyTitles};

}  // namespace

}  // namespace server
