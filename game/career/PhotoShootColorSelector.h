#pragma once

#include <vector>

#include "engine/content/Content.h"
#include "game/npc/crowd/RoleSpecificNpc.h"

namespace game {

// Who is photographed in front of which colours.
struct PhotoShootColorSelector {
	std::vector<RoleSpecificNpc> firstIndexRoleSpecificNpcs;
	std::vector<RoleSpecificNpc> secondIndexRoleSpecificNpcs;
	std::vector<RoleSpecificNpc> thirdIndexRoleSpecificNpcs;
	std::vector<RoleSpecificNpc> fourthIndexRoleSpecificNpcs;

	// The first colours for whoever isn't listed.
	int GetColorIndex(RoleSpecificNpc role) const;
};
BOOST_DESCRIBE_STRUCT(PhotoShootColorSelector, (),
					  (firstIndexRoleSpecificNpcs, secondIndexRoleSpecificNpcs, thirdIndexRoleSpecificNpcs,
					   fourthIndexRoleSpecificNpcs))

}  // namespace game

template <>
struct engine::AssetKind<game::PhotoShootColorSelector> : engine::RecordAsset<game::PhotoShootColorSelector> {
	static constexpr const char* Name = "photo-colours";
};
