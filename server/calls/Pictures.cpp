/*
 * Keeps players' pictures in the database as the Base64 text they arrive in, and gives them out by
 * address. An address is the folder followed by the player's id: ListFiles builds it and
 * ShowPicture takes it apart again, while an upload must go to the caller's own address ending in
 * "/new".
 */
#include "engine/net/Base64.h"
#include "rules/Files.h"
#include "rules/PlayerPicture.h"
#include "server/Call.h"
#include "server/Database.h"

namespace server {

namespace {

using namespace rules::protocol;

constexpr const char* Folder = "pictures/";

std::size_t SizeOfPicture(Call& call, const Player& player) {
	// Measures the stored Base64 text and not the decoded picture, so that it compares with the
	// size of request.data. Without a picture it is 0.
	auto row = call.database.Ask("SELECT length(data) FROM pictures WHERE account = ?", player.Account());
	return row.Next() ? static_cast<std::size_t>(row.Integer(0)) : 0;
}

Done StorePicture(Call& call, const UploadPicture& request) {
	const Player& caller = call.Caller();
	if (request.uploadUrl != Folder + caller.Id() + "/new") throw Refusal("Not your picture");
	// What can't be decoded is judged as an empty picture. The decoded bytes serve only this
	// check.
	const std::string_view fault = rules::PlayerPicture::FaultOf(engine::FromBase64(request.data).value_or(""));
	if (!fault.empty()) throw Refusal(std::string(fault), ErrorCode::BadRequest);
	const std::size_t before = SizeOfPicture(call, caller);
	// Only growth counts: 5000 characters in place of 3000 keep 2000 more. For a smaller picture
	// the unsigned difference would wrap around to a huge number.
	if (request.data.size() > before) call.Keep(request.data.size() - before);
	call.database.Do("INSERT OR REPLACE INTO pictures(account, data) VALUES(?, ?)", caller.Account(), request.data);
	return {};
}
const Serves storePicture{StorePicture};

Picture ShowPicture(Call& call, const GetPicture& request) {
	std::string_view url = request.url;
	if (!url.starts_with(Folder)) throw Refusal("There is no such picture", ErrorCode::NotFound, 404);
	url.remove_prefix(std::string_view(Folder).size());
	// "pictures/AB12?7" gives "AB12". Without a question mark find returns npos, and substr takes
	// all that is left.
	const std::string player(url.substr(0, url.find('?')));  // behind it stands when it was stored
	auto row = call.database.Ask(
		"SELECT data FROM pictures JOIN accounts ON accounts.id = pictures.account WHERE accounts.player = ?", player);
	if (!row.Next()) throw Refusal("There is no such picture", ErrorCode::NotFound, 404);
	return {row.Text(0)};
}
const Serves showPicture{ShowPicture};

TitlePlayerAccount FindAccount(Call& call, const GetTitlePlayerAccount& request) {
	auto row = call.database.Ask("SELECT player FROM accounts WHERE player = ?", request.playFabId);
	// An unknown player gets an empty answer here and no refusal.
	if (!row.Next()) return {};
	return {Entity{row.Text(0), "title_player_account"}};
}
const Serves findAccount{FindAccount};

StoredFiles ListFiles(Call& call, const GetFiles& request) {
	StoredFiles stored;
	auto row = call.database.Ask(
		"SELECT accounts.player FROM pictures JOIN accounts ON accounts.id = pictures.account WHERE accounts.player = "
		"?",
		request.entity.Id);
	if (row.Next()) stored.files.push_back({"avatar.jpg", Folder + row.Text(0)});
	return stored;
}
const Serves listFiles{ListFiles};

}  // namespace

}  // namespace server
