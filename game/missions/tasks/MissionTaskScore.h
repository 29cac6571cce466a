#pragma once

#include "game/missions/MissionTask.h"
#include "game/missions/requirements/TaskCheckHandler.h"
#include "game/missions/screens/MissionScoreTimer.h"

namespace game {

// As often as possible until the bar on the card is empty; every success fills it a little.
class MissionTaskScore : public MissionTask, public TaskCheckHandler {
public:
	static constexpr bool CanBeLost = false;  // any number of points will do
	ScoreTimerData timer;
	int score = 0;

	bool IsFinished() const override { return IsTimerFinished; }

protected:
	virtual GEvent Counted() const = 0;
	virtual bool IsMeant(const EventData& event) { return Handle(*this, event, isUnique); }
	void Begin() override;
	void End() override;
	engine::Object* NextThing() const override;  // the nearest person who counts
	std::vector<std::string> TextArguments() const override;

private:
	void CheckMissionRequirement(const EventData& event);
	void CheckEndScore();

	bool IsTimerFinished = false;

	BOOST_DESCRIBE_CLASS(MissionTaskScore, (MissionTask, TaskCheckHandler), (timer), (), ())
};

}  // namespace game
