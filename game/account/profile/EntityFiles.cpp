/*
 * Fetches the environment page into the stored settings, and a player's files for a look at the
 * log. A PlayFab id is first turned into a title player id, whose file list then starts one
 * Download per file. Failures end in the log and do not reach the caller as exceptions.
 */
#include "game/account/profile/EntityFiles.h"

#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "engine/net/Base64.h"
#include "engine/net/WebRequest.h"
#include "engine/render/Image.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/services/PlatformServices.h"
#include "rules/Files.h"

namespace game {

using namespace rules::protocol;

namespace {

constexpr const char* EnvironmentKey = "envFileContent";

// The file is taken by value because the list it comes from may be gone before the download ends.
engine::Task<> Download(StoredFile file) {
	engine::Log::Info("Downloading: {} => {}", file.fileName, file.downloadUrl);
	try {
		const GetPicture request{file.downloadUrl};
		const Picture picture = co_await PlayFabBridge::AsyncPlayFabMethod(request);
		const auto bytes = engine::FromBase64(picture.data).value_or("");
		engine::Image::Decode({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
		engine::Log::Info("Downloaded: {}", file.fileName);
	} catch (const std::exception& error) {
		engine::Log::Error("Failed: {} => {}", file.fileName, error.what());
	}
}

}  // namespace

engine::Task<> EntityFiles::GetLocalEnvFileContent(std::function<void()> onComplete) {
	std::string content;
	try {
		const engine::WebAnswer answer = co_await engine::WebGet(PlatformServices::Current().settings.environmentFile);
		// Another status leaves the content empty, just as an exception does.
		if (answer.status == 200) content = answer.body;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	// A failed fetch also removes the page kept earlier, so no outdated one stays behind.
	if (content.empty())
		engine::StoredSettings::Delete(EnvironmentKey);
	else
		engine::StoredSettings::SetText(EnvironmentKey, content);
	// Called after success and failure alike, once the setting is up to date.
	if (onComplete) onComplete();
}

engine::Task<> EntityFiles::DownloadFromPlayFabId(std::string playfabId) {
	TitlePlayerAccount found;
	try {
		const GetTitlePlayerAccount request{playfabId};
		found = co_await PlayFabBridge::AsyncPlayFabMethod(request);
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
		co_return;
	}
	// Not awaited: this task can end before the files have been listed.
	if (found.account)
		DownloadFromTitlePlayer(found.account->Id);
	else
		engine::Log::Error("Title player not found");
}

engine::Task<> EntityFiles::DownloadFromTitlePlayer(std::string titlePlayerId) {
	StoredFiles stored;
	try {
		const GetFiles request{{titlePlayerId, "title_player_account"}};
		stored = co_await PlayFabBridge::AsyncPlayFabMethod(request);
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
		co_return;
	}
	if (stored.files.empty()) engine::Log::Error("No files found");
	// The downloads are not awaited, so one slow or failing file does not hold up the others.
	for (const StoredFile& file : stored.files) Download(file);
}

}  // namespace game
