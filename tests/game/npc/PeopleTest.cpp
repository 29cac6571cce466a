/*
 * Plays short scenes with NPCs in a small simulated world and checks where they end up, which goal
 * they hold and which animation runs. The fixture lays out floor, navigation region and player;
 * Person spawns an NPC and records it, and Run updates the recorded ones together with the world.
 * Within does the same until a condition holds, so a test typically strikes, scares or moves
 * something, lets time pass and compares. Changes to the walkable ground need a new survey and a
 * finished mesh before NPCs are placed.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/Puppet.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavRegion.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleEffect.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/Effect.h"
#include "game/missions/MissionsHandler.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcGait.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/NpcScares.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/npc/crowd/Path.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/crowd/TrafficManager.h"
#include "game/npc/look/DummyNpcCustomization.h"
#include "game/npc/look/NPCCustomizationHandler.h"
#include "game/npc/look/NPC_Customization.h"
#include "game/npc/mood/EntityEmoji.h"
#include "game/npc/mood/PlayerEffector.h"
#include "game/npc/mood/Stats.h"
#include "game/player/PlayerControllor.h"
#include "game/player/PlayerFall.h"
#include "game/sound/VFXManager.h"
#include "tests/game/core/CoreFixture.h"

namespace {

using namespace engine;
using namespace game;

// A wide floor with the player and whoever a test puts there.
class People : public CoreFixture {
protected:
	People() {
		// A fixed seed makes random choices repeat from run to run, which the time limits in the
		// tests rely on.
		Random::Seed(11);
		world.Create("effects").Add<VFXManager>();
		Object& floor = world.Create("floor");
		// One unit high and centred at -0.5, the floor has its top at y = 0, the height at which
		// the tests put people.
		floor.SetPosition({0, -0.5f, 0});
		floor.SetLocalScale({80, 1, 80});
		floor.Add<BoxCollider>();
		world.Create("region").Add<NavRegion>().SetSize({60, 8, 60});
		player = &Content::Load<Template>("player/Player").Spawn({0, 0.1f, 0}, {1, 0, 0, 0});
		Run(0.1f);
		NavMesh::Current().Finish();
	}
	// Spawns an idle NPC standing at place and enters it in people, without which Run would not
	// update it. Tests pass an aggressiveness of 1 for somebody who should flee and 9 for somebody
	// who should strike back. The world owns the NPC; the reference ends with its object.
	NpcController& Person(const glm::vec3& place, int aggressiveness = 5, std::string_view who = "npc/Person") {
		NpcController& npc = Content::Load<Template>(who).Spawn<NpcController>();
		npc.SetPlayer(player);
		npc.Activity->TakeRole(NPCBehavior::Idle, NpcAction::Idle);
		npc.Aggressiveness = aggressiveness;
		npc.PutAt(place, {1, 0, 0, 0});
		npc.Gait->StopMovement();
		npc.Get<SwapRole>()->SetWalkAniamtion(npc.Happiness());
		people.emplace_back(&npc);
		return npc;
	}
	void Run(float seconds) {
		// The remainder of 0.001 absorbs rounding: 0.1 seconds should be six steps, and a tiny
		// positive rest would otherwise add a seventh.
		for (; seconds > 0.001f; seconds -= 1 / 60.f) {
			for (const auto& npc : people) {
				// A test may destroy its NPC while the entry stays in people, so the Ref is
				// checked before use.
				if (npc) npc->UpdateNPC();
			}
			world.Step(1.0 / 60);
		}
	}
	// Steps one frame at a time until the condition holds or the time is up. The condition is
	// asked before the first step, so one that holds already costs no time, and once more for the
	// result, so it must bear being called repeatedly.
	template <class Condition>
	bool Within(float seconds, Condition holds) {
		for (; seconds > 0 && !holds(); seconds -= 1 / 60.f) Run(1 / 60.f);
		return holds();
	}

	Object* player = nullptr;
	std::vector<Ref<NpcController>> people;
};

// Height counts too, so a limit of 0.05 also demands that somebody is neither sunk in nor
// floating.
float Distance(const NpcController& npc, const glm::vec3& place) {
	return glm::distance(npc.Owner().Position(), place);
}

}  // namespace

TEST_F(People, WhoIsBraveFallsGetsUpHitsBackAndGoesHome) {
	const glm::vec3 home{4, 0, 2};
	NpcController& npc = Person(home, 9);
	Run(0.5f);
	bool hitBack = false;
	// The returned blow is recognised by its effect, the player being knocked down, rather than by
	// the NPC's animation.
	player->Get<PlayerFall>()->PlayerKnocked.Add(&npc, [&] { hitBack = true; });

	npc.Damage(*player);
	// Short enough to catch the NPC while it is still down; getting up is waited for below.
	Run(0.3f);
	EXPECT_TRUE(npc.Life().isKnocked);
	EXPECT_TRUE(npc.animator->IsIn("Fall"));
	EXPECT_FALSE(npc.npcCollider->IsEnabled()) << "nobody is hit while lying there";

	EXPECT_TRUE(Within(12, [&] { return hitBack; }));
	EXPECT_FALSE(npc.Life().isKnocked);
	// Both must be true in the same step: no goal left and back at home.
	EXPECT_TRUE(Within(15, [&] { return npc.Life().CurrentGoal == NPCGoal::None && Distance(npc, home) < 0.5f; }));
}

TEST_F(People, WhoIsTimidRunsFromABlowAndComesBackLater) {
	const glm::vec3 home{2, 0, 2};
	NpcController& npc = Person(home, 1);
	Run(0.5f);
	npc.Damage(*player);
	// No time passes between blow and check, so Damage itself has to choose the goal.
	EXPECT_EQ(npc.Life().CurrentGoal, NPCGoal::RunAway);
	EXPECT_TRUE(Within(12, [&] { return Distance(npc, home) > 6; }));
	EXPECT_TRUE(Within(25, [&] { return npc.Life().CurrentGoal == NPCGoal::None && Distance(npc, home) < 0.5f; }));
}

TEST_F(People, AMissionCanMakeEverybodyAngry) {
	auto& effector = player->Add<PlayerEffector>();
	// The effect is bound to the park, hence SetArea below. At aggressiveness 1 the same blow
	// makes somebody run away in the test before; with the effect it must lead to an attack.
	effector.AddEffectArea(std::make_shared<EffectData>(EffectData{EffectType::Aggro, Area::Park, true}));
	NpcController& npc = Person({3, 0, 0}, 1);
	npc.SetArea(Area::Park);
	npc.Damage(*player);
	EXPECT_EQ(npc.Life().CurrentGoal, NPCGoal::Attack);
}

TEST_F(People, SlideOnWhatIsSlipperyAndStandUpAgain) {
	const glm::vec3 home{0, 0, 8};
	NpcController& npc = Person(home);
	Run(0.5f);
	npc.Slip();
	Run(0.6f);
	EXPECT_TRUE(npc.animator->IsIn("Slip"));
	// More than 1.5 units in 0.6 seconds means a real slide, at 2.5 units a second or faster, and
	// not just an animation on the spot.
	EXPECT_GT(Distance(npc, home), 1.5f);
	EXPECT_TRUE(Within(15, [&] { return !npc.Life().isKnocked && npc.Life().CurrentGoal == NPCGoal::None; }));
	EXPECT_LT(Distance(npc, home), 0.5f);
}

TEST_F(People, WhoseHomeIsInAPuddleFallInItOnce) {
	const glm::vec3 home{0, 0, 8};
	NpcController& npc = Person(home);
	int falls = 0;
	npc.OnSlip.Add(&npc, [&] { ++falls; });
	// The puddle lies exactly on the home point, so the way back leads into it again. The 25
	// seconds leave time for a fall, getting up and the return, and a count of 1 rules out both no
	// fall and a second one.
	Content::Load<Template>("items/OilPuddle").Spawn(home, {1, 0, 0, 0});
	Run(25);
	EXPECT_EQ(falls, 1);
	EXPECT_LT(Distance(npc, home), 0.5f);
}

TEST_F(People, LeapOutOfACarsWay) {
	NpcController& npc = Person({0, 0, 10});
	Object& car = world.Create("car");
	car.SetPosition({0, 0.5f, -2});
	auto& body = car.Add<RigidBody>();
	// Without gravity the car stays at its height and moves by the velocity it is given, nothing
	// else.
	body.SetGravity(false);
	npc.Scares->CarComes(car);
	Run(0.3f);
	EXPECT_FALSE(npc.Scares->IsCarHitting()) << "it stands";
	// The car starts 12 units from the NPC, so at this speed it would arrive after one second. The
	// two limits below add up to 0.8 seconds, when it has come 9.6 units, to z = 7.6: the leap
	// must be over before that.
	body.SetVelocity({0, 0, 12});
	EXPECT_TRUE(Within(0.2f, [&] { return npc.Scares->IsCarHitting(); }));
	// The car drives along z, so getting out of its way shows in x.
	EXPECT_TRUE(Within(0.6f, [&] { return std::abs(npc.Owner().Position().x) > 0.7f; }));
	npc.Scares->CarLeaves();
	EXPECT_TRUE(Within(12, [&] {
		return npc.Life().CurrentGoal == NPCGoal::None && Distance(npc, {0, 0, 10}) < 0.5f;
	}));
}

// Whichever way the street runs.
TEST_F(People, LeapToTheSideOfTheCarOnWhichTheyStandButNotThroughAWall) {
	Object& wall = world.Create("wall");
	wall.SetPosition({0, 1, 15});
	// One unit deep around z = 15, the wall begins at z = 14.5, just 0.1 behind the NPC at 14.4.
	wall.Add<BoxCollider>().SetSize({20, 2, 1});
	// The mesh finished by the fixture knows nothing of this wall, so the ground is surveyed again
	// before anybody is placed.
	world.Find<NavRegion>()->Survey();
	NavMesh::Current().Finish();
	for (const float heading : {0.f, 90.f, 180.f, 270.f}) {
		for (const float aside : {-0.4f, 0.4f}) {
			NpcController& npc = Person({0, 0, 14.4f});
			Object& car = world.Create("car");
			car.SetRotation(FromEuler({0, heading, 0}));
			// Puts the car 5 units behind the NPC along its own heading and shifts it so that the
			// NPC stands 0.4 off its centre line, to the right for a positive aside and to the
			// left for a negative one.
			car.SetPosition(npc.Owner().Position() - car.Forward() * 5.f - car.Right() * aside);
			npc.Scares->CarHits(car);
			Run(0.35f);
			const glm::vec3 place = npc.Owner().Position();
			EXPECT_LT(place.z, 14.5f) << "in the wall, " << heading << " degrees";
			// Dividing by aside makes the side count: before the leap the result is 0.4 / 0.4 = 1,
			// a leap across the centre line turns it negative, and more than 2 means over 0.8
			// units out on the side where they stood.
			const float leapt = glm::dot(place - car.Position(), car.Right()) / aside;
			// In two of the eight cases that side faces the wall. There is no room to leap there,
			// so staying out of the wall is enough. The 0.1 ignores rounding when the car runs
			// straight at the wall or away from it.
			const bool hasWall = (car.Right() * aside).z > 0.1f;
			EXPECT_TRUE(hasWall || leapt > 2) << "under the car, " << heading << " degrees, " << aside;
			// The next case uses the same spot, so both have to be gone before it starts.
			npc.Owner().Destroy();
			car.Destroy();
			Run(0.1f);
		}
	}
}

TEST_F(People, StepOutOfACarThatIsParkedOnTheirPlaceAndWaitBesideIt) {
	const glm::vec3 home{0, 0, 10};
	NpcController& npc = Person(home);
	Run(0.5f);
	Object& car = world.Create("car");
	car.Add<BoxCollider>().SetSize({1.7f, 0.7f, 3.9f});
	// Half the car's width is 0.85, so with its centre 0.5 aside it covers the home point.
	car.SetPosition(home + glm::vec3(0.5f, 0, 0));
	world.Create("traffic").Add<TrafficManager>().Car = &car;
	const auto isInCar = [&] {
		// In the car's own space, absolute values cover both sides at once against half its size,
		// 1.7 / 2 and 3.9 / 2. Height is left out.
		const glm::vec3 within = glm::abs(car.ToLocal(npc.Owner().Position()));
		return within.x < 0.85f && within.z < 1.95f;
	};
	Run(0.1f);
	// Six seconds in samples of 0.1, after a short grace for the first step out. Somebody who goes
	// back in between is caught, and i tells when.
	for (int i = 0; i < 60; ++i) {
		Run(0.1f);
		ASSERT_FALSE(isInCar()) << i;
	}
	EXPECT_LT(Distance(npc, home), 3);
	car.SetPosition({0, 0, -10});
	EXPECT_TRUE(Within(8, [&] { return npc.Life().CurrentGoal == NPCGoal::None && Distance(npc, home) < 0.1f; }));
}

TEST_F(People, DanceWhenTheMusicHasGotThemUnlessTheySit) {
	NpcController& npc = Person({0, 0, 12});
	NpcController& sitting = Person({3, 0, 12});
	sitting.Activity->TakeSeat(true);
	Run(1.5f);
	// One portion of 0.6 only fills the mood; the second takes it past 1 and it breaks out for 2
	// seconds. That is why 0.5 seconds later the NPC dances and after 2 more it has stopped.
	for (int i = 0; i < 2; ++i) {
		npc.Moods->StatsCtrl->AddStatValue(Stat::Dance, 0.6f, 2);
		sitting.Moods->StatsCtrl->AddStatValue(Stat::Dance, 0.6f, 2);
	}
	Run(0.5f);
	EXPECT_EQ(npc.Activity->CurrentAction(), NpcAction::Dancing);
	EXPECT_TRUE(npc.animator->IsIn("Extra", 1));
	// The seated one got the same portions, so the seat alone makes the difference.
	EXPECT_EQ(sitting.Activity->CurrentAction(), NpcAction::Idle);
	Run(2);
	EXPECT_EQ(npc.Activity->CurrentAction(), NpcAction::Idle);
	EXPECT_TRUE(npc.animator->IsIn("Nothing", 1));
}

TEST_F(People, ClapWhenThePlayerHasDoneAMissionNearThem) {
	NpcController& standing = Person({3, 0, 0});
	NpcController& walking = Person({-2, 0, 0});
	Object& place = world.Create("path");
	auto& path = place.Add<game::Path>();
	path.points = {{-2, 0, -6}, {-2, 0, 6}};
	walking.Activity->SetMainBehavior(NPCBehavior::Patrolling);
	walking.SetPatrolPath(&path);
	// The player stands near the origin: the others are 2 and 3 units away, this one 25.
	NpcController& farAway = Person({25, 0, 0});
	Run(1.5f);
	// The end of a mission is announced by hand with a null mission, so whatever reacts to it here
	// must manage without one.
	MissionsHandler::MissionEnded(nullptr, 10);
	Run(1);
	EXPECT_TRUE(standing.animator->IsIn("Extra", 1));
	EXPECT_TRUE(walking.animator->IsIn("Extra", 1));
	EXPECT_FALSE(farAway.animator->IsIn("Extra", 1));
	Run(5);
	EXPECT_FALSE(standing.animator->IsIn("Extra", 1));
	EXPECT_TRUE(walking.animator->IsIn("Walk"));
}

TEST_F(People, WalkRoundTheirPathAndGoOnWhereABlowHasHitThem) {
	Object& place = world.Create("path");
	place.SetPosition({-10, 0, 10});
	auto& path = place.Add<Path>();
	// The points are relative to the object at (-10, 0, 10), which gives a square of side 6 with
	// its centre at (-7, 0, 13).
	path.points = {{0, 0, 0}, {0, 0, 6}, {6, 0, 6}, {6, 0, 0}};
	NpcController& npc = Person({-10, 0, 10}, 1);
	npc.Activity->SetMainBehavior(NPCBehavior::Patrolling);
	npc.SetPatrolPath(&path);
	Run(3);
	EXPECT_GT(Distance(npc, {-10, 0, 10}), 1.5f);
	for (int i = 0; i < 12; ++i) {
		Run(1);
		const glm::vec3 way = npc.Owner().Position() - glm::vec3(-7, 0, 13);
		// On the path the larger of the two offsets from the centre is 3; the other 0.6 is slack
		// for wide turns.
		EXPECT_LT(std::max(std::abs(way.x), std::abs(way.z)), 3.6f) << "has left the path";
	}
	npc.Damage(*player);
	// Checked before any time passes: the blow must move the point of return to where the walker
	// is now, not leave it at the first corner.
	EXPECT_LT(Distance(npc, npc.Life().StartPoint), 0.1f);
}

// A group may pose for its picture round somebody who was only passing.
TEST_F(People, SqueezeOutBetweenThoseWhoHaveClosedInOnThem) {
	Object& place = world.Create("path");
	auto& path = place.Add<Path>();
	path.points = {{-12, 0, 10.6f}, {0, 0, 10.6f}, {12, 0, 10.6f}};
	// These four surround (0, 0, 10). The widest opening, between the second and the fourth,
	// measures about 0.96 from centre to centre, while three bodies of radius 0.3 abreast need
	// 1.2.
	for (const glm::vec3 friends : {glm::vec3(-0.16f, 0, 9.47f), glm::vec3(0.54f, 0, 9.97f),
									glm::vec3(-0.86f, 0, 9.92f), glm::vec3(-0.31f, 0, 10.42f)}) {
		Person(friends);
	}
	NpcController& npc = Person({0, 0, 10});
	npc.Activity->SetMainBehavior(NPCBehavior::Patrolling);
	npc.SetPatrolPath(&path);
	EXPECT_TRUE(Within(5, [&] { return Distance(npc, {0, 0, 10}) > 2; }));
	Run(2);
	// Whatever narrowing helps somebody through the gap must be undone once they are free.
	EXPECT_FLOAT_EQ(npc.Gait->Agent->radius, 0.3f) << "and then walk as broad as before";
}

TEST_F(People, ABlowAtOneStopsTheGroupUntilAllAreReady) {
	std::array<NpcController*, 3> friends{&Person({8, 0, 8}), &Person({9, 0, 8}), &Person({8, 0, 9})};
	for (auto* one : friends) {
		for (auto* other : friends) {
			// Links are made in both directions, six in all, so that a blow at one of them can
			// reach the other two.
			if (one != other) one->Company->AddConectedNPC(other);
		}
	}
	for (auto* one : friends) one->Company->BackToActivity();
	friends[0]->Damage(*player);
	EXPECT_FALSE(friends[1]->Company->IsInActivity());
	EXPECT_FALSE(friends[2]->Company->IsInActivity());
	for (auto* one : friends) one->Company->LoseTouch();
	friends[1]->Company->BackToActivity();
	friends[2]->Company->BackToActivity();
	// Two of three are ready, which must not be enough; the last call below sets all three going
	// at once.
	EXPECT_FALSE(friends[1]->Company->IsInActivity());
	friends[0]->Company->BackToActivity();
	for (auto* one : friends) EXPECT_TRUE(one->Company->IsInActivity());
}

TEST_F(People, ShareTheBubblesInWhichTheirMoodsShow) {
	// The pool is static, so bubbles from an earlier test could spoil the check for none and the
	// count of one.
	EntityEmoji::CleanPool();
	auto& first = *Person({0, 0, 5}).Get<EntityEmoji>();
	auto& second = *Person({2, 0, 5}).Get<EntityEmoji>();
	EXPECT_FALSE(world.Find<Puppet>()) << "nobody has one before showing something";
	first.ShowEmoji(Emotion::Cool);
	auto* bubble = world.Find<Puppet>();
	ASSERT_TRUE(bubble);
	// Emotion and animation go by different names here: Cool is shown by the puppet's Angry-Emoji.
	EXPECT_EQ(bubble->Current(), "Angry-Emoji");
	first.ShowEmoji(Emotion::Sad);
	EXPECT_EQ(bubble->Current(), "Crying-Emoji");
	first.Owner().SetActive(false);
	EXPECT_FALSE(bubble->Owner().IsActive());
	first.Owner().Destroy();
	// Gives the destruction time to happen before the second NPC asks for a bubble. A bubble
	// destroyed along with the first one would leave it nothing to share.
	Run(0.05f);
	second.ShowEmoji(Emotion::Happy);
	EXPECT_EQ(world.FindAll<Puppet>().size(), 1u) << "the bubble outlives its first owner";
}

TEST_F(People, ShowNoSkinBelowTheirClothesAndNoTrousersBelowADress) {
	auto& tailor = *Content::Load<Template>("npc/Crowd").Spawn().Get<NPCCustomizationHandler>();
	auto& person = *Person({0, 0, 5}).Get<NPC_Customization>();
	// Parts of the body are switched by numbers on the renderer; above 0 a part counts as visible.
	const auto shows = [&](const char* part) { return person.BodyRenderer()->values.Float(part) > 0; };
	const auto trousersShow = [&] {
		const Object* trousers = person.Owner().Find("Jeans");
		return trousers && trousers->IsActive();
	};
	DummyNpcCustomization look;
	look.shirt = "NT_03";
	look.pants = "NP_01";
	look.shoes = "NS_01";
	tailor.GenerateRandomClothes(person, look);
	for (const char* part : {"_T1", "_T2", "_B1", "_B2", "_B3"}) EXPECT_FALSE(shows(part)) << part;
	EXPECT_TRUE(trousersShow());

	Run(0.1f);
	// Only the shirt changes. The look still names trousers, so it is the new garment that must
	// hide them and uncover the body parts.
	look.shirt = "NT_05";
	tailor.GenerateRandomClothes(person, look);
	for (const char* part : {"_T1", "_T2", "_B1", "_B2"}) EXPECT_TRUE(shows(part)) << part;
	EXPECT_FALSE(trousersShow());
}

TEST_F(People, WhoComesFromThePoolHasForgottenTheLastLife) {
	NpcController& npc = Person({0, 0, 6}, 9);
	Run(0.3f);
	npc.Damage(*player);
	Run(0.5f);
	const auto steams = [&] { return npc.Owner().GetInChildren<ParticleEffect>() != nullptr; };
	EXPECT_TRUE(steams());
	// Leaves a second reaction pending besides the anger, so that the reset has both to clear.
	npc.Scares->RunFromSprinkler(1);
	npc.ForceRelease();
	npc.ResetNPC();
	npc.Owner().SetActive(true);
	npc.Activity->SetAction(NpcAction::Idle);
	EXPECT_FALSE(steams());
	EXPECT_TRUE(npc.npcCollider->IsEnabled());
	// Time for anything left over from the earlier life to show itself, since a late reaction
	// would not be visible right after the reset.
	Run(2.5f);
	EXPECT_EQ(npc.Life().CurrentGoal, NPCGoal::None);
	EXPECT_FALSE(npc.Life().isKnocked);
	EXPECT_EQ(npc.Activity->CurrentAction(), NpcAction::Idle);
}

TEST_F(People, ABouncerStandsFirmAndLooksAfterThoseOfNote) {
	NpcController& bouncer = Person({8, 0, 8}, 9, "npc/roles/Bouncer");
	NpcController& star = Person({9, 0, 9}, 1, "npc/roles/Rapper");
	NpcController& passer = Person({7, 0, 9}, 1);
	Run(0.5f);
	passer.Damage(*player);
	// An ordinary passer-by is none of the bouncer's business; the same blow at the star below
	// makes him attack at once.
	EXPECT_EQ(bouncer.Life().CurrentGoal, NPCGoal::None);
	star.Damage(*player);
	EXPECT_EQ(bouncer.Life().CurrentGoal, NPCGoal::Attack);
	// Calms him first, so that the attack checked at the end comes from the blow at himself and
	// not from the star's.
	bouncer.SetAggroState(false);
	bouncer.EvaluateState();
	bouncer.Damage(*player);
	EXPECT_FALSE(bouncer.Life().isKnocked);
	EXPECT_EQ(bouncer.Life().CurrentGoal, NPCGoal::Attack);
}

TEST_F(People, DanceRoundABoomBoxAndHoldTheirNosesInABadSmell) {
	Object& box = Content::Load<Template>("street/BoomBox").Spawn({10, 0, 0}, {1, 0, 0, 0});
	NpcController& dancer = Person({11.5f, 0, 1});
	Run(1.2f);
	box.Get<IDamagable>()->Damage(*player);
	EXPECT_TRUE(Within(3, [&] { return dancer.Activity->CurrentAction() == NpcAction::Dancing; }));
	EXPECT_TRUE(Within(12, [&] { return dancer.Activity->CurrentAction() == NpcAction::Idle; }));

	NpcController& nose = Person({-10, 0, 0});
	Run(1.2f);
	auto& smell = Content::Load<Template>("items/Smell").Spawn<Effect>();
	// The smell is one unit from the nose, and isActive is set by hand, so the test decides when
	// it begins and ends.
	smell.Owner().SetPosition({-10, 0, 1});
	smell.isActive = true;
	EXPECT_TRUE(Within(1, [&] { return nose.Activity->CurrentAction() == NpcAction::BadSmell; }));
	EXPECT_TRUE(Within(7, [&] { return nose.Scares->IsHeld(); }));
	smell.isActive = false;
	EXPECT_TRUE(Within(3, [&] { return !nose.Scares->IsHeld(); }));
	EXPECT_TRUE(Within(6, [&] {
		return nose.Life().CurrentGoal == NPCGoal::None && Distance(nose, {-10, 0, 0}) < 0.5f;
	}));
}

TEST_F(People, SitDownOnTheirBenchAgainAfterAFright) {
	const glm::vec3 seat{6, 0, 12};
	Object& bench = world.Create("bench");
	// The bench is 0.4 high and centred at 0.2, so it stands on the floor and encloses the seat
	// point. The seat therefore lies inside an obstacle, and going home needs more than walking to
	// it.
	bench.SetPosition(seat + glm::vec3(0, 0.2f, 0));
	bench.Add<BoxCollider>().SetSize({1.8f, 0.4f, 0.6f});
	world.Find<NavRegion>()->Survey();
	Run(0.1f);
	NavMesh::Current().Finish();
	NpcController& npc = Person(seat, 1);
	npc.Activity->TakeSeat(true);
	Run(1.5f);
	// Ten times stricter than for those who stand: the seat has to be met exactly, before the
	// fright and after it.
	EXPECT_LT(Distance(npc, seat), 0.05f);
	npc.Damage(*player);
	EXPECT_TRUE(Within(10, [&] { return Distance(npc, seat) > 4; }));
	EXPECT_TRUE(Within(30, [&] { return npc.Life().CurrentGoal == NPCGoal::None; }));
	Run(2);
	EXPECT_LT(Distance(npc, seat), 0.05f);
	EXPECT_TRUE(npc.animator->GetBool("Sitting"));
}

TEST_F(People, WalkAtTheirOwnPaceWhoeverSentThem) {
	NpcController& npc = Content::Load<Template>("npc/roles/Karen").Spawn<NpcController>();
	// Spawned without Person, which would have set a role and a walk, so it has to be entered here
	// for Run to update it.
	people.emplace_back(&npc);
	npc.SetPlayer(player);
	npc.SetHome({10, 0, 8}, {1, 0, 0, 0});
	npc.Gait->Agent->Warp({-10, 0, 8});
	npc.LeavePlace();
	npc.EvaluateState();
	Run(3);
	const glm::vec3 before = npc.Owner().Position();
	// Over exactly one second the distance equals the speed. Home is 20 units off, so the NPC is
	// still on its way when this is measured.
	Run(1);
	EXPECT_GT(Distance(npc, before), 0.6f);
	EXPECT_LT(Distance(npc, before), 1.8f) << "metres in a second, walking";
}

TEST_F(People, StandAboutWhenNobodyHasToldThemWhatToDo) {
	NpcController& npc = Person({0, 0, 8});
	// The clip now standing in for the role's slot, or null if nothing replaces it.
	const auto plays = [&] {
		for (const auto& [slot, clip] : npc.animator->Overrides()) {
			if (slot == ConstStrings::ClipsNames::Role) return clip;
		}
		return static_cast<const AnimationClip*>(nullptr);
	};
	const auto does = [&](NpcAction action) {
		npc.Activity->SetAction(action);
		npc.Activity->EvaluateAnim();
		Run(1.5f);
		return plays();
	};
	const AnimationClip* dance = does(NpcAction::Dancing);
	// The dance is played first, so a clip that stays in the slot when the action becomes None
	// would be found here.
	EXPECT_NE(does(NpcAction::None), dance);
}

TEST_F(People, GoOnWalkingFromWhereACarHasMadeThemLeap) {
	Object& place = world.Create("path");
	auto& path = place.Add<Path>();
	path.points = {{-20, 0, -20}, {20, 0, -20}, {20, 0, 20}, {-20, 0, 20}};
	NpcController& npc = Person({-20, 0, -20});
	npc.Activity->SetMainBehavior(NPCBehavior::Patrolling);
	npc.SetPatrolPath(&path);
	Run(9);
	const glm::vec3 there = npc.Owner().Position();
	// Makes the last check mean something: whoever went back to the first corner would be more
	// than 6 units from there, beyond the 3 allowed.
	ASSERT_GT(Distance(npc, {-20, 0, -20}), 6);
	Object& car = world.Create("car");
	car.SetPosition(there + glm::vec3(0, 0, 3));
	npc.Scares->CarHits(car);
	Run(0.1f);
	npc.Scares->CarMisses();
	EXPECT_TRUE(Within(8, [&] { return npc.Life().CurrentGoal == NPCGoal::None && !npc.Life().IsOutOfPlace; }));
	EXPECT_LT(Distance(npc, there), 3);
}
