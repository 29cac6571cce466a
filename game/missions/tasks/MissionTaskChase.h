#pragma once

#include "game/missions/MissionTask.h"

namespace game {

class MissionPath;
class NpcController;

// Somebody waits at the start of a path, takes fright when the player comes, and runs. They must be stopped before the
// end of it. The one to catch is the first of the task's people.
class MissionTaskChase : public MissionTask {
public:
	int missionPathIndex = 0;
	bool fillPathWithHaters = false;  // others along the way go for the player

	void RandomizeTask(TaskRandomizer& random) override;
	engine::Object* Target() const override;

protected:
	virtual GEvent Counted() const = 0;
	virtual bool IsMeant(const EventData& event) const;
	virtual bool IsPlayerReady() const { return true; }  // for the chase to begin
	void Begin() override;
	void End() override;
	bool isChasing = false;

private:
	void CheckMissionRequirement(const EventData& event);
	void HandleChaseStarted();
	void EndMissionEscaped();
	void FillPath(const MissionPath& path);

	engine::Ref<NpcController> npcController;

	BOOST_DESCRIBE_CLASS(MissionTaskChase, (MissionTask), (missionPathIndex, fillPathWithHaters), (), ())
};

}  // namespace game
