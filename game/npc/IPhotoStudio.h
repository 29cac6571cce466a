#pragma once

#include <memory>

#include "game/npc/crowd/RoleSpecificNpc.h"

namespace engine {
class Object;
struct Sprite;
}  // namespace engine

namespace game {

// Takes portraits of people who were brought there.
class IPhotoStudio {
public:
	virtual ~IPhotoStudio() = default;
	// In the colours of their role. Empty when there is nothing to draw with.
	virtual std::shared_ptr<const engine::Sprite> TakeScreenShot(engine::Object& npc, RoleSpecificNpc role) = 0;
};

}  // namespace game
