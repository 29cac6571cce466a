#pragma once

#include "engine/behaviour/TreeTask.h"

// Tasks that every tree knows.
namespace engine::tree {

// Succeeds once its event has been sent to the tree. Only one that the tree has come to, and that has not yet had its
// event, is waiting; others let it pass.
class HasReceivedEvent : public TreeCondition {
public:
	std::string event;

	void Receive() { received_ = waiting_; }
	void Begin() override { waiting_ = true; }
	TaskStatus Tick() override { return received_ ? TaskStatus::Success : TaskStatus::Failure; }
	// Ended once more after it had its event, it waits for the next.
	void End() override { waiting_ = !received_, received_ = false; }
	bool HasChanged(TaskStatus) override { return received_; }

private:
	bool waiting_ = false;
	bool received_ = false;
	BOOST_DESCRIBE_CLASS(HasReceivedEvent, (TreeCondition), (event), (), ())
};

class RandomChance : public TreeTask {
public:
	Shared<float> probability = 0.5f;
	TaskStatus Tick() override;
	BOOST_DESCRIBE_CLASS(RandomChance, (TreeTask), (probability), (), ())
};

// Game time; between both times when `upTo` is the longer one.
class Wait : public TreeTask {
public:
	Shared<float> seconds = 1.f;
	Shared<float> upTo = 0.f;

	void Begin() override;
	TaskStatus Tick() override;

private:
	double until_ = 0;
	BOOST_DESCRIBE_CLASS(Wait, (TreeTask), (seconds, upTo), (), ())
};

// Runs until something breaks it off.
class Idle : public TreeTask {
public:
	TaskStatus Tick() override { return TaskStatus::Running; }
	BOOST_DESCRIBE_CLASS(Idle, (TreeTask), (), (), ())
};

}  // namespace engine::tree
