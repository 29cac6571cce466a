#pragma once

#include <memory>
#include <queue>

#include "engine/scene/Component.h"
#include "game/core/events/EventCommand.h"

namespace game {

// Keeps reward screens and gains of experience in a line, one at a time. It runs a command only when somebody fires
// one or says CheckQueue; whoever is done with its screen says Unlock().CheckQueue().
class EventQueue : public engine::Component {
public:
	static inline engine::Ref<EventQueue> Instance;
	static EventQueue& CreateInstance();

	// With lockQueue the command waits, and all behind it, until the queue is unlocked and checked.
	EventQueue& FireEvent(std::unique_ptr<EventCommand> cEvent, bool lockQueue);
	EventQueue& CheckQueue();
	EventQueue& Lock();
	EventQueue& Unlock();
	void ContinueNextFrame();
	// Forgets those that wait.
	EventQueue& Clear();

	bool IsLocked() const { return locked; }
	int Waiting() const { return static_cast<int>(eventQueue.size()); }

private:
	engine::Routine Continue();

	std::queue<std::unique_ptr<EventCommand>> eventQueue;
	bool locked = false;
};

}  // namespace game
