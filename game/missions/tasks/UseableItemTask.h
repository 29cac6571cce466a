#pragma once

#include "game/core/kinds/IUsable.h"
#include "game/missions/tasks/CountPeopleTask.h"

namespace game {

// Use a tool on so many people: paint them, or make them dance.
class UseableItemTask : public CountPeopleTask {
public:
	IUsable::UsableType useableType = IUsable::UsableType::Drum;

	void RandomizeTask(TaskRandomizer& random) override;

protected:
	GEvent Counted() const override;
	std::vector<std::string> TextArguments() const override;

private:
	BOOST_DESCRIBE_CLASS(UseableItemTask, (CountPeopleTask), (useableType), (), ())
};

}  // namespace game
