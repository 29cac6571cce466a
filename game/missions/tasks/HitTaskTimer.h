#pragma once

#include "game/missions/tasks/HitTask.h"
#include "game/npc/NPCGoal.h"

namespace game {

class NpcController;

// Have so many people after the player at once, for as long as the time limit says.
class HitTaskTimer : public HitTask {
public:
	HitTaskTimer();
	bool IsFinished() const override { return isTimerExpired; }
	bool ProgressLasts() const override { return false; }

protected:
	void Begin() override;
	void End() override;
	// None once it is enough: then it is away from them.
	engine::Object* NextThing() const override { return progress < threshold ? HitTask::NextThing() : nullptr; }
	void CheckMissionRequirement(const EventData& event) override;

private:
	void OnNpcStopChase(NPCGoal goal, NpcController* npc);
	void OnPlayerHit();
	void HoldOut();
	void Held();

	void LetGo();

	std::vector<engine::Ref<NpcController>> chasers_;
	bool isTimerExpired = false;

	BOOST_DESCRIBE_CLASS(HitTaskTimer, (HitTask), (), (), ())
};

}  // namespace game
