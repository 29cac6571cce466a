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
#include "game/ui/DialogMenuMaster.h"
#include "game/ui/UIMaster.h"
#include "game/world/sound/SoundHandler.h"
#include "game/world/sound/SoundInitializer.h"
#include "game/world/sound/SoundManager.h"

namespace game {

void Bootstrap::BeginProcess() {
	engine::Log::Info("Bootstrap");
	if (engine::World::Current().ActiveScene().Name() != "Bootstrap") return;
	GameSettings::CreateInstance();
	GameSettings::Instance->Init();
	DialogMenuMaster::CreateInstance();
	GameManager::CreateInstance();
	GameManager::Instance->Init();
	SoundManager::CreateInstance();
	SoundManager::Instance->Init();
	// The interface clicks from its first button on; only from here on are there sounds for its events.
	UIMaster& interface = UIMaster::Instance();
	interface.Owner().GetOrAdd<SoundHandler>().Initialize(interface, SoundInitializer::UISounds);
	GlobalEventSystem::CreateInstance();
	GlobalEventSystem::Instance->Init();
	StoreSystem::CreateInstance();
	EventQueue::CreateInstance();
	NotificationManager::Init();
	engine::Haptics::Current().Reset();
}

}  // namespace game
