#include "game/customization/AvatarMaskHandler.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace game {

REGISTER_COMPONENT(AvatarMaskHandler);

AvatarMaskHandler* AvatarMaskHandler::Instance() {
	if (!instance_) instance_ = engine::World::Current().Find<AvatarMaskHandler>();
	return instance_;
}

}  // namespace game
