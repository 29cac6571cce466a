/*
 * Gathers the authored hold items into one static map, keyed by activity.
 */
#include "game/npc/look/NpcItemsData.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/Statics.h"

namespace game {

REGISTER_COMPONENT(NpcItemsData);

static const Statics::Cleaner npcItemsDataCleaner([] { NpcItemsData::items.clear(); });

void NpcItemsData::Initialize() {
	items.clear();
	for (const HoldItem& held : holdItems) {
		const auto [entry, isNew] = items.try_emplace(held.npcAction, held);
		if (isNew) continue;
		// Several entries for one activity are joined: two things and three more make a list of
		// five.
		auto& list = entry->second.npcItemsList;
		list.insert(list.end(), held.npcItemsList.begin(), held.npcItemsList.end());
	}
}

}  // namespace game
