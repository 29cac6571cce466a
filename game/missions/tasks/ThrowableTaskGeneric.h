#pragma once

#include "game/missions/tasks/CountPeopleTask.h"
#include "game/missions/tasks/TaskWithThing.h"

namespace game {

// Hit so many people with things of one kind. Whoever has none in their hands is led to one.
class ThrowableTaskGeneric : public TaskWithThing<CountPeopleTask> {
public:
	bool CanBeOffered() const override { return true; }  // such missions hand things out
	void RandomizeTask(TaskRandomizer& random) override;

protected:
	GEvent Counted() const override { return GEvent::NpcHitByThrowable; }
	bool IsMeant(const EventData& event) const override;
	std::vector<std::string> TextArguments() const override;

private:
	BOOST_DESCRIBE_CLASS(ThrowableTaskGeneric, (CountPeopleTask), (throwableType), (), ())
};

}  // namespace game
