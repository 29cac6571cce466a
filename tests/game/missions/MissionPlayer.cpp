#include "tests/game/missions/MissionPlayer.h"

#include "engine/input/Input.h"
#include "engine/ui/Focus.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "game/account/profile/GameManager.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/CustomizationShop.h"
#include "game/economy/ToolsShop.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopUI.h"
#include "game/missions/FindMissionTarget.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTargetLocation.h"
#include "game/missions/MissionTaskKinds.h"
#include "game/missions/NpcChase.h"
#include "game/missions/screens/MiniGameSelfi.h"
#include "game/missions/screens/MissionHUD.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/things/Throwable.h"
#include "game/player/things/ThrowableManager.h"
#include "game/start/WorldManager.h"
#include "game/world/KeysArea.h"
#include "game/world/props/InteractableProps.h"
#include "game/world/props/TrashCan.h"

namespace game {
namespace {

template <class T>
const T* As(const MissionTask& task) {
	return dynamic_cast<const T*>(&task);
}

Player_Pick& Hands() {
	return *CityPlayer::Character()->Get<Player_Pick>();
}

const PeopleFilter* FilterOf(const MissionTask& task) {
	if (const auto* count = As<CountPeopleTask>(task)) return count;
	return As<MissionTaskScore>(task);
}

bool Fits(const MissionTask& task, const NpcController& npc) {
	if (!npc.Owner().IsActive() || npc.Invincible) return false;
	if (As<UseableItemTask>(task) && npc.IsSitting) return false;  // they only nod to the music
	const PeopleFilter* filter = FilterOf(task);
	if (!filter) return true;
	const auto has = [&](const auto& list, auto member) {
		return std::ranges::find(list, npc.npcId, member) != list.end();
	};
	if (task.area != Area::Any && npc.area != task.area) return false;
	if (filter->objectiveTargetNPC && !has(task.taskNpcData, &TaskNpcData::npcId)) return false;
	const EventType wanted = filter->npcRole.eventType;
	if (wanted != EventType::None && (!npc.npcEvent || npc.npcEvent->eventType != wanted)) return false;
	// A rule may forbid those who dance.
	if (task.rule == GEvent::HitRole && npc.activeAction == NpcAction::TiktokDance) return false;
	return !filter->isUnique || !has(task.targetIds, std::identity());
}

}  // namespace

bool MissionPlayer::Win(Mission& mission, int moves) {
	const engine::Ref<Mission> running = &mission;
	for (; moves > 0 && running && !running->IsOver(); --moves) {
		LookAtRewards();
		GetUp();
		if (!running || running->IsOver()) break;  // while they looked
		const auto task = running->Stage().tasks.front();
		Do(*task);
	}
	Wait(0.2);
	return !running || running->HasEnded();
}

// Of the mission before, or of a new level: they lie over the city until somebody has seen them.
void MissionPlayer::LookAtRewards() {
	for (int i = 0; i < 8 && CityPlayer::Character()->Frozen(); ++i) {
		Tap(i % 2 ? "<Keyboard>/enter" : "<Keyboard>/escape");
		Wait(1);
	}
}

void MissionPlayer::Go(const glm::vec3& place) {
	WorldManager::Instance->ShouldTeleportPlayer = true;
	WorldManager::Instance->TeleportPlayer({place.x, 0.2f, place.z});
	Wait(0.07);
}

void MissionPlayer::Tap(std::string_view key, float seconds) {
	engine::Input::Current().Press(key);
	Wait(seconds);
	engine::Input::Current().Release(key);
	Wait(0.04);
}

// --- what there is to do

void MissionPlayer::Do(MissionTask& task) {
	Wait(0.2);
	if (const auto* wear = As<WearSpecificClothesTask>(task)) {
		auto& shop = *engine::World::Current().Find<CustomizationShop>(true);
		for (const auto& [slot, id] : wear->customizationOutfit) shop.EquipItem(*shop.FindItem(slot, id));
		shop.SaveCustomData(true);
		GlobalEventSystem::Instance->CallEvent(GEvent::FinishedAvatarCustomization);
	} else if (const auto* item = As<PurchaseItemTask>(task)) {
		ToolsShop& shop = *KeysArea::Instance->toolsShop;
		const auto offer = std::ranges::find(shop.Equipments(), item->equipmentIndex, &Equipment::equipment);
		shop.BuyItem(static_cast<int>(offer - shop.Equipments().begin()));
		Wait(0.5);
	} else if (const auto* car = As<PurchaseCarTask>(task)) {
		BuyCar(car->carName);
	} else if (As<TravelTask>(task)) {
		Go(task.missionTargetLocation->Owner().Position());
		Wait(0.5);
	} else if (const auto* delivery = As<DeliveryTask>(task)) {
		if (Take(delivery->throwableType) && task.missionTargetLocation)
			Go(task.missionTargetLocation->Owner().Position());
		Wait(0.5);
	} else if (const auto* pick = As<PickupItemTask>(task)) {
		PickUp(task.mission->uniqueItems.at(pick->itemId)->Owner());
	} else if (As<FindTargetTask>(task)) {
		const auto hidden = engine::World::Current().FindAll<FindMissionTarget>();
		if (!hidden.empty()) Go(hidden[tries_++ % hidden.size()]->Owner().Position() + glm::vec3(1, 0, 0));
		Wait(2.5);
	} else if (const auto* hit = As<InteractableHitTask>(task)) {
		const auto isMeant = [&](const InteractableProps* prop) {
			return prop->interactableType == hit->interactableType &&
				   std::ranges::find(task.targetIds, std::to_string(prop->Owner().Id())) == task.targetIds.end();
		};
		const auto props = engine::World::Current().FindAll<InteractableProps>();
		std::vector<InteractableProps*> meant;
		std::ranges::copy_if(props, std::back_inserter(meant), isMeant);
		if (!meant.empty()) Strike(meant[tries_ / 4 % meant.size()]->Owner());
	} else if (const auto* effect = As<InteractableEffectTask>(task)) {
		if (task.missionTargetLocation) Go(task.missionTargetLocation->Owner().Position());
		Wait(2);  // until people have come
		for (InteractableProps* prop : engine::World::Current().FindAll<InteractableProps>()) {
			if (prop->interactableType == effect->interactableType && !task.IsFinished()) Strike(prop->Owner());
		}
	} else if (As<InterruptSelfieTask>(task)) {
		SpoilSelfie();
	} else if (As<HitTaskTimer>(task) && task.progress >= task.threshold) {
		HoldOut();
	} else if (const auto* zone = As<ThrowItemAtPositionTask>(task)) {
		// What is put down there lies there too.
		if (!Take(zone->throwableType)) return;
		const float aside = 0.5f * static_cast<float>(task.progress);
		Go(zone->areaTaskPosition + glm::vec3(aside, 0, -0.6f));
		Tap("<Keyboard>/r");
		Wait(1);
	} else if (As<ThrowTrashTaskScore>(task)) {
		const auto* can = engine::World::Current().Find<TrashCan>();
		if (static_cast<const MissionTaskScore&>(task).score < 1)
			ThrowAt(ThrowableType::Trash, can->Owner().Position());
		Wait(1);
	} else if (const auto* score = As<MissionTaskScore>(task); score && score->score >= 1) {
		Wait(2);  // until the bar is empty
	} else if (As<MissionTaskChase>(task)) {
		auto* runner = engine::World::Current().Find<NpcChase>();
		if (!runner) return;
		const auto* thrown = As<ThrowTaskChase>(task);
		if (runner->Get<NpcController>()->Invincible) {
			Go(runner->Owner().Position() - 3.f * runner->Owner().Forward());
			Wait(2.5);
		} else if (thrown) {
			ThrowAt(thrown->throwableType, runner->Owner().Position() + runner->Owner().Forward());
		} else {
			// From ahead, where they are about to be.
			const glm::vec3 way = runner->Owner().Forward();
			StandBefore(runner->Owner().Position() + 0.6f * way, 1.2f, {way, ""});
			Tap("<Keyboard>/space");
			Wait(0.4);
		}
	} else if (NpcController* npc = Somebody(task)) {
		if (const auto* thrown = As<ThrowableTaskGeneric>(task))
			ThrowAt(thrown->throwableType, npc->Owner().Position());
		else if (const auto* points = As<ThrowableTaskScore>(task))
			ThrowAt(points->throwableType, npc->Owner().Position());
		else if (As<NpcSlipTask>(task) || As<NpcSlipScore>(task))
			ThrowAt(ThrowableType::OilContainer, npc->Owner().Position());
		else if (const auto* tool = As<UseableItemTask>(task))
			UseNear(tool->useableType == IUsable::UsableType::PaintGun ? "PaintGun" : "Drum", *npc);
		else
			Strike(npc->Owner());
	}
}

// One of the nearest who count; where nobody is, people come after a while.
NpcController* MissionPlayer::Somebody(const MissionTask& task) {
	const glm::vec3 here = CityPlayer::Place()->Position();
	const bool onTheirFeet = As<NpcSlipTask>(task) || As<NpcSlipScore>(task);
	std::vector<NpcController*> people;
	for (const auto& npc : NpcsManager::Instance()->Npcs()) {
		if (npc && Fits(task, *npc) && !(onTheirFeet && npc->IsSitting)) people.push_back(npc);
	}
	std::ranges::sort(people, {}, [&](const auto* npc) { return glm::distance(here, npc->Owner().Position()); });
	constexpr std::size_t Near = 4;
	if (!people.empty()) return people[tries_ / 2 % std::min(people.size(), Near)];
	const Area area = task.area == Area::Any ? Area::Park : task.area;
	Go(LocationManager::instance->GetAreaPosition(area)->Position() + glm::vec3(0, 0, 6));
	Wait(3);
	return nullptr;
}

// --- how

const MissionPlayer::Side& MissionPlayer::NextSide() {
	static constexpr std::array<Side, 4> Sides{{{{0, 0, -1}, "<Keyboard>/upArrow"},
												{{-1, 0, 0}, "<Keyboard>/rightArrow"},
												{{1, 0, 0}, "<Keyboard>/leftArrow"},
												{{0, 0, 1}, "<Keyboard>/downArrow"}}};
	return Sides[tries_++ % Sides.size()];
}

// Somebody may have struck back.
void MissionPlayer::GetUp() {
	for (int i = 0; i < 20 && CityPlayer::Character()->IsKnocked(); ++i) Tap("<Keyboard>/w", 0.4f);
}

void MissionPlayer::StandBefore(const glm::vec3& target, float distance, const Side& side) {
	Go(target + distance * side.from);
	engine::Object& player = CityPlayer::Character()->Owner();
	player.LookAt({target.x, player.Position().y, target.z});
	CityPlayer::Character()->desiredDirection = player.Forward();
}

void MissionPlayer::Strike(engine::Object& target) {
	StandBefore(target.Position(), 1, NextSide());
	Tap("<Keyboard>/space");
	Wait(0.7);
}

void MissionPlayer::ThrowAt(ThrowableType type, const glm::vec3& target) {
	if (!Take(type)) return;
	const Side& side = NextSide();
	StandBefore(target, 2.6f, side);
	engine::Input::Current().Press(side.aim);
	Wait(0.5);
	engine::Input::Current().Release(side.aim);
	Wait(1.2);
}

bool MissionPlayer::Take(ThrowableType type) {
	Player_Pick& hands = Hands();
	const Throwable* held = hands.GetCurrentThrowable();
	if (held && held->throwableType == type) return true;
	for (int i = 0; i < 3; ++i) {
		const auto lying = MissionSystem::instance->GetThrowables(type);
		if (!lying.empty() && PickUp(lying[tries_ / 2 % lying.size()]->Owner())) return true;
		// The shop has it, and tosses it over.
		ToolsShop& shop = *KeysArea::Instance->toolsShop;
		const Equipments wanted = MissionItemsHolder::ConvertToEquipments(type);
		const auto offer = std::ranges::find(shop.Equipments(), wanted, &Equipment::equipment);
		if (offer == shop.Equipments().end()) return false;
		GameManager::Instance->PlayerData.IncreaseMoney(500);
		Go(shop.Owner().Position() - glm::vec3(0, 0, 3));
		shop.BuyItem(static_cast<int>(offer - shop.Equipments().begin()));
		Wait(1);
	}
	return false;
}

bool MissionPlayer::PickUp(engine::Object& thing) {
	GetUp();
	if (Hands().pickedItem) {
		Tap("<Keyboard>/r");
		Wait(1.6);
	}
	StandBefore(thing.Position(), 0.8f, NextSide());
	Wait(0.3);
	Tap("<Keyboard>/f");
	Wait(0.3);
	return Hands().pickedItem;
}

void MissionPlayer::BuyCar(const std::string& name) {
	const auto& cars = engine::World::Current().Find<CarShop>(true)->Cars();
	const auto car = std::ranges::find(cars, name, &CarShopItem::address);
	// Only a career earns the money for the others.
	if (car->price > 0) return GlobalEventSystem::Instance->CallEvent(GEvent::CarPurchased, {.stringData = name});
	auto& dealership = *engine::World::Current().Find<CarShopUI>(true);
	dealership.OpenMenu();
	Wait(1);
	dealership.OnCarButtonClicked(static_cast<int>(car - cars.begin()));
	dealership.SelectCar();
	Wait(1);
}

void MissionPlayer::SpoilSelfie() {
	MiniGameSelfi& game = *MissionHUD::Instance->missionInterruptSelfiUI;
	for (const auto& npc : NpcsManager::Instance()->Npcs()) {
		if (!npc || !npc->inEvent || !npc->npcEvent) continue;
		const engine::Object& lead = npc->Owner();
		Go(lead.Position() - 1.3f * lead.Right() - 0.2f * lead.Forward());
		Wait(1);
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

// Runs in a circle, out of their reach.
void MissionPlayer::HoldOut() {
	way_ += 0.25f;
	const glm::vec3 here = CityPlayer::Place()->Position();
	Go(here + 1.4f * glm::vec3(std::cos(way_), 0, std::sin(way_)));
}

void MissionPlayer::UseNear(std::string_view tool, NpcController& npc) {
	const auto* usable = dynamic_cast<const engine::Component*>(CityPlayer::Character()->usableItem.Get());
	if (!usable) {
		for (const auto& thing : ThrowableManager::Instance->ThrowablesInScene()) {
			if (thing && thing->Owner().Name() == tool && PickUp(thing->Owner())) break;
		}
	}
	StandBefore(npc.Owner().Position(), 2, NextSide());
	Tap("<Keyboard>/space", 0.3f);
	Wait(2);
}

}  // namespace game
