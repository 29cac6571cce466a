#pragma once

#include "game/missions/MissionTask.h"
#include "game/missions/requirements/TaskCheckHandler.h"

namespace game {

// Counts the people to whom something happens.
class CountPeopleTask : public MissionTask, public TaskCheckHandler {
protected:
	// What must happen to them, and what else must be true of it.
	virtual GEvent Counted() const = 0;
	virtual bool IsMeant(const EventData& event) const;
	virtual bool Hurts() const { return true; }  // they cry afterwards

	void Begin() override;
	void End() override;
	virtual void CheckMissionRequirement(const EventData& event);
	engine::Object* NextThing() const override;  // the nearest person who still counts
	std::vector<std::string> TextArguments() const override;

private:
	BOOST_DESCRIBE_CLASS(CountPeopleTask, (MissionTask, TaskCheckHandler), (), (), ())
};

}  // namespace game
