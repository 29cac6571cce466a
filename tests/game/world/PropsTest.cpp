/*
 * Puts single props on a bare floor, hits or throws them, and checks what they do to themselves
 * and to people nearby. The fixture creates the managers first, then counts chosen global events
 * in told, which the tests read as totals since their start. Put and Person spawn things and let
 * the world settle, Hit deals one blow, and ThrowAt throws and waits for the landing. Time passes
 * only through Run, so delays are exact to about a frame.
 */
#include <gtest/gtest.h>

#include "engine/navigation/NavAgent.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/MeshRenderer.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcGait.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/mood/Stats.h"
#include "game/player/things/Drum.h"
#include "game/player/things/Throwable.h"
#include "game/player/things/ThrowableManager.h"
#include "game/sound/VFXManager.h"
#include "game/world/ElectricPole.h"
#include "game/world/props/BoomBox.h"
#include "game/world/props/PhyscialEntity.h"
#include "tests/game/core/CoreFixture.h"

namespace {

using namespace engine;
using namespace game;

// A floor with whatever a test puts there, and an ear for all that is told about it.
class Props : public CoreFixture {
protected:
	Props() {
		world.Create("effects").Add<VFXManager>();
		world.Create("things").Add<ThrowableManager>();
		Object& floor = world.Create("floor");
		floor.SetTag("Ground");
		floor.SetPosition({0, -0.5f, 0});
		floor.SetLocalScale({80, 1, 80});
		floor.Add<BoxCollider>();
		// Only these five events are counted; told gives 0 for one that never came, since the map
		// creates missing entries as zero.
		for (const GEvent event : {GEvent::InteractableHit, GEvent::NpcEffectedByInteractable, GEvent::NpcDance,
								   GEvent::NpcHitByThrowable, GEvent::ThrowTrashToTrashCan}) {
			GlobalEventSystem::Instance->Listen(event, floor.Get<BoxCollider>(), [this, event] { ++told[event]; });
		}
	}
	Object& Put(std::string_view name, const glm::vec3& place = glm::vec3(0)) {
		Object& object = Content::Load<Template>(name).Spawn(place, {1, 0, 0, 0});
		Run(0.1f);
		return object;
	}
	NpcController& Person(const glm::vec3& place) {
		NpcController& npc = *Put("npc/Person", place).Get<NpcController>();
		npc.SetId("somebody");
		Run(0.1f);
		return npc;
	}
	void Hit(Object& prop) { prop.Get<IDamagable>()->Damage(prop); }
	void Run(float seconds) {
		// The tolerance swallows the rounding left by repeated subtraction: 0.1 s gives six steps,
		// and a tiny remainder doesn't add a seventh.
		for (; seconds > 0.001f; seconds -= 1 / 60.f) world.Step(1.0 / 60);
	}
	// Throws it at the feet of whoever stands 2 m away.
	void ThrowAt(Object& thing, const glm::vec3& place) {
		// The offset is taken from where the thing is now, as Put has already run 0.1 s. From (0,
		// 1, 0) to (2, 0.8, 0) it gives (8, -0.8, 0), which as a velocity would cover the way in a
		// quarter of a second.
		thing.Get<Throwable>()->Throw((place - thing.Position()) * 4.f);
		Run(0.5f);
	}
	std::map<GEvent, int> told;
};

}  // namespace

TEST_F(Props, ATrashCanStinksForAWhileAndCountsEverybodyOnce) {
	Object& can = Put("trash-can");
	Person({1.2f, 0, 0});
	Hit(can);
	EXPECT_TRUE(can.Find("Smell")->IsActive());
	Run(1);
	Hit(can);
	EXPECT_EQ(told[GEvent::InteractableHit], 2);
	EXPECT_EQ(told[GEvent::NpcEffectedByInteractable], 1);
	// The second blow fell at 1 s and doesn't prolong the smell: it is still there at 4.8 s and
	// gone at 5.2 s, where a restarted count would last until 6 s.
	Run(3.8f);
	EXPECT_TRUE(can.Find("Smell")->IsActive());
	Run(0.4f);
	EXPECT_FALSE(can.Find("Smell")->IsActive()) << "5 s from the first blow";
}

TEST_F(Props, ASprinklerWetsAllWhoStandRoundIt) {
	Object& sprinkler = Put("street/Sprinkler");
	// The first four stand 1.8 m away and the last about 2.12 m, so the water has to reach past
	// the straight distance and in every direction.
	for (const glm::vec3& place : {glm::vec3(1.8f, 0, 0), {-1.8f, 0, 0}, {0, 0, 1.8f}, {0, 0, -1.8f}, {1.5f, 0, 1.5f}})
		Person(place);
	Hit(sprinkler);
	EXPECT_EQ(told[GEvent::NpcEffectedByInteractable], 5);
}

TEST_F(Props, ABoomBoxPlaysItsTuneToTheEnd) {
	Object& box = Put("street/BoomBox");
	NpcController& npc = Person({2, 0, 0});
	Hit(box);
	Hit(box);
	EXPECT_EQ(told[GEvent::InteractableHit], 1);
	EXPECT_EQ(told[GEvent::NpcDance], 1) << "the drum in it says nothing more";
	EXPECT_FALSE(box.Get<Drum>()->canUsed);
	(void)npc;
	// Being switched off and on resets the box, so the next blow counts again and makes the second
	// dance.
	box.SetActive(false);
	box.SetActive(true);
	EXPECT_TRUE(box.Get<Drum>()->canUsed) << "switched off, it is ready again";
	Hit(box);
	EXPECT_EQ(told[GEvent::NpcDance], 2);
}

TEST_F(Props, ABalloonPopsOnceAndComesWholeOutOfItsPool) {
	Object& balloon = Put("street/Balloon");
	Hit(balloon);
	Hit(balloon);
	EXPECT_EQ(told[GEvent::InteractableHit], 1);
	EXPECT_FALSE(balloon.Find("Rubber")->IsActive());
	balloon.SetActive(false);
	balloon.SetActive(true);
	EXPECT_FALSE(balloon.Find("Rubber")->IsActive()) << "without a pool it stays popped";

	// A pooled balloon differs from the one above: deactivating it hands it back, and the next Get
	// returns the same object with its rubber restored. The total of 3 is one blow on the loose
	// balloon and two on this one.
	ObjectPool pool(Content::Load<Template>("street/PartyBalloon"), 5);
	Object& pooled = pool.Get();
	Hit(pooled);
	pooled.SetActive(false);
	EXPECT_EQ(&pool.Get(), &pooled);
	EXPECT_TRUE(pooled.Find("Rubber")->IsActive());
	Hit(pooled);
	EXPECT_EQ(told[GEvent::InteractableHit], 3);
}

TEST_F(Props, AChickenLaysTenEggsAndNoMore) {
	Object& chicken = Put("street/Chicken");
	// Twelve rounds are two more than the limit, so it is reached even if the second blow of a
	// pair lays nothing. The blows themselves still count after the last egg, 12 x 2 = 24.
	for (int i = 0; i < 12; ++i) {
		Hit(chicken);
		Hit(chicken);
		Run(1.7f);
	}
	EXPECT_EQ(ThrowableManager::Instance->ThrowablesInScene().size(), 10u);
	EXPECT_EQ(told[GEvent::InteractableHit], 24);
}

TEST_F(Props, ACarKnocksALampDownAndItComesBackLater) {
	Object& lamp = Put("city/things/lamp");
	auto& entity = *lamp.Get<PhyscialEntity>();
	Object& car = world.Create("car");
	car.SetPosition({0, 0.7f, -4});
	car.Add<BoxCollider>().SetSize({1.8f, 1, 3});
	auto& body = car.Add<RigidBody>();
	body.SetMass(1000);
	// At 12 m/s the car covers 6 m in half a second, from z = -4 well past the lamp at 0.
	body.SetVelocity({0, 0, 12});
	Run(0.5f);
	EXPECT_FALSE(entity.Hit()) << "only cars do that";
	car.SetTag("Car");
	// Place and speed are set again because the first run has moved the car; only the tag differs
	// between the two runs.
	car.SetPosition({0, 0.7f, -4});
	body.SetVelocity({0, 0, 12});
	Run(0.5f);
	EXPECT_TRUE(entity.Hit());
	EXPECT_GT(body.Velocity().z, 4) << "and the car goes on";
	EXPECT_GT(lamp.Position().z, 0.5f);
	Run(5);
	EXPECT_FALSE(lamp.IsActive());
	// The car goes before Apply, so it plays no part in the lamp's return to its old place and
	// upright pose.
	car.Destroy();
	entity.Apply();
	Run(6);
	EXPECT_TRUE(lamp.IsActive());
	EXPECT_NEAR(lamp.Position().z, 0, 0.01f);
	EXPECT_NEAR(lamp.Up().y, 1, 0.01f);
}

TEST_F(Props, CottonCandySticksToPeopleAsLongAsItExists) {
	NpcController& npc = Person({2, 0, 0});
	Object& candy = Put("items/CottonCandy", {0, 1, 0});
	// Read before the throw, as the pace to which the person must return.
	const float pace = npc.Gait->Agent->speed;
	ThrowAt(candy, {2, 0.8f, 0});
	EXPECT_EQ(told[GEvent::NpcHitByThrowable], 1);
	// The throw knocks the person down, and the slower pace is checked on somebody who is walking
	// again.
	npc.SetKnocked(false);  // up again
	Run(0.2f);
	EXPECT_TRUE(npc.Gait->IsSlowedDown());
	EXPECT_NEAR(npc.Gait->Agent->speed, 1, 0.01f);
	candy.SetActive(false);
	EXPECT_FALSE(npc.Gait->IsSlowedDown());
	EXPECT_NEAR(npc.Gait->Agent->speed, pace, 0.01f);
}

TEST_F(Props, AnInvincibleOneIsHitWithoutCounting) {
	NpcController& npc = Person({2, 0, 0});
	npc.SetInvincible(true);
	ThrowAt(Put("items/Apple", {0, 1, 0}), {2, 0.8f, 0});
	EXPECT_EQ(told[GEvent::NpcHitByThrowable], 0);
}

TEST_F(Props, WhoWasHitByAStinkingBagStinksForAWhile) {
	NpcController& npc = Person({2, 0, 0});
	Object& bag = Put("items/StinkBag", {0, 1, 0});
	ThrowAt(bag, {2, 0.8f, 0});
	npc.SetKnocked(false);
	Run(0.5f);
	// Looked up anew at each call, because the smell comes and goes while the person stays.
	const auto smell = [&] { return npc.Owner().Find("Smell"); };
	ASSERT_TRUE(smell());
	Run(8);
	EXPECT_FALSE(smell());

	Run(2);
	const glm::vec3 there = npc.Owner().Position();  // the first bag pushed them
	// The bag starts again 2 m to the side and 1 m up from where the person is now, which repeats
	// the first throw. This time the smell ends early, with the bag, and not by its own time.
	bag.SetPosition(there + glm::vec3(-2, 1, 0));
	ThrowAt(bag, there + glm::vec3(0, 0.8f, 0));
	npc.SetKnocked(false);
	Run(0.5f);
	EXPECT_TRUE(smell());
	bag.SetActive(false);
	EXPECT_FALSE(smell()) << "the bag takes its smell along";
}

TEST_F(Props, TrashBelongsInTheCan) {
	Put("trash-can", {2, 0, 0});
	Object& trash = Put("items/Trash", {0, 1, 0});
	ThrowAt(trash, {2, 0.6f, 0});
	EXPECT_EQ(told[GEvent::ThrowTrashToTrashCan], 1);
	EXPECT_FALSE(trash.IsActive());
}

TEST_F(Props, ATuneOutOfAGunMakesPeopleDance) {
	NpcController& npc = Person({0, 0, 3});
	Put("items/DanceBullet", {0, 1, 0});
	Run(1);
	bool dances = false;
	// The call itself must succeed as well; dances is only its output.
	EXPECT_TRUE(npc.Moods->StatsCtrl->CheckIfStateIsActive(Stat::Dance, dances));
	EXPECT_TRUE(dances);
}

TEST_F(Props, AStandOffersOneThingAndThenTheNext) {
	// A reference to the live list, so its size follows what the stand puts out and what is
	// destroyed.
	const auto& things = ThrowableManager::Instance->ThrowablesInScene();
	for (const char* kind : {"Apple", "Ball", "EggBox", "PaintGun", "Drum", "StinkBag", "OilContainer"}) {
		// Each round replaces the same template, which takes the street stand and changes only the
		// thing it offers.
		Content::Put(
			"template", "test-stand",
			{{"use", "street/Stand"}, {"ThrowableMachine", {{"throwablePrefab", std::string("items/") + kind}}}});
		Object& stand = Put("test-stand");
		Run(10);
		ASSERT_EQ(things.size(), 1u) << kind;
		Object& first = things[0]->Owner();
		EXPECT_LT(glm::distance(first.Position(), {0, 0.5f, 0}), 0.1f) << kind;
		// Taking the thing away is what makes the stand bring the next one, within 0.2 s.
		first.SetPosition({5, 0, 0});
		Run(0.2f);
		EXPECT_EQ(things.size(), 2u) << kind;
		// The stand goes first so that it can't refill the place. The things are destroyed from a
		// copy of the list, since the list may change as they go, and the next round expects to
		// find exactly one.
		stand.Destroy();
		for (const auto& thing : std::vector(things)) thing->Owner().Destroy();
		Run(0.1f);
	}
}
