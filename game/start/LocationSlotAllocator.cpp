/*
 * Adds console commands that label the places of an area and try out a group at one of them. The
 * labels are themselves the state: DrawSlotIndex looks for them below the location and shows or
 * hides accordingly, so there is no flag that could disagree. The one group on trial is held in
 * group_, and the next one replaces it.
 */
#include "game/start/LocationSlotAllocator.h"

#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/online/NameTag.h"

namespace game {

REGISTER_COMPONENT(LocationSlotAllocator);

void LocationSlotAllocator::Created() {
	using engine::Console;
	Console::Add("DrawSlotIndex", "Numbers the places of an area, or no longer: DrawSlotIndex Park", this,
				 &LocationSlotAllocator::DrawSlotIndex);
	Console::Add("SpawnNpcPreview", "Calls a group to one of its places: SpawnNpcPreview Park 3 QueueEvent", this,
				 &LocationSlotAllocator::SpawnNpcPreview);
	Console::Add("RemoveNpcPreview", "Sends the group away", this, &LocationSlotAllocator::RemoveNpcPreview);
}

void LocationSlotAllocator::DrawSlotIndex(Area area) {
	const Location& location = LocationManager::instance->NeedAreaLocation(area);
	const auto labels = location.Owner().GetAllInChildren<NameTag>(true);
	labels.empty() ? Show(location) : Hide(location, labels);
}

void LocationSlotAllocator::Show(const Location& location) {
	for (const auto& slot : location.Slots) {
		Label(slot->Owner(), std::to_string(slot->id));
		slot->ShowNPCPreview();
	}
	// Groups are labelled by their position in the list, which is the number SpawnNpcPreview
	// takes, while single slots show their own id. The place marked "Group 3" is thus called with
	// 3.
	for (std::size_t i = 0; i < location.eventSlots.size(); ++i)
		Label(location.eventSlots[i]->Owner(), fmt::format("Group {}", i));
}

void LocationSlotAllocator::Hide(const Location& location, const std::vector<NameTag*>& labels) {
	for (NameTag* label : labels) label->Owner().Destroy();
	for (const auto& slot : location.Slots) slot->DestroyNPCPreview();
}

void LocationSlotAllocator::Label(engine::Object& place, std::string words) {
	number->Spawn<NameTag>(&place).words = std::move(words);
}

void LocationSlotAllocator::SpawnNpcPreview(Area area, int eventSlotIndex, EventType eventType) {
	RemoveNpcPreview();
	const Location& location = LocationManager::instance->NeedAreaLocation(area);
	// An index outside the list makes at() throw, negative ones included, since the cast turns -1
	// into a huge number. The former group is already gone by then.
	const auto& place = location.eventSlots.at(static_cast<std::size_t>(eventSlotIndex));
	const engine::Template* group = MissionItemsHolder::Instance->GetNpcEvent(eventType);
	if (!group) return;
	group_ = &group->Spawn<NPCEventSpawn>(&place->Owner());
	group_->SpawnEvent(area);
}

void LocationSlotAllocator::RemoveNpcPreview() {
	if (!group_) return;
	group_->ClearEvent(true);
	group_->Owner().Destroy();
}

}  // namespace game
