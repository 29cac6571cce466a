/*
 * Creates the long-lived services one after another, then ties the reading of the account to the
 * loading of scenes. BeginProcess does this only in one scene, while Services can be called
 * directly. Where a service has an Init, it follows its CreateInstance at once.
 */
#include "game/start/Bootstrap.h"

#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/input/Haptics.h"
#include "engine/scene/World.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/account/services/NotificationManager.h"
#include "game/core/GameSettings.h"
#include "game/core/LoadingManager.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/StoreSystem.h"
#include "game/npc/mood/EntityEmoji.h"
#include "game/sound/SoundManager.h"
#include "game/start/DeveloperCommands.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

void Bootstrap::BeginProcess() {
	engine::Log::Info("Bootstrap");
	if (engine::World::Current().ActiveScene().Name() == "Bootstrap") Services();
}

void Bootstrap::Services() {
	EntityEmoji::CleanPool();
	// Must stay ahead of the sound manager, whose Init reads the stored choices and listens for
	// changes.
	GameSettings::CreateInstance();
	GameSettings::Instance->Init();
	DialogMenuMaster::CreateInstance();
	GameManager::CreateInstance();
	GameManager::Instance->Init();
	if (engine::Console::IsAllowed()) DeveloperCommands::Instance->LoadDebugger();
	SoundManager::CreateInstance();
	SoundManager::Instance->Init();
	GlobalEventSystem::CreateInstance();
	GlobalEventSystem::Instance->Init();
	StoreSystem::CreateInstance();
	EventQueue::CreateInstance();
	NotificationManager::Init();
	// Gives loading a task to wait for: reading the account when the group's main scene is the
	// normal one, else a task that is already done. It captures nothing and reads the login data
	// when called, so later changes to that data count.
	LevelLoading::LoadingManager::Prepare = [](const LevelLoading::ScenesGroup& scenes) {
		const bool isCity = scenes.MainScene == PlayFabLogin::PlayfabLoginData.normalScenes.MainScene;
		return isCity ? PlayFabLogin::ReadAccount() : engine::DoneTask();
	};
	engine::Haptics::Current().Reset();
}

}  // namespace game
