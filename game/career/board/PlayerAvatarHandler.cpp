/*
 * Uploads the player's picture and fetches those of others through the backend, with a cache of
 * JPEG files on disk. UploadAvatar and GetAvatar are the outer layer: they turn exceptions from
 * Upload and Fetch into false or null and a line in the log. GetAvatar first lets
 * CheckCacheObseletion empty an old cache; then Fetch answers from a file or from the backend, and
 * keeps what the backend sent.
 */
#include "game/career/board/PlayerAvatarHandler.h"

#include <charconv>

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Sha256.h"
#include "engine/base/StoredSettings.h"
#include "engine/net/Base64.h"
#include "engine/render/Texture.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabLogin.h"
#include "rules/PlayerPicture.h"
#include "rules/PlayerResults.h"

namespace game {
namespace {

int64_t Now() {
	return std::chrono::duration_cast<std::chrono::seconds>(engine::Clock::UtcNow().time_since_epoch()).count();
}

std::filesystem::path CacheFolder() {
	return PlayFabLogin::OwnFile("cache") / "avatars";
}

std::string Jpeg(const engine::Image& picture, int quality) {
	const std::vector<uint8_t> bytes = picture.ToJpeg(quality);
	return {bytes.begin(), bytes.end()};
}

// Also from a backend that lets everything pass.
engine::Image Decoded(std::string_view bytes) {
	if (const auto fault = rules::PlayerPicture::FaultOf(bytes); !fault.empty())
		throw engine::ImageError(std::string(fault));
	return engine::Image::Decode({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
}

}  // namespace

engine::Task<bool> PlayerAvatarHandler::UploadAvatar(engine::Image profileAvatar) {
	try {
		co_await Upload(std::move(profileAvatar));
		co_return true;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return false;
}

engine::Task<> PlayerAvatarHandler::Upload(engine::Image picture) {
	const auto place = co_await CloudFunctionsHandler::GetProfileAvatarUploadUrl();
	if (!CloudFunctionsHandler::Succeeded(place)) {
		throw std::runtime_error(fmt::format("Failed to obtain upload url, code: {}, message: {}",
											 place ? place->responseCode : 0, place ? place->message : ""));
	}
	const rules::protocol::UploadPicture upload{place->uploadUrl, engine::ToBase64(Jpeg(picture, 100))};
	// The picture goes first: if this throws, the profile's address isn't touched and still leads
	// to the old one.
	co_await PlayFabBridge::AsyncPlayFabMethod(upload);
	// With the time of the upload the address is a new one, and nobody keeps showing the old picture.
	const rules::protocol::UpdateAvatarUrl address{fmt::format("{}?v={}", place->finalUrl, Now())};
	co_await PlayFabBridge::AsyncPlayFabMethod(address);
}

engine::Task<std::shared_ptr<engine::Texture>> PlayerAvatarHandler::GetAvatar(std::string avatarUrl,
																			  bool forceRefresh) {
	std::shared_ptr<engine::Texture> picture;
	try {
		CheckCacheObseletion();
		engine::Image image = co_await Fetch(std::move(avatarUrl), forceRefresh);
		picture = std::make_shared<engine::Texture>(std::move(image));
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return picture;
}

engine::Task<engine::Image> PlayerAvatarHandler::Fetch(std::string avatarUrl, bool forceRefresh) {
	if (avatarUrl.empty()) throw std::runtime_error("Null avatar url");
	// The hash turns an address into a valid file name. An address with another ?v= hashes
	// differently, so a new upload doesn't meet the old file.
	const std::filesystem::path file = CacheFolder() / (engine::Sha256(avatarUrl) + ".jpg");
	// A forced refresh skips only the reading; the answer still replaces the kept file.
	if (const auto kept = forceRefresh ? std::nullopt : engine::Files::Read(file)) {
		try {
			co_return Decoded(*kept);
		} catch (const engine::ImageError& error) {
			engine::Log::Info("a kept picture is damaged and will be fetched again: {}", error.what());
		}
	}
	const rules::protocol::GetPicture request{avatarUrl};
	const rules::protocol::Picture answer = co_await PlayFabBridge::AsyncPlayFabMethod(request);
	engine::Image picture = Decoded(engine::FromBase64(answer.data).value_or(""));
	std::error_code failed;
	// With an error code, a folder that can't be made doesn't throw here and cost the caller the
	// picture.
	std::filesystem::create_directories(CacheFolder(), failed);
	// Written only after decoding has succeeded, so a bad answer throws before it can reach the
	// cache.
	engine::Files::Write(file, Jpeg(picture, 75));
	co_return picture;
}

void PlayerAvatarHandler::CheckCacheObseletion() {
	const std::string stored = engine::StoredSettings::GetText(CACHE_TIMESTAMP_KEY, "0");
	int64_t last = 0;
	const auto [end, error] = std::from_chars(stored.data(), stored.data() + stored.size(), last);
	// from_chars stops at the first character that doesn't fit, so the end is compared as well:
	// "12x" isn't a number.
	const bool isNumber = error == std::errc() && end == stored.data() + stored.size();
	// The week runs for the whole folder, not for each picture: one fetched on day six can be gone
	// a day later. With nothing stored, last is 0 and the first call clears.
	if (isNumber && last + MAX_CACHE_DAYS * 24 * 3600 >= Now()) return;
	engine::StoredSettings::SetText(CACHE_TIMESTAMP_KEY, std::to_string(Now()));
	std::error_code failed;
	if (isNumber) std::filesystem::remove_all(CacheFolder(), failed);
}

}  // namespace game
