#pragma once

#include "game/core/Instancer.h"
#include "game/npc/look/CustomizationMask.h"

namespace game {

// Where the scene's clothes find their masks.
class AvatarMaskHandler : public Instancer<AvatarMaskHandler> {
public:
	// Null for an unknown id, and for none.
	const CustomizationMask* GetMask(std::string_view id) const { return _masks ? _masks->Find(id) : nullptr; }

private:
	engine::Asset<CustomizationMasks> _masks;
	BOOST_DESCRIBE_CLASS(AvatarMaskHandler, (engine::Component), (), (), (_masks))
};

}  // namespace game
