#pragma once

#include "game/core/kinds/ThrowableType.h"
#include "game/missions/tasks/CountPeopleTask.h"

namespace game {

// Hit so many people with things of one kind.
class ThrowableTaskGeneric : public CountPeopleTask {
public:
	ThrowableType throwableType = ThrowableType::Apple;

	void RandomizeTask(TaskRandomizer& random) override;

protected:
	GEvent Counted() const override { return GEvent::NpcHitByThrowable; }
	bool IsMeant(const EventData& event) const override;
	std::vector<std::string> TextArguments() const override;

private:
	BOOST_DESCRIBE_CLASS(ThrowableTaskGeneric, (CountPeopleTask), (throwableType), (), ())
};

}  // namespace game
