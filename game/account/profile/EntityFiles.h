#pragma once

#include <functional>
#include <string>

#include "engine/base/Task.h"

namespace game {

// What developers can fetch: the page of the environment, and the files that the backend keeps of a player.
class EntityFiles {
public:
	// Keeps the page under the stored setting "envFileContent".
	static engine::Task<> GetLocalEnvFileContent(std::function<void()> onComplete = {});

	// Fetches all files and tells the log what came. Nothing is kept.
	static engine::Task<> DownloadFromPlayFabId(std::string playfabId);
	static engine::Task<> DownloadFromTitlePlayer(std::string titlePlayerId);
};

}  // namespace game
