#pragma once

#include "engine/scene/Component.h"
#include "game/npc/look/CustomizationMask.h"

namespace game {

// Where the scene's clothes find their masks.
class AvatarMaskHandler : public engine::Component {
public:
	// Null when the scene has none.
	static AvatarMaskHandler* Instance();

	// Null for an unknown id, and for none.
	const CustomizationMask* GetMask(std::string_view id) const { return _masks ? _masks->Find(id) : nullptr; }

protected:
	void Created() override { instance_ = this; }

private:
	static inline engine::Ref<AvatarMaskHandler> instance_;
	engine::Asset<CustomizationMasks> _masks;
	BOOST_DESCRIBE_CLASS(AvatarMaskHandler, (engine::Component), (), (), (_masks))
};

}  // namespace game
