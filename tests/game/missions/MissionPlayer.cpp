#include "tests/game/missions/MissionPlayer.h"

#include "engine/base/Maths.h"
#include "engine/input/Input.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/ui/Button.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/CustomizationShop.h"
#include "game/economy/ToolsShop.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopCell.h"
#include "game/missions/FindMissionTarget.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTargetLocation.h"
#include "game/missions/MissionTaskKinds.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/NpcChase.h"
#include "game/missions/screens/MiniGameSelfi.h"
#include "game/missions/screens/MissionHUD.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcGait.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/events/GeneralKinds.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/things/Throwable.h"
#include "game/player/things/ThrowableManager.h"
#include "game/ui/widgets/ToolsItemCell.h"
#include "game/world/KeysArea.h"
#include "game/world/props/InteractableProps.h"
#include "game/world/props/TrashCan.h"

namespace game {
namespace {

template <class T>
const T* As(const MissionTask& task) {
	return dynamic_cast<const T*>(&task);
}

Player_Pick& PlayersHands() {
	return *CityPlayer::Character()->Get<Player_Pick>();
}

const PeopleFilter* FilterOf(const MissionTask& task) {
	if (const auto* count = As<CountPeopleTask>(task)) return count;
	return As<MissionTaskScore>(task);
}

bool Fits(const MissionTask& task, const NpcController& npc) {
	if (!npc.Owner().IsActive() || npc.Life().Invincible) return false;
	// They only nod to the music, and keep their feet off the ground.
	const bool mustStand = As<UseableItemTask>(task) || As<NpcSlipTask>(task) || As<NpcSlipScore>(task);
	if (mustStand && npc.Activity->IsSitting()) return false;
	const PeopleFilter* filter = FilterOf(task);
	if (!filter) return true;
	const auto has = [&](const auto& list, auto member) {
		return std::ranges::find(list, npc.Life().npcId, member) != list.end();
	};
	if (task.area != Area::Any && npc.Life().area != task.area) return false;
	if (filter->objectiveTargetNPC && !has(task.taskNpcData, &TaskNpcData::npcId)) return false;
	const EventType wanted = filter->npcRole.eventType;
	if (wanted != EventType::None && (!npc.Company->NpcEvent() || npc.Company->NpcEvent()->eventType != wanted))
		return false;
	// A rule may forbid those who dance.
	if (task.rule == GEvent::HitRole && npc.Activity->ActiveAction() == NpcAction::TiktokDance) return false;
	return !filter->isUnique || !has(task.targetIds, std::identity());
}

// So many metres from there, with nothing in between.
glm::vec3 OpenPlace(const glm::vec3& target, float distance) {
	for (int angle = 0; angle < 360; angle += 45) {
		const glm::vec3 way = engine::FromEuler({0, static_cast<float>(angle), 0}) * glm::vec3(0, 0, 1);
		const glm::vec3 place = target + way * distance;
		const auto& ground = engine::NavMesh::Current();
		if (ground.Nearest(place, 0.2f) && !ground.Raycast(place, target + way)) return place;
	}
	return target;
}

// Also once it is gone.
Walker::Place PlaceOf(engine::Object& thing) {
	return [last = thing.Position(), ref = engine::Ref<engine::Object>(&thing)]() mutable {
		return last = ref ? ref->Position() : last;
	};
}

template <class T>
void SortByWay(std::vector<T*>& things, const glm::vec3& here = Walker::Here()) {
	std::ranges::sort(things, {}, [&](const T* thing) { return glm::distance(here, thing->Owner().Position()); });
}

}  // namespace

MissionPlayer::MissionPlayer(const std::function<void(double)>& wait)
	: Wait([this, wait](double seconds) {
		  time_ += seconds;
		  wait(seconds);
	  }),
	  walker_(Wait) {}

bool MissionPlayer::Win(Mission& mission, double seconds) {
	const engine::Ref<Mission> running = &mission;
	const double end = time_ + seconds;
	bool lost = false;
	MissionsHandler::OnMissionFailed.Add(this, [&lost](Mission*, MissionFailReason) { lost = true; });
	while (running && !running->IsOver() && time_ < end) {
		LookAtRewards();
		if (!running || running->IsOver()) break;  // while they looked
		const auto task = running->Stage().tasks.front();
		Do(*task);
		Wait(0.1);
	}
	Wait(0.2);
	MissionsHandler::OnMissionFailed.RemoveAll(this);
	return !lost && (!running || running->HasEnded());
}

void MissionPlayer::StrikeSomebody() {
	const HitTask anybody;
	for (int i = 0; i < 20 && !MissionsInitializer::Instance->initializedMissions.empty(); ++i) {
		if (CityPlayer::Character()->inHouse)
			UseDoor();
		else if (NpcController* npc = Somebody(anybody))
			Strike(npc->Owner());
	}
}

// Of the mission before, or of a new level: they lie over the city until somebody has seen them.
void MissionPlayer::LookAtRewards() {
	for (int i = 0; i < 8 && CityPlayer::Character()->Frozen(); ++i) {
		Tap(i % 2 ? "<Keyboard>/enter" : "<Keyboard>/escape");
		Wait(1);
	}
}

void MissionPlayer::Tap(std::string_view key, float seconds) {
	engine::Input::Current().Press(key);
	Wait(seconds);
	engine::Input::Current().Release(key);
	Wait(0.04);
}

// --- what there is to do

void MissionPlayer::Do(MissionTask& task) {
	const bool isIndoors = As<WearSpecificClothesTask>(task);
	if (CityPlayer::Character()->inHouse != isIndoors) return UseDoor();
	const auto place = [&] { return task.missionTargetLocation->Owner().Position(); };
	if (const auto* wear = As<WearSpecificClothesTask>(task)) {
		auto& shop = *engine::World::Current().Find<CustomizationShop>(true);
		for (const auto& [slot, id] : wear->customizationOutfit) shop.EquipItem(*shop.FindItem(slot, id));
		shop.SaveCustomData(true);
		GlobalEventSystem::Instance->CallEvent(GEvent::FinishedAvatarCustomization);
	} else if (const auto* item = As<PurchaseItemTask>(task)) {
		Buy(item->equipmentIndex);
	} else if (const auto* car = As<PurchaseCarTask>(task)) {
		BuyCar(car->carName);
	} else if (As<TravelTask>(task)) {
		walker_.GoTo(place, 0.5f, 120, [&] { return task.IsFinished(); });
	} else if (const auto* delivery = As<DeliveryTask>(task)) {
		if (Take(delivery->throwableType)) walker_.GoTo(place, 0.5f, 120, [&] { return task.IsFinished(); });
	} else if (const auto* pick = As<PickupItemTask>(task)) {
		PickUp(task.mission->uniqueItems.at(pick->itemId)->Owner());
	} else if (As<FindTargetTask>(task)) {
		Search();
	} else if (const auto* hit = As<InteractableHitTask>(task)) {
		const auto isMeant = [&](const InteractableProps* prop) {
			return prop->interactableType == hit->interactableType &&
				   std::ranges::find(task.targetIds, std::to_string(prop->Owner().Id())) == task.targetIds.end();
		};
		auto props = engine::World::Current().FindAll<InteractableProps>();
		std::erase_if(props, std::not_fn(isMeant));
		SortByWay(props);
		if (!props.empty()) Strike(props.front()->Owner());
	} else if (const auto* effect = As<InteractableEffectTask>(task)) {
		auto props = engine::World::Current().FindAll<InteractableProps>();
		std::erase_if(props, [&](const auto* prop) { return prop->interactableType != effect->interactableType; });
		// The nearest to those who shall feel it.
		const glm::vec3 there = task.missionTargetLocation ? place() : Walker::Here();
		SortByWay(props, there);
		if (!props.empty()) Strike(props.front()->Owner());
		Wait(2);
	} else if (As<InterruptSelfieTask>(task)) {
		SpoilSelfie();
	} else if (As<HitTaskTimer>(task) && task.progress >= task.threshold) {
		HoldOut();
	} else if (const auto* zone = As<ThrowItemAtPositionTask>(task)) {
		// What is put down there lies there, too.
		if (!Take(zone->throwableType)) return;
		const float aside = 0.5f * static_cast<float>(task.progress);
		Go(zone->areaTaskPosition + glm::vec3(aside, 0, -0.6f), 0.4f);
		EmptyHands();
	} else if (const auto* trash = As<ThrowTrashTaskScore>(task)) {
		if (trash->score > 0) return Wait(2);
		if (!Take(ThrowableType::Trash)) return;
		auto cans = engine::World::Current().FindAll<TrashCan>();
		SortByWay(cans);
		ThrowAt(ThrowableType::Trash, cans.front()->Owner());
	} else if (const auto* score = As<MissionTaskScore>(task); score && score->score >= 1) {
		Wait(2);  // until the bar is empty
	} else if (As<MissionTaskChase>(task)) {
		Chase(task);
	} else if (NpcController* npc = Somebody(task)) {
		if (const auto* thrown = As<ThrowableTaskGeneric>(task))
			ThrowAt(thrown->throwableType, npc->Owner());
		else if (const auto* points = As<ThrowableTaskScore>(task))
			ThrowAt(points->throwableType, npc->Owner());
		else if (As<NpcSlipTask>(task) || As<NpcSlipScore>(task))
			ThrowAt(ThrowableType::Banana, npc->Owner());
		else if (const auto* tool = As<UseableItemTask>(task))
			UseNear(tool->useableType == IUsable::UsableType::PaintGun ? "PaintGun" : "Drum", *npc);
		else
			Strike(npc->Owner());
	}
}

// The nearest who counts; where nobody is, people come after a while.
NpcController* MissionPlayer::Somebody(const MissionTask& task) {
	std::vector<NpcController*> people;
	for (const auto& npc : NpcsManager::Instance()->Npcs()) {
		if (npc && Fits(task, *npc)) people.push_back(npc);
	}
	SortByWay(people);
	constexpr std::size_t Near = 4;
	if (!people.empty()) return people[tries_ / 2 % std::min(people.size(), Near)];
	const Area area = task.area == Area::Any ? Area::Park : task.area;
	Go(LocationManager::instance->GetAreaPosition(area)->Position(), 6);
	Wait(1);
	return nullptr;
}

void MissionPlayer::Search() {
	auto hidden = engine::World::Current().FindAll<FindMissionTarget>();
	std::erase_if(hidden, &FindMissionTarget::IsFound);
	SortByWay(hidden);
	if (hidden.empty()) return;
	const engine::Ref<FindMissionTarget> next = hidden.front();
	Go(next->Owner().Position(), 1.2f);
	Wait(2.5);
}

void MissionPlayer::Chase(const MissionTask& task) {
	const engine::Ref<NpcChase> runner = engine::World::Current().Find<NpcChase>();
	if (!runner) return;
	engine::Object& target = runner->Owner();
	const auto* thrown = As<ThrowTaskChase>(task);
	if (thrown && !Take(thrown->throwableType)) return;
	if (runner->Get<NpcController>()->Life().Invincible) {
		Go(target.Position(), 3);
	} else if (thrown) {
		ThrowAt(thrown->throwableType, target);
	} else {
		Strike(target);
	}
}

// --- how

// Out of the house, or into it.
void MissionPlayer::UseDoor() {
	const bool inside = CityPlayer::Character()->inHouse;
	const engine::Object* door = engine::World::Current().FindObject(inside ? "Door out" : "Front door");
	walker_.GoTo([door] { return door->Position(); }, 0.2f, 60,
				 [inside] { return CityPlayer::Character()->inHouse != inside; });
	Wait(2);
}

void MissionPlayer::Strike(engine::Object& target) {
	++tries_;
	if (CityPlayer::Character()->usableItem) EmptyHands();
	const Walker::Place place = PlaceOf(target);
	if (!walker_.GoTo(place, 0.95f, 40)) return;
	// They may walk on.
	walker_.Run(place() - Walker::Here());
	Tap("<Keyboard>/space");
	walker_.Stop();
	Wait(0.7);
}

void MissionPlayer::ThrowAt(ThrowableType type, engine::Object& target) {
	const engine::Ref<engine::Object> meant = &target;
	if (!Take(type) || !meant) return;
	++tries_;
	const Walker::Place place = PlaceOf(target);
	const auto* person = target.Get<NpcController>();
	const bool runs = person && person->Gait->Agent && glm::length(person->Gait->Agent->Velocity()) > 2;
	// A banana must land before their feet.
	const float distance = runs ? 3.6f : type == ThrowableType::Banana ? 3.f : 2.6f;
	if (!walker_.GoTo(place, distance, 40)) return;
	// From near by it would fly over a bin.
	if (target.Get<TrashCan>()) walker_.GoTo(OpenPlace(place(), 5.2f), 0.3f, 15);
	auto& input = engine::Input::Current();
	const engine::Control stick("<Gamepad>/rightStick");
	// Whoever runs away is followed meanwhile, and hit where they are about to be.
	glm::vec3 before = place();
	constexpr float Look = 0.1f;  // seconds
	constexpr float Flight = 0.4f;
	for (int i = 0; i < 4; ++i) {
		Wait(Look);
		const glm::vec3 pace = (place() - before) / Look;
		before = place();
		const glm::vec3 way = engine::Normalised(before + pace * Flight - Walker::Here());
		input.Set(stick, {way.x, way.z});
		if (glm::length(pace) > 2) walker_.Run(before - Walker::Here());
	}
	input.Set(stick, {0, 0});
	Wait(0.1);
	walker_.Stop();
	Wait(1);
}

bool MissionPlayer::Take(ThrowableType type) {
	const Throwable* held = PlayersHands().GetCurrentThrowable();
	if (held && held->throwableType == type) return true;
	auto lying = MissionSystem::instance->GetThrowables(type);
	SortByWay(lying);
	const float shop = glm::distance(Walker::Here(), KeysArea::Instance->toolsShop->Owner().Position());
	if (!lying.empty() && glm::distance(Walker::Here(), lying.front()->Owner().Position()) < shop + 10)
		return PickUp(lying[tries_ / 4 % lying.size()]->Owner());
	Buy(MissionItemsHolder::ConvertToEquipments(type));
	return false;
}

void MissionPlayer::EmptyHands() {
	Tap("<Keyboard>/r");
	Wait(1.3);
}

bool MissionPlayer::PickUp(engine::Object& thing) {
	++tries_;
	if (PlayersHands().pickedItem) EmptyHands();
	const glm::vec3 place = thing.Position();
	if (!Go(place, 0.9f)) return false;
	walker_.Face(place);
	Tap("<Keyboard>/f");
	Wait(0.3);
	return PlayersHands().pickedItem;
}

void MissionPlayer::Open(const GenericInteractable& place) {
	Go(place.Owner().Position(), 1.2f);
	Tap("<Keyboard>/e");
	Wait(0.7);
}

void MissionPlayer::Buy(Equipments thing) {
	const ToolsShop& shop = *KeysArea::Instance->toolsShop;
	const auto offer = std::ranges::find(shop.Equipments(), thing, &Equipment::equipment);
	if (offer == shop.Equipments().end()) return;
	Open(*shop.Get<GenericInteractable>());
	const auto cells = engine::World::Current().FindAll<ToolsItemCell>();
	const auto index = static_cast<std::size_t>(offer - shop.Equipments().begin());
	if (index >= cells.size()) return;
	engine::Object& cell = cells[index]->Owner();
	cell.GetInParents<engine::ScrollView>()->Reveal(*engine::RectTransform::Of(cell));
	Wait(0.5);
	engine::Pointers::Current().Tap(*cell.FindDeep("buy"));
	Wait(1.5);
}

void MissionPlayer::BuyCar(const std::string& name) {
	const auto& cars = engine::World::Current().Find<CarShop>(true)->Cars();
	const auto car = std::ranges::find(cars, name, &CarShopItem::address);
	Open(*KeysArea::Instance->carDealerShipInteractable);
	const auto cells = engine::World::Current().FindAll<CarShopCell>();
	const auto index = static_cast<std::size_t>(car - cars.begin());
	if (index >= cells.size()) return;
	engine::Pointers::Current().Tap(cells[index]->TheButton().Owner());
	Wait(0.5);
	engine::Pointers::Current().Tap(*engine::World::Current().FindObject("CarDealership/buy"));
	Wait(1.5);
}

void MissionPlayer::SpoilSelfie() {
	MiniGameSelfi& game = *MissionHUD::Instance->missionInterruptSelfiUI;
	for (const auto& npc : NpcsManager::Instance()->Npcs()) {
		if (!npc || !npc->Company->IsInEvent() || !npc->Company->NpcEvent()) continue;
		const auto* selfie = dynamic_cast<const SpawnSelfiNPCEvent*>(npc->Company->NpcEvent());
		if (!selfie) continue;
		walker_.GoTo(PlaceOf(*selfie->playerPoint), 0.3f, 60, [&] { return game.Acive; });
		Wait(0.5);
		break;
	}
	if (!game.Acive) return Wait(1);
	const auto* bar = game.Owner().FindDeep("bar")->Get<engine::Slider>();
	const auto* target = engine::RectTransform::Of(*game.Owner().FindDeep("target"));
	for (int i = 0; i < 300; ++i) {
		Wait(1.0 / 60);
		if (bar->Part() > target->AnchorMin().x + 0.04f && bar->Part() < target->AnchorMax().x - 0.04f) break;
	}
	Tap("<Keyboard>/space", 0.05f);
	Wait(4);
}

// Away from those who are after the player.
void MissionPlayer::HoldOut() {
	glm::vec3 way(0);
	for (const auto& npc : NpcsManager::Instance()->Npcs()) {
		if (!npc || !npc->Life().IsAngry) continue;
		const glm::vec3 from = Walker::Here() - npc->Owner().Position();
		way += engine::Normalised(glm::vec3(from.x, 0, from.z)) / std::max(1.f, glm::dot(from, from));
	}
	walker_.Run(way);
	Wait(0.2);
}

void MissionPlayer::UseNear(std::string_view tool, NpcController& npc) {
	const auto* usable = dynamic_cast<const engine::Component*>(CityPlayer::Character()->usableItem.Get());
	if (!usable) {
		std::vector<Throwable*> tools;
		for (const auto& thing : ThrowableManager::Instance->ThrowablesInScene()) {
			if (thing && thing->Owner().Name() == tool) tools.push_back(thing);
		}
		SortByWay(tools);
		if (tools.empty() || !PickUp(tools.front()->Owner())) return;
	}
	const engine::Ref<engine::Object> meant = &npc.Owner();
	++tries_;
	if (!meant || !Go(meant->Position(), 2)) return;
	walker_.Face(meant ? meant->Position() : Walker::Here());
	Tap("<Keyboard>/space", 0.3f);
	Wait(1);
}

}  // namespace game
