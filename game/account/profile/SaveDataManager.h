#pragma once

#include <filesystem>

#include "engine/scene/Component.h"

namespace game {

class PlayerData;

// Keeps a whole profile in one plain file. The first one made stays; later ones remove themselves.
class SaveDataManager : public engine::Component {
public:
	static inline engine::Ref<SaveDataManager> Instance;

	bool HaveData() const;
	void SaveData(const PlayerData& playerData);
	void GetData(PlayerData& playerData) const;  // throws when there is none
	void DeleteData();

private:
	static constexpr const char* fileName = "Data.sav";

	void Created() override;

	std::filesystem::path _filePath;

	BOOST_DESCRIBE_CLASS(SaveDataManager, (engine::Component), (DeleteData), (), ())
};

}  // namespace game
