/*
 * Sets up what a mission needs in the city, watches its tasks while it runs and clears everything
 * away afterwards. SpawnMissionRequirements() fills the maps of people, events, props and items,
 * which CleanUpMission() later walks through. Fail() and Abandon() both have to pass TakeEnd()
 * before they report to the MissionsHandler.
 */
#include "game/missions/Mission.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTaskInitializer.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/city/ItemHighlight.h"
#include "game/missions/city/MissionNpcLocation.h"
#include "game/missions/screens/MissionTimer.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/player/things/Slippery.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(Mission);

void Mission::Started() {
	Every(0.5, 0.5, &Mission::Watch);
}

void Mission::Watch() {
	if (IsOver() || HasEnded()) return;
	// A copy, so that the loop keeps its list if a task's Watch() moves the mission on to another
	// stage.
	const auto tasks = Stage().tasks;
	for (const auto& task : tasks) {
		if (task->IsRunning()) task->Watch();
		task->LeadOn();
	}
}

engine::Task<> Mission::SpawnMissionRequirements() {
	WipeStreet();
	CreateNpcs();
	co_await CreateMissionNpcEvent();
	// Comes after the mission's people and events have been created, so that those who wait can be
	// found among them.
	MissionTaskInitializer::PlaceWhoWaits(*this);
	CreateInteractableProps();
	CreateUniqueItems();
	for (const LocationFillData& fill : missionData->locationFillData) {
		const engine::Ref<Location> location = LocationManager::instance->GetAreaLocation(fill.area);
		if (!location) continue;
		location->SetCapacity(static_cast<int>(fill.fillAmount));
		// Hands control of the capacity back when the mission is over. The location is held as a
		// Ref and checked, since it may be gone by then.
		WhenOver([location] {
			if (location) location->controlLocationCapacity = false;
		});
	}
	CreateMissionTimer();
	co_await engine::NextFrame();
	engine::Log::Info("Finished spawning requirements");
}

// What was laid before the mission neither wins nor loses it.
void Mission::WipeStreet() {
	for (const Slippery* patch : engine::World::Current().FindAll<Slippery>()) patch->Owner().SetActive(false);
}

void Mission::CreateNpcs() {
	NpcsManager* crowd = NpcsManager::Instance();
	// Both lists share one dictionary, so an id has to be unique across them. A second one would
	// replace the first, and CleanUpMission() would no longer reach that person.
	for (const MissionNpcData& npc : missionData->missionNpcData)
		missionNpcsDictionary[npc.id] = &crowd->CreateMissionNpc(npc);
	for (const RoleSpecificNpcData& npc : missionData->roleSpecificNpcData)
		missionNpcsDictionary[npc.id] = &crowd->CreateRoleSpecificMissionNpc(npc, {}, {1, 0, 0, 0});
}

// All come at once.
engine::Task<> Mission::CreateMissionNpcEvent() {
	const auto& wanted = missionData->eventData;
	if (wanted.empty()) co_return;
	MissionNpcLocation& people = MissionNpcLocation::Get();
	// Events left from before are cleared only while the holder is inactive; an active one keeps
	// what it has.
	if (!people.isActive) people.ClearEvents();
	co_await engine::NextFrame();

	std::vector<engine::Task<NPCEventSpawn*>> coming;
	for (const NpcEventData& event : wanted) coming.push_back(NpcsManager::Instance()->CreateMissionEvent(event));
	// Awaits in the order of the wanted events, not in that of arrival, so that result i belongs
	// to wanted[i] even when a later one is ready first.
	for (std::size_t i = 0; i < coming.size(); ++i) {
		NPCEventSpawn* event = co_await coming[i];
		npcEvents[wanted[i].eventID] = event;
		people.AddEvent(event);
	}
}

void Mission::CreateInteractableProps() {
	for (const InteractablePropsData& prop : missionData->interactablePropsDatas)
		missionInteractableProps.emplace_back(MissionItemsHolder::Instance->SpawnInteractableProps(prop));
}

// They lie ready, unseen, until a task puts them into the city.
void Mission::CreateUniqueItems() {
	for (const UniqueItemsData& data : missionData->uniqueItemsRequired) {
		engine::Object& object = MissionItemsHolder::Instance->GetItemGO(data.equipment);
		// The equipment must carry a Throwable, since the result is dereferenced at once.
		Throwable& item = *object.Get<Throwable>();
		item.throwableState = ThrowableState::OnGround;
		object.SetActive(false);
		object.Add<ItemHighlight>().Init(item);
		uniqueItems[data.itemId] = &item;
		// A destroyed item leaves the map, so that tasks and the clean-up don't come upon it. The
		// id is copied into the handler because data is gone after the loop.
		item.OnDestroy.Add(this, [this, id = data.itemId] { uniqueItems.erase(id); });
	}
}

void Mission::CreateMissionTimer() {
	MissionTimer* countdown = MissionTimer::OfTheCard();
	// A time of zero or less means a mission without a time limit.
	if (missionData->missionTimer <= 0 || !countdown) return;
	countdown->SetTimer(missionData->missionTimer);
	const MissionTask* first = missionData->FirstTask();
	// The clock stands still at first unless the first task counts towards the time; with no task
	// at all it stays paused too.
	countdown->PauseTimer(!first || !first->isTaskInMissionTimer);
	countdown->OnTimerFinished.Add(this, [this] { Fail(MissionFailReason::TimerExpired); });
	// The countdown belongs to the card and not to the mission, so the handler that holds this
	// mission has to be removed from it at the end.
	WhenOver([this, clock = engine::Ref(countdown)] {
		if (clock) clock->OnTimerFinished.RemoveAll(this);
	});
}

void Mission::Fail(MissionFailReason reason) {
	// TakeEnd() decides whether this end still counts. Abandon() asks it as well, so that a timer
	// running out doesn't report a failure after the mission has been given up.
	if (TakeEnd()) MissionsHandler::OnMissionFailed(this, reason);
}

void Mission::Abandon() {
	if (TakeEnd()) MissionsHandler::MissionAbandoned(this);
}

void Mission::CleanUpMission() {
	MissionSystem& system = *MissionSystem::instance;
	// Goes through all stages and not just the current one, because earlier tasks may have left
	// things behind.
	for (const MissionStage& stage : stages) {
		for (const auto& task : stage.tasks) task->RemoveMissionItems();
	}
	// The list is emptied before the steps run, so a second clean-up doesn't repeat them.
	for (const auto& undo : std::exchange(undo_, {})) undo();
	system.RemovePointOfIntrests();
	for (const auto& [id, npc] : missionNpcsDictionary) system.CleanUp(npc);
	for (const auto& [id, event] : npcEvents) {
		if (!event) continue;
		// The people are taken from the event before ClearEvent() is called on it, and the event's
		// own object goes last.
		for (const auto& npc : event->npcs) system.CleanUp(npc ? &npc->Owner() : nullptr);
		event->ClearEvent(false);
		system.CleanUp(&event->Owner());
	}
	for (const auto& prop : missionInteractableProps) system.CleanUp(prop);
	for (const auto& [id, item] : uniqueItems) {
		if (!item) continue;
		if (auto* highlight = item->Get<ItemHighlight>()) highlight->SetEnabled(false);
		system.CleanUp(&item->Owner());
	}
}

}  // namespace game
