#pragma once

#include "game/sound/SoundData.h"

namespace game {

// The authored sounds of one kind of thing.
struct SoundContainer {
	std::vector<SoundData> sounds;
};
BOOST_DESCRIBE_STRUCT(SoundContainer, (), (sounds))

}  // namespace game

template <>
struct engine::AssetKind<game::SoundContainer> : engine::RecordAsset<game::SoundContainer> {
	static constexpr auto Name = "sounds";
};
