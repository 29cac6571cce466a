#pragma once

#include "engine/content/Content.h"
#include "game/core/kinds/NpcAction.h"

namespace game {

// What people in one place, or of one kind, may be busy with: "Standing.actions.json".
struct NPCAvailableActions {
	std::vector<NpcAction> availableActions;

	NpcAction GetRandomAction() const;
	bool ContainAction(NpcAction action) const;
};
BOOST_DESCRIBE_STRUCT(NPCAvailableActions, (), (availableActions))

}  // namespace game

template <>
struct engine::AssetKind<game::NPCAvailableActions> : engine::RecordAsset<game::NPCAvailableActions> {
	static constexpr auto Name = "actions";
};
