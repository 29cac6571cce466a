#pragma once

#include "game/missions/MissionTask.h"
#include "game/npc/NpcController.h"

namespace game {

class NPCEventSpawn;

// Walk into the pictures that groups of people take of themselves, at the right moment. When too few groups are left
// the mission is lost.
class InterruptSelfieTask : public MissionTask {
public:
	void RandomizeTask(TaskRandomizer& random) override;
	void Watch() override;

protected:
	void Begin() override;
	void End() override;
	engine::Object* NextThing() const override;  // behind the nearest group that wasn't tried yet
	std::vector<std::string> TextArguments() const override;

private:
	std::vector<NPCEventSpawn*> Groups() const;
	void CheckMissionRequirement(const EventData& event);
	void OnInterruptClick(engine::Object* group, bool isCorrect);
	void FinishTask(engine::Object* group, bool completed);
	void CheckWhatIsLeft();

	std::vector<engine::Ref<NpcController>> npcsDone;  // the leads of the groups that were tried

	BOOST_DESCRIBE_CLASS(InterruptSelfieTask, (MissionTask), (), (), ())
};

}  // namespace game
