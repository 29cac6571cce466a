#pragma once

#include "game/core/InstancerPersistant.h"
#include "game/npc/look/CustomizationMask.h"

namespace game {

// Where the scene's clothes find their masks: with the latest of them.
class AvatarMaskHandler : public InstancerPersistant<AvatarMaskHandler> {
public:
	// Null for an unknown id, and for none.
	const CustomizationMask* GetMask(std::string_view id) const { return _masks ? _masks->Find(id) : nullptr; }

protected:
	void Created() override { SetInstance(this); }

private:
	engine::Asset<CustomizationMasks> _masks;
	BOOST_DESCRIBE_CLASS(AvatarMaskHandler, (engine::Component), (), (), (_masks))
};

}  // namespace game
