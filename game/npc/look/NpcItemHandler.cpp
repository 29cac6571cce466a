#include "game/npc/look/NpcItemHandler.h"

#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/pools/PooledGameObject.h"

namespace game {

REGISTER_COMPONENT(NpcItemHandler);

void NpcItemHandler::LoadItem(NpcAction npcAction) {
	const auto held = NpcItemsData::items.find(npcAction);
	if (held == NpcItemsData::items.end() || held->second.npcItemsList.empty()) return;
	const NpcItem& item = engine::Random::Pick(held->second.npcItemsList);
	engine::Object* hand = item.hand == IPickable::Hand::Left ? leftHand : rightHand;
	if (!hand || !item.itemPool) return;
	currentNpcItem = &item.itemPool->Get();
	currentNpcItem->SetParent(hand, false);
	currentNpcItem->SetLocalPosition(item.position);
	currentNpcItem->SetLocalRotation(engine::FromEuler(item.rotation));
}

void NpcItemHandler::Release() {
	if (!currentNpcItem) return;
	engine::Object& item = *currentNpcItem;
	currentNpcItem = nullptr;
	item.Get<PooledGameObject>()->Release = true;
	// Out of the hand first: it comes back to its pool when it is switched off, and with an absent person it is off
	// already.
	item.SetParent(nullptr);
	item.SetActive(false);
}

}  // namespace game
