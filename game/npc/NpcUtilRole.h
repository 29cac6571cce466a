#pragma once

#include <memory>

#include "game/npc/NpcController.h"
#include "game/npc/NpcRole.h"

namespace game {

// Gives somebody a role as soon as no goal drives them. It lives as long as it waits.
//   std::make_shared<NpcUtilRole>(npc, role)->Apply();
class NpcUtilRole : public engine::Referable, public std::enable_shared_from_this<NpcUtilRole> {
public:
	NpcUtilRole(NpcController& npc, const NpcRole& roleToApply) : _npc(&npc), _roleToApply(roleToApply) {}
	void Apply();

private:
	bool TryAddRole();
	void ApplyRole();

	engine::Ref<NpcController> _npc;
	NpcRole _roleToApply;
};

}  // namespace game
