#pragma once

#include "engine/content/TextAsset.h"
#include "engine/scene/Component.h"

namespace game {

class PlayerEmoteShop;

// Fills the emote shop from the backend's catalogue, or from a table of our own.
class PlayerEmoteReader : public engine::Component {
public:
	void ReadLocalCustomizationData();

protected:
	void Created() override;

private:
	engine::Asset<engine::TextAsset> emotes;
	engine::Ref<PlayerEmoteShop> playerEmoteShop;
	BOOST_DESCRIBE_CLASS(PlayerEmoteReader, (engine::Component), (ReadLocalCustomizationData), (),
						 (emotes, playerEmoteShop))
};

}  // namespace game
