#pragma once

#include <map>

#include "engine/scene/Component.h"
#include "game/core/events/EventData.h"
#include "game/core/events/GEvent.h"

namespace game {

// Where parts of the game that don't know each other meet: one raises an event, and all that listen hear it at once.
//   GlobalEventSystem::Instance->Listen(GEvent::MoneyUpdated, this, &MoneyLabel::Show);
//   GlobalEventSystem::Instance->CallEvent(GEvent::MoneyUpdated, {.intData = money});
class GlobalEventSystem : public engine::Component {
public:
	static inline engine::Ref<GlobalEventSystem> Instance;
	static void CreateInstance();
	void Init();

	// A method that takes the data or nothing; or a function, which goes with its owner.
	template <class T, class Base, class... P>
	void Listen(GEvent id, T* owner, void (Base::*method)(P...)) {
		eventsDic[id].Add(owner, method);
	}
	template <class F>
	requires(!std::is_member_function_pointer_v<F>) void Listen(GEvent id, const engine::Referable* owner, F function) {
		eventsDic[id].Add(owner, std::move(function));
	}
	template <class T, class Base, class... P>
	void RemoveListener(GEvent id, T* owner, void (Base::*method)(P...)) {
		if (const auto found = Entry(id)) found->Remove(owner, method);
	}

	void CallEvent(GEvent id, const EventData& eventData = {});
	// Hears of every event, after its own listeners.
	engine::Event<GEvent> EventTriggered;

	void ClearListener();

private:
	using Handlers = engine::Event<const EventData&>;
	// Empty, and the log says so, when nobody ever listened to the event.
	Handlers* Entry(GEvent id);

	std::map<GEvent, Handlers> eventsDic;
};

}  // namespace game
