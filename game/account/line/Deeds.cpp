/*
 * Sorts calls into deeds and questions, with opposite defaults. A direct call is a deed only if it
 * is listed, while a cloud function is a deed unless it is listed as a question, so a new function
 * counts as a deed until its name is added.
 */
#include "game/account/line/Deeds.h"

#include <algorithm>

namespace game {

namespace {

constexpr std::string_view Calls[] = {"PurchaseItem", "UpdateUserData", "UpdateDisplayName", "UpdateAvatarUrl",
									  "UploadPicture"};

// Of the cloud functions those that only tell something, or whose moment passes.
constexpr std::string_view Questions[] = {
	"GetPlayerXpData",
	"GetPlayerProfileInfo",
	"GetFriendsList",
	"GetRotationStore",
	"GetNextAdvertisement",
	"GetStudioSettings",
	"GetProfileAvatarUploadUrl",
	"GetGeneration",
	"InitCheckinData",
	"InitMeetAndGreetData",
	"PlayStreamEnsureShortCode",
	"SetPresenceState",
	"SendLobbyInvite",
	"JoinLobby",
	"OnPlayerLoggedOut",
	"TestHelloWorld",
};

}  // namespace

bool Deeds::Has(std::string_view call, const engine::Json& record) {
	if (call != "ExecuteFunction") return std::ranges::find(Calls, call) != std::end(Calls);
	const auto function = record.find("functionName");
	// A record without a function name is no deed.
	return function != record.end() &&
		   std::ranges::find(Questions, function->get<std::string_view>()) == std::end(Questions);
}

}  // namespace game
