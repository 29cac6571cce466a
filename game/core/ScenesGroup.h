#pragma once

#include <string>
#include <vector>

#include "engine/content/Content.h"

namespace game::LevelLoading {

// Scenes that make up one big state of the game, as the city does. Their bare names.
struct ScenesGroup {
	std::string MainScene;  // becomes the active one
	std::vector<std::string> SubScenes;
};
BOOST_DESCRIBE_STRUCT(ScenesGroup, (), (MainScene, SubScenes))

}  // namespace game::LevelLoading

template <>
struct engine::AssetKind<game::LevelLoading::ScenesGroup> : engine::RecordAsset<game::LevelLoading::ScenesGroup> {
	static constexpr const char* Name = "scenes-group";
};
