/*
 * Passes each incoming message to the one function registered for its type. Answer objects fill
 * the table, and Init connects it to the event system.
 */
#include "game/account/services/NotificationManager.h"

#include "game/core/events/GlobalEventSystem.h"

namespace game {

std::map<rules::PubSubMessageType, std::function<void(const NotificationManager::Message&)>>&
NotificationManager::Answers() {
	// Created on first use, so Answer objects at namespace scope can register in whatever order
	// files are initialized.
	static std::map<rules::PubSubMessageType, std::function<void(const Message&)>> answers;
	return answers;
}

NotificationManager::Answer::Answer(rules::PubSubMessageType type, std::function<void(const Message&)> answer) {
	// A later answer for the same type replaces the earlier.
	Answers()[type] = std::move(answer);
}

void NotificationManager::Init() {
	GlobalEventSystem& events = *GlobalEventSystem::Instance;
	events.Listen(GEvent::NotificationRecieved, &events, &NotificationManager::HandlePubSubMessage);
}

void NotificationManager::HandlePubSubMessage(const EventData& data) {
	const Message message{rules::PubSubMessage::FromJson(data.stringData)};
	const auto answer = Answers().find(message.type);
	if (answer != Answers().end()) answer->second(message);
}

}  // namespace game
