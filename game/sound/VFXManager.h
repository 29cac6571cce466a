#pragma once

#include <map>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/pools/ObjectPool.h"

namespace game {

// Hands out effects, such as sparks where a blow lands. Each comes back by itself once its object is switched off.
class VFXManager : public engine::Component {
public:
	static inline engine::Ref<VFXManager> Instance;

	// Active; the caller puts it where it belongs.
	engine::Object& GetEffect(const engine::Template& effect);
	// At a place; nothing without an effect, or where no city is.
	static void Show(const engine::Asset<engine::Template>& effect, const glm::vec3& place,
					 const glm::quat& rotation = {1, 0, 0, 0});

protected:
	void Created() override { Instance = this; }

private:
	std::map<const engine::Template*, ObjectPool> poolSystem;
	int maxSize = 20;  // of one effect that may wait at a time
	BOOST_DESCRIBE_CLASS(VFXManager, (engine::Component), (), (), (maxSize))
};

}  // namespace game
