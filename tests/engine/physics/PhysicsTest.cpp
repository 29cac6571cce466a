/*
 * Tests the physics world in three groups: how bodies move, what colliders are told when they
 * meet, and what rays, spheres and overlaps find. Most tests place things on the shared floor, run
 * some frames and compare places with values worked out by hand. For the meetings, a Diary
 * component on an object writes each notice into a text, so one comparison checks which notices
 * came, how often and in which order. The queries write into fixed buffers of the fixture and
 * return how many entries are filled.
 */
#include "engine/base/Random.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/CharacterMover.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/TriangleMesh.h"
#include "tests/engine/physics/Ground.h"

namespace engine {
namespace {

// Writes down what its object meets.
class Diary : public Component {
public:
	std::string text;
	std::vector<Contact> contacts;
	std::function<void(Collider&)> onEntered;

private:
	// An entry is a mark, the other's name and a space, such as "+Ball ". The tests compare these
	// texts exactly, so a change here changes them all.
	void Write(const char* what, const Collider& other) { text += std::string(what) + other.Owner().Name() + " "; }
	void TriggerEntered(Collider& other) override {
		// Written before the hook runs, as the hook may destroy the other object or this one's.
		Write("+", other);
		if (onEntered) onEntered(other);
	}
	void TriggerStayed(Collider&) override { ++stayed; }
	void TriggerLeft(Collider& other) override { Write("-", other); }
	void Touched(const Contact& contact) override {
		Write("touch:", contact.other);
		contacts.push_back(contact);
	}
	void TouchEnded(Collider& other) override { Write("apart:", other); }

public:
	// Only counted, not written, since the number depends on how many steps fit into the time.
	int stayed = 0;
};

using Bodies = Ground;

TEST_F(Bodies, FallLieStillAndSleep) {
	Object& box = Box({0, 3, 0});
	Run(0.5);
	// Half a second of free fall is about 1.23 m, so the box is near 1.77.
	EXPECT_NEAR(box.Position().y, 3 - 9.81f * 0.5f * 0.5f / 2, 0.15f);
	Run(4);
	EXPECT_NEAR(box.Position().y, 0.5f, 0.02f);
	EXPECT_TRUE(box.Get<RigidBody>()->IsAsleep());
	box.Get<RigidBody>()->AddForce({0, 4, 0}, ForceMode::VelocityChange);
	Run(0.2);
	// 4 m/s for 0.2 s, less about 0.2 m for gravity, lift it from 0.5 to about 1.1.
	EXPECT_GT(box.Position().y, 0.8f) << "a push wakes it";
}

TEST_F(Bodies, TakePushesAsTheirKindSays) {
	struct Case {
		ForceMode mode;
		// Force gives 10 / 2 * 0.02 = 0.1 and Acceleration 10 * 0.02 = 0.2, as both act over time.
		// Impulse gives 10 / 2 = 5, and VelocityChange ignores the mass too.
		float speed;  // of 2 kg pushed with 10 for one step
	};
	for (const auto& [mode, speed] : {Case{ForceMode::Force, 0.1f}, Case{ForceMode::Acceleration, 0.2f},
									  Case{ForceMode::Impulse, 5.f}, Case{ForceMode::VelocityChange, 10.f}}) {
		RigidBody& body = *Box({0, 20, 0}).Get<RigidBody>();
		body.SetMass(2);
		body.SetGravity(false);
		// Without gravity and drag, the push is all that changes the speed.
		body.SetDrag(0, 0);
		body.AddForce({10, 0, 0}, mode);
		Run(0.02, 0.02);
		EXPECT_NEAR(body.Velocity().x, speed, 1e-3f) << EnumName(mode);
		body.Owner().Destroy();
	}
}

TEST_F(Bodies, MoveSmoothlyBetweenPhysicsSteps) {
	Object& box = Box({0, 5, 0});
	box.Get<RigidBody>()->SetGravity(false);
	box.Get<RigidBody>()->SetVelocity({3, 0, 0});
	Run(0.1, 0.005);
	for (int i = 0; i < 20; ++i) {
		const float before = box.Position().x;
		world.Step(0.005);
		// In each frame of 5 ms the box has to move 15 mm. If it only moved with the physics
		// steps, it would stand still in some frames and jump in others.
		EXPECT_NEAR(box.Position().x - before, 3 * 0.005f, 1e-3f);
	}
}

TEST_F(Bodies, GoWhereCodePutsThemAndKeepTheirSpeed) {
	Object& ball = Ball({0, 10, 0});
	Run(0.3);
	ball.SetPosition({50, 10, 0});
	Run(0.1);
	EXPECT_NEAR(ball.Position().x, 50, 1e-3f);
	// After 0.4 s of falling the speed is about -3.9, so being moved must not have reset it.
	EXPECT_LT(ball.Get<RigidBody>()->Velocity().y, -3);
}

TEST_F(Bodies, AreMadeOfAllCollidersBelowThem) {
	Object& table = world.Create("Table");
	table.SetPosition({0, 1, 0});
	for (const float x : {-1.f, 1.f}) {
		Object& leg = world.Create("Leg", &table);
		// The legs reach from 1 m below the table's origin up to it, so a table at height 1 stands
		// on the floor.
		leg.SetLocalPosition({x, -0.5f, 0});
		leg.Add<BoxCollider>().SetSize({0.2f, 1, 1});
	}
	table.Add<BoxCollider>().SetSize({3, 0.1f, 1});
	table.Add<RigidBody>();
	Run(2);
	EXPECT_NEAR(table.Position().y, 1, 0.04f) << "stands on its legs";
	EXPECT_NEAR(table.Up().y, 1, 0.01f);

	// Both legs have the same name, and losing either one tips the table.
	table.Find("Leg")->Destroy();
	Run(2);
	EXPECT_LT(table.Up().y, 0.97f) << "falls over when it loses one";
}

TEST_F(Bodies, ThrownThingsDontFlyThroughWalls) {
	// In one frame the ball travels 1 m, ten times the wall's thickness, so checking only where it
	// is at each step could miss the wall.
	Wall({5, 1, 0}, {0.1f, 4, 4});
	Object& ball = Ball({0, 1, 0}, 0.05f);
	ball.Get<RigidBody>()->SetVelocity({60, 1, 0});
	Run(1);
	EXPECT_LT(ball.Position().x, 5);
}

TEST_F(Bodies, StackStandsUntilKnockedOver) {
	std::vector<Object*> boxes;
	// The centres are half a metre apart, beginning at 0.25, so the top one is at 0.25 + 4 * 0.5 =
	// 2.25.
	for (int i = 0; i < 5; ++i) boxes.push_back(&Box({0, 0.25f + 0.5f * static_cast<float>(i), 0}, 0.5f));
	Run(3);
	EXPECT_NEAR(boxes.back()->Position().y, 2.25f, 0.05f);
	Object& ball = Ball({-4, 1.5f, 0}, 0.3f);
	ball.Get<RigidBody>()->SetMass(5);
	ball.Get<RigidBody>()->SetVelocity({15, 1, 0});
	Run(3);
	EXPECT_LT(boxes.back()->Position().y, 1.5f);
}

TEST_F(Bodies, FrozenAxesHold) {
	Object& box = Box({0, 0.5f, 0});
	RigidBody& body = *box.Get<RigidBody>();
	body.FreezeRotation();
	// The push acts 0.5 m above the centre and would tip the box over; with rotation frozen it can
	// only slide.
	body.AddForceAt({0, 0, 5}, {0, 1, 0.5f}, ForceMode::Impulse);
	Run(0.5);
	EXPECT_GT(box.Position().z, 0.1f);
	EXPECT_NEAR(box.Up().y, 1, 1e-4f);
}

TEST_F(Bodies, KinematicOnesPushOthersAside) {
	Object& pusher = Box({-2, 0.5f, 0});
	pusher.Get<RigidBody>()->SetKinematic(true);
	Object& box = Box({0, 0.5f, 0});
	Run(3);
	// It has to be asleep here, so that the pusher is what wakes it.
	ASSERT_TRUE(box.Get<RigidBody>()->IsAsleep());
	for (int i = 0; i < 60; ++i) {
		pusher.SetPosition(pusher.Position() + glm::vec3(0.05f, 0, 0));
		world.Step(1 / 60.0);
	}
	// The pusher ends at x = 1 with its front at 1.5, so a box of 1 m in front of it has its
	// centre at about 2.
	EXPECT_GT(box.Position().x, 1.7f);
	EXPECT_NEAR(pusher.Position().x, 1, 1e-3f);
}

// Each run has a world of its own that is gone before the other begins. Clock and random numbers
// are shared between runs, so both are reset, or the second would start from another state.
TEST(Runs, GiveTheSamePlacesEveryTime) {
	const auto run = [] {
		Clock::Reset();
		Random::Seed(7);
		World world;
		world.Create("Floor").Add<BoxCollider>().SetSize({50, 1, 50});
		std::vector<Object*> boxes;
		for (int i = 0; i < 25; ++i) {
			boxes.push_back(&world.Create("Box"));
			// Inside braces the two draws are made from left to right, which keeps the same
			// numbers on the same axes.
			boxes.back()->SetPosition({Random::Range(-1.f, 1.f), 1 + i, Random::Range(-1.f, 1.f)});
			boxes.back()->Add<BoxCollider>();
			boxes.back()->Add<RigidBody>();
		}
		for (int i = 0; i < 240; ++i) world.Step(1 / 60.0);
		std::vector<glm::vec3> places;
		for (const Object* box : boxes) places.push_back(box->Position());
		return places;
	};
	// Compared without tolerance: the slightest difference in a sum or in the order of the work
	// shows after 240 frames.
	EXPECT_EQ(run(), run());
}

// --- what colliders hear

class Meetings : public Ground {
protected:
	Diary& Watch(Object& object) { return object.Add<Diary>(); }
};

TEST_F(Meetings, BothSidesHearOfATrigger) {
	Object& zone = Zone({0, 1, 0}, {2, 2, 2});
	Diary& zoneDiary = Watch(zone);
	Object& ball = Ball({0, 4, 0});
	ball.Get<RigidBody>()->SetGravity(false);
	Diary& ballDiary = Watch(ball);
	Run(0.1);
	// The floor touches the zone from below, but neither of them has a body, so there is nothing
	// to tell.
	EXPECT_EQ(zoneDiary.text, "") << "the floor never came in";
	ball.Get<RigidBody>()->SetVelocity({0, -3, 0});
	Run(1);
	// At 3 m/s the ball needs 0.6 s to get from 4 m to the zone's top at 2 m, and is still inside
	// after the whole second.
	EXPECT_EQ(zoneDiary.text, "+Ball ");
	EXPECT_EQ(ballDiary.text, "+Zone ");
	EXPECT_GT(zoneDiary.stayed, 5);
	ball.SetPosition({20, 4, 0});
	Run(0.1);
	EXPECT_EQ(zoneDiary.text, "+Ball -Ball ");
	EXPECT_EQ(ballDiary.text, "+Zone -Zone ");
}

TEST_F(Meetings, ZonesNoticeWhoStandsInThemFromTheStart) {
	Object& figure = world.Create("Figure");
	// This collider has no body and would count as fixed, like the wall below; MarkMoving lets
	// zones notice it.
	figure.Add<CapsuleCollider>().MarkMoving();
	Object& player = world.Create("Player");
	player.SetPosition({1, 0, 0});
	player.Add<CharacterMover>();
	Wall({-1, 1, 0}, {0.5f, 2, 0.5f});
	Diary& diary = Watch(Zone({0, 1, 0}, {4, 2, 4}));
	Run(0.1);
	EXPECT_EQ(diary.text, "+Figure +Player ") << "but not the wall";
}

TEST_F(Meetings, PickedItemBecomesATriggerAndStillLeavesTheVolume) {
	Object& dispenser = Zone({0, 1, 0}, {2, 2, 2});
	Diary& diary = Watch(dispenser);
	Object& item = Ball({0, 0.2f, 0});
	Run(0.5);
	ASSERT_EQ(diary.text, "+Ball ");

	// The item changes its kind, its body and its parent while it is inside. The zone must go on
	// knowing it, or the leaving below would be lost or a second entry written.
	item.Get<SphereCollider>()->SetTrigger(true);
	item.Get<RigidBody>()->SetGravity(false);
	item.Get<RigidBody>()->SetKinematic(true);
	Object& hand = world.Create("Hand");
	item.SetParent(&hand);
	Run(0.2);
	EXPECT_EQ(diary.text, "+Ball ") << "changing its kind is neither coming nor going";
	// The hand carries the item 3 m along x, and the zone ends at 1.
	for (int i = 0; i < 60; ++i) {
		hand.SetPosition(hand.Position() + glm::vec3(0.05f, 0, 0));
		world.Step(1 / 60.0);
	}
	EXPECT_EQ(diary.text, "+Ball -Ball ");

	item.SetParent(nullptr);
	item.Get<SphereCollider>()->SetTrigger(false);
	item.Get<RigidBody>()->SetGravity(true);
	item.Get<RigidBody>()->SetKinematic(false);
	// The speed comes after the body has stopped being kinematic and must take effect without a
	// step in between: 5 * 0.2 less the fall lifts the item from 0.2 to about 1 m.
	item.Get<RigidBody>()->SetVelocity({0, 5, 0});
	Run(0.2);
	EXPECT_GT(item.Position().y, 0.8f) << "thrown in the same breath in which it is let go";
	Run(5);
	EXPECT_NEAR(item.Position().y, 0.2f, 0.02f) << "solid again";
}

TEST_F(Meetings, DeactivationIsNoLeaving) {
	Object& zone = Zone({0, 1, 0}, {2, 2, 2});
	Diary& diary = Watch(zone);
	Object& box = Box({0, 0.5f, 0});
	Run(0.2);
	box.SetActive(false);
	Run(0.2);
	// Neither being switched off nor, further down, being destroyed counts as leaving, so code
	// that pairs coming with leaving can't rely on a notice here.
	EXPECT_EQ(diary.text, "+Box ");
	box.SetActive(true);
	Run(0.2);
	EXPECT_EQ(diary.text, "+Box +Box ") << "but it comes in anew";
	box.Destroy();
	Run(0.2);
	EXPECT_EQ(diary.text, "+Box +Box ");
}

TEST_F(Meetings, HooksMayDestroyAnything) {
	Object& zone = Zone({0, 1, 0}, {4, 2, 4});
	Diary& diary = Watch(zone);
	for (const float x : {-1.f, 0.f, 1.f}) Watch(Ball({x, 0.3f, 0}));
	diary.onEntered = [&](Collider& other) {
		// All three balls come in at the same step. The hook removes one and switches the zone off
		// while notices for the others may still be waiting, and those must be dropped.
		other.Owner().Destroy();
		zone.SetActive(false);
	};
	Run(0.2);
	EXPECT_EQ(diary.text, "+Ball ") << "the zone was off before the others came";
	zone.SetActive(true);
	diary.onEntered = [&](Collider& other) {
		other.Owner().Destroy();
		// This time the zone goes together with the diary whose hook is running. The diary can't
		// be read afterwards, so the test is that the step gets through.
		zone.Destroy();
	};
	Run(0.2);
}

TEST_F(Meetings, ContactsTellPointNormalAndSpeed) {
	Object& ball = Ball({0, 2, 0}, 0.25f);
	Diary& ballDiary = Watch(ball);
	Diary& floorDiary = Watch(*world.FindObject("Floor"));
	Run(1);
	// The first 12 characters are just "touch:Floor "; more may follow if the ball bounces.
	ASSERT_EQ(ballDiary.text.substr(0, 12), "touch:Floor ");
	const Contact& contact = ballDiary.contacts.front();
	EXPECT_EQ(&contact.own.Owner(), &ball);
	EXPECT_NEAR(contact.point.y, 0, 0.1f);
	EXPECT_NEAR(contact.normal.y, 1, 0.01f) << "away from the floor";
	// The speed is that of the other as seen from the own side. A fall of 2 - 0.25 = 1.75 m ends
	// at about 5.9 m/s, which is positive for the ball and negative in the floor's diary.
	EXPECT_NEAR(contact.relativeVelocity.y, std::sqrt(2 * 9.81f * 1.75f), 0.5f) << "the floor came up at it";
	EXPECT_NEAR(floorDiary.contacts.front().normal.y, -1, 0.01f);
	EXPECT_LT(floorDiary.contacts.front().relativeVelocity.y, -5);
}

TEST_F(Meetings, BodyHearsForItsChildrenAndNotOfThem) {
	Object& car = Box({0, 0.5f, 0});
	car.SetName("Car");
	Object& threat = Zone({0, 0.5f, 0}, {6, 2, 6});
	threat.SetParent(&car);
	Diary& carDiary = Watch(car);
	Diary& threatDiary = Watch(threat);
	Run(0.2);
	// The zone belongs to the car's body and so counts as moving, which is why it hears of the
	// floor, unlike a zone that stands by itself.
	EXPECT_EQ(threatDiary.text, "+Floor ") << "but not its own car";
	Ball({2, 0.3f, 0});
	Run(0.2);
	EXPECT_EQ(threatDiary.text, "+Floor +Ball ");
	// The car also hears of the floor, so only the last six characters, the length of "+Ball ",
	// are compared.
	EXPECT_EQ(carDiary.text.substr(carDiary.text.size() - 6), "+Ball ");
}

TEST_F(Meetings, PairsCanIgnoreEachOther) {
	Object& shelf = Wall({0, 1, 0}, {2, 0.2f, 2});
	Object& ball = Ball({0, 1.4f, 0});
	Run(1);
	ASSERT_GT(ball.Position().y, 1.2f);
	// The ball is already lying on the shelf, so ignoring must also release a pair that touches.
	// Its centre then drops from 1.3 to below the shelf's underside at 0.9.
	ball.Get<Collider>()->Ignore(*shelf.Get<Collider>());
	Run(1);
	EXPECT_LT(ball.Position().y, 0.9f);
	// With false the pair meets again; the ball is put back above the shelf to show it.
	ball.Get<Collider>()->Ignore(*shelf.Get<Collider>(), false);
	ball.SetPosition({0, 1.5f, 0});
	Run(1);
	EXPECT_GT(ball.Position().y, 1.2f);
}

TEST_F(Meetings, LayersDecideWhoMeets) {
	// Only this pair of layers is parted. The floor is in neither, so the ball falls through the
	// shelf and still lands.
	Physics().SetLayersMeet(3, 4, false);
	Object& shelf = Wall({0, 1, 0}, {2, 0.2f, 2});
	Object& ball = Ball({0, 1.4f, 0});
	shelf.SetLayer(3);
	ball.SetLayer(4);
	Run(1);
	EXPECT_LT(ball.Position().y, 0.9f);
}

TEST_F(Meetings, TriggerHearsOnlyOfWhatItWaitsFor) {
	constexpr int cars = 5;
	Object& zone = Zone({0, 0.5f, 0}, {4, 2, 4});
	// A mask with one bit for each layer; the ball's layer isn't in it, so its coming isn't told.
	zone.Get<Collider>()->SetNotices({1u << cars});
	const Diary& diary = Watch(zone);
	Ball({1, 0.3f, 0});
	Run(0.2);
	EXPECT_EQ(diary.text, "");
	Object& car = Box({-1, 0.5f, 0});
	car.SetName("Car");
	car.SetLayer(cars);
	Run(0.2);
	EXPECT_EQ(diary.text, "+Car ");
	Zone({0, 0.5f, 1}, {4, 2, 4}).SetName("Curious");
	zone.SetPosition({0, 0.6f, 0});
	Run(0.2);
	// Curious isn't in the layer that the first zone waits for. It is enough that one of the two
	// waits for the other, and then both hear of it.
	EXPECT_EQ(diary.text, "+Car +Curious ") << "the other one waits for everything";
}

// --- questions

class Queries : public Ground {
protected:
	std::string Names(int count) const {
		std::string names;
		// Reads the entries left by the latest query, so count must be what that query returned.
		for (int i = 0; i < count; ++i) names += hits[static_cast<std::size_t>(i)].collider->Owner().Name() + " ";
		return names;
	}
	std::array<Hit, 10> hits;
	std::array<Ref<Collider>, 5> found;
};

TEST_F(Queries, RaysTellWhatTheyHitInOrder) {
	// Far is created before Near, so the order of the hits can only come from their distance.
	Wall({6, 1, 0}, {1, 2, 2}).SetName("Far");
	Wall({3, 1, 0}, {1, 2, 2}).SetName("Near");
	Zone({1.5f, 1, 0}, {0.5f, 2, 2});
	const glm::vec3 eye(0, 1, 0);
	// The direction has length 2, yet distances are in metres: the near wall's face at 3 - 0.5
	// gives 2.5.
	EXPECT_EQ(Names(Physics().RaycastAll(eye, {2, 0, 0}, 10, hits)), "Zone Near Far ");
	EXPECT_NEAR(hits[1].distance, 2.5f, 1e-3f);
	EXPECT_NEAR(hits[1].point.x, 2.5f, 1e-3f);
	EXPECT_NEAR(hits[1].normal.x, -1, 1e-3f);
	EXPECT_EQ(Names(Physics().RaycastAll(eye, {1, 0, 0}, 10, hits, Layers::All, Triggers::Ignored)), "Near Far ");
	// With room for one hit only, the nearest is the one that is kept.
	EXPECT_EQ(Names(Physics().RaycastAll(eye, {1, 0, 0}, 10, {hits.data(), 1}, Layers::All, Triggers::Ignored)),
			  "Near ");
	EXPECT_FALSE(Physics().Raycast(eye, {1, 0, 0}, 1));
	// Without a place for the hit only the answer counts; nothing is in layer 5 until Far is moved
	// there below.
	EXPECT_FALSE(Physics().Raycast(eye, {1, 0, 0}, 10, nullptr, 1u << 5));
	world.FindObject("Far")->SetLayer(5);
	ASSERT_TRUE(Physics().Raycast(eye, {1, 0, 0}, 10, hits.data(), 1u << 5));
	EXPECT_EQ(Names(1), "Far ");
}

TEST_F(Queries, RaysDontSeeWhatTheyStartIn) {
	const auto mesh =
		std::make_shared<TriangleMesh>(std::vector<glm::vec3>{{-1, -1, -1}, {1, -1, -1}, {0, -1, 1}, {0, 1, 0}},
									   std::vector<uint32_t>{0, 1, 2, 0, 3, 1, 1, 3, 2, 2, 3, 0});
	struct Case {
		const char* name;
		std::function<Collider&(Object&)> add;
	};
	const Case cases[] = {
		{"box", [](Object& o) -> Collider& { return o.Add<BoxCollider>(); }},
		{"sphere", [](Object& o) -> Collider& { return o.Add<SphereCollider>(); }},
		{"capsule", [](Object& o) -> Collider& { return o.Add<CapsuleCollider>(); }},
		{"mesh",
		 [&](Object& o) -> Collider& {
			 auto& collider = o.Add<MeshCollider>();
			 collider.SetMesh(mesh);
			 return collider;
		 }},
	};
	for (const auto& [name, add] : cases) {
		Object& object = world.Create("Thing");
		object.SetPosition({0, 5, 0});
		add(object);
		// The ray starts at the centre and has to cross the surface on its way out, which must not
		// count as a hit.
		EXPECT_FALSE(Physics().Raycast({0, 5, 0}, {1, 0, 0}, 5)) << name;
		EXPECT_TRUE(Physics().Raycast({5, 5, 0}, {-1, 0, 0}, 10)) << name << " from outside";
		// The next shape goes to the same place and has to be alone there.
		object.Destroy();
	}
}

TEST_F(Queries, SpheresFeelTheirWay) {
	Wall({5, 1, 0}, {1, 2, 2});
	const glm::vec3 from(0, 1.5f, 1.3f);  // a ray would pass beside the wall
	EXPECT_FALSE(Physics().Raycast(from, {1, 0, 0}, 10));
	ASSERT_TRUE(Physics().SphereCast(from, 0.5f, {1, 0, 0}, 10, hits.data()));
	// The sphere passes 0.3 m beside the wall's edge, so it touches when its centre is sqrt(0.5 *
	// 0.5 - 0.3 * 0.3) = 0.4 m before the face at 4.5.
	EXPECT_NEAR(hits[0].distance, 4.1f, 0.05f);
	ASSERT_EQ(Names(Physics().SphereCastAll({0, 0.4f, 0}, 0.5f, {1, 0, 0}, 10, hits)), "Floor Wall ");
	// At height 0.4 a radius of 0.5 reaches 0.1 m into the floor.
	EXPECT_EQ(hits[0].distance, 0) << "it stood in the floor from the start";
	EXPECT_TRUE(Physics().IsFree({0, 1, 0}, 0.9f));
	EXPECT_FALSE(Physics().IsFree({0, 1, 0}, 1.1f));
	// The wall's face is 0.5 m from here, less than the radius.
	EXPECT_FALSE(Physics().IsFree({4, 1, 0}, 0.6f));
}

TEST_F(Queries, OverlapsFillTheBufferWithTheNearest) {
	for (int i = 0; i < 8; ++i)
		Wall({static_cast<float>(8 - i), 10, 0}, glm::vec3(0.2f)).SetName(std::to_string(8 - i));
	const int count = Physics().OverlapSphere({0, 10, 0}, 7.2f, found);
	// Seven cubes are within 7.2 m but only five fit. They were created from the farthest to the
	// nearest, so 1 to 5 in order shows that distance decides.
	ASSERT_EQ(count, 5);
	for (int i = 0; i < 5; ++i) EXPECT_EQ(found[static_cast<std::size_t>(i)]->Owner().Name(), std::to_string(i + 1));
	// The size is the whole width: 4.2 reaches 2.1 m to each side and finds the cubes at 1 and 2.
	// Turned by 90 degrees, the box reaches only 0.5 m along x and finds none.
	EXPECT_EQ(Physics().OverlapBox({0, 10, 0}, {4.2f, 1, 1}, FromEuler({0, 0, 0}), found), 2);
	EXPECT_EQ(Physics().OverlapBox({0, 10, 0}, {4.2f, 1, 1}, FromEuler({0, 90, 0}), found), 0);
	Zone({0, 20, 0}, glm::vec3(1));
	EXPECT_EQ(Physics().OverlapSphere({0, 20, 0}, 1, found), 1);
	EXPECT_EQ(Physics().OverlapSphere({0, 20, 0}, 1, found, Layers::All, Triggers::Ignored), 0);
}

TEST_F(Queries, ClosestPointLiesOnTheSurface) {
	Object& box = Wall({5, 0, 0}, {2, 2, 2}, {0, 90, 0});
	box.SetLocalScale({1, 1, 2});  // z of the box lies along x of the world
	const Collider& collider = *box.Get<Collider>();
	// The doubled side is 4 m long and lies along x, so the box spans 3 to 7. The nearest point
	// keeps the height of 0.5.
	EXPECT_LT(glm::distance(collider.ClosestPoint({0, 0.5f, 0}), {3, 0.5f, 0}), 1e-4f);
	EXPECT_EQ(collider.ClosestPoint({5.5f, 0, 0}), glm::vec3(5.5f, 0, 0)) << "within it, the point itself";
}

}  // namespace
}  // namespace engine
