/*
 * Draws people from a pool, places them in slots, on paths or at free positions, and lets go of
 * them when they are released. Created builds the pool, and Init starts to fill it and names the
 * player whom those placed are told of. The list npcs has everybody who gets a turn in a frame,
 * while npcDic has those whom each location was filled with. Release handlers and the pool's
 * Returned event keep both lists up to date. People for missions are spawned outside the pool but
 * share npcs, so they count towards its limits too.
 */
#include "game/npc/crowd/NpcsManager.h"

#include <unistd.h>

#include "engine/animation/Animator.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/core/kinds/IPaintable.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/npc/MissionNpcData.h"
#include "game/npc/NPCAvailableActions.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcGait.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NPCDetector.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/npc/crowd/NPC_Visibility.h"
#include "game/npc/crowd/NpcRoleSpecific.h"
#include "game/npc/crowd/NpcsUtilities.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/look/NPCCustomizationHandler.h"
#include "game/npc/look/NPC_Customization.h"
#include "game/npc/look/NpcItemHandler.h"
#include "game/npc/mood/EntityEmoji.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(NpcsManager);

void NpcsManager::Created() {
	_customizationHandler = Get<NPCCustomizationHandler>();
	// Comes before the pool, which is built with maxSize.
	SetMaxBasedOnDevice();
	_pool = std::make_unique<ObjectPool>(*_NPCPrefab, maxSize);
	_pool->Made.Add(this, &NpcsManager::CreateNPC);
	_pool->Taken.Add(this, &NpcsManager::OnTakenFromPool);
	_pool->Returned.Add(this, &NpcsManager::OnReturnedToPool);
}

void NpcsManager::SetMaxBasedOnDevice() {
	constexpr double gigabyte = 1 << 30;
	// Pages times page size: 1048576 pages of 4096 bytes are 4 gigabytes, which is above 2.5 and
	// not above 4.5, so meduimSize applies.
	const double gigabytes =
		static_cast<double>(sysconf(_SC_PHYS_PAGES)) * static_cast<double>(sysconf(_SC_PAGESIZE)) / gigabyte;
	maxSize = gigabytes <= 2.5 ? lowSize : gigabytes <= 4.5 ? meduimSize : highSize;
}

void NpcsManager::Init(engine::Object& player) {
	Player = &player;
	_nPcDetector = Get<NPCDetector>();
	_nPcDetector->Player = &player;
	_nPcDetector->SetEnabled(true);
	npcDic.clear();
	Run(Prewarm());
}

void NpcsManager::Frame() {
	// People who come in the meantime have their turn in the same frame.
	for (std::size_t i = 0; i < npcs.size(); ++i) {
		// Indexed afresh each time, because an update that adds somebody can move the vector's
		// storage and would invalidate iterators.
		if (npcs[i]) npcs[i]->UpdateNPC();
	}
	std::erase_if(npcs, [](const auto& npc) { return !npc; });
}

// --- the pool

// One in each frame, so that nobody has to wait for all of them.
engine::Routine NpcsManager::Prewarm() {
	// Counts those waiting and those already out together, so people taken during the warm-up
	// aren't made twice. With maxSize 24, 10 waiting and 4 out, 10 more are prepared.
	while (_pool->Waiting() + static_cast<int>(npcs.size()) < maxSize) {
		_pool->Prepare();
		co_await engine::NextFrame();
	}
}

// Aggressiveness and the random look are drawn when the pool makes somebody; OnTakenFromPool draws
// no new ones.
void NpcsManager::CreateNPC(engine::Object& object) {
	object.Get<EntityEmoji>()->ReleaseEmoji();
	object.Get<NpcController>()->Aggressiveness = engine::Random::Inclusive(1, 9);
	SetNpcCustomization(object, true, nullptr);
}

void NpcsManager::OnTakenFromPool(engine::Object& object) {
	NpcController& npc = *object.Get<NpcController>();
	Join(npc);
	npc.ResetNPC();
}

// The same object serves again as somebody else, so the name, item, emoji and paint of the past
// life are taken off here, and its turns end.
void NpcsManager::OnReturnedToPool(engine::Object& object) {
	object.SetName(_NPCPrefab->Name());
	NpcController* npc = object.Get<NpcController>();
	object.Get<NpcItemHandler>()->Release();
	std::erase(npcs, npc);
	object.Get<EntityEmoji>()->ReleaseEmoji();
	for (IPaintable* painted : object.GetAllInChildren<IPaintable>(true)) painted->RemovePaint();
}

void NpcsManager::AddNpc(NpcController& npc) {
	Join(npc);
	npc.OnNpcReleased.Add(this, &NpcsManager::OnMissionNpcReleased);
}

// From now on it has its turn, and a voice.
void NpcsManager::Join(NpcController& npc) {
	npcs.emplace_back(&npc);
	// Somebody from the pool passes here at each taking, so the handler is added only if it isn't
	// there yet.
	npc.Owner().GetOrAdd<SoundHandler>().Initialize(npc, SoundInitializer::npcSounds);
}

// Those of the pool leave the list when they are back there.
void NpcsManager::OnMissionNpcReleased(NpcController* npc) {
	npc->OnNpcReleased.Remove(this, &NpcsManager::OnMissionNpcReleased);
	std::erase(npcs, npc);
}

// Shares what the location's capacity leaves of maxSize among the cells, rounded down. With
// maxSize 48, capacity 30 and 9 cells, 18 / 9 gives 2; with capacity 45, 3 / 9 gives 0, which is
// raised to 1. While there is a current location, cellCount must not be 0, and npcDensity must be
// at least 1 for the clamp to be valid.
int NpcsManager::GetCellDensity(int cellCount) const {
	if (!currentLocation) return npcDensity;
	return std::clamp((maxSize - currentLocation->capacity) / cellCount, 1, npcDensity);
}

bool NpcsManager::HasRoom() const {
	std::size_t room = static_cast<std::size_t>(maxSize);
	for (const auto& [location, people] : npcDic) {
		// Each person kept in another filled location raises the limit by one: with maxSize 24 and
		// 5 such people, there is room while npcs has fewer than 29.
		if (location->Filled && location != currentLocation.Get()) room += people.size();
	}
	return npcs.size() < room;
}

// A random look wins over a given one. With false and null nothing happens, so somebody from the
// pool keeps the clothes they had.
void NpcsManager::SetNpcCustomization(engine::Object& npc, bool randomCustomization,
									  const DummyNpcCustomization* look) {
	if (randomCustomization)
		_customizationHandler->GenerateRandomClothes(*npc.Get<NPC_Customization>());
	else if (look)
		_customizationHandler->GenerateRandomClothes(*npc.Get<NPC_Customization>(), *look);
}

// --- placing somebody

NpcController& NpcsManager::SetNpcData(const glm::vec3& position, const glm::quat& rotation, NpcController* npc,
									   bool isCustomLocation) {
	// Somebody who is passed in is only moved and told of the player; null draws from the pool.
	if (!npc) npc = _pool->Get().Get<NpcController>();
	npc->SetPlayer(Player);
	npc->PutAt(position, rotation);
	// The number is cast without a check, so both bounds have to be values of NpcAction.
	if (isCustomLocation) npc->Activity->SetAction(static_cast<NpcAction>(engine::Random::Inclusive(1, 25)));
	return *npc;
}

NpcController& NpcsManager::SpawnNPC(const glm::vec3& position, const glm::quat& rotation,
									 const DummyNpcCustomization* look) {
	NpcController& npc = SetNpcData(position, rotation, nullptr, false);
	SetNpcCustomization(npc.Owner(), false, look);
	npc.Gait->StopMovement();
	return npc;
}

NpcController& NpcsManager::SpawnNPC(NPCSlot& slot, const DummyNpcCustomization* look) {
	NpcController& npc = SpawnNPC(slot.Position(), slot.Rotation(), look);
	// Only the reference is set; taken is left to the owner of the slot.
	slot.npcController = &npc;
	NameNpc(npc);
	SetNpcWithSlot(npc, slot, nullptr);
	npc.Get<SwapRole>()->SetWalkAniamtion(npc.Happiness());
	// The item depends on the active action, so it is loaded after SetNpcWithSlot has chosen one.
	npc.Get<NpcItemHandler>()->LoadItem(npc.Activity->ActiveAction());
	return npc;
}

// The first source that exists decides the action: the list passed in, then the slot's forced
// action, then the general list for sitting or standing. A location with its own availableActions
// therefore overrides even a forced action.
void NpcsManager::SetNpcWithSlot(NpcController& npc, NPCSlot& slot, const NPCAvailableActions* availableActions) {
	npc.Activity->TakeSeat(slot.ShouldSit);
	if (availableActions)
		npc.Activity->SetAction(availableActions->GetRandomAction());
	else if (slot.InforceAction())
		npc.Activity->SetAction(slot.ForcedAction());
	else
		npc.Activity->SetAction((slot.ShouldSit ? sittingsAction : standingActions)->GetRandomAction());
}

NpcController& NpcsManager::SpawnWorldPatrollingNPCs(Path& path, glm::vec3 position, Area area, bool inCircle) {
	if (inCircle) {
		const glm::vec2 aside = engine::Random::InDisc();
		position += glm::vec3(aside.x, 0, aside.y);
		// The step aside may lead off the walkable ground; if no point is found nearby, the
		// shifted position stays.
		if (const auto ground = engine::NavMesh::Current().Nearest(position, 2)) position = ground->position;
	}
	NpcController& npc =
		SetNpcData(position, engine::FromEuler({0, engine::Random::Range(0.f, 360.f), 0}), nullptr, false);
	npc.Owner().SetName("PatrolNPC");
	npc.Activity->SetMainBehavior(NPCBehavior::Patrolling);
	npc.Activity->SetAction(patrollingActions->GetRandomAction());
	npc.Gait->Agent->updateRotation = true;
	npc.SetPatrolPath(&path);
	npc.Get<SwapRole>()->SetWalkAniamtion(npc.Activity->ActiveAction());
	npc.Get<NpcItemHandler>()->LoadItem(npc.Activity->ActiveAction());
	// Set before the naming, which writes the area into the id.
	npc.SetArea(area);
	NameNpc(npc);
	return npc;
}

// --- locations

void NpcsManager::FillLocation(Location& location) {
	location.SpawnEvents();
	Run(Distribute(location));
}

engine::Routine NpcsManager::Distribute(Location& location) {
	// Set before the first wait, so that NPCDetector doesn't start a second filling in the next
	// frame.
	location.Filled = true;
	co_await engine::EndOfFrame();
	// Worked out once: capacity 12 with 4 locked leaves 8 to come. A mission event that locks
	// places later doesn't lower this number but sends people away through MakeRoom.
	int missing = location.capacity - location.lockedCapacity;
	for (int inSight = 0; missing > 0;) {
		const int drawn = engine::Random::Inclusive(1, 100);
		// One by one, so that no frame is long; behind a covered picture that doesn't matter.
		for (int i = 0; i < 2 && !engine::Onlookers::AreCovered(); ++i) co_await engine::EndOfFrame();
		if (!location.Filled) co_return;  // the player has left meanwhile
		// The draw runs from 1 to 100, so a percentage of 30 lets 1 to 30 patrol and 31 to 100
		// stand.
		const bool stands = drawn > location.patrolingPercentage;
		// Never uses up a place just as Yes does; otherwise a location without a free slot or path
		// would keep the loop running.
		if ((stands ? SetupStandingNPC(location) : SetupPatrolNPC(location)) != Came::NotYet) {
			--missing;
			continue;
		}
		constexpr int draws = 20;
		// Each twentieth failed draw brings a pause of a second, so that a location in full view
		// isn't tried without rest. Successes in between don't reset the count.
		if (++inSight % draws == 0) co_await engine::Seconds(1);
	}
}

// As in the streets, nobody appears where one looks.
bool NpcsManager::MayAppearAt(const glm::vec3& place) {
	// Room is asked for first, which spares the sight test when there is none. The box reaches 1
	// to each side of the place and 2 upwards.
	return HasRoom() && !onlookers_.See({place - glm::vec3(1, 0, 1), place + glm::vec3(1, 2, 1)});
}

NpcsManager::Came NpcsManager::SetupStandingNPC(Location& location) {
	NPCSlot* slot = location.GetRandomSlot();
	if (!slot) return Came::Never;
	if (!MayAppearAt(slot->Position())) {
		// Given back, since nobody comes to it now and a later draw may want it.
		location.ReleaseSlot(slot->id);
		return Came::NotYet;
	}
	NpcController& npc = SetNpcData(slot->Position(), slot->Rotation(), nullptr, false);
	npc.Gait->StopMovement();
	SetNpcLocation(npc, location, slot);
	SetNpcWithSlot(npc, *slot, location.availableActions.Get());
	npc.Get<SwapRole>()->SetWalkAniamtion(npc.Happiness());
	npc.Get<NpcItemHandler>()->LoadItem(npc.Activity->ActiveAction());
	return Came::Yes;
}

NpcsManager::Came NpcsManager::SetupPatrolNPC(Location& location) {
	Path* path = location.GetRandomPath();
	if (!path) return Came::Never;
	const glm::vec3 start = path->GetWorldPosition(engine::Random::Below(path->Count()));
	if (!MayAppearAt(start)) return Came::NotYet;
	SetNpcLocation(SpawnWorldPatrollingNPCs(*path, start, location.area, false), location, nullptr);
	return Came::Yes;
}

void NpcsManager::SetNpcLocation(NpcController& npc, Location& location, NPCSlot* slot) {
	slot ? location.Seat(npc, *slot) : location.Host(npc);
	NameNpc(npc);
	npcDic[&location].emplace_back(&npc);
	// Goes with the entry above: without this handler, a released person would stay in the
	// location's list.
	npc.OnNpcReleased.Add(this, &NpcsManager::RemoveNpcDic);
}

// Missions count each person once, by this name.
void NpcsManager::NameNpc(NpcController& npc) {
	// The number goes up with each naming. A location's patroller is named twice, on spawning and
	// in SetNpcLocation, so numbers can be skipped but aren't given out again.
	npc.SetId(fmt::format("{}_pedestrian_{}", engine::EnumName(npc.Life().area), ++named_));
}

void NpcsManager::RemoveNpcDic(NpcController* npc) {
	npc->OnNpcReleased.Remove(this, &NpcsManager::RemoveNpcDic);
	// The life must still name its location when the release is reported, since that is the key to
	// the list.
	std::erase(npcDic[npc->Life().currentLocation], npc);
}

void NpcsManager::EmptyLocation(Location& location) {
	// Who is out of sight leaves the list at once.
	for (const auto& npc : std::vector(npcDic[&location])) {
		if (npc) npc->Release();
	}
	location.MarkReleased();
	location.ClearEvents();
	// If the player has already come into another location, that one is current and stays so.
	if (currentLocation.Get() != &location) return;
	// Whoever steps back over a border is still in the other one.
	const auto& all = LocationManager::instance->locations;
	const auto other = std::ranges::find_if(all, [](const auto& one) { return one && one->Filled; });
	currentLocation = other == all.end() ? nullptr : other->Get();
}

// --- missions

engine::Object& NpcsManager::CreateMissionNpc(const MissionNpcData& missionNpcData) {
	// Not taken from the pool, so none of the pool's handlers run; the player, the look and the
	// place in npcs are therefore set here.
	engine::Object& npc = _NPCPrefab->Spawn();
	npc.SetName("Mission Park Npcs");
	DisableVisibility(npc);
	npc.Get<NpcController>()->SetPlayer(Player);
	const auto& look = missionNpcData.npcCustomization;
	SetNpcCustomization(npc, false, look ? &*look : nullptr);
	AddNpc(*npc.Get<NpcController>());
	return npc;
}

// It counts as seen, so that it is never taken away for being out of sight.
void NpcsManager::DisableVisibility(engine::Object& npc) {
	auto* visibility = npc.GetInChildren<NPC_Visibility>(true);
	if (!visibility) return;
	visibility->SetEnabled(false);
	visibility->SetVisible(true);
}

NpcAction NpcsManager::AngryAtSelfie() const {
	return selfiAngryActions->GetRandomAction();
}

engine::Object& NpcsManager::CreateRoleSpecificNpc(int roleSpecificNpcIndex) {
	return npcRoleSpecific->GetRoleSpecific(roleSpecificNpcIndex).Spawn();
}

// The area decides first. With Any, the person goes to the custom location or the given position,
// and slot and path data are ignored. With a real area, isPatrolling chooses between a path and
// the slot of slotIndex, and the position and rotation passed in are not used.
engine::Object& NpcsManager::CreateRoleSpecificMissionNpc(const RoleSpecificNpcData& data, const glm::vec3& position,
														  const glm::quat& rotation) {
	engine::Object& object = CreateRoleSpecificNpc(static_cast<int>(data.roleSpecificNpc));
	NpcController& npc = *object.Get<NpcController>();
	DisableVisibility(object);
	AddNpc(npc);
	if (data.area == Area::Any) {
		const glm::quat turned = data.IsCustomRotation ? engine::FromEuler({0, data.CustomYRotation, 0}) : rotation;
		SetNpcData(data.isCustomLocation ? data.CustomLocation : position, turned, &npc, data.isCustomLocation);
		return object;
	}
	Location& location = LocationManager::instance->NeedAreaLocation(data.area);
	if (data.isPatrolling) {
		location.Host(npc);
		// SetNpcData, which otherwise does this, isn't called for patrollers here.
		npc.SetPlayer(Player);
		NpcsUtilities::SetupPatrollingNpc(npc, data.pathIndex, data.walkingAction);
		return object;
	}
	NPCSlot& slot = location.GetSpecificSlot(data.slotIndex);
	location.Seat(npc, slot);
	// Special people are seated without getting the slot's posture or action.
	if (!npc.IsSpecial) SetNpcWithSlot(npc, slot, nullptr);
	SetNpcData(slot.Position(), slot.Rotation(), &npc, false);
	return object;
}

// Takes the data by value, since a reference could outlive its object across the waits. The result
// is null if the event or the location has gone while people were coming.
engine::Task<NPCEventSpawn*> NpcsManager::CreateMissionEvent(NpcEventData npcEventData) {
	const engine::Template& event = *MissionItemsHolder::Instance->GetNpcEvent(npcEventData.eventType);
	if (npcEventData.eventArea == Area::Any) co_return &event.Spawn<NPCEventSpawn>();

	Location& location = LocationManager::instance->NeedAreaLocation(npcEventData.eventArea);
	EventSlot& place = *location.eventSlots.at(static_cast<std::size_t>(npcEventData.eventSlotIndex));
	NPCEventSpawn& spawned = event.Spawn<NPCEventSpawn>(&place.Owner());
	spawned.Owner().SetLocalPosition({});
	spawned.Owner().SetLocalRotation({1, 0, 0, 0});
	MissionItemsHolder::SpawnSmokeAtLocation(place.Owner().Position());

	// Either can be destroyed during the wait, so the plain references are used again only once
	// both of these have been checked.
	const engine::Ref<NPCEventSpawn> watched = &spawned;
	const engine::Ref<Location> there = &location;
	if (npcEventData.forceFull) {
		const CustomNpcEventData everybody{.maxNPC = 100};
		co_await spawned.SpawnEvent(location.area, everybody);
	} else {
		co_await spawned.SpawnEvent(location.area);
	}
	if (!watched || !there) co_return nullptr;
	location.AddLockedNpc(spawned.npcCount);
	if (location.Filled) MakeRoom(location, spawned.npcCount);
	// ClearEvent raises this with the group's number, which gives the locked places back.
	spawned.OnClearEvent.Add(&location, &Location::RemoveLockedNpc);
	co_return &spawned;
}

// Those who came last go first, if nobody sees them.
void NpcsManager::MakeRoom(Location& location, int places) {
	// A copy, since ForceRelease can change the list meanwhile. Newcomers are appended, hence the
	// walk from the back; with 3 places wanted and only 2 people out of sight, just 2 go.
	const std::vector people = npcDic[&location];
	for (auto npc = people.rbegin(); npc != people.rend() && places > 0; ++npc) {
		if (!*npc || (*npc)->Visible()) continue;
		(*npc)->ForceRelease();
		--places;
	}
}

}  // namespace game
