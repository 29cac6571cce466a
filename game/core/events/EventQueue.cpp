/*
 * Runs waiting commands oldest first, one per check, within the call of whoever fires or checks.
 */
#include "game/core/events/EventQueue.h"

#include "engine/scene/World.h"

namespace game {

EventQueue& EventQueue::CreateInstance() {
	if (!Instance) {
		engine::Object& object = engine::World::Current().Create("EventQueue");
		object.KeepAcrossScenes();
		Instance = &object.Add<EventQueue>();
	}
	return *Instance;
}

EventQueue& EventQueue::FireEvent(std::unique_ptr<EventCommand> cEvent, bool lockQueue) {
	eventQueue.push(std::move(cEvent));
	if (locked) return *this;
	// Locking comes before the check, so with lockQueue even a command fired into an empty queue
	// stays there until Unlock().CheckQueue(). On a queue already locked the flag changes nothing.
	locked = lockQueue;
	return CheckQueue();
}

EventQueue& EventQueue::CheckQueue() {
	if (locked || eventQueue.empty()) return *this;
	// Taken out before it runs, so a command that itself fires or checks meets the next one, not
	// itself.
	const auto command = std::move(eventQueue.front());
	eventQueue.pop();
	command->Execute();
	return *this;
}

EventQueue& EventQueue::Lock() {
	locked = true;
	return *this;
}

EventQueue& EventQueue::Unlock() {
	locked = false;
	return *this;
}

EventQueue& EventQueue::Clear() {
	eventQueue = {};
	return *this;
}

void EventQueue::ContinueNextFrame() {
	Run(Continue());
}

engine::Routine EventQueue::Continue() {
	co_await engine::NextFrame();
	Unlock().CheckQueue();
}

}  // namespace game
