#pragma once

#include <memory>
#include <string>

#include "engine/base/Task.h"

namespace engine {
class Image;
class Texture;
}  // namespace engine

namespace game {

// The pictures by which players know each other: sends the player's own to the backend, and fetches those of others.
// What was fetched stays on this machine for a week.
class PlayerAvatarHandler {
public:
	static constexpr const char* CACHE_TIMESTAMP_KEY = "CacheLastClear";
	static constexpr int MAX_CACHE_DAYS = 7;

	// False when the picture didn't arrive, or the profile doesn't lead to it.
	static engine::Task<bool> UploadAvatar(engine::Image profileAvatar);
	// Null when it can't be had.
	static engine::Task<std::shared_ptr<engine::Texture>> GetAvatar(std::string avatarUrl, bool forceRefresh = false);

private:
	static engine::Task<> Upload(engine::Image picture);
	static engine::Task<engine::Image> Fetch(std::string avatarUrl, bool forceRefresh);
	static void CheckCacheObseletion();
};

}  // namespace game
