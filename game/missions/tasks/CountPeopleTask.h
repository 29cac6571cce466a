#pragma once

#include "game/missions/MissionTask.h"
#include "game/missions/PeopleFilter.h"

namespace game {

// Counts the people to whom something happens.
class CountPeopleTask : public MissionTask, public PeopleFilter {
protected:
	// What must happen to them, and what else must be true of it.
	virtual GEvent Counted() const = 0;
	virtual bool IsMeant(const EventData& event) const;

	void Begin() override;
	void End() override;
	virtual void CheckMissionRequirement(const EventData& event);
	std::vector<std::string> TextArguments() const override;

private:
	// Where people stand by themselves, the arrow leads to them one after the other.
	bool IsCustomLocation() const;
	void CreateMissionTargetLocation();

	BOOST_DESCRIBE_CLASS(CountPeopleTask, (MissionTask, PeopleFilter), (), (), ())
};

}  // namespace game
