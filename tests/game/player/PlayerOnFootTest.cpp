/*
 * Plays the player on foot through keys, mouse and touches, and checks where they go, what they
 * hit, what they are offered and what the camera follows. The fixture builds a floor, the player,
 * the cameras and the on-screen controls, in that order, because the cameras and the controls are
 * then given the player. Nothing moves by itself: a test changes the input, calls Run to step the
 * world, and looks at the result. Times in the tests are therefore simulated seconds, and the
 * helpers Hold and Speed let time pass as well.
 */
#include <gtest/gtest.h>

#include "engine/animation/Animator.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/input/Input.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/Camera.h"
#include "engine/scene/Layers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RectTransform.h"
#include "game/core/kinds/IDamagable.h"
#include "game/core/kinds/IPlayerControls.h"
#include "game/customization/AvatarManager.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/mood/Stats.h"
#include "game/player/CameraManager.h"
#include "game/player/GenericInteractable.h"
#include "game/player/PlayerControllor.h"
#include "game/player/PlayerFall.h"
#include "game/player/Player_Hit.h"
#include "game/player/controls/Joystick.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/sound/VFXManager.h"
#include "tests/game/core/CoreFixture.h"

namespace {

using namespace engine;
using namespace game;

// Keeps an entry for each blow, so the tests can tell both how often it was struck and by whom.
class Crate : public Component, public IDamagable {
public:
	void Damage(Object& attacker) override { hitBy.push_back(&attacker); }
	std::vector<Object*> hitBy;
	BOOST_DESCRIBE_CLASS(Crate, (Component), (), (), ())
};

// The player alone on a wide floor, steered by keys and fingers as in the city.
class PlayerOnFoot : public CoreFixture {
protected:
	PlayerOnFoot() {
		Interface::Current().SetScreen({1920, 1080});
		Pointers::Current();
		world.Create("effects").Add<VFXManager>();
		Object& floor = world.Create("floor");
		// The floor is one high and centred at -0.5, which puts its top at height 0, where the
		// people and things are placed.
		floor.SetPosition({0, -0.5f, 0});
		floor.SetLocalScale({200, 1, 200});
		floor.Add<BoxCollider>();
		player = &Spawn("player/Player").GetOrAdd<PlayerControllor>();
		Spawn("player/Cameras");
		CameraManager::Instance()->SetTarget(&player->Owner(), CameraIDs::PlayerOut);
		Object& sheet = world.Create("sheet");
		sheet.Add<Canvas>();
		controls = &Content::Load<Template>("player/OnScreenControls").Spawn(&sheet);
		controls->Get<IPlayerControls>()->SetPlayerController(player);
		Run(0.2f);
	}
	static Object& Spawn(std::string_view name) { return Content::Load<Template>(name).Spawn(); }
	// Steps the world in sixtieths of a second and rounds a part of a step up: 0.04 gives three
	// steps. A remainder up to 0.001 is dropped, so rounding errors add no extra step, and 0.017
	// gives just one.
	void Run(float seconds) {
		for (; seconds > 0.001f; seconds -= 1 / 60.f) world.Step(1.0 / 60);
	}
	void Hold(std::string_view key, float seconds) {
		Input::Current().Press(key);
		Run(seconds);
		// The steps after the release let the game notice that the key is up before the test goes
		// on or presses it again.
		Input::Current().Release(key);
		Run(0.04f);
	}
	// Lets the time pass itself and measures the straight line from start to end, so a player who
	// turns on the way seems slower than they are.
	float Speed(float seconds = 0.5f) {  // m/s
		const glm::vec3 from = player->Owner().Position();
		Run(seconds);
		return glm::distance(player->Owner().Position(), from) / seconds;
	}
	GenericInteractable& Shop(const glm::vec3& place) {
		Object& shop = world.Create("shop");
		shop.SetPosition(place);
		shop.SetLayer(engine::Layers::Number("Pickable"));
		// A trigger doesn't block the player, who can stand inside the place. It leads nowhere
		// until a test adds a listener to OnInteract.
		shop.Add<BoxCollider>().SetTrigger(true);
		return shop.Add<GenericInteractable>();
	}
	bool Sees(std::string_view part) const { return controls->FindDeep(part)->IsActive(); }
	glm::vec2 MiddleOf(std::string_view part) const {
		const auto* rect = RectTransform::Of(*controls->FindDeep(part));
		return rect->ToScreen(rect->Size() * 0.5f);
	}

	PlayerControllor* player = nullptr;
	Object* controls = nullptr;
};

}  // namespace

TEST_F(PlayerOnFoot, IsntHeldUpByTheirFan) {
	const glm::vec3 start = player->Owner().Position();
	// The fan stands 0.8 m ahead, right in the way. At a walking speed of 3 m/s two seconds make
	// about 6 m, so the 4 m asked for leave some room for starting and pushing past.
	auto& fan =
		*Content::Load<Template>("npc/Fan").Spawn(start + glm::vec3(0, 0, 0.8f), {1, 0, 0, 0}).Get<NpcFollower>();
	fan.Player = player;
	fan.Initialize();
	Run(0.5f);
	Hold("<Keyboard>/w", 2);
	EXPECT_GT(player->Owner().Position().z, start.z + 4);
}

TEST_F(PlayerOnFoot, AimsAtThePersonWhoseHeadThePointerIsOn) {
	Object& person = Content::Load<Template>("npc/Person").Spawn({2.5f, 0, 0}, {1, 0, 0, 0});
	Content::Load<Template>("items/Apple").Spawn({0, 0.1f, 1}, {1, 0, 0, 0});
	Run(0.5f);
	Hold("<Keyboard>/f", 0.05f);
	Input& input = Input::Current();
	const Camera& eye = *CameraManager::Instance()->Eye();
	// The head is taken to be 1.6 m above the person's feet. The conversion to vec2 keeps the
	// place on the screen and drops the depth.
	input.MoveMouse(glm::vec2(eye.WorldToScreen(person.Position() + Up * 1.6f)));
	input.Press("<Mouse>/leftButton");
	Run(1);
	// The person stands to the side, along x, while the player started out facing z. A forward x
	// above 0.99 means aiming within about 8 degrees of that side.
	EXPECT_GT(world.FindObject("Aim")->Forward().x, 0.99f);
	input.Release("<Mouse>/leftButton");
}

TEST_F(PlayerOnFoot, WalksAndRunsUntilOutOfBreath) {
	int sprints = 0;
	GlobalEventSystem::Instance->Listen(GEvent::PlayerSprint, player, [&] { ++sprints; });
	Input& input = Input::Current();
	input.Press("<Keyboard>/w");
	Run(0.2f);
	EXPECT_NEAR(Speed(), 3, 0.2f);
	input.Press("<Keyboard>/leftShift");
	Run(0.1f);
	EXPECT_NEAR(Speed(), 6, 0.2f);
	// Shift stays down the whole time, so the drop back to 3 m/s comes from lost breath and not
	// from the key.
	Run(5);
	EXPECT_FALSE(player->stamina.canRun);
	EXPECT_NEAR(Speed(), 3, 0.2f);
	Run(4);
	EXPECT_TRUE(player->stamina.canRun);
	EXPECT_NEAR(Speed(), 3, 0.2f) << "runs again only when asked again";
	input.Release("<Keyboard>/leftShift");
	Run(0.1f);
	input.Press("<Keyboard>/leftShift");
	Run(0.1f);
	EXPECT_NEAR(Speed(), 6, 0.2f);
	// One for each press of Shift that led to a run. Getting the breath back with the key still
	// down must not count as a third.
	EXPECT_EQ(sprints, 2);
}

TEST_F(PlayerOnFoot, FallsAndGetsUpOnlyWhenAsked) {
	std::string culprit;
	GlobalEventSystem::Instance->Listen(GEvent::PlayerHit, player,
										[&](const EventData& data) { culprit = data.stringData; });
	player->Get<Player_Hit>()->TakeHit({0, 1, 0.3f}, "npc-7");
	EXPECT_EQ(culprit, "npc-7");
	// Three seconds pass without a key, and the player must still be lying there, dizzy.
	Run(3);
	EXPECT_TRUE(player->Get<PlayerFall>()->OnGround());
	EXPECT_TRUE(player->Owner().FindDeep("Dizziness")->IsActive());
	// A slip while lying there must leave nothing behind.
	player->Get<PlayerFall>()->Slip();
	Run(3);
	Hold("<Keyboard>/w", 0.2f);
	EXPECT_FALSE(player->IsKnocked());
	EXPECT_FALSE(player->Owner().FindDeep("Dizziness")->IsActive());
	// The first press only got the player up. This one is held, to show that they can walk again.
	Input::Current().Press("<Keyboard>/w");
	Run(0.1f);
	EXPECT_GT(Speed(), 2);

	player->Get<Player_Hit>()->TakeHit({0, 1, 0.3f}, "npc-8");
	EXPECT_TRUE(player->IsKnocked()) << "and can be hit again";
}

TEST_F(PlayerOnFoot, TakesAPictureWithThePhoneAndPutsItAwayWhateverComesBetween) {
	const Object& phone = *player->Owner().FindDeep("Phone");
	player->PlayerSelfi();
	Run(0.5f);
	EXPECT_TRUE(phone.IsActive());
	Run(5);
	EXPECT_FALSE(phone.IsActive());

	player->PlayerSelfi();
	Run(0.5f);
	// Walking off breaks the picture. The phone must be gone about a third of a second later,
	// without waiting for the picture to end.
	Hold("<Keyboard>/w", 0.3f);
	EXPECT_FALSE(phone.IsActive());
}

TEST_F(PlayerOnFoot, SlidesAheadBeforeLyingDown) {
	const glm::vec3 from = player->Owner().Position();
	player->Get<PlayerFall>()->Slip();
	Run(0.5f);
	EXPECT_GT(player->Owner().Position().z - from.z, 2);
	// OnGround means lying down, not touching the floor, so it is still false during the slide.
	EXPECT_FALSE(player->Get<PlayerFall>()->OnGround());
	Run(1);
	EXPECT_TRUE(player->Get<PlayerFall>()->OnGround());
	Run(1);
	// A sideways key gets the player up as well as the one for walking ahead.
	Hold("<Keyboard>/d", 0.1f);
	EXPECT_FALSE(player->IsKnocked());
}

TEST_F(PlayerOnFoot, LiesAfterEachSlipUntilTheyAreUpAndOnlyThenGoesOn) {
	const auto* body = player->Owner().GetInChildren<Animator>(true);
	// Done twice, so that something left over from the first fall would show in the second.
	for (int fall = 0; fall < 2; ++fall) {
		player->Get<PlayerFall>()->Slip();
		// Looks every tenth of a second for three seconds, because a short start of getting up
		// would be missed by a single look at the end.
		for (int i = 0; i < 30; ++i) {
			Run(0.1f);
			EXPECT_FALSE(body->IsIn("Stand Up") || body->IsIn("Jump Up")) << fall << ", " << i;
		}
		const glm::vec3 from = player->Owner().Position();
		Input::Current().Press("<Keyboard>/w");
		// W stays down while the player rises. The loop waits for the Move state, but for 100
		// steps at most, so a player who stays down makes the checks fail instead of hanging the
		// test.
		for (int i = 0; i < 100 && !body->IsIn("Move"); ++i) Run(1 / 60.f);
		EXPECT_LT(glm::distance(player->Owner().Position(), from), 0.8f) << "half sitting";
		Run(0.5f);
		EXPECT_NEAR(Speed(), 3, 0.2f);
		Input::Current().Release("<Keyboard>/w");
		Run(1);
	}
}

TEST_F(PlayerOnFoot, HitsWhatStandsHalfAStepAway) {
	for (const float distance : {0.8f, 1.2f, 1.5f}) {
		Object& object = world.Create("crate");
		// The crate is one deep and placed by its middle, so half a metre is added to put its near
		// side at the distance: for 0.8 the middle is 1.3 m ahead.
		object.SetPosition(player->Owner().Position() + glm::vec3(0, 1, distance + 0.5f));
		object.Add<BoxCollider>();
		auto& crate = object.Add<Crate>();
		Hold("<Keyboard>/space", 0.1f);
		Run(1);
		EXPECT_EQ(crate.hitBy.size(), 1u) << distance;
		// Removed before the next round, or it would stand in front of the crate placed farther
		// away.
		object.Destroy();
	}
}

TEST_F(PlayerOnFoot, HitsWhatStandsInFront) {
	Object& object = world.Create("crate");
	object.SetPosition({0, 1, 0.8f});
	object.Add<BoxCollider>();
	// The blow can now meet two colliders of the same object, and it must still count once.
	object.Add<SphereCollider>().SetTrigger(true);  // around it
	auto& crate = object.Add<Crate>();
	std::vector<Sounds> heard;
	player->OnSoundEmitted.Add(player, [&](Sounds sound) { heard.push_back(sound); });
	Hold("<Keyboard>/space", 0.1f);
	Run(1);
	ASSERT_EQ(crate.hitBy.size(), 1u);
	EXPECT_EQ(crate.hitBy[0], &player->Owner());
	// The swing is heard first and the impact second. A thing gives PunchObject, where a person
	// gives PunchImpact.
	EXPECT_EQ(heard, (std::vector{Sounds::PunchMotion, Sounds::PunchObject}));
	EXPECT_FALSE(player->Owner().FindDeep("Fist")->IsActive());
}

TEST_F(PlayerOnFoot, HitsAPersonInFrontWithEveryKindOfBlow) {
	const glm::vec3 start = player->Owner().Position();
	for (const glm::vec3& place :
		 {glm::vec3(-0.3f, 0, 1), {0, 0, 1.1f}, {0.3f, 0, 0.8f}, {1, 0, 0.5f}, {-1, 0, 0.5f}}) {
		// Five blows at each of the five places, each against a new person, since the one before
		// is already knocked down.
		for (int blow = 0; blow < 5; ++blow) {
			Object& person = Spawn("npc/Person");
			person.SetPosition(place);
			// Put back and turned ahead before each blow, so that the distances in the list hold
			// even if the last blow moved or turned the player.
			player->Owner().SetPose(start, {1, 0, 0, 0});
			player->desiredDirection = {0, 0, 1};
			Run(0.1f);
			Hold("<Keyboard>/space", 0.05f);
			Run(0.9f);
			EXPECT_TRUE(person.Get<NpcController>()->Life().isKnocked) << place.x << ", " << place.z;
			person.Destroy();
		}
	}
}

TEST_F(PlayerOnFoot, UpsetsThoseWhoStandAroundABlow) {
	const auto person = [](const glm::vec3& place) {
		NpcController& npc = Spawn("npc/Person").GetOrAdd<NpcController>();
		npc.Owner().SetPosition(place);
		return &npc;
	};
	const NpcController* hit = person({0, 0, 0.8f});
	// Counts as annoyed if the value has risen or the state is already active. Both results start
	// at zero and false, so a stat that isn't filled in reads as calm.
	const auto annoyed = [](const NpcController* npc) {
		float value = 0;
		npc->Moods->StatsCtrl->GetStateValue(Stat::Annoyed, value);
		bool shouts = false;
		npc->Moods->StatsCtrl->CheckIfStateIsActive(Stat::Annoyed, shouts);
		return value > 0 || shouts;
	};
	// Neither of these two is struck. They differ in distance only, 3 m against 20 m, which shows
	// that the upset has a limited reach.
	const NpcController* witness = person({3, 0, 1});
	const NpcController* farAway = person({20, 0, 1});
	std::vector<Sounds> heard;
	player->OnSoundEmitted.Add(player, [&](Sounds sound) { heard.push_back(sound); });
	Run(0.2f);
	Hold("<Keyboard>/space", 0.1f);
	Run(1);
	EXPECT_TRUE(hit->Life().isKnocked);
	EXPECT_EQ(heard, (std::vector{Sounds::PunchMotion, Sounds::PunchImpact}));
	EXPECT_TRUE(annoyed(witness));
	EXPECT_FALSE(annoyed(farAway));
}

TEST_F(PlayerOnFoot, IsOfferedTheNearestPlaceThatLeadsSomewhere) {
	int entered = 0, enteredFar = 0;
	GenericInteractable& near = Shop({0, 0, 1});
	GenericInteractable& far = Shop({0, 0, 1.5f});
	Run(0.5f);
	EXPECT_FALSE(Sees("interact")) << "neither leads anywhere";
	near.OnInteract.Add(player, [&] { ++entered; });
	far.OnInteract.Add(player, [&] { ++enteredFar; });
	Run(0.5f);
	EXPECT_TRUE(Sees("interact"));
	Hold("<Keyboard>/e", 0.1f);
	EXPECT_EQ(entered, 1);

	// With the nearer place closed, the offer passes to the one behind it.
	near.SetCanInteract(false);
	Run(0.5f);
	ASSERT_TRUE(Pointers::Current().Tap(*controls->FindDeep("interact")));
	Run(0.1f);
	EXPECT_EQ(entered, 1);
	EXPECT_EQ(enteredFar, 1) << "the sign on the screen works like the key";

	// Someone who has slipped is offered nothing, and the key must do nothing either, so the count
	// stays at 1.
	player->Get<PlayerFall>()->Slip();
	Run(0.1f);
	EXPECT_FALSE(Sees("interact"));
	Hold("<Keyboard>/e", 0.1f);
	EXPECT_EQ(enteredFar, 1);
}

TEST_F(PlayerOnFoot, ReachesAFarPlaceByATap) {
	int entered = 0;
	GenericInteractable& shop = Shop({4, 0.5f, 6});
	shop.OnInteract.Add(player, [&] { ++entered; });
	Run(1);
	const glm::vec2 place(CameraManager::Instance()->Eye()->WorldToScreen(shop.Owner().Position()));
	// Down and up at the same point within a tenth of a second makes a tap. The place is about 7 m
	// away, far beyond those offered by the sign in the test before.
	Input::Current().TouchBegan(3, place);
	Run(0.1f);
	Input::Current().TouchEnded(3, place);
	EXPECT_EQ(entered, 1);
}

TEST_F(PlayerOnFoot, IsSteeredByAThumb) {
	Input& input = Input::Current();
	EXPECT_FALSE(Sees("move")) << "keys need no stick";
	input.Press("<Touchscreen>/press");
	// This press is marked as coming from the screen, as the stick itself sends it. It must not
	// pass for a real keyboard and hide the stick, even when it is released after the finger has
	// left.
	input.Press("<Keyboard>/w", Input::OnScreen);
	Run(0.1f);
	input.Release("<Touchscreen>/press");
	Run(0.017f);
	input.Release("<Keyboard>/w", Input::OnScreen);
	Run(0.1f);
	EXPECT_TRUE(Sees("move"));

	const glm::vec2 landed(300, 300);
	input.TouchBegan(5, landed);
	Run(0.05f);
	EXPECT_LT(glm::distance(MiddleOf("background"), landed), 1) << "the stick comes to the thumb";
	input.TouchMoved(5, landed + glm::vec2(280, 0));
	Run(0.3f);
	EXPECT_NEAR(controls->GetInChildren<Joystick>()->Horizontal(), 1, 0.01f);
	// The thumb went 280 to the right and the stick 140, so it trails by 140: its middle is at 440
	// and the thumb at 580.
	EXPECT_NEAR(MiddleOf("background").x, landed.x + 140, 1) << "and follows it";
	const float x = player->Owner().Position().x;
	Run(0.5f);
	// Half a second at the walking speed of 3 m/s makes 1.5 m.
	EXPECT_NEAR(player->Owner().Position().x - x, 1.5f, 0.15f);

	// The finger is still down when the controls vanish, and the player must stop all the same.
	// Lifting it after they are back must not set the player going again.
	controls->SetActive(false);  // as when a shop opens
	Run(0.05f);
	EXPECT_LT(Speed(0.2f), 0.01f);
	controls->SetActive(true);
	input.TouchEnded(5, landed);
	Run(0.1f);
	EXPECT_LT(Speed(0.2f), 0.01f);
}

TEST_F(PlayerOnFoot, FindsOnTheScreenWhatTheirHandsHold) {
	Input& input = Input::Current();
	// The flag is static and outlives this test, so it is set back at the end.
	PlayerOnScreenControls::tellsHowToHit = true;
	const auto holds = [&](const char* control) {
		input.Press(control);
		Run(0.1f);
		input.Release(control);
		Run(0.1f);
		// The hint for hitting is read only while the stick is hidden, and its text names the key
		// of the device used last.
		return Sees("move") ? "a stick" : controls->Find("hints/hit/key/text")->Get<Label>()->Text();
	};
	EXPECT_EQ(holds("<Keyboard>/leftArrow"), "Space");
	EXPECT_EQ(holds("<Touchscreen>/press"), "a stick");
	EXPECT_EQ(holds("<Gamepad>/dpad/up"), "X");
	PlayerOnScreenControls::tellsHowToHit = false;
}

TEST_F(PlayerOnFoot, IsFollowedAgainAfterTheCameraHasShownTwoPlaces) {
	CameraManager& cameras = *CameraManager::Instance();
	Object& first = world.Create("first");
	Object& second = world.Create("second");
	first.SetPosition({40, 0, 0});
	second.SetPosition({0, 0, 40});
	const auto watched = [&] { return cameras.GetCam(CameraIDs::PlayerOut)->Follow(); };
	cameras.SmoothTransitionCutScene(first, 1, CameraIDs::PlayerOut);
	Run(0.5f);
	// Half of a one-second move from 0 to 40 has passed, so the camera's target is near 20.
	EXPECT_NEAR(watched()->Position().x, 20, 2);
	cameras.SmoothTransitionCutScene(second, 1, CameraIDs::PlayerOut);
	// Checked before a step is run: the second move must start at the point reached and not jump
	// back to the player.
	EXPECT_NEAR(watched()->Position().x, 20, 2) << "from where it is";
	Run(2);
	EXPECT_NEAR(watched()->Position().z, 40, 1);
	Run(2.2f);
	// Once the second place has been shown for a while, the camera goes back to following the
	// player by itself.
	EXPECT_EQ(watched(), &player->Owner());

	cameras.SmoothTransition({40, 0, 0}, 1, CameraIDs::PlayerOut);
	Run(0.5f);
	// The new target is set halfway through the move, whose end must not overwrite it.
	cameras.SetTarget(&second, CameraIDs::PlayerOut);
	Run(1);
	EXPECT_EQ(watched(), &second) << "whoever gave it another target meanwhile keeps it";
}

TEST_F(PlayerOnFoot, HasAPictureTakenWithoutOpeningThePreview) {
	auto& avatar = *Spawn("player/Avatar").Get<AvatarManager>();
	avatar.Initilize();
	// For a picture the avatar is switched on but its camera object stays off, and IsReady stays
	// true. Open switches the camera on and clears IsReady until Close.
	avatar.ActiveForScreenShot(true);
	EXPECT_TRUE(avatar.Owner().IsActive());
	EXPECT_FALSE(avatar.Camera()->Owner().IsActive());
	EXPECT_TRUE(avatar.IsReady);
	avatar.Open();
	EXPECT_TRUE(avatar.Camera()->Owner().IsActive());
	EXPECT_FALSE(avatar.IsReady);
	avatar.Close();
	EXPECT_FALSE(avatar.Owner().IsActive());
	EXPECT_TRUE(avatar.IsReady);
}
