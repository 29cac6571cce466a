#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/IUsable.h"
#include "game/core/pools/GameObjectPool.h"

namespace game {

class Player_Pick;
class Throwable;

// A box in one hand from which the other takes one thing after the other, until it is empty. It is itself a Throwable.
class ThrowableBox : public engine::Component, public IUsable {
public:
	InteractableSprite GetInteractableSprite() const override { return InteractableSprite::None; }
	UsableType Type() const override { return UsableType::BoxThrowable; }

protected:
	void Created() override;
	void Disabled() override;

private:
	void BoxPickUp();
	void PickUp();
	void OnThrow();
	void OnDrop();
	bool CheckThrowableInActive();  // when it is used up
	void DropBox();
	void StopListening();
	engine::Task<> PickUpNext();

	engine::Asset<GameObjectPool> throwablePool;
	int throwableCount = 3;
	float waitPickupAnim = 0.35f;  // seconds
	int currentCount = 0;          // that have left it since it was full
	engine::Ref<Throwable> throwable;
	engine::Ref<Throwable> throwableItem;  // the latest one out of it
	engine::Ref<Player_Pick> playerPick;
	BOOST_DESCRIBE_CLASS(ThrowableBox, (engine::Component), (), (), (throwablePool, throwableCount, waitPickupAnim))
};

}  // namespace game
