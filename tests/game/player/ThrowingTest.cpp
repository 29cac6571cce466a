/*
 * Plays the taking, aiming and throwing of things as a player would, by feeding keys, a stick or
 * fingers into a stepped world and then looking at the hands, the slots, the victims and the
 * buttons. The fixture builds a floor, the managers, a player and the on-screen controls; TakeUp
 * puts a thing in the hand and ThrowTowards aims and lets go. Nothing moves unless Run steps the
 * world, so many expectations hold just at the moment the steps before them have reached. Changing
 * one wait can shift a test past the state it means to catch.
 */
#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Layers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RectTransform.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/IDamagable.h"
#include "game/core/kinds/IPaintable.h"
#include "game/core/kinds/IPlayerControls.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/player/Hands.h"
#include "game/player/ItemSlots.h"
#include "game/player/PlayerControllor.h"
#include "game/player/PlayerFall.h"
#include "game/player/Player_Pick.h"
#include "game/player/ThrowAim.h"
#include "game/player/things/Throwable.h"
#include "game/player/things/ThrowableManager.h"
#include "game/sound/VFXManager.h"
#include "tests/game/core/CoreFixture.h"

namespace {

using namespace engine;
using namespace game;

constexpr std::string_view Stick = "<Gamepad>/rightStick";

// Keeps the name of each attacker in the order of the blows, so a test can check both who hit and
// how often. Comparing the whole list with one name also rules out a second hit.
class Victim : public Component, public IDamagable, public IPaintable {
public:
	void Damage(Object& attacker) override { hitBy.push_back(attacker.Name()); }
	void Paint(const Colour&) override { painted = true; }
	void RemovePaint() override { painted = false; }
	std::vector<std::string> hitBy;
	bool painted = false;
	BOOST_DESCRIBE_CLASS(Victim, (Component), (), (), ())
};

// The player on a wide street with whatever a test puts there; things are taken, aimed and thrown as by a real hand.
class Throwing : public CoreFixture {
protected:
	// The managers and the floor come before the player, and the player before the controls, which
	// are handed a pointer to it. The short run at the end lets all of them start before a test
	// touches them.
	Throwing() {
		Interface::Current().SetScreen({1920, 1080});
		Pointers::Current();
		world.Create("effects").Add<VFXManager>();
		world.Create("things").Add<ThrowableManager>();
		Object& floor = world.Create("floor");
		floor.SetTag("Ground");
		// With a box one unit high and centred on its object, the upper side lies at y = 0, the
		// height at which the tests place the player. Things are spawned at 0.1, just above it.
		floor.SetPosition({0, -0.5f, 0});
		floor.SetLocalScale({200, 1, 200});
		floor.Add<BoxCollider>();
		player = &Spawn("player/Player", {0, 0, 0}).GetOrAdd<PlayerControllor>();
		hands = player->Get<Player_Pick>();
		Object& sheet = world.Create("sheet");
		sheet.Add<Canvas>();
		controls = &Content::Load<Template>("player/OnScreenControls").Spawn(&sheet);
		controls->Get<IPlayerControls>()->SetPlayerController(player);
		Run(0.3f);
	}
	static Object& Spawn(std::string_view name, const glm::vec3& place) {
		return Content::Load<Template>(name).Spawn(place, {1, 0, 0, 0});
	}
	static Object& FromPool(std::string_view name, const glm::vec3& place) {
		Object& object = Content::Load<GameObjectPool>(name).Get();
		object.SetPosition(place);
		return object;
	}
	// Steps 1/60 s at a time. The small bound takes up float rounding, so what is left of a
	// subtraction doesn't cost an extra step: 0.05 gives 3 steps and 1 / 60.f gives exactly one.
	void Run(float seconds) {
		for (; seconds > 0.001f; seconds -= 1 / 60.f) world.Step(1.0 / 60);
	}
	// Holds the key for 3 steps and leaves it up for 3 more, so that a following tap is a new
	// press and not one long one. A tap therefore costs 0.1 s, which the timings below count on.
	void Tap(std::string_view key) {
		Input::Current().Press(key);
		Run(0.05f);
		Input::Current().Release(key);
		Run(0.05f);
	}
	// The thing appears one metre along z, so the player must still be near the origin and face
	// that way. The half second lets it settle and be noticed before the key is pressed. A failed
	// take is reported but doesn't stop the test, as ASSERT can't be used in a function that
	// returns a value.
	Object& TakeUp(std::string_view name) {
		Object& object = Spawn(name, {0, 0.1f, 1});
		Run(0.5f);
		Tap("<Keyboard>/f");
		EXPECT_TRUE(hands->_isHolding) << name;
		return object;
	}
	// Pushing the stick aims, and its return to the middle is what throws. On return 0.1 s has
	// passed since the release, and tests that measure the time after a throw start from there.
	void ThrowTowards(const glm::vec2& way) {
		Input::Current().Set(Control(Stick), way);
		Run(1);
		Input::Current().Set(Control(Stick), {0, 0});
		Run(0.1f);
	}
	Victim& Stands(const glm::vec3& place) {
		Object& object = world.Create("victim");
		object.SetPosition(place);
		object.Add<BoxCollider>().SetSize({1, 4, 1});
		return object.Add<Victim>();
	}
	bool Sees(std::string_view part) const { return controls->FindDeep(part)->IsActive(); }

	PlayerControllor* player = nullptr;
	Player_Pick* hands = nullptr;
	Object* controls = nullptr;
};

}  // namespace

// The thing is hidden while the hands are busy and must come back by itself: gone 1 s into the
// greeting and back at 5 s, gone 0.5 s into the picture and back at 5.5 s. The last part puts it
// down in the middle of a picture, when no later end of the picture would show it again.
TEST_F(Throwing, WaitsWhileTheHandsGreetOrTakeAPicture) {
	const Object& apple = TakeUp("items/Apple");
	player->PlayInteraction(world.Create("fan"));
	Run(1);
	EXPECT_FALSE(apple.IsActive()) << "or the fan meets no hand";
	Run(4);
	EXPECT_TRUE(apple.IsActive());
	player->PlayerSelfi();
	Run(0.5f);
	EXPECT_FALSE(apple.IsActive());
	Run(5);
	EXPECT_TRUE(apple.IsActive());
	EXPECT_TRUE(hands->_isHolding);
	player->PlayerSelfi();
	Run(0.5f);
	Tap("<Keyboard>/r");
	EXPECT_TRUE(apple.IsActive()) << "what is put down meanwhile is lost";
}

TEST_F(Throwing, LandsWhereTheMarkShows) {
	Object& apple = TakeUp("items/Apple");
	EXPECT_EQ(hands->Get<ItemSlots>()->inverntory[0], ThrowableType::Apple);
	Input::Current().Set(Control(Stick), {1, 0});
	Run(1);
	ASSERT_TRUE(hands->Get<ThrowAim>()->IsAiming());
	// Copied while the stick is still pushed, since the mark belongs to the aiming and can't be
	// relied on after the throw.
	const glm::vec3 mark = world.FindObject("Mark")->Position();
	EXPECT_GT(mark.x, 4);
	Input::Current().Set(Control(Stick), {0, 0});
	// Zero stands for not landed yet. The loop goes one step at a time to catch the first moment
	// the apple is near the ground, before it rolls on, and the clock check ends it if that never
	// happens.
	glm::vec3 landed(0);
	while (landed == glm::vec3(0)) {
		Run(1 / 60.f);
		if (!hands->_isHolding && apple.Position().y < 0.15f) landed = apple.Position();
		ASSERT_LT(Clock::Now(), 20) << apple.Position().y;
	}
	// Only x and z are compared, because the apple's centre and the mark needn't be at the same
	// height.
	EXPECT_LT(glm::distance(glm::vec2(landed.x, landed.z), glm::vec2(mark.x, mark.z)), 0.5f)
		<< landed.x << " " << landed.z << " and not " << mark.x << " " << mark.z;
	EXPECT_GT(player->Owner().Forward().x, 0.9f) << "the player turns to where the throw goes";
	EXPECT_EQ(hands->Get<ItemSlots>()->inverntory[0], ThrowableType::None);
	EXPECT_FALSE(hands->Get<ThrowAim>()->IsAiming());
}

// Two waits are told apart here. Turning is locked 0.1 s after the release and free at 0.6 s,
// while taking is still refused for a key pressed at 0.9 s and possible again by 2 s.
TEST_F(Throwing, HandsNeedAMomentAfterAThrow) {
	TakeUp("items/Apple");
	ThrowTowards({1, 0});
	EXPECT_TRUE(player->lockRotation);
	Run(0.5f);
	EXPECT_FALSE(player->lockRotation);
	// The throw has turned the player to the side, so it is turned back to face the ball.
	// Otherwise the ball would be missed for its direction and not for the wait.
	player->Owner().SetRotation({1, 0, 0, 0});
	player->desiredDirection = {0, 0, 1};
	Spawn("items/Ball", {0, 0.1f, 1});
	int offers = 0;
	hands->PickableFound.Add(player, [&] { ++offers; });
	Run(0.3f);
	Tap("<Keyboard>/f");
	EXPECT_FALSE(hands->_isHolding);
	EXPECT_EQ(offers, 0) << "what can't be taken yet";
	Run(1);
	EXPECT_GT(offers, 0);
	Tap("<Keyboard>/f");
	EXPECT_TRUE(hands->_isHolding);
}

// First a throw along x into a victim 3 m away, then the same apple put down with a victim right
// in front. The list is cleared in between, so the second half starts from no hits.
TEST_F(Throwing, HurtsWhatItHitsButNotWhenItIsPutDown) {
	Victim& victim = Stands({3, 0, 0});
	Object& apple = TakeUp("items/Apple");
	int heard = 0;
	apple.Get<Throwable>()->OnSoundEmitted.Add(player, [&] { ++heard; });
	ThrowTowards({1, 0});
	Run(2);
	ASSERT_FALSE(victim.hitBy.empty());
	EXPECT_EQ(victim.hitBy[0], "Apple");
	EXPECT_EQ(heard, 1) << "once for the whole throw";

	victim.hitBy.clear();
	Run(1);
	victim.Owner().SetPosition({0, 0, 1.3f});
	player->Owner().SetRotation({1, 0, 0, 0});
	// Given to the hand directly, because the apple lies wherever the throw left it and a key
	// press would have to find it first.
	hands->PickUp(*apple.Get<Throwable>(), apple);
	Tap("<Keyboard>/r");
	EXPECT_FALSE(hands->_isHolding);
	Run(1);
	EXPECT_TRUE(victim.hitBy.empty());
}

// The hand is checked without a step in between, so Slip itself must let go. The apple must also
// lose its parent, or it would hang on the player instead of falling.
TEST_F(Throwing, AFallOpensTheHands) {
	Object& apple = TakeUp("items/Apple");
	player->Get<PlayerFall>()->Slip();
	EXPECT_FALSE(hands->_isHolding);
	EXPECT_EQ(apple.Parent(), nullptr);
	Run(1);
	EXPECT_LT(apple.Position().y, 0.2f);
}

TEST_F(Throwing, WhatIsHeldStaysOutOfItsPoolWhileAScreenHidesIt) {
	Object& apple = FromPool("items/Apples", {0, 0.1f, 1});
	apple.Get<PooledGameObject>()->Release = true;  // as from a spawner
	Run(0.5f);
	Tap("<Keyboard>/f");
	ASSERT_TRUE(hands->_isHolding);
	GlobalEventSystem::Instance->CallEvent(GEvent::DisableUIControls);
	EXPECT_FALSE(apple.IsActive());
	// The apple is inactive at this point but still belongs to the hand. If the pool took it for a
	// free one, the next spawn would pull it away from the player.
	EXPECT_NE(&Content::Load<GameObjectPool>("items/Apples").Get(), &apple);
	GlobalEventSystem::Instance->CallEvent(GEvent::EnableUIControls);
	EXPECT_TRUE(apple.IsActive());
	EXPECT_TRUE(hands->_isHolding);
}

// A full box means six eggs: one in the hand and countSupply = 5 still in the box, then 4, down to
// 0. Each throw empties the hand, and the next egg must be there after the wait of 2 s. After the
// last one the same steps must leave the hand empty and the box inactive.
TEST_F(Throwing, ABoxGivesOneEggAfterTheOther) {
	Object& box = FromPool("items/EggBoxes", {0, 0.1f, 1});
	Run(0.5f);
	Tap("<Keyboard>/f");
	for (int left = 5; left >= 0; --left) {
		ASSERT_TRUE(hands->_isHolding) << left;
		EXPECT_EQ(hands->countSupply, left);
		EXPECT_EQ(hands->GetCurrentThrowable()->throwableType, ThrowableType::Egg);
		ThrowTowards({1, 0});
		EXPECT_FALSE(hands->_isHolding);
		Tap("<Keyboard>/f");
		Run(2);
	}
	EXPECT_FALSE(hands->_isHolding);
	EXPECT_FALSE(hands->pickedItem);
	EXPECT_FALSE(box.IsActive());
}

TEST_F(Throwing, ADroppedBoxFallsWithWhatWasInTheHand) {
	Object& box = FromPool("items/EggBoxes", {0, 0.1f, 1});
	Run(0.5f);
	Tap("<Keyboard>/f");
	Tap("<Keyboard>/r");
	EXPECT_FALSE(hands->_isHolding);
	EXPECT_EQ(hands->countSupply, 0);
	EXPECT_FALSE(box.Get<Throwable>()->isPicked);
	// Longer than the 2 s in which the test above expects the next egg, so one that was still on
	// its way would show up here.
	Run(3);
	EXPECT_FALSE(hands->_isHolding) << "nothing comes out of a box on the ground";
}

TEST_F(Throwing, ABananaMakesTheNextOneSlip) {
	TakeUp("items/Banana");
	ThrowTowards({0, 1});
	Run(1.5f);
	Object* peel = world.FindObject("BananaPeel");
	ASSERT_TRUE(peel);
	// Puts the player one metre before the peel and slightly lower than it, so that walking ahead
	// along z leads straight over it.
	player->Owner().SetPosition(peel->Position() - glm::vec3(0, 0.05f, 1));
	player->Owner().SetRotation({1, 0, 0, 0});
	Input::Current().Press("<Keyboard>/w");
	Run(0.8f);
	Input::Current().Release("<Keyboard>/w");
	EXPECT_TRUE(player->IsKnocked());
}

// Slots hold a type and not the object. Switching from slot 0 to the empty slot 1 clears the hand
// but keeps the entry, and switching on to slot 2 must bring out a paint gun from the type written
// there alone.
TEST_F(Throwing, SlotsRememberWhatWasCarried) {
	TakeUp("items/Apple");
	hands->SwitchObject();
	EXPECT_FALSE(hands->_isHolding);
	EXPECT_EQ(hands->Get<ItemSlots>()->inverntory[0], ThrowableType::Apple) << "put away, not gone";
	EXPECT_EQ(hands->Get<ItemSlots>()->currentIndex, 1);
	Run(2);
	hands->Get<ItemSlots>()->inverntory[2] = ThrowableType::PaintGun;
	hands->SwitchObject();
	ASSERT_TRUE(hands->_isHolding);
	EXPECT_EQ(hands->GetCurrentThrowable()->throwableType, ThrowableType::PaintGun);
	EXPECT_TRUE(player->Get<Hands>()->usableItem);
}

// Twelve taps at 0.1 s each ask for a shot twelve times within 1.2 s. With one shot a second, the
// first goes at once and the second after a second, while a third would need 2 s. The run
// afterwards gives the last bullet time to arrive.
TEST_F(Throwing, ThePaintGunShootsOnceASecond) {
	Victim& victim = Stands({0, 0, 4});
	TakeUp("items/PaintGun");
	// Fails just when the melee button shows without the use button; with neither on the screen it
	// holds too.
	EXPECT_TRUE(Sees("use") || !Sees("melee"));
	player->Owner().SetRotation({1, 0, 0, 0});
	for (int i = 0; i < 12; ++i) Tap("<Keyboard>/space");  // 1.2 s
	Run(1);
	EXPECT_EQ(victim.hitBy, (std::vector<std::string>{"PaintBullet", "PaintBullet"}));
	EXPECT_TRUE(victim.painted);
	Tap("<Keyboard>/r");
	EXPECT_FALSE(player->Get<Hands>()->usableItem) << "what lies on the ground can't be used";
}

// The victim must be hit once, and by the player instead of the hammer, so the list has to be
// exactly that one name. The hammer's head is gone after the blow.
TEST_F(Throwing, AHammerHitsInThePlaceOfTheFist) {
	Victim& victim = Stands({0, 0, 1.4f});
	Object& hammer = Spawn("items/ToyHammer", {0, 0.1f, 0.4f});
	hands->PickUp(*hammer.Get<Throwable>(), hammer);
	Tap("<Keyboard>/space");
	Run(1);
	EXPECT_EQ(victim.hitBy, std::vector<std::string>{"Player"}) << "or it counts for no mission";
	EXPECT_FALSE(hammer.Find("Head")->IsActive());
}

TEST_F(Throwing, WhoeverRunsWithAThingStrikesAllTheSame) {
	TakeUp("items/Ball");
	Victim& victim = Stands({0, 0, 3});
	// The key stays down until all is checked, so the blow starts and ends while running.
	Input::Current().Press("<Keyboard>/w");
	Run(0.5f);
	Tap("<Keyboard>/space");
	Run(0.6f);
	EXPECT_EQ(victim.hitBy, std::vector<std::string>{"Player"});
	EXPECT_TRUE(hands->_isHolding);
	Input::Current().Release("<Keyboard>/w");
}

TEST_F(Throwing, TheButtonsForFingersFollowTheHands) {
	Input& input = Input::Current();
	// A finger touches the screen before the buttons are read, so that the input has already seen
	// one.
	input.Press("<Touchscreen>/press");
	Run(0.1f);
	input.Release("<Touchscreen>/press");
	// Lists the visible parts in the fixed order of the array, parted by spaces, whatever order
	// they appeared in. With melee and pickUp shown it gives "melee pickUp", and with nothing
	// shown an empty text.
	const auto shown = [&] {
		std::string all;
		for (const char* part : {"melee", "pickUp", "aim", "use", "drop"}) {
			if (Sees(part)) all += std::string(all.empty() ? "" : " ") + part;
		}
		return all;
	};
	EXPECT_EQ(shown(), "melee");
	Spawn("items/Apple", {0, 0.1f, 1});
	Run(0.5f);
	EXPECT_EQ(shown(), "melee pickUp");
	ASSERT_TRUE(Pointers::Current().Tap(*controls->FindDeep("pickUp")));
	Run(0.1f);
	EXPECT_EQ(shown(), "aim drop");
	Pointers::Current().Tap(*controls->FindDeep("drop"));
	Run(0.1f);
	EXPECT_EQ(shown(), "aim drop") << "whoever taps twice has it in their hands";

	const auto* stick = RectTransform::Of(*controls->FindDeep("aim"));
	// Half the size is the middle of the stick in its own space, turned into screen pixels, so the
	// test holds wherever the layout puts the stick. The same finger number then ties the touch,
	// the drag of 80 pixels and the release together.
	const glm::vec2 middle = stick->ToScreen(stick->Size() * 0.5f);
	input.TouchBegan(3, middle);
	Run(0.1f);
	input.TouchMoved(3, middle + glm::vec2(80, 0));
	Run(0.6f);
	EXPECT_TRUE(hands->Get<ThrowAim>()->IsAiming());
	input.TouchEnded(3, middle + glm::vec2(80, 0));
	Run(0.1f);
	EXPECT_FALSE(hands->_isHolding);
	EXPECT_GT(player->Owner().Forward().x, 0.8f);
	EXPECT_EQ(shown(), "melee");
}

TEST_F(Throwing, TheAimIsDrawnToWhoStandsNearlyThere) {
	Spawn("npc/Person", {1.6f, 0, 0});
	TakeUp("items/Apple");
	// Leaves the stick pushed when it returns, so nothing is thrown between two aims and the
	// second call just turns the first.
	const auto aimAt = [&](float degrees) {
		const float turn = glm::radians(degrees);
		Input::Current().Set(Control(Stick), {std::cos(turn), std::sin(turn)});
		Run(1);
		return world.FindObject("Aim")->Forward();
	};
	EXPECT_GT(aimAt(8).x, 0.999f);
	const glm::vec3 past = aimAt(20);
	EXPECT_NEAR(glm::degrees(std::atan2(past.z, past.x)), 20, 1);
}

// A template built on the normal player changes three values of its Player_Pick, and the throw
// must then reach about 9 m. The loop waits 2 s at most for the apple to come down.
TEST_F(Throwing, AuthorsSayHowFarThingsFly) {
	Content::Put("template", "LongArm",
				 {{"use", "player/Player"},
				  {"Player_Pick", {{"_updateAngle", true}, {"_distanceFromPlayer", 9}, {"_launchMagnitude", 12}}}});
	// The pointers of the fixture refer to the destroyed player from here on, so player, hands and
	// the link from the controls are all set anew before TakeUp uses them.
	player->Owner().Destroy();
	Run(0.1f);
	player = Spawn("LongArm", {0, 0, 0}).Get<PlayerControllor>();
	hands = player->Get<Player_Pick>();
	controls->Get<IPlayerControls>()->SetPlayerController(player);
	Run(0.3f);
	const Object& apple = TakeUp("items/Apple");
	ThrowTowards({1, 0});
	for (int i = 0; i < 120 && apple.Position().y > 0.2f; ++i) Run(1 / 60.f);
	EXPECT_NEAR(apple.Position().x - player->Owner().Position().x, 9, 1);
}

// A throw at speed 5 to a place 1.2 lower has two solutions at distance 3: a flat one of about
// 12.2 degrees and a steep one of about 56. The reach ends near 3.55, so for 6 the root turns
// negative and there is no angle.
TEST(ThrowAngle, LeadsToThePlaceOrNowhere) {
	const auto angle = [](float distance, bool flat) {
		return ThrowAim::Angle_ToReachXY_InGravity_AtMagnitude(distance, -1.2f, 9.81f, 5, flat);
	};
	EXPECT_NEAR(angle(3, true).value(), 12.2f, 0.05f);
	EXPECT_GT(angle(3, false).value(), 45);
	EXPECT_FALSE(angle(6, true));
}
