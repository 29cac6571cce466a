#pragma once

#include <map>

#include "engine/scene/Component.h"
#include "game/core/pools/ObjectPool.h"

namespace game {

// Hands out effects, such as sparks where a blow lands. Each comes back by itself once its object is switched off.
class VFXManager : public engine::Component {
public:
	static inline engine::Ref<VFXManager> Instance;

	// Active; the caller puts it where it belongs.
	engine::Object& GetEffect(const engine::Template& effect);

protected:
	void Created() override { Instance = this; }

private:
	std::map<const engine::Template*, ObjectPool> poolSystem;
	int maxSize = 20;  // of one effect that may wait at a time
	BOOST_DESCRIBE_CLASS(VFXManager, (engine::Component), (), (), (maxSize))
};

}  // namespace game
