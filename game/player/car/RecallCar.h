#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Sequence.h"
#include "game/core/kinds/IInteractable.h"

namespace game {

// A place in the city where the player's car can be called to: an orb swallows it where it is, and lets it out here.
class RecallCar : public engine::Component, public IInteractable {
public:
	InteractableSprite GetInteractableSprite() const override { return InteractableSprite::None; }
	void Interact(engine::Object& player) override;
	bool CanInteract() const override { return canInteract; }
	void SetCanInteract(bool can) override { canInteract = can; }

	// Nothing happens without a car, and while one is on its way.
	void SummonCar();

	float rotationInMap = 0;  // degrees, of its sign on the map

protected:
	void Started() override;

private:
	engine::Object* FindCar() const;
	void Swallow();
	void End();

	bool canInteract = true;
	engine::Ref<engine::Object> car;  // the player's own unless the file names one
	engine::Ref<engine::Object> orbEffect;
	engine::Ref<engine::Object> summonPos;
	float size = 1;
	float changeSizeTime = 1;  // seconds
	bool recalling = false;
	engine::Tween _callCarSequence;
	engine::Ref<engine::Object> called_;  // the car that is on its way
	BOOST_DESCRIBE_CLASS(RecallCar, (engine::Component), (rotationInMap, SummonCar), (),
						 (canInteract, car, orbEffect, summonPos, size, changeSizeTime))
};

}  // namespace game
