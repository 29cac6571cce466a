#pragma once

#include <memory>

#include "game/missions/tasks/CountPeopleTask.h"

namespace game {

struct EffectData;

// Knock so many people down.
class HitTask : public CountPeopleTask {
public:
	bool isAggroEffectRequired = false;  // whoever is hit there becomes angry
	bool isNpcAggroBehavior = false;     // the task's people go for the player who comes near

	void RandomizeTask(TaskRandomizer& random) override;
	bool IsDoneByHitting() const override { return true; }

protected:
	GEvent Counted() const override { return GEvent::NpcKnocked; }
	void Begin() override;
	void End() override;

private:
	std::shared_ptr<EffectData> effectData;

	BOOST_DESCRIBE_CLASS(HitTask, (CountPeopleTask), (isAggroEffectRequired, isNpcAggroBehavior), (), ())
};

}  // namespace game
