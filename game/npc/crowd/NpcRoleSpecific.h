#pragma once

#include "engine/content/Template.h"
#include "game/npc/crowd/RoleSpecificNpc.h"

namespace game {

// The people whom one knows, each at the place of its RoleSpecificNpc.
struct NpcRoleSpecific {
	std::vector<engine::Asset<engine::Template>> roleSpecificNpcs;

	const engine::Template& GetRoleSpecific(int index) const {
		return *roleSpecificNpcs.at(static_cast<std::size_t>(index));
	}
};
BOOST_DESCRIBE_STRUCT(NpcRoleSpecific, (), (roleSpecificNpcs))

}  // namespace game

template <>
struct engine::AssetKind<game::NpcRoleSpecific> : engine::RecordAsset<game::NpcRoleSpecific> {
	static constexpr auto Name = "roles";
};
