#pragma once

#include "game/core/kinds/InteractableType.h"
#include "game/missions/tasks/CountPeopleTask.h"

namespace game {

// Have people feel a thing of the street: dance to a boom box, run from a sprinkler.
class InteractableEffectTask : public CountPeopleTask {
public:
	InteractableType interactableType = InteractableType::Boombox;

	bool IsDoneByHitting() const override { return true; }

protected:
	GEvent Counted() const override;
	bool IsMeant(const EventData& event) const override;
	bool Hurts() const override { return false; }
	engine::Object* NextThing() const override;  // the one that is nearest to those who count

private:
	BOOST_DESCRIBE_CLASS(InteractableEffectTask, (CountPeopleTask), (interactableType), (), ())
};

}  // namespace game
