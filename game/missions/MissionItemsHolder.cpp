/*
 * Makes what missions place in the city, from the templates, pools and area boxes set on this
 * component, and translates between Equipments and ThrowableType, which name the same things
 * differently in places. The lookups for shop prices and street stands are static and need no
 * instance; they read the shop's table and the current world. Target places are given their
 * position and size first and then the task they serve.
 */
#include "game/missions/MissionItemsHolder.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/PlayerData.h"
#include "game/missions/MissionData.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/MissionPath.h"
#include "game/player/things/ThrowableMachine.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(MissionItemsHolder);

namespace {

void Show(const engine::Asset<engine::Template>& effect, const glm::vec3& position) {
	// The effect is placed without rotation; {1, 0, 0, 0} is the identity quaternion, w first.
	if (effect && VFXManager::Instance) VFXManager::Instance->GetEffect(*effect).SetPose(position, {1, 0, 0, 0});
}

}  // namespace

// --- things

ThrowableType MissionItemsHolder::ConvertToThrowableType(Equipments equipment) {
	// Most kinds have the same name in both enumerations and are matched by it below. The cases
	// are for those whose names differ or that are no particular throwable.
	switch (equipment) {
		case Equipments::Bannana: return ThrowableType::Banana;
		case Equipments::PackEgg6:
		case Equipments::PackEgg12: return ThrowableType::Egg;
		case Equipments::Trophy: return ThrowableType::Reward;
		case Equipments::BoomBox:
		case Equipments::PaintGun:
		case Equipments::None: return ThrowableType::Any;
		// A value that gets here must have a ThrowableType of the same name; a new one without it
		// needs its own case.
		default: return *engine::EnumFromName<ThrowableType>(engine::EnumName(equipment));
	}
}

// This isn't an exact way back: PackEgg6 and PackEgg12 both become Egg, so the size of the pack is
// lost. A type without a namesake becomes a Box.
Equipments MissionItemsHolder::ConvertToEquipments(ThrowableType type) {
	switch (type) {
		case ThrowableType::Banana: return Equipments::Bannana;
		case ThrowableType::Reward: return Equipments::Trophy;
		case ThrowableType::Trash:
		case ThrowableType::PaintGun: return Equipments::Box;
		default: return engine::EnumFromName<Equipments>(engine::EnumName(type)).value_or(Equipments::Box);
	}
}

bool MissionItemsHolder::IsOffered(ThrowableType type) {
	return std::ranges::any_of(engine::World::Current().FindAll<ThrowableMachine>(),
							   [type](const ThrowableMachine* machine) { return machine->Offers() == type; });
}

std::optional<int> MissionItemsHolder::Price(Equipments equipment) {
	// Shop rows are found by the name of the enum value, so renaming one without its itemId takes
	// it out of the shop here. A row of level 5 has a price from player level 5 on and none at
	// level 4.
	const auto row =
		std::ranges::find(DataContainer::throwablesData, engine::EnumName(equipment), &ThrowablesData::itemId);
	const bool isSold = row != DataContainer::throwablesData.end() && row->level <= PlayerData::Current().playerLevel;
	return isSold ? std::optional(row->itemPrice) : std::nullopt;
}

const Equipment& MissionItemsHolder::GetItem(Equipments equipment) const {
	// The holders are asked in their order, and the first that has the item wins. An item that
	// none has is an error in the content, hence the exception.
	for (const auto& holder : items) {
		if (const Equipment* item = holder->Find(equipment)) return *item;
	}
	throw engine::ContentError(fmt::format("missions have no {}", engine::EnumName(equipment)));
}

engine::Object& MissionItemsHolder::GetItemGO(Equipments equipment) const {
	return GetItem(equipment).pool->Get();
}

engine::Object* MissionItemsHolder::SpawnInteractableProps(const InteractablePropsData& prop) const {
	Location* location = LocationManager::instance->GetAreaLocation(prop.area);
	if (!location) return nullptr;
	NPCSlot& slot = location->GetSpecificSlot(prop.slotIndex);
	// The templates must stand in the order of InteractableType, since its value is the index; one
	// beyond the end throws.
	engine::Object& object =
		interactableProps.at(static_cast<std::size_t>(prop.InteractableType))->Spawn(slot.Position(), slot.Rotation());
	location->Put(object, slot);
	return &object;
}

// --- people

const engine::Template* MissionItemsHolder::GetNpcEvent(EventType type) const {
	// The list has no entry for the value 0, so everything is shifted by one: type 1 reads entry
	// 0, and type 0 gives null.
	const int index = static_cast<int>(type) - 1;
	return index < 0 ? nullptr : eventTypes_->slotEvents.at(static_cast<std::size_t>(index)).Get();
}

std::vector<MissionPath*> MissionItemsHolder::Paths() {
	return engine::World::Current().FindAll<MissionPath>();
}

MissionPath& MissionItemsHolder::GetPath(int pathIndex) const {
	// The index counts in the order in which the world finds the paths, so it must be below
	// MissionPathCount() and holds only while the same paths are there.
	return *Paths().at(static_cast<std::size_t>(pathIndex));
}

// --- places

MissionTargetLocation* MissionItemsHolder::CreateAreaLocationNavigation(Area targetArea, MissionTask& task) const {
	// An area without a box of its own has no place to lead to, so callers must expect null.
	const auto box = std::ranges::find(areaLocation, targetArea, &LocationRaduis::targetArea);
	if (box == areaLocation.end()) return nullptr;
	auto& target = missionTargetLocation->Spawn<MissionTargetLocation>();
	target.AdjustToAreaRaduis(box->targetLocationPosition, box->targetLocationColliderRaduis,
							  box->targetLocationColliderCenter);
	target.SetTask(task);
	return &target;
}

MissionTargetLocation& MissionItemsHolder::CreateMissionLocationTarget(const glm::vec3& position, MissionTask& task,
																	   float raduis) const {
	auto& target = missionTargetLocation->Spawn<MissionTargetLocation>();
	target.Owner().SetPosition(position);
	target.SetTargetLocationRadius(raduis);
	target.SetTask(task);
	return target;
}

engine::Object& MissionItemsHolder::SpawnPointer(const glm::vec3& position) const {
	engine::Object& pointer = pointer_->Spawn();
	pointer.SetPosition(position);
	return pointer;
}

engine::Object& MissionItemsHolder::SpawnThrowableDetector(const glm::vec3& position) const {
	return throwableDetector->Spawn(position, {1, 0, 0, 0});
}

void MissionItemsHolder::SpawnSmokeAtLocation(const glm::vec3& position) {
	if (Instance) Show(Instance->smoke_, position);
}

void MissionItemsHolder::SpawnFoundEffect(const glm::vec3& position) {
	if (Instance) Show(Instance->targetFoundVFX, position);
}

}  // namespace game
