#pragma once

#include "game/core/kinds/IUsable.h"
#include "game/missions/tasks/CountPeopleTask.h"

namespace game {

// Use a tool on so many people: paint them, or make them dance.
class UseableItemTask : public CountPeopleTask {
public:
	IUsable::UsableType useableType = IUsable::UsableType::Drum;

	void RandomizeTask(TaskRandomizer& random) override;
	// First to the tool.
	void SetMissionTarget() override;

protected:
	void Begin() override;
	void End() override;
	GEvent Counted() const override;
	std::vector<std::string> TextArguments() const override;

private:
	void ToolPicked();
	engine::Object* ToolToFetch() const;  // none once the player has one

	BOOST_DESCRIBE_CLASS(UseableItemTask, (CountPeopleTask), (useableType), (), ())
};

}  // namespace game
