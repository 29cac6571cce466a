#pragma once

#include "engine/base/Colour.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/player/things/Throwable.h"

namespace game {

// Leaves a slippery patch where it lands.
class ThrowableSlippery : public Throwable {
protected:
	void Touched(const engine::Contact& contact) override;

private:
	void LayPatch(const glm::vec3& place);

	engine::Asset<GameObjectPool> gameObjectPool;  // of patches
	engine::Colour color;
	bool isPaintable = false;
	bool shouldEffectGround = true;  // also when it reaches the ground only after its flight
	glm::vec3 offsetUp{0, 0.1f, 0};
	bool _lastIsThrown = false;
	bool inThrowProgess = false;
	BOOST_DESCRIBE_CLASS(ThrowableSlippery, (Throwable), (), (),
						 (gameObjectPool, color, isPaintable, shouldEffectGround, offsetUp))
};

}  // namespace game
