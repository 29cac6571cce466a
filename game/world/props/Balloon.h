#pragma once

#include "engine/content/Template.h"
#include "game/world/props/InteractableProps.h"

namespace game {

class PooledGameObject;

// Pops at a touch, for good. One that comes out of a pool is a new one.
class Balloon : public InteractableProps {
public:
	void Damage(engine::Object& attacker) override;

protected:
	void Enabled() override;

private:
	void SetWhole(bool whole);

	engine::Ref<engine::Object> balloonObj;
	engine::Ref<engine::Object> balloonPopPosition;
	engine::Asset<engine::Template> balloonPop;
	bool isPop = false;
	engine::Ref<PooledGameObject> pooledGameObject;
	BOOST_DESCRIBE_CLASS(Balloon, (InteractableProps), (), (), (balloonObj, balloonPopPosition, balloonPop))
};

}  // namespace game
