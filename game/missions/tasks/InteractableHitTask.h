#pragma once

#include "game/core/kinds/InteractableType.h"
#include "game/missions/MissionTask.h"

namespace game {

// Hit things of the street, wherever they are; the area only shows where there are some.
class InteractableHitTask : public MissionTask {
public:
	InteractableType interactableType = InteractableType::TrashCan;
	bool isUnique = false;  // each thing once

	bool IsDoneByHitting() const override { return true; }

protected:
	void Begin() override;
	void End() override;
	engine::Object* NextThing() const override;  // the nearest that still counts

private:
	void CheckMissionRequirement(const EventData& event);
	bool IsMeant(InteractableType type) const;
	bool IsCounted(const engine::Object& thing) const;

	BOOST_DESCRIBE_CLASS(InteractableHitTask, (MissionTask), (interactableType, isUnique), (), ())
};

}  // namespace game
