/*
 * Keeps one component that ties the signed-in player to the hub. Init replaces an earlier instance
 * and gives the adapter PubSubMessageReceived as its callback, which sends each message on as JSON
 * in a global event. The static calls share instance_ and answer offline while it is empty.
 */
#include "game/account/line/AblyManager.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/account/line/AblyPubSubAdapter.h"
#include "game/core/events/GlobalEventSystem.h"
#include "rules/Messages.h"

namespace game {

REGISTER_COMPONENT(AblyManager);

// Both are defined here because the unique_ptr needs the adapter's full type, which the header
// only declares.
AblyManager::AblyManager() = default;
AblyManager::~AblyManager() = default;

void AblyManager::Init() {
	Dispose();
	engine::Object& object = engine::World::Current().Create("AblyManager");
	object.KeepAcrossScenes();
	instance_ = &object.Add<AblyManager>();
	instance_->pubSubAdapter = std::make_unique<AblyPubSubAdapter>();
	instance_->pubSubAdapter->Init(HUB, &AblyManager::PubSubMessageReceived);
}

void AblyManager::Dispose() {
	if (!instance_) return;
	// Before the owner goes, as the adapter must still take its handlers off the client.
	instance_->pubSubAdapter->Leave();
	instance_->Owner().Destroy();
}

bool AblyManager::IsPlayerConnected() {
	return instance_ && instance_->pubSubAdapter->IsConnected();
}

engine::Task<PresenceStatus> AblyManager::HandleFriendPresence(std::string clientId) {
	if (!instance_) co_return PresenceStatus::Offline;
	try {
		const auto present = co_await instance_->pubSubAdapter->Present();
		if (std::ranges::find(present, clientId) != present.end()) co_return PresenceStatus::Online;
	} catch (const std::exception& error) {
		// A failed request counts as Offline, so the caller never sees the exception.
		engine::Log::Error("{}", error.what());
	}
	co_return PresenceStatus::Offline;
}

void AblyManager::PubSubMessageReceived(const rules::PubSubMessage& message) {
	GlobalEventSystem::Instance->CallEvent(GEvent::NotificationRecieved,
										   {.stringData = rules::PubSubMessage::ToJson(message)});
}

}  // namespace game
