/*
 * Writes a profile as JSON text into the data folder and reads it back into a profile that the
 * caller supplies. The path is set in Created, so asking, saving and reading must come after it.
 */
#include "game/account/profile/SaveDataManager.h"

#include "engine/base/Files.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/profile/PlayerData.h"

namespace game {

REGISTER_COMPONENT(SaveDataManager);

void SaveDataManager::Created() {
	if (Instance) return Owner().Destroy();
	Instance = this;
	Owner().KeepAcrossScenes();
	_filePath = engine::Files::DataFolder() / fileName;
}

bool SaveDataManager::HaveData() const {
	return std::filesystem::exists(_filePath);
}

void SaveDataManager::SaveData(const PlayerData& playerData) {
	if (!engine::Files::Write(_filePath, engine::ToJsonText(playerData)))
		throw std::runtime_error("the profile could not be saved");
}

void SaveDataManager::GetData(PlayerData& playerData) const {
	const auto text = engine::Files::Read(_filePath);
	if (!text) throw std::runtime_error("there is no saved profile");
	engine::ReadJson(engine::ParseJsonText(*text), playerData);
}

void SaveDataManager::DeleteData() {
	// Works the path out again, so deleting doesn't depend on Created; a file that isn't there is
	// no error.
	_filePath = engine::Files::DataFolder() / fileName;
	std::filesystem::remove(_filePath);
}

}  // namespace game
