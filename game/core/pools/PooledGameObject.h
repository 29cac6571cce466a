#pragma once

#include "engine/scene/Component.h"
#include "game/core/pools/ObjectPool.h"

namespace game {

// Brings its object back to its pool when it is switched off, if it was marked for that; otherwise it is only hidden.
//   pooled->Release = true;   pooled->Owner().SetActive(false);
class PooledGameObject : public engine::Component {
public:
	bool Release = false;
	engine::Ref<ObjectPool> Pool;

protected:
	void Disabled() override;

private:
	BOOST_DESCRIBE_CLASS(PooledGameObject, (engine::Component), (), (), ())
};

}  // namespace game
