/*
 * Keeps one set of handlers per event number and calls them within CallEvent, so they have run by
 * the time it returns.
 */
#include "game/core/events/GlobalEventSystem.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "game/core/StringUtilities.h"

namespace game {

void GlobalEventSystem::CreateInstance() {
	engine::Object& object = engine::World::Current().Create("GlobalEventSystem");
	object.KeepAcrossScenes();
	Instance = &object.Add<GlobalEventSystem>();
}

// Drops the entries too, unlike ClearListener, so a RemoveListener that comes later logs an error.
void GlobalEventSystem::Init() {
	eventsDic.clear();
}

void GlobalEventSystem::CallEvent(GEvent id, const EventData& eventData) {
	// Looks up with find, because [] would add an empty entry for an event nobody ever listened
	// to, and Entry would then no longer report it.
	if (const auto found = eventsDic.find(id); found != eventsDic.end()) found->second(eventData);
	EventTriggered(id);
}

void GlobalEventSystem::ClearListener() {
	EventTriggered.Clear();
	// The entries stay: whoever leaves afterwards still finds where it stood.
	for (auto& [id, handlers] : eventsDic) handlers.Clear();
}

GlobalEventSystem::Handlers* GlobalEventSystem::Entry(GEvent id) {
	const auto found = eventsDic.find(id);
	if (found != eventsDic.end()) return &found->second;
	engine::Log::Error("{}", StringUtilities::Color("Does not contain ", {1, 0, 0, 1}));
	return nullptr;
}

}  // namespace game
