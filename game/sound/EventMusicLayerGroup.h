#pragma once

#include <vector>

#include "engine/content/Content.h"
#include "game/core/events/GEvent.h"
#include "game/sound/MusicLayers.h"

namespace game {

// One of the layers joins the music when the event happens.
struct EventMusicLayer {
	GEvent gEvent = GEvent::RideCar;
	std::vector<MusicLayers> relatedLayers;
};
BOOST_DESCRIBE_STRUCT(EventMusicLayer, (), (gEvent, relatedLayers))

// What happens in the city and how the music answers. The first entry of an event counts.
struct EventMusicLayerGroup {
	std::vector<EventMusicLayer> musicLayers;
};
BOOST_DESCRIBE_STRUCT(EventMusicLayerGroup, (), (musicLayers))

}  // namespace game

template <>
struct engine::AssetKind<game::EventMusicLayerGroup> : engine::RecordAsset<game::EventMusicLayerGroup> {
	static constexpr auto Name = "music-events";
};
