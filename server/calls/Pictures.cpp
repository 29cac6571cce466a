#include "engine/net/Base64.h"
#include "rules/Files.h"
#include "server/Call.h"
#include "server/Database.h"

namespace server {

namespace {

using namespace rules::protocol;

constexpr const char* Folder = "pictures/";
constexpr std::size_t LargestFile = 512 * 1024;  // bytes
constexpr int LargestSide = 1024;                // pixels

// Width and height as the file's own head tells them; zero when it is no whole JPEG picture.
std::pair<int, int> SizeOfJpeg(std::string_view file) {
	const auto number = [file](std::size_t at) {
		return at + 2 > file.size() ? 0 : static_cast<uint8_t>(file[at]) << 8 | static_cast<uint8_t>(file[at + 1]);
	};
	if (number(0) != 0xffd8 || !file.ends_with("\xff\xd9")) return {};
	// A row of marked parts, each with its length; one of them describes the frame.
	for (std::size_t at = 2; (number(at) & 0xff00) == 0xff00; at += 2 + static_cast<std::size_t>(number(at + 2))) {
		while (number(at) == 0xffff) ++at;  // any number of such bytes may stand before a mark
		const int mark = number(at) & 0xff;
		const bool isFrame = mark >= 0xc0 && mark <= 0xcf && mark != 0xc4 && mark != 0xc8 && mark != 0xcc;
		if (isFrame) return {number(at + 7), number(at + 5)};
	}
	return {};
}

Done StorePicture(Call& call, const UploadPicture& request) {
	const Player& caller = call.Caller();
	if (request.uploadUrl != Folder + caller.Id() + "/new") throw Refusal("Not your picture");
	if (request.data.size() > LargestFile * 4 / 3 + 4) throw Refusal("The picture is too large", ErrorCode::BadRequest);
	const auto bytes = engine::FromBase64(request.data);
	const auto [width, height] = SizeOfJpeg(bytes.value_or(""));
	if (width <= 0 || height <= 0) throw Refusal("Not a JPEG picture", ErrorCode::BadRequest);
	if (width > LargestSide || height > LargestSide) throw Refusal("The picture is too large", ErrorCode::BadRequest);
	call.database.Do("INSERT OR REPLACE INTO pictures(account, data) VALUES(?, ?)", caller.Account(), request.data);
	return {};
}
const Serves storePicture{StorePicture};

Picture ShowPicture(Call& call, const GetPicture& request) {
	std::string_view url = request.url;
	if (!url.starts_with(Folder)) throw Refusal("There is no such picture", ErrorCode::NotFound, 404);
	url.remove_prefix(std::string_view(Folder).size());
	const std::string player(url.substr(0, url.find('?')));  // behind it stands when it was stored
	auto row = call.database.Ask(
		"SELECT data FROM pictures JOIN accounts ON accounts.id = pictures.account WHERE accounts.player = ?", player);
	if (!row.Next()) throw Refusal("There is no such picture", ErrorCode::NotFound, 404);
	return {row.Text(0)};
}
const Serves showPicture{ShowPicture};

TitlePlayerAccount FindAccount(Call& call, const GetTitlePlayerAccount& request) {
	auto row = call.database.Ask("SELECT player FROM accounts WHERE player = ?", request.playFabId);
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
