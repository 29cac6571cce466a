/*
 * Lets a script look round the city and act in it. Half of the steps print what the world holds at
 * that moment, the others move the player or throw and let the driver pass time meanwhile.
 * Arguments arrive as a stream of words, and a step that cannot go on throws a DriverError. Places
 * are given as x and z, with the height taken from where the player is now.
 */
#include "game/start/CitySteps.h"

#include <iostream>

#include "engine/app/Driver.h"
#include "engine/base/Maths.h"
#include "engine/input/Input.h"
#include "engine/session/NetworkTransform.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Interface.h"
#include "game/npc/NpcController.h"
#include "game/online/cart/CartCheckPointManager.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/player/Walker.h"
#include "game/player/car/Chauffeur.h"
#include "game/player/things/Throwable.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/world/props/InteractableProps.h"

namespace game {
namespace {

using engine::Driver;
using engine::DriverError;

// Points into the world without owning anything, which holds because TellNear fills, sorts and
// prints its list without letting time pass.
struct Neighbour {
	float distance;
	std::string_view kind;
	const engine::Object* object;
};

// Goes before any use of CityPlayer::Place() that needs a player, so that an empty place ends the
// step with a message.
void NeedCity() {
	if (!CityPlayer::Place()) throw DriverError("nobody is in the city yet");
}

// Whom the player steers: somebody else in the lobby and in the games there.
const engine::Object& Figure() {
	// The first networked figure with input authority wins; the city's player is the fallback,
	// checked before it is dereferenced.
	for (const auto* figure : engine::World::Current().FindAll<engine::NetworkTransform>()) {
		if (figure->HasInputAuthority()) return figure->Owner();
	}
	NeedCity();
	return *CityPlayer::Place();
}

// Runs once for each component type, so an object that carries two of them is listed twice. The
// figure itself is left out by its address. The reach is inclusive: with 10, a thing at exactly 10
// m is listed and one at 10.1 m is not.
template <class T>
void Add(std::vector<Neighbour>& neighbours, std::string_view kind, float reach) {
	const engine::Object& figure = Figure();
	for (const T* found : engine::World::Current().FindAll<T>()) {
		const float distance = glm::distance(figure.Position(), found->Owner().Position());
		if (distance <= reach && &found->Owner() != &figure) neighbours.push_back({distance, kind, &found->Owner()});
	}
}

// "12.5 -30" gives x 12.5 and z -30 at the player's own height, so a difference from
// Walker::Here() lies flat.
glm::vec3 ReadPlace(std::istream& words) {
	glm::vec3 place(0);
	if (!(words >> place.x >> place.z)) throw DriverError("wants a place: x z");
	place.y = Walker::Here().y;
	return place;
}

void TellNear(Driver&, std::istream& words) {
	const engine::Object& figure = Figure();
	float reach = 0;
	// A missing or unreadable number falls back to 10 m, since a failed read would leave a reach
	// of 0.
	if (!(words >> reach)) reach = 10;
	std::vector<Neighbour> neighbours;
	Add<NpcController>(neighbours, "person", reach);
	Add<Throwable>(neighbours, "thing", reach);
	Add<InteractableProps>(neighbours, "prop", reach);
	Add<GenericInteractable>(neighbours, "place", reach);
	Add<engine::NetworkTransform>(neighbours, "player's", reach);
	Add<CartMiniGame::CartCheckPoint>(neighbours, "gate", reach);
	Add<CartMiniGame::CartFinishLine>(neighbours, "gate", reach);
	std::ranges::sort(neighbours, {}, &Neighbour::distance);
	const glm::vec3 here = figure.Position(), ahead = figure.Forward();
	std::cout << fmt::format("  you are at {:.1f} {:.1f}, looking {:.1f} {:.1f}\n", here.x, here.z, ahead.x, ahead.z);
	for (const Neighbour& neighbour : neighbours) {
		const glm::vec3 there = neighbour.object->Position();
		std::cout << fmt::format("  {:4.1f} m  {} {}, at {:.1f} {:.1f}\n", neighbour.distance, neighbour.kind,
								 neighbour.object->Name(), there.x, there.z);
	}
}

void TellArrow(Driver&, std::istream&) {
	NeedCity();
	const NavigationManager* arrows = NavigationManager::Instance;
	// The cast to void lets a function without a result print and leave in one statement.
	if (!arrows || !arrows->Guides(NavigationManager::Goal::Mission)) return void(std::cout << "  no arrow\n");
	const glm::vec3 there = arrows->PlaceOf(NavigationManager::Goal::Mission);
	const engine::Object* thing = arrows->ThingOf(NavigationManager::Goal::Mission);
	std::cout << fmt::format("  to {}, at {:.1f} {:.1f}; you are at {:.1f} {:.1f}\n", thing ? thing->Name() : "a place",
							 there.x, there.z, Walker::Here().x, Walker::Here().z);
}

void TellHand(Driver&, std::istream&) {
	const auto* hand = engine::World::Current().Find<TutorialIndicator>();
	if (!hand || !hand->IsPointing()) return void(std::cout << "  no hand\n");
	// Printed as a share of the screen: 960 on a screen 1920 wide is 0.50.
	const glm::vec2 place = hand->Target() / engine::Interface::Current().Screen();
	const auto under = engine::Interface::Current().Under(hand->Target());
	std::cout << fmt::format("  at {}, {:.2f} {:.2f}\n", under.empty() ? "the city" : under.front()->Owner().Name(),
							 place.x, place.y);
}

void Walk(Driver& driver, std::istream& words) {
	NeedCity();
	// The walker passes time through the driver's Wait, so the game goes on while GoTo steers.
	Walker walker([&](double seconds) { driver.Wait(seconds); });
	if (!walker.GoTo(ReadPlace(words)))
		throw DriverError(fmt::format("got no farther than {:.1f} {:.1f}", Walker::Here().x, Walker::Here().z));
}

void Drive(Driver& driver, std::istream& words) {
	if (!CityPlayer::IsInCar()) throw DriverError("nobody is in a car");
	Chauffeur chauffeur([&](double seconds) { driver.Wait(seconds); });
	if (!chauffeur.DriveTo(ReadPlace(words)))
		throw DriverError(fmt::format("got no farther than {:.1f} {:.1f}", Walker::Here().x, Walker::Here().z));
}

void Throw(Driver& driver, std::istream& words) {
	NeedCity();
	// Only the direction counts, not the distance: from 10 10 towards 13 14 the difference is 3 4,
	// and the stick gets 0.6 0.8. World x goes to the stick's x and world z to its y.
	const glm::vec3 way = engine::Normalised(ReadPlace(words) - Walker::Here());
	const engine::Control stick("<Gamepad>/rightStick");
	engine::Input::Current().Set(stick, {way.x, way.z});
	driver.Wait(0.4);
	// Back to the middle after 0.4 seconds of aiming; the next step waits another half second.
	engine::Input::Current().Set(stick, {0, 0});
	driver.Wait(0.5);
}

}  // namespace

void CitySteps::Teach() {
	Driver::Teach("near", TellNear);
	Driver::Teach("arrow", TellArrow);
	Driver::Teach("hand", TellHand);
	Driver::Teach("walk", Walk);
	Driver::Teach("drive", Drive);
	Driver::Teach("throw", Throw);
}

}  // namespace game
