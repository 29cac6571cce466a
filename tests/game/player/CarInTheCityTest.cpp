/*
 * Tries out the player's car: getting in and out, driving, calling, resetting, boosting and
 * replacing it, and how steps, traffic, water and people go with it. Tests in CarInTheCity begin
 * with Open, which loads the city and fills player and car; most then park the car and put the
 * player beside it before q is pressed. CarOnAFloor has just a car, a floor and what a test adds.
 * Time is stepped by sixtieths of a second, and a few loops wait for the real clock as well.
 */
#include <set>

#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/camera/CameraBrain.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/content/Template.h"
#include "engine/input/Input.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/sound/AudioSource.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RectTransform.h"
#include "engine/vehicle/Car.h"
#include "engine/vehicle/Traffic.h"
#include "engine/vehicle/TrafficCar.h"
#include "game/core/GameSettings.h"
#include "game/economy/daily/DailyRewardMenu.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcScares.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/CarBoost.h"
#include "game/player/car/CarReset.h"
#include "game/player/car/Car_Exit.h"
#include "game/player/car/Car_Input.h"
#include "game/player/car/GarageStatus.h"
#include "game/player/car/JoyStickCarUI.h"
#include "game/player/car/Player_Ride.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/UserControl.h"
#include "game/sound/SoundEmitter.h"
#include "game/sound/SoundManager.h"
#include "game/start/PlayersCar.h"
#include "game/start/WorldManager.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/navigation/IndicatorSystemUI.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "tests/game/player/CarInTheCity.h"

namespace {

using namespace engine;
using namespace game;

// A car alone on a wide floor.
class CarOnAFloor : public CoreFixture {
protected:
	CarOnAFloor() {
		// A metre thick with its middle at -0.5, so the floor's top is at zero. The half second
		// below lets the car settle on it.
		Block({0, -0.5f, 0}, {400, 1, 400});
		car = Content::Load<Template>("SportsCar").Spawn().Get<Car>();
		Run(0.5f);
	}
	Object& Block(const glm::vec3& place, const glm::vec3& size) {
		Object& block = world.Create("Block");
		block.SetPosition(place);
		block.Add<BoxCollider>().SetSize(size);
		return block;
	}
	void Run(float seconds) {
		// The small threshold keeps a rounding rest from costing one more step: 0.1 seconds are
		// six steps. Zero seconds are none.
		for (; seconds > 0.001f; seconds -= 1 / 60.f) world.Step(1.0 / 60);
	}
	Car* car = nullptr;
};

}  // namespace

TEST_F(CarInTheCity, IsDrivenAndLeft) {
	Open("Convertible");
	ASSERT_TRUE(car);
	ParkAt({7.5f, 0.1f, -20});
	StandBesideTheCar();
	const auto isOnTheMap = [this] {
		// The map works off its requests first, so the answer is about now and not about its last
		// look.
		WorldMap::Instance->CheckIconRequests();
		return WorldMap::Instance->Icons().contains(car->Owner().Find("On the map")->Id());
	};
	EXPECT_TRUE(isOnTheMap()) << "so that one finds it again";
	Hold("<Keyboard>/q", 0.1f);
	ASSERT_TRUE(CityPlayer::IsInCar());
	EXPECT_FALSE(isOnTheMap());
	EXPECT_FALSE(player->Owner().IsActive());
	EXPECT_EQ(NavigationManager::Instance->_player.Get(), &car->Owner()) << "the arrows follow the car";
	EXPECT_TRUE(CameraManager::Instance()->GetCam(CameraIDs::Car)->IsActive());
	const Object& seat = *car->Owner().Find("Seat");
	EXPECT_EQ(seat.ChildCount(), 1) << "an open car shows who drives it";
	Hold("<Keyboard>/w", 2);
	// It started at z -20 and looks along z, so in two seconds it has to come more than ten
	// metres.
	EXPECT_GT(car->CurrentSpeed(), 10);
	EXPECT_GT(car->Owner().Position().z, -10);
	const AudioSource& motor = *car->Owner().Find("Engine")->Get<AudioSource>();
	EXPECT_TRUE(motor.IsPlaying());
	// Stops the game's time, while Run still steps the world. It has to be set back to 1 before
	// the drive goes on.
	Clock::SetScale(0);
	Run(0.05f);
	EXPECT_FALSE(motor.IsPlaying()) << "over the pause menu";
	Clock::SetScale(1);
	Hold("<Keyboard>/space", 2.5f);
	Hold("<Keyboard>/q", 0.1f);
	EXPECT_FALSE(CityPlayer::IsInCar());
	EXPECT_TRUE(isOnTheMap());
	EXPECT_TRUE(player->Owner().IsActive());
	Run(2);
	EXPECT_EQ(seat.ChildCount(), 0);
	const float apart = glm::distance(player->Owner().Position(), car->Owner().Position());
	// Far enough to be outside the body, near enough to be still beside the car.
	EXPECT_GT(apart, 1.2f);
	EXPECT_LT(apart, 3);
	EXPECT_LT(player->Owner().Position().y, 0.3f) << "on the ground";
	const glm::vec3 parked = car->Owner().Position();
	Hold("<Keyboard>/d", 1.5f);
	EXPECT_LT(glm::distance(parked, car->Owner().Position()), 0.05f) << "nobody pushes it away";
}

TEST_F(CarInTheCity, IsEnteredAndLeftWithOnePressEach) {
	Open("Hatchback");
	ASSERT_TRUE(car);
	ParkAt({7.5f, 0.1f, -20});
	// Whichever of the two was switched on last, as by a call, has its frame after the other.
	for (Object* later : {&car->Owner(), &player->Owner(), &car->Owner()}) {
		// The car, the player and the car again go last, so both orders are tried. If one press
		// counted for both, the player would get in and out at once and the first check would
		// fail.
		later->SetActive(false);
		later->SetActive(true);
		StandBesideTheCar();
		Hold("<Keyboard>/q", 0.1f);
		EXPECT_TRUE(CityPlayer::IsInCar()) << later->Name();
		Hold("<Keyboard>/q", 0.1f);
		EXPECT_FALSE(CityPlayer::IsInCar()) << later->Name();
	}
}

TEST_F(CarInTheCity, IsDrivenAndLeftWithTheFingersToo) {
	Open("Convertible");
	ASSERT_TRUE(car);
	Controls::SetByTouch(true);
	ParkAt({7.5f, 0.1f, -20});
	StandBesideTheCar();
	player->desiredDirection = -car->Owner().Right();
	Run(0.6f);
	Hold("<Keyboard>/q", 0.1f);  // what the sign over the car stands for
	ASSERT_TRUE(CityPlayer::IsInCar()) << "also with one's back to it";
	// Half of a pedal's size is its middle in its own coordinates; ToScreen makes that a point to
	// touch. It is looked up anew each time, so it holds wherever the pedal is now.
	const auto middleOf = [&](std::string_view pedal) {
		const RectTransform& place = *RectTransform::Of(*world.Find<JoyStickCarUI>()->Owner().Find(pedal));
		return place.ToScreen(place.Size() * 0.5f);
	};
	const auto touch = [&](std::string_view pedal, float seconds) {
		Input::Current().TouchBegan(1, middleOf(pedal));
		Run(seconds);
		Input::Current().TouchEnded(1, middleOf(pedal));
		Run(0.04f);
	};
	touch("faster", 2);
	EXPECT_GT(car->CurrentSpeed(), 10);
	Input::Current().TouchBegan(1, middleOf("faster"));
	Run(0.1f);
	// The same finger, never lifted: the first pedal has to let go and the second take over
	// without a new touch.
	Input::Current().TouchMoved(1, middleOf("slower"));
	Run(1);
	EXPECT_LT(car->CurrentSpeed(), 5) << "under a thumb that has slid from one pedal to the other";
	Input::Current().TouchEnded(1, middleOf("slower"));
	Run(0.04f);
	// Zero seconds run no step, so the touch begins and ends before the game has a frame. It must
	// count all the same.
	touch("exit", 0);
	EXPECT_FALSE(CityPlayer::IsInCar()) << "by the shortest tap";

	// Whoever has touched the screen may still reach for the keys.
	Hold("<Keyboard>/q", 0.1f);
	ASSERT_TRUE(CityPlayer::IsInCar());
	const glm::vec3 before = car->Owner().Position();
	Hold("<Keyboard>/r", 0.1f);
	EXPECT_GT(glm::distance(car->Owner().Position(), before), 3) << "back on the street";
	Hold("<Keyboard>/q", 0.1f);
	EXPECT_FALSE(CityPlayer::IsInCar());
}

TEST_F(CarInTheCity, StaysInThePictureOfAnUprightScreen) {
	Open("Convertible");
	ASSERT_TRUE(car);
	Interface::Current().SetScreen({720, 1280});
	ParkAt({7.5f, 0.1f, -20});
	StandBesideTheCar();
	Hold("<Keyboard>/q", 0.1f);
	ASSERT_TRUE(CityPlayer::IsInCar());
	const Camera& eye = *world.Find<CameraBrain>()->Get<Camera>();
	for (const float turned : {90.f, 270.f}) {
		// Both drives are on one street at z 42: from x -60 at 90 degrees, and from -10 back at
		// 270.
		car->Owner().SetPose({turned < 180 ? -60.f : -10.f, 0.1f, 42}, FromEuler({0, turned, 0}));
		Input::Current().Press("<Keyboard>/w");
		for (int i = 0; i < 25; ++i) {
			Run(0.1f);
			const float across = eye.WorldToScreen(car->Owner().Position()).x / 720;
			if (i <= 10) continue;  // the view follows from where it was
			// Zero is the left edge and one the right. Between 0.15 and 0.85 the car's middle is
			// at pixel 108 to 612 of 720.
			EXPECT_NEAR(across, 0.5f, 0.35f) << turned << " degrees, at " << car->CurrentSpeed() << " m/s";
		}
		EXPECT_GT(car->CurrentSpeed(), 10);
		// Let go before the next turn, which places the car anew and must not start with the key
		// down.
		Input::Current().Release("<Keyboard>/w");
	}
}

TEST_F(CarOnAFloor, LetsTheRiderOutWhereThereIsRoom) {
	auto& exit = *car->Get<Car_Exit>();
	// The blocks stay, so each row takes away one more way out. The first stands 50 metres off and
	// blocks nothing: the left side is chosen. Then come right, front and back, and with all four
	// blocked the car's own place is left.
	const struct {
		glm::vec3 wall, spot;
	} steps[] = {{{0, 0, 50}, {-2, 0.5f, 0}},
				 {{-2.5f, 1, 0}, {2, 0.5f, 0}},
				 {{2.5f, 1, 0}, {0, 0.5f, 3}},
				 {{0, 1, 2.9f}, {0, 0.5f, -3}},
				 {{0, 1, -2.9f}, {0, 0.5f, 0}}};
	for (const auto& step : steps) {
		Block(step.wall, {0.2f, 3, 0.2f});
		// The physics needs a few steps to know the new block before the exits are checked.
		Run(0.1f);
		EXPECT_LT(glm::distance(exit.CheckExits(), step.spot), 0.1f) << step.spot.x << " " << step.spot.z;
	}
	int left = 0;
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, car, [&] { ++left; });
	exit.EjectPlayer();
	EXPECT_EQ(left, 0) << "nobody sat in it";
}

TEST_F(CarInTheCity, ComesWhenItIsCalled) {
	Open("Hatchback");
	player->inHouse = false;
	struct {
		const char* where;
		glm::vec3 player;
	} const places[] = {{"on the pavement", {10.5f, 0.2f, 20}},
						{"on the street", {2.5f, 0.1f, 2}},
						{"in the park", {-42, 0.2f, 0}},
						{"at a crossing", {9.5f, 0.2f, -40.5f}},
						{"on a crossing", {93, 0.1f, 42}}};
	for (const auto& place : places) {
		// Far from all the places below, so that each call really has to fetch it.
		ParkAt({-177, 0.1f, -100});
		player->Owner().SetPosition(place.player);
		Run(1);
		world.Find<CallCar>()->StartCallCar();
		// Steps go on until 0.3 seconds have passed on the real clock. A fixed number of them
		// could be over too soon for whatever goes by that clock.
		const double due = Clock::RealNow() + 0.3;
		while (Clock::RealNow() < due) world.Step(1.0 / 60);
		Run(1);
		const glm::vec3 there = car->Owner().Position();
		const float away = glm::distance(there, player->Owner().Position());
		EXPECT_GT(away, 1.5f) << place.where;
		EXPECT_LT(away, 50) << place.where;
		const Object& sign = *IndicatorSystemUI::instance->Owner().Find("pointer");
		EXPECT_EQ(sign.IsActive(), away > 8) << "shown to whoever called it " << place.where;
		EXPECT_LT(there.y, 0.05f) << "with all wheels on the street, called " << place.where;
		const glm::vec3 looks = car->Owner().Forward();
		// The larger part of the direction is near 1 just along x or z, as the streets run. Five
		// degrees off gives 0.996 and passes, 45 degrees gives 0.71.
		EXPECT_GT(std::max(std::abs(looks.x), std::abs(looks.z)), 0.99f) << "along the street, called " << place.where;
		constexpr float apart = 90, crossing = 10;  // metres between two streets, and to where one waits
		// The distance to the nearest multiple of 90: both 80 and 100 give 10.
		const auto toNext = [](float way) { return std::abs(std::remainder(way, apart)); };
		// Streets lie at x 2.5 and z -47.5, and again every 90 metres. A crossing is near both, so
		// one distance must exceed 10. At (2.5, 20) they are 0 and 22.5, which is fine; at (2.5,
		// 42.5) both are 0.
		EXPECT_GT(std::max(toNext(there.x - 2.5f), toNext(there.z + 47.5f)), crossing) << place.where;
	}
	const glm::vec3 seen = car->Owner().Position();
	// Four metres from the car, where a call must leave it standing.
	player->Owner().SetPosition(seen + glm::vec3(4, 0.2f, 0));
	Run(1);
	world.Find<CallCar>()->StartCallCar();
	Run(1);
	EXPECT_LT(glm::distance(seen, car->Owner().Position()), 0.05f) << "it can be seen already";
}

TEST_F(CarInTheCity, GetsOutOfAnyCorner) {
	Open("Hatchback");
	const glm::vec3 corners[] = {{10.5f, 0.2f, 20}, {-42, 0.2f, 0}, {60, 0.2f, 90}};
	for (const glm::vec3& corner : corners) {
		car->NormalState();
		ParkAt(corner);
		// Turned one way on some corners and the other way on the rest, so that keeping the
		// direction isn't just luck.
		const float faced = corner.x > 0 ? 0.f : 180.f;
		car->Owner().SetRotation(FromEuler({0, faced, 0}));
		const glm::vec3 drove = car->Owner().Forward();
		car->Get<CarReset>()->Reposition();
		// At zero the two directions are at right angles. Less would mean that the car was turned
		// back against the way it drove.
		EXPECT_GT(glm::dot(car->Owner().Forward(), drove), -0.01f) << "it looks back";
		Run(1);
		const glm::vec3 there = car->Owner().Position();
		const auto street = NavMesh::Current().Nearest(corner, 60, NavMesh::AreaMask("Street"));
		// The car may stand up to ten metres further away than the closest point of the street.
		EXPECT_LT(glm::distance(there, corner), street->distance + 10) << "the nearest";
		EXPECT_TRUE(NavMesh::Current().Nearest(there, 0.5f, NavMesh::AreaMask("Street")));
		// Twelve metres ahead there must still be street. A car set down across it would look at
		// the pavement or a house.
		const glm::vec3 along = there + car->Owner().Forward() * 12.f;
		EXPECT_TRUE(NavMesh::Current().Nearest(along, 0.5f, NavMesh::AreaMask("Street"))) << "along it, not across";
	}

	car->NormalState();
	ParkAt({10.5f, -0.4f, 20});
	Run(0.5f);
	EXPECT_GT(car->Owner().Position().y, 0.1f) << "pressed into the pavement, it comes up again";

	// With its wheels in the air it is fetched by itself.
	player->Owner().SetPosition({10.5f, 0.2f, 20});
	Object& rock = world.Create("Rock");
	rock.SetPosition({2.5f, 0.4f, 60});
	// Its top is at 0.8, and it is narrow enough to carry the car between its wheels.
	rock.Add<BoxCollider>().SetSize({0.9f, 0.8f, 2});
	ParkAt({2.5f, 0.6f, 60});
	Run(4);
	// After four seconds it still lies there; two seconds later it must be on its way to the
	// player.
	EXPECT_NEAR(car->Owner().Position().z, 60, 1);
	Run(2);
	const double due = Clock::RealNow() + 0.3;
	while (Clock::RealNow() < due) world.Step(1.0 / 60);
	EXPECT_LT(glm::distance(car->Owner().Position(), player->Owner().Position()), 10);
}

TEST_F(CarInTheCity, IsCrossedWithStepsThatSoundLikeTheGround) {
	Open("");
	const auto heard = [&] {
		std::set<Ground> grounds;
		// A set, as several emitters may sound at once. Comparing it whole also shows that no step
		// on the previous ground is still heard. An emitter may have no data, hence the check.
		for (const SoundEmitter* emitter : world.FindAll<SoundEmitter>()) {
			if (emitter->Data() && emitter->Data()->sound == Sounds::PlayerWalkingSound)
				grounds.insert(emitter->Data()->ground);
		}
		return grounds;
	};
	// Held through all three places, so the steps never stop while the ground changes under them.
	Input::Current().Press("<Keyboard>/s");
	Run(0.3f);
	EXPECT_EQ(heard(), std::set{Ground::Wood}) << "at home";
	player->inHouse = false;
	player->Owner().SetPosition({-42, 0.2f, 4});
	Run(0.3f);
	EXPECT_EQ(heard(), std::set{Ground::Grass}) << "in the park";
	player->Owner().SetPosition({10.5f, 0.2f, 20});
	Run(0.3f);
	EXPECT_EQ(heard(), std::set{Ground::Stone}) << "on the pavement";
	Input::Current().Release("<Keyboard>/s");
	Run(0.1f);
	EXPECT_EQ(heard().size(), 0u);
}

TEST_F(CarInTheCity, HootsAtAPlayerWhoStandsInALane) {
	Open("");
	player->inHouse = false;
	const auto hoots = [&] {
		// The first horn that sounds decides, and it must belong to a car within 12 metres of the
		// player.
		for (const TrafficCar* other : world.FindAll<TrafficCar>()) {
			if (!other->Get<AudioSource>()->IsPlaying()) continue;
			EXPECT_LT(glm::distance(other->Owner().Position(), player->Owner().Position()), 12);
			return true;
		}
		return false;
	};
	auto& traffic = *Content::Load<Template>("CityTraffic").Spawn().Get<Traffic>();
	traffic.StartAround(player->Owner());
	// 160 looks, a quarter of a second apart, are 40 seconds at most. No step follows a hoot, so
	// the check after the loop still hears it.
	for (int looks = 0; looks < 160 && !hoots(); ++looks) {
		// Before one after the other, since some of them turn off.
		const auto& car = traffic.Cars()[static_cast<std::size_t>(looks / 16) % traffic.Cars().size()];
		// Every 16 looks, four seconds, the player is put 14 metres ahead of the next car. Looks
		// 32 to 47 belong to car 2, and the count starts over when there are fewer cars.
		if (looks % 16 == 0) player->Owner().SetPosition(car->Owner().ToWorld({0, 0.1f, 14}));
		Run(0.25f);
	}
	EXPECT_TRUE(hoots());
}

TEST_F(CarInTheCity, StopsAtThePondThatPeopleWadeInto) {
	Open("Hatchback");
	player->inHouse = false;
	const glm::vec3 pond(-22.5f, 0.2f, -22.5f);
	// Walks in from 11 metres and must get within 7 of the middle. The car, set down 15 metres
	// away and turned towards the water, must stay more than 9 away.
	player->Owner().SetPosition(pond + glm::vec3(0, 0, 11));
	Run(0.2f);
	Hold("<Keyboard>/s", 2.5f);
	EXPECT_LT(glm::distance(player->Owner().Position(), pond), 7);

	car->Owner().SetPose(pond + glm::vec3(0, 0, 15), engine::FromEuler({0, 180, 0}));
	Run(0.3f);
	StandBesideTheCar();
	Hold("<Keyboard>/q", 0.1f);
	ASSERT_TRUE(CityPlayer::IsInCar());
	Hold("<Keyboard>/w", 3);
	EXPECT_GT(glm::distance(car->Owner().Position(), pond), 9);
}

TEST_F(CarInTheCity, IsReplacedWithoutLosingItsRider) {
	Open("Hatchback");
	ParkAt({7.5f, 0.1f, -20});
	StandBesideTheCar();
	Hold("<Keyboard>/q", 0.1f);
	ASSERT_TRUE(CityPlayer::IsInCar());
	city->Get<PlayersCar>()->OnCarChange("Van", {7.5f, 0.1f, 10}, {1, 0, 0, 0});
	// No step runs between the two changes, so the second comes before the first has had a frame.
	city->Get<PlayersCar>()->OnCarChange("SportsCar", {7.5f, 0.1f, 10}, {1, 0, 0, 0});
	Run(0.5f);
	EXPECT_FALSE(CityPlayer::IsInCar());
	EXPECT_TRUE(player->Owner().IsActive());
	EXPECT_EQ(CityPlayer::Car()->Owner().Name(), "SportsCar") << "the one asked for last";
	// Neither the first car nor the one asked for in between is left over.
	EXPECT_EQ(world.FindAll<Car>(true).size(), 1u);
	city->Get<PlayersCar>()->OnCarChange("Nonsense", {7.5f, 0.1f, 10}, {1, 0, 0, 0});
	Run(0.5f);
	EXPECT_TRUE(CityPlayer::Car() && CityPlayer::Car()->Owner().IsActive()) << "better the old one than none";
}

TEST_F(CarOnAFloor, FliesFromABoostPadOnlyWhenItIsFastAndGoesForward) {
	Object& pad = Block({0, 0, 0}, {4, 2, 2});
	// A trigger lets the car drive through, so any height it gains comes from the boost and not
	// from a ramp.
	pad.Get<BoxCollider>()->SetTrigger(true);
	pad.Add<CarBoost>();
	const auto highest = [&](float speed) {
		// The car looks along z in all three runs, so at -25 it rolls over the pad backwards. It
		// starts 8 metres off on the side it comes from; at 15 m/s it gets there in about half a
		// second, within the second that is watched.
		car->Owner().SetPose({0, 0.02f, speed > 0 ? -8 : 8}, {1, 0, 0, 0});
		Run(0.1f);
		car->Body().SetVelocity({0, 0, speed});
		float top = 0;
		for (int i = 0; i < 60; ++i) {
			world.Step(1.0 / 60);
			top = std::max(top, car->Owner().Position().y);
		}
		return top;
	};
	EXPECT_LT(highest(15), 0.1f);
	EXPECT_LT(highest(-25), 0.1f);
	EXPECT_GT(highest(25), 0.2f);
}

TEST_F(CarOnAFloor, WarnsPeopleOnlyWhileThePlayerDrivesIt) {
	Object& person = Content::Load<Template>("npc/Person").Spawn();
	auto& mind = *person.Get<NpcController>();
	const auto meets = [&] {
		// First taken out of reach and then brought near, so that each call tests a new meeting
		// and not what is left of the last one.
		person.SetPosition({0, 0.5f, 30});
		person.SetActive(true);
		Run(0.1f);
		person.SetPosition({0, 0.5f, 5});
		Run(0.1f);
		return mind.Scares->IsCarNear() && mind.Scares->AvoidedCar() == &car->Owner();
	};
	EXPECT_FALSE(meets());
	// The event alone makes the car count as driven; nobody needs to sit in it.
	GlobalEventSystem::Instance->CallEvent(GEvent::RideCar);
	EXPECT_TRUE(mind.Scares->IsCarNear()) << "who stands there already, too";
	car->Body().SetVelocity({0, 0, 20});
	Run(1.5f);
	EXPECT_GT(car->Owner().Position().z, 8) << "and is no wall to it";
	car->Owner().SetPose({0, 0.02f, 0}, {1, 0, 0, 0});
	EXPECT_TRUE(meets());
	person.SetPosition({0, 0.5f, 30});
	Run(0.1f);
	EXPECT_FALSE(mind.Scares->IsCarNear());
	GlobalEventSystem::Instance->CallEvent(GEvent::ExitCar);
	EXPECT_FALSE(meets());
}
