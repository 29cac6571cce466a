#include "rules/PlayerResults.h"
#include "server/Call.h"
#include "server/Title.h"

namespace server {

namespace {

// The title of the highest title level reached. Its number is the level's place on the track.
rules::ClaimTrophyTitleResult ClaimTrophyTitles(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	const auto& track = call.title.Tables().levels.awards;
	int title = std::min(caller.Level(), static_cast<int>(track.size())) - 1;
	while (title >= 0 && track[static_cast<std::size_t>(title)].award.awardType != rules::AwardType::PlayerTitle)
		--title;
	if (title < 0) return {403, "No title reached yet", -1};
	caller.SetTold(rules::PlayerDataKeys::PlayerTitle, std::to_string(title));
	return {200, "", title};
}
const CloudFunction claimTrophyTitles{"ClaimTrophyTitles", ClaimTrophyTitles};

}  // namespace

}  // namespace server
