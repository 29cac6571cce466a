#include "rules/PlayerResults.h"
#include "server/Call.h"

namespace server {

namespace {

// Each player has one picture. Its own address is for everybody; only the player gets the one to store it under.
rules::AvatarUploadUrlResult GetProfileAvatarUploadUrl(Call& call, const rules::RequestsBase&) {
	rules::AvatarUploadUrlResult result;
	result.responseCode = 200;
	result.finalUrl = "pictures/" + call.Caller().Id();
	result.uploadUrl = result.finalUrl + "/new";
	return result;
}
const CloudFunction getProfileAvatarUploadUrl{"GetProfileAvatarUploadUrl", GetProfileAvatarUploadUrl};

}  // namespace

}  // namespace server
