/*
 * Plays a mission through the game's own input, one action at a time. Win loops until the mission
 * is over or its time is up, and in each round Do picks an action from where the arrow leads, what
 * stands there and which task is open. The actions walk or drive there, press keys and wait for
 * the game to react. One that fails just returns, since the next round looks at the arrow afresh
 * and tries again. Time passes through Wait, which also adds it up, so limits are in seconds of
 * game.
 */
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
#include "engine/vehicle/Car.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/CustomizationShop.h"
#include "game/economy/ToolsShop.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopCell.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionNavigator.h"
#include "game/missions/MissionTaskKinds.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/city/FindMissionTarget.h"
#include "game/missions/city/NpcChase.h"
#include "game/missions/city/ThrowableDetector.h"
#include "game/missions/screens/MiniGameSelfi.h"
#include "game/missions/screens/MissionHUD.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcGait.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/events/GeneralKinds.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/player/Hands.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/things/Slippery.h"
#include "game/player/things/Throwable.h"
#include "game/ui/navigation/NavigationManager.h"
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

// Where the arrow leads.
engine::Object* Led() {
	return NavigationManager::Instance->ThingOf(NavigationManager::Goal::Mission);
}

// A place inside comes back from InCity as another spot, a place in the open as itself.
bool IsIndoors(const engine::Object& place) {
	return NavigationManager::Instance->InCity(place.Position()) != place.Position();
}

// So many metres from there, with nothing in between; the first that fits from this angle on.
glm::vec3 OpenPlace(const glm::vec3& target, float distance, int first = 0) {
	// Tries eight directions, 45 degrees apart: from 90 on it goes 90, 135 and so on up to 405,
	// which is 45 again. The ray ends a metre short of the target, so that the target's own
	// surroundings don't count as in the way. If nothing fits, the target's own place is the
	// answer.
	for (int angle = first; angle < first + 360; angle += 45) {
		const glm::vec3 way = engine::FromEuler({0, static_cast<float>(angle), 0}) * glm::vec3(0, 0, 1);
		const glm::vec3 place = target + way * distance;
		const auto& ground = engine::NavMesh::Current();
		if (ground.Nearest(place, 0.2f) && !ground.Raycast(place, target + way)) return place;
	}
	return target;
}

// Also once it is gone.
Walker::Place PlaceOf(engine::Object& thing) {
	// The function keeps the place it found when last asked, and goes on giving that one after the
	// thing has been destroyed.
	return [last = thing.Position(), ref = engine::Ref<engine::Object>(&thing)]() mutable {
		return last = ref ? ref->Position() : last;
	};
}

}  // namespace

// Walker and chauffeur get the counting Wait, not the bare one, so the time they take counts
// towards the limit in Win. Wait has to be declared before them, as members are set up in the
// order of declaration. It also holds `this`, so the object must stay where it was made.
MissionPlayer::MissionPlayer(const std::function<void(double)>& wait)
	: Wait([this, wait](double seconds) {
		  time_ += seconds;
		  wait(seconds);
	  }),
	  walker_(Wait),
	  chauffeur_(Wait) {}

// The mission may be destroyed while it is being played, hence the reference that is asked before
// each use. The limit is looked at only between actions, so the last one may run past it. A
// mission that is gone counts as won unless a failure was heard; one still running at the limit
// does not.
bool MissionPlayer::Win(Mission& mission, double seconds) {
	const engine::Ref<Mission> running = &mission;
	const double end = time_ + seconds;
	bool lost = false;
	// Hears the failure of whichever mission it is. The listener writes to a local variable, so it
	// has to be removed before this method returns.
	MissionsHandler::OnMissionFailed.Add(this, [&lost](Mission*, MissionFailReason) { lost = true; });
	while (running && !running->IsOver() && time_ < end) {
		LookAtRewards();
		if (CityPlayer::Character()->IsKnocked()) Tap("<Keyboard>/w", 0.2f);  // gets up
		if (!running || running->IsOver()) break;                             // meanwhile
		// A copy of the pointer, which keeps the task alive through Do even if the mission drops
		// it meanwhile.
		const auto task = running->Stage().tasks.front();
		Do(*task);
		// Some actions return without waiting; this makes time pass in every round, so that the
		// limit is reached in the end.
		Wait(0.1);
	}
	// A failure reported a little late is still heard before the listener goes.
	Wait(0.2);
	MissionsHandler::OnMissionFailed.RemoveAll(this);
	return !lost && (!running || running->HasEnded());
}

void MissionPlayer::StrikeSomebody() {
	// Goes on until no mission is loaded, for at most twenty tries; leaving a house uses up one of
	// them.
	for (int i = 0; i < 20 && !MissionsInitializer::Instance->initializedMissions.empty(); ++i) {
		if (CityPlayer::Character()->inHouse) {
			UseDoor();
			continue;
		}
		// A blank task serves only to ask who may be struck.
		const HitTask anybody;
		Strike(*MissionNavigator::Nearest(anybody.WhoCounts(anybody)));
	}
}

// Of the mission before, or of a new level: they lie over the city until somebody has seen them.
void MissionPlayer::LookAtRewards() {
	// Escape and enter take turns, beginning with escape, until the player can move again.
	for (int i = 0; i < 8 && CityPlayer::Character()->Frozen(); ++i) {
		Tap(i % 2 ? "<Keyboard>/enter" : "<Keyboard>/escape");
		Wait(1);
	}
}

void MissionPlayer::Tap(std::string_view key, float seconds) {
	engine::Input::Current().Press(key);
	Wait(seconds);
	engine::Input::Current().Release(key);
	// Lets the game see the key released, so that a second tap counts as a new one.
	Wait(0.04);
}

// --- what there is to do

// Only what the arrow and the card say.
void MissionPlayer::Do(MissionTask& task) {
	engine::Object* place = Led();
	const auto* runner = engine::World::Current().Find<NpcChase>();
	if (!place && runner) place = &runner->Owner();  // in view
	if (!place) return As<HitTaskTimer>(task) ? HoldOut() : Wait(0.5);
	if (CityPlayer::IsInCar()) return Drive(task, *place);
	// With the player on one side of the door and the place on the other, this round only goes
	// through it; the next one deals with the place.
	if (CityPlayer::Character()->inHouse != IsIndoors(*place)) return UseDoor();
	const KeysArea& keys = *KeysArea::Instance;
	// The first kind that fits decides, so the order matters where a thing is of several kinds.
	if (place->Get<engine::Car>()) {
		// The offset is in the car's own axes, so the spot beside it turns with the car.
		Go(place->ToWorld({-1.6f, 0, 0}), 0.4f);
		Tap("<Keyboard>/q");
		Wait(1);
	} else if (place->Get<FindMissionTarget>()) {
		Go(place->Position(), 1.2f);
		Wait(2.5);
	} else if (place->Get<NpcController>()) {
		Meet(task, *place);
	} else if (place->Get<Throwable>()) {
		PickUp(*place);
	} else if (const auto* shop = place->Get<ToolsShop>()) {
		Buy(shop->specifytItem);
	} else if (place == &keys.carDealerShipInteractable->Owner()) {
		BuyCar(As<PurchaseCarTask>(task)->carName);
	} else if (place == &keys.customizationInteractable->Owner()) {
		Dress(*As<WearSpecificClothesTask>(task));
	} else if (As<ThrowTrashTaskScore>(task)) {
		// Asked before the props below, so that under this task a prop is thrown at and not
		// struck.
		ThrowAt(*place);
	} else if (place->Get<InteractableProps>()) {
		Strike(*place);
		if (As<InteractableEffectTask>(task)) Wait(2);
	} else if (place->Get<ThrowableDetector>()) {
		// What is put down there lies there, too.
		Go(place->Position() + glm::vec3(0.5f * static_cast<float>(task.progress), 0, -0.6f), 0.4f);
		// After two things put down, the third is let go a metre along x from where the first was.
		EmptyHands();
	} else if (place->GetInParents<SpawnSelfiNPCEvent>()) {
		SpoilSelfie(*place);
	} else if (place->Get<Slippery>()) {
		// Stops up to five metres short, so as not to step on it.
		Go(place->Position(), 5);
		Wait(1);
	} else {
		// The walk also ends when the arrow moves on, as the rest of the way would then be for
		// nothing.
		walker_.GoTo(PlaceOf(*place), 0.5f, 120, [&] { return task.IsFinished() || Led() != place; });
	}
}

void MissionPlayer::Meet(const MissionTask& task, engine::Object& person) {
	if (As<UseableItemTask>(task)) return UseNear(person);
	const auto* runner = As<MissionTaskChase>(task);
	// While the runner can't be hurt, the player only keeps within three metres; the blow comes in
	// a later round.
	if (runner && person.Get<NpcController>()->Life().Invincible) return void(Go(person.Position(), 3));
	task.IsDoneByHitting() ? Strike(person) : ThrowAt(person);
}

void MissionPlayer::Dress(const WearSpecificClothesTask& task) {
	auto& shop = *engine::World::Current().Find<CustomizationShop>(true);
	for (const auto& [slot, id] : task.customizationOutfit) shop.EquipItem(*shop.FindItem(slot, id));
	shop.SaveCustomData(true);
	// The outfit goes on through the shop itself, without its buttons, so the end of the visit is
	// announced by hand, after saving.
	GlobalEventSystem::Instance->CallEvent(GEvent::FinishedAvatarCustomization);
}

// --- how

// Where a task isn't about driving one gets out on the way.
void MissionPlayer::Drive(const MissionTask& task, const engine::Object& place) {
	const auto* travel = As<TravelTask>(task);
	if (travel && travel->byCar)
		chauffeur_.DriveTo(place.Position(), 2, 120, [&] { return task.IsFinished(); });
	else
		Tap("<Keyboard>/q");
	// Having got out, the player is on foot in the next round, and Do treats the place like any
	// other.
	Wait(1);
}

void MissionPlayer::UseDoor() {
	// Remembered from before the walk: the door needs no key, and the walk ends once the player's
	// side differs from this.
	const bool inside = CityPlayer::Character()->inHouse;
	const engine::Object* door = engine::World::Current().FindObject(inside ? "Door out" : "Front door");
	walker_.GoTo([door] { return door->Position(); }, 0.2f, 60,
				 [inside] { return CityPlayer::Character()->inHouse != inside; });
	Wait(2);
}

void MissionPlayer::Strike(engine::Object& target) {
	// Space also uses an item held in the hands, as in UseNear, so they are emptied before the
	// blow.
	if (CityPlayer::Character()->Get<Hands>()->usableItem) EmptyHands();
	const Walker::Place place = PlaceOf(target);
	if (!walker_.GoTo(place, 0.95f, 40)) return;
	// They may walk on.
	walker_.Run(place() - Walker::Here());
	Tap("<Keyboard>/space");
	walker_.Stop();
	Wait(0.7);
}

void MissionPlayer::ThrowAt(engine::Object& target) {
	const Throwable* held = PlayersHands().GetCurrentThrowable();
	if (!held) return Wait(0.5);
	const ThrowableType type = held->throwableType;
	const Walker::Place place = PlaceOf(target);
	const auto* person = target.Get<NpcController>();
	const bool runs = person && person->Gait->Agent && glm::length(person->Gait->Agent->Velocity()) > 2;
	// A banana must land before their feet.
	// What is thrown at a bin from near by flies over it.
	const float distance = target.Get<TrashCan>()                                                 ? 5.4f
						   : runs                                                                 ? 3.6f
						   : type == ThrowableType::Banana || type == ThrowableType::OilContainer ? 3.f
																								  : 2.6f;
	constexpr float TooNear = 0.8f;  // metres less
	// GoTo is content anywhere within the distance and wouldn't step back by itself. At 2.6 metres
	// this applies below 1.8. Each time the search for a spot begins 45 degrees further on, so a
	// blocked throw isn't repeated from the same side.
	if (glm::distance(Walker::Here(), place()) < distance - TooNear)
		walker_.GoTo(OpenPlace(place(), distance, 45 * throws_++), 0.3f, 10);  // something may have stood in the way
	if (!walker_.GoTo(place, distance, 40)) return;
	auto& input = engine::Input::Current();
	const engine::Control stick("<Gamepad>/rightStick");
	// Whoever runs away is followed meanwhile, and hit where they are about to be.
	glm::vec3 before = place();
	constexpr float Look = 0.1f;  // seconds
	constexpr float Flight = 0.4f;
	for (int i = 0; i < 4; ++i) {
		Wait(Look);
		// Someone running at 3 metres a second moves 0.3 between two looks and is aimed at 1.2
		// metres ahead of where they are.
		const glm::vec3 pace = (place() - before) / Look;
		before = place();
		const glm::vec3 way = engine::Normalised(before + pace * Flight - Walker::Here());
		input.Set(stick, {way.x, way.z});
		if (glm::length(pace) > 2) walker_.Run(before - Walker::Here());
	}
	// The stick goes back to the middle only after the fourth aim, the freshest one; no key is
	// pressed for the throw.
	input.Set(stick, {0, 0});
	Wait(0.1);
	walker_.Stop();
	Wait(1);
}

void MissionPlayer::EmptyHands() {
	Tap("<Keyboard>/r");
	Wait(1.3);
}

bool MissionPlayer::PickUp(engine::Object& thing) {
	if (PlayersHands().pickedItem) EmptyHands();
	const glm::vec3 place = thing.Position();
	constexpr float TooNear = 0.5f;  // to see it before one's feet
	// Go would be satisfied at once from here, so the player first steps away and then comes back
	// to face the thing.
	if (glm::distance(Walker::Here(), place) < TooNear) Go(OpenPlace(place, 1.5f), 0.3f);
	if (!Go(place, 0.9f)) return false;
	walker_.Face(place);
	Tap("<Keyboard>/f");
	Wait(0.3);
	// Says only that the hands hold something; Do ignores it and goes by the arrow.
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
	// The cells are looked for after the shop has been opened. They are matched by index, so they
	// must stand in the same order as the shop's list.
	Open(*shop.Get<GenericInteractable>());
	const auto cells = engine::World::Current().FindAll<ToolsItemCell>();
	const auto index = static_cast<std::size_t>(offer - shop.Equipments().begin());
	if (index >= cells.size()) return;
	engine::Object& cell = cells[index]->Owner();
	// Scrolls the cell into view before its button is tapped.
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
	// A name that isn't on offer gives the index just past the last car, which the check below
	// turns away as long as there are no more cells than cars.
	const auto index = static_cast<std::size_t>(car - cars.begin());
	if (index >= cells.size()) return;
	engine::Pointers::Current().Tap(cells[index]->TheButton().Owner());
	Wait(0.5);
	engine::Pointers::Current().Tap(*engine::World::Current().FindObject("CarDealership/buy"));
	Wait(1.5);
}

void MissionPlayer::SpoilSelfie(const engine::Object& place) {
	MiniGameSelfi& game = *MissionHUD::Instance->missionInterruptSelfiUI;
	walker_.GoTo([at = place.Position()] { return at; }, 0.3f, 60, [&] { return game.Acive; });
	Wait(0.5);
	// The game didn't open on the way, so a later round tries again.
	if (!game.Acive) return Wait(1);
	const auto* bar = game.Owner().FindDeep("bar")->Get<engine::Slider>();
	const auto* target = engine::RectTransform::Of(*game.Owner().FindDeep("target"));
	// Watches for up to five seconds, 300 looks of a sixtieth each, and then presses in any case.
	// The margin keeps the press off the edges: a target from 0.4 to 0.6 is taken between 0.44 and
	// 0.56.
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
		// Nearer ones weigh more, by the square of the distance: 1/4 at two metres, 1/16 at four.
		// Within one metre the weight stays at 1, so that nobody very close outweighs all the
		// others without limit.
		way += engine::Normalised(glm::vec3(from.x, 0, from.z)) / std::max(1.f, glm::dot(from, from));
	}
	// There is no Stop here: the player keeps running until a later action changes it.
	walker_.Run(way);
	Wait(0.2);
}

void MissionPlayer::UseNear(engine::Object& person) {
	// The person may vanish during the walk, so they are asked for again before the player turns
	// to them.
	const engine::Ref<engine::Object> meant = &person;
	if (!Go(person.Position(), 2)) return;
	walker_.Face(meant ? meant->Position() : Walker::Here());
	Tap("<Keyboard>/space", 0.3f);
	Wait(1);
}

}  // namespace game
