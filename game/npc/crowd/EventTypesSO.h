#pragma once

#include "engine/content/Template.h"
#include "game/core/kinds/EventType.h"

namespace game {

// The groups of people that missions can ask for: that of an EventType stands at its number less one.
struct EventTypesSO {
	std::vector<engine::Asset<engine::Template>> slotEvents;
};
BOOST_DESCRIBE_STRUCT(EventTypesSO, (), (slotEvents))

}  // namespace game

template <>
struct engine::AssetKind<game::EventTypesSO> : engine::RecordAsset<game::EventTypesSO> {
	static constexpr auto Name = "event-types";
};
