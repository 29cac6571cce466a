#pragma once

#include "engine/scene/Object.h"
#include "game/core/ScenesGroup.h"

namespace game {

enum class GameType { Standard, OnBoarding };
BOOST_DESCRIBE_ENUM(GameType, Standard, OnBoarding)

// What the title screen hands to the login: where to go, and what to leave behind.
struct PlayFabLoginDetailsData {
	LevelLoading::ScenesGroup normalScenes;
	LevelLoading::ScenesGroup onboardingScenes;
	engine::Ref<engine::Object> levelLoadingBar;
	int initialSceneIndex = -1;  // the scene that asks
	GameType gameType = GameType::Standard;
};

}  // namespace game
