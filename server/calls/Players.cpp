/*
 * Lets players set their name, avatar address and push token, and find others by id or short code.
 * The handlers that store something check the request first and throw a Refusal before anything is
 * written. A new name is measured, checked for its wording and given a free tag, in this order,
 * before the caller's record takes it.
 */
#include "rules/PlayerName.h"
#include "server/Call.h"
#include "server/Database.h"
#include "server/Title.h"

#include <cctype>

// What players tell about themselves and see of each other.
namespace server {

namespace {

using namespace rules::protocol;

PlayerProfile ShowProfile(Call& call, const GetPlayerProfile& request) {
	if (request.playFabId.empty()) return call.Caller().Profile();
	const Player* player = call.Find(request.playFabId);
	if (!player) throw Refusal("There is no such player", ErrorCode::NotFound, 404);
	return player->Profile();
}
const Serves showProfile{ShowProfile};

constexpr std::size_t ShortestName = 3;
constexpr std::size_t LongestName = 22;

// In the units that the game counts in: characters beyond the first plane are two.
std::size_t NameLength(const std::string& name) {
	std::size_t length = 0;
	for (const char c : name) {
		const auto byte = static_cast<unsigned char>(c);
		// Refuses control characters, line breaks and tabs among them.
		if (byte < 0x20 || byte == 0x7f) throw Refusal("A name can't hold this", ErrorCode::BadRequest);
		// In UTF-8 the bytes 0x80 to 0xbf only continue a character and add nothing. One that
		// starts with 0xf0 or more takes two units in UTF-16: "Zoë" has four bytes and counts 3,
		// an emoji of four bytes counts 2.
		if ((byte & 0xc0) != 0x80) length += byte >= 0xf0 ? 2 : 1;
	}
	return length;
}

// "#7K" tells players of one name apart. The letters are those that nobody mixes up.
std::string Tagged(Call& call, const std::string& name) {
	constexpr std::string_view Letters = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
	for (int tries = 0; tries < 200; ++tries) {
		// One draw decides both letters. With 32 of them there are 1024 tags: 177 is 5 * 32 + 17,
		// which gives "#7K".
		const int drawn = call.Draw(0, static_cast<int>(Letters.size() * Letters.size()) - 1);
		const auto first = static_cast<std::size_t>(drawn) / Letters.size();
		const auto second = static_cast<std::size_t>(drawn) % Letters.size();
		const std::string tagged = name + '#' + Letters[first] + Letters[second];
		// The caller's present name counts as taken too. The limit on tries keeps a crowded name
		// from costing more than 200 queries.
		if (!call.database.Ask("SELECT 1 FROM accounts WHERE name = ?", tagged).Next()) return tagged;
	}
	throw Refusal("Too many players have this name", ErrorCode::NameNotAvailable);
}

UpdatedDisplayName Rename(Call& call, const UpdateDisplayName& request) {
	const std::size_t length = NameLength(request.displayName);
	// The tag isn't counted, so a stored name can be three characters longer than this.
	if (length < ShortestName || length > LongestName)
		throw Refusal("A name has 3 to 22 characters", ErrorCode::NameNotAvailable);
	if (!rules::PlayerName::IsReadable(request.displayName) || call.title.Offensive().AreIn(request.displayName))
		throw Refusal("This name isn't allowed", ErrorCode::NameNotAvailable);
	Player& caller = call.Caller();
	caller.SetName(Tagged(call, request.displayName));
	// The game must show this name and not the one it asked for, since the tag is now part of it.
	return {*caller.Name()};
}
const Serves rename{Rename};

Done StoreAvatarUrl(Call& call, const UpdateAvatarUrl& request) {
	if (request.imageUrl.size() > 1000) throw Refusal("The address is too long", ErrorCode::BadRequest);
	call.Caller().SetAvatarUrl(request.imageUrl);
	return {};
}
const Serves storeAvatarUrl{StoreAvatarUrl};

Done StorePushToken(Call& call, const RegisterForPush& request) {
	if (request.deviceToken.empty() || request.deviceToken.size() > 4096)
		throw Refusal("No device token", ErrorCode::BadRequest);
	call.database.Do("UPDATE accounts SET pushToken = ? WHERE id = ?", request.deviceToken, call.Caller().Account());
	return {};
}
const Serves storePushToken{StorePushToken};

PlayerIdResult FindByCode(Call& call, const FindPlayerByShortCode& request) {
	std::optional<int64_t> account;
	{
		// The block ends this query before Load begins; only the account's number leaves it. An
		// unknown code yields an empty id, not a refusal.
		auto row = call.database.Ask("SELECT account FROM shortCodes WHERE code = ?", request.shortCode);
		if (row.Next()) account = row.Integer(0);
	}
	return {account ? call.Load(*account)->Id() : ""};
}
const Serves findByCode{FindByCode};

}  // namespace

}  // namespace server
