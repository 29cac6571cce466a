#pragma once

#include <string>

#include "engine/base/Event.h"
#include "game/core/events/GEvent.h"
#include "rules/Daily.h"

namespace game {

struct EventData;

// A small goal for a day: so many events of one kind. Those of the catalogue only say what is asked for; one that the
// player has counts from Init on until it is finished.
class DailyObjective : public engine::Referable {
public:
	GEvent gEvent = GEvent::RideCar;
	std::string description;  // key in "MissionStrings"
	rules::DailyObjectiveData dailyObjectiveData;

	void Init();
	bool IsFinished() const { return dailyObjectiveData.progress >= dailyObjectiveData.target; }
	void SetClaimStatus(int status);

	engine::Event<> OnProgressChanged;
	engine::Event<> OnClaimStatusChanged;

private:
	void HandleProgressChange(const EventData& e);

	BOOST_DESCRIBE_CLASS(DailyObjective, (), (gEvent, description, dailyObjectiveData), (), ())
};

}  // namespace game
