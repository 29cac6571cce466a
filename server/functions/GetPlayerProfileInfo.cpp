/*
 * Finds a player by the id in the request and gathers the profile from the balances, the records
 * and what the player's game has told. An unknown id gets 404 with the other fields left as they
 * were made.
 */
#include "rules/DataKeys.h"
#include "rules/PlayerResults.h"
#include "server/Call.h"
#include "server/Ranking.h"

namespace server {

namespace {

// What anybody may see of a player.
rules::PlayerMiniProfileResult GetPlayerProfileInfo(Call& call, const rules::PlayerPlayFabIdRequest& request) {
	using Keys = rules::PlayerDataKeys;
	rules::PlayerMiniProfileResult result;
	const Player* player = call.Find(request.playerPlayFabId);
	if (!player) {
		result.ResponseCode = 404;
		return result;
	}
	result.ResponseCode = 200;
	result.FollowersAmount = player->Balance(rules::Currency::Followers);
	result.PlayerLevel = player->Level();
	result.PlayerName = player->Name().value_or("");
	result.ShortCode = player->Record<std::string>(rules::PlayerReadonlyDataKeys::ShortCode).value_or("");
	result.LeaderBoardCountry = player->Country();
	result.PlayerPlacementPosition = Ranking::PlaceOf(call, *player, player->Country());
	// The map is optional and has to exist before the lines below write into it. A player who has
	// told nothing gets an empty map, not a missing one.
	result.CustomData.emplace();
	// Only the keys named here and the trophy below are given away, so a key added to this list
	// can be read by other players.
	for (const char* key : {Keys::PlayerTitle, Keys::EquipedCustomization, Keys::EquipedEmote})
		if (const auto value = player->ToldText(key)) (*result.CustomData)[key] = *value;
	// The trophy's bare name, without the quotes of a JSON text.
	if (const auto trophy = player->Told<std::string>(Keys::LeaderBoardPlacement))
		(*result.CustomData)[Keys::LeaderBoardPlacement] = *trophy;
	return result;
}
const CloudFunction getPlayerProfileInfo{"GetPlayerProfileInfo", GetPlayerProfileInfo};

}  // namespace

}  // namespace server
