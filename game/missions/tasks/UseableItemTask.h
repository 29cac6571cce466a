#pragma once

#include "game/core/kinds/IUsable.h"
#include "game/missions/tasks/CountPeopleTask.h"

namespace game {

// Use a tool on so many people: paint them, or make them dance.
class UseableItemTask : public CountPeopleTask {
public:
	IUsable::UsableType useableType = IUsable::UsableType::Drum;

	void RandomizeTask(TaskRandomizer& random) override;
	engine::Object* Target() const override;  // first the tool
	TaskLocalizedData GetTaskDescription() const override;

protected:
	engine::Object* NextThing() const override;
	GEvent Counted() const override;
	bool Hurts() const override { return isUnique && Counted() != GEvent::NpcDance; }
	std::vector<std::string> TextArguments() const override;

private:
	engine::Object* ToolToFetch() const;  // none once the player has one

	BOOST_DESCRIBE_CLASS(UseableItemTask, (CountPeopleTask), (useableType), (), ())
};

}  // namespace game
