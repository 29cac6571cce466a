/*
 * Builds the long-lived parts of the game once, in a fixed order, when the active scene is the one
 * named "Bootstrap". In another scene only the log line is written.
 */
#include "game/core/Bootstrap.h"

#include "engine/base/Log.h"
#include "engine/input/Haptics.h"
#include "engine/scene/World.h"
#include "game/backend/NotificationManager.h"
#include "game/core/EventQueue.h"
#include "game/core/GameManager.h"
#include "game/core/GameSettings.h"
#include "game/core/GlobalEventSystem.h"
#include "game/economy/StoreSystem.h"
#include "game/npc/EntityEmoji.h"
#include "game/ui/DialogMenuMaster.h"
#include "game/world/sound/SoundManager.h"

namespace game {

void Bootstrap::BeginProcess() {
	engine::Log::Info("Bootstrap");
	if (engine::World::Current().ActiveScene().Name() != "Bootstrap") return;
	EntityEmoji::CleanPool();
	GameSettings::CreateInstance();
	// Instance is set by CreateInstance, so each Init has to come after its own CreateInstance;
	// the pairs below follow the same order.
	GameSettings::Instance->Init();
	DialogMenuMaster::CreateInstance();
	GameManager::CreateInstance();
	GameManager::Instance->Init();
	SoundManager::CreateInstance();
	SoundManager::Instance->Init();
	GlobalEventSystem::CreateInstance();
	GlobalEventSystem::Instance->Init();
	StoreSystem::CreateInstance();
	EventQueue::CreateInstance();
	NotificationManager::Init();
	engine::Haptics::Current().Reset();
}

}  // namespace game
