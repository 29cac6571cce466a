/*
 * Tests the life of objects and components in a world, and the routines, tasks and delayed calls
 * that run on them. Teller writes each hook it receives into a shared list, and Story turns that
 * list into one line and empties it, so a test compares only what happened since it last asked.
 * Worker does the same for coroutines with a list of its own. Time passes only when a test steps
 * the world, which makes the order and moment of each event predictable.
 */
#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"

namespace {

using namespace engine;

// Shared by all Tellers so that the order between different objects is kept; the fixture empties
// it before each test.
std::vector<std::string> told;

std::string Story() {
	std::string story;
	// The exchange leaves an empty list behind while the old one is still being read.
	for (const std::string& line : std::exchange(told, {})) story += (story.empty() ? "" : " ") + line;
	return story;
}

// The two callbacks let a test act from within a hook, after the hook has been written down.
class Teller : public Component {
public:
	void Tell(std::string_view what) { told.push_back(Owner().Name() + "." + std::string(what)); }
	std::function<void()> onFrame;
	std::function<void()> onDisabled;
	Ref<Teller> friend_;

private:
	void Created() override { Tell("created"); }
	void Enabled() override { Tell("enabled"); }
	void Started() override { Tell("started"); }
	void PhysicsStep() override { Tell("physics"); }
	void Frame() override {
		Tell("frame");
		if (onFrame) onFrame();
	}
	void LateFrame() override { Tell("late"); }
	void Disabled() override {
		Tell("disabled");
		if (onDisabled) onDisabled();
	}
	void Destroyed() override { Tell("destroyed"); }
	// Only the reference is described to the engine; the callbacks are not.
	BOOST_DESCRIBE_CLASS(Teller, (Component), (friend_), (), ())
};
REGISTER_COMPONENT(Teller);

class WorldTest : public testing::Test {
protected:
	WorldTest() {
		// The clock is global, so time and scale left by an earlier test would otherwise carry
		// over.
		Clock::Reset();
		told.clear();
	}
	World world;
	void Frames(int count, double seconds = 0.01) {
		for (int i = 0; i < count; ++i) world.Step(seconds);
	}
};

}  // namespace

TEST_F(WorldTest, HooksRunInTheirOrder) {
	Object& lamp = world.Create("Lamp");
	lamp.Add<Teller>();
	// Both hooks run within Add, while the start waits for the next step.
	EXPECT_EQ(Story(), "Lamp.created Lamp.enabled");
	world.Step(0.02);
	EXPECT_EQ(Story(), "Lamp.started Lamp.physics Lamp.frame Lamp.late");
	lamp.Destroy();
	// Switching off happens at once, but the last hook comes with the next step.
	EXPECT_EQ(Story(), "Lamp.disabled");
	world.Step(0.02);
	EXPECT_EQ(Story(), "Lamp.destroyed");
}

TEST_F(WorldTest, CreatedWaitsForTheFirstActivityInTheHierarchy) {
	Object& house = world.Create("House");
	house.SetActive(false);
	Object& lamp = world.Create("Lamp", &house);
	lamp.Add<Teller>();
	world.Step(0.01);
	EXPECT_EQ(Story(), "");
	house.SetActive(true);
	// Setting the same state again must not repeat the hooks.
	house.SetActive(true);
	EXPECT_EQ(Story(), "Lamp.created Lamp.enabled");
	lamp.SetActive(false);
	// The lamp is off already, so this adds nothing to the story.
	house.SetActive(false);
	lamp.SetActive(true);
	EXPECT_EQ(Story(), "Lamp.disabled") << "hidden by its parent, switching it on changes nothing";
	house.SetActive(true);
	EXPECT_EQ(Story(), "Lamp.enabled") << "created only once";
}

TEST_F(WorldTest, NeverCreatedMeansNoHookAtAll) {
	Object& house = world.Create("House");
	house.SetActive(false);
	world.Create("Lamp", &house).Add<Teller>();
	house.Destroy();
	world.Step(0.01);
	EXPECT_EQ(Story(), "");
}

TEST_F(WorldTest, DestroyedThingsReadAsEmptyAtOnceButStayValidForTheFrame) {
	Object& lamp = world.Create("Lamp");
	Teller& teller = lamp.Add<Teller>();
	world.Create("Shade", &lamp).Add<Teller>();
	const Ref<Object> shade = lamp.Child(0);
	const Ref<Teller> ref = &teller;
	// Shows that the callback ran at all; otherwise its checks could be skipped unnoticed.
	bool reached = false;
	teller.onFrame = [&] {
		// The teller holds the very callback that is running, so it has to outlive this call.
		// References are emptied at once, also those to children, and the objects are gone when
		// the step ends.
		lamp.Destroy();
		EXPECT_FALSE(ref);
		EXPECT_FALSE(shade);
		EXPECT_EQ(teller.Owner().Name(), "Lamp");
		reached = true;
	};
	world.Step(0.01);
	EXPECT_TRUE(reached);
	EXPECT_EQ(world.FindObject("Lamp"), nullptr);
	EXPECT_EQ(world.ObjectCount(), 0);
}

TEST_F(WorldTest, HooksMayDestroyTheirNeighboursAndParents) {
	Object& street = world.Create("Street");
	for (const char* name : {"A", "B", "C"}) {
		Teller& teller = world.Create(name, &street).Add<Teller>();
		teller.onFrame = [&street] {
			// Each child destroys itself and its neighbours while the list is walked through, so
			// the walk has to withstand it.
			for (const auto& child : street.Children()) child->Destroy();
		};
	}
	// Switching off B destroys the parent in the middle of that walk.
	street.Child(1)->Get<Teller>()->onDisabled = [&street] { street.Destroy(); };
	world.Step(0.01);
	Frames(2);
	EXPECT_EQ(world.ObjectCount(), 0);
}

TEST_F(WorldTest, WhoeverDestroysItselfAsItIsDestroyedGoesOnce) {
	Object& lamp = world.Create("Lamp");
	for (int i = 0; i < 2; ++i) {
		Teller& teller = lamp.Add<Teller>();
		// The hook calls Destroy again while the first call is still at work. That must neither
		// recurse nor reach the second Teller, which stays.
		teller.onDisabled = [&teller] { teller.Destroy(); };
	}
	lamp.Get<Teller>()->Destroy();
	Frames(2);
	EXPECT_EQ(lamp.GetAll<Teller>().size(), 1u);
}

TEST_F(WorldTest, WhatAHookDestroysWhileAllIsSwitchedOffHearsOfItToo) {
	Object& list = world.Create("List");
	Object& row = world.Create("Row", &list);
	row.Add<Teller>();
	list.Add<Teller>().onDisabled = [&] { row.Destroy(); };
	Frames(1);
	// Throws away what was told while starting up.
	Story();
	list.SetActive(false);
	// The row is destroyed while its parent is being switched off, yet it hears of it exactly
	// once.
	EXPECT_EQ(Story(), "List.disabled Row.disabled");
	Frames(2);
	EXPECT_EQ(Story(), "Row.destroyed");
}

TEST_F(WorldTest, CopiesKeepTheirInnerReferencesToThemselves) {
	Object& car = world.Create("Car");
	Object& wheel = world.Create("Wheel", &car);
	Object& road = world.Create("Road");
	wheel.Add<Teller>().friend_ = &car.Add<Teller>();
	// Relies on the Teller that the line above has just added to the car.
	car.Get<Teller>()->friend_ = &road.Add<Teller>();
	wheel.SetLocalPosition({1, 2, 3});
	Object& copy = car.Copy();
	ASSERT_EQ(copy.ChildCount(), 1);
	EXPECT_EQ(copy.Child(0)->Get<Teller>()->friend_, copy.Get<Teller>());
	EXPECT_EQ(copy.Get<Teller>()->friend_, road.Get<Teller>()) << "what lies outside is shared";
	EXPECT_EQ(copy.Child(0)->Position(), glm::vec3(1, 2, 3));
}

TEST_F(WorldTest, ChangingTheParentKeepsThePlaceInTheWorld) {
	Object& car = world.Create("Car");
	car.SetPose({10, 0, 0}, glm::angleAxis(glm::radians(90.f), glm::vec3(0, 1, 0)));
	car.SetLocalScale(glm::vec3(2));
	Object& box = world.Create("Box");
	box.SetPosition({10, 0, 4});
	// The place in the world is kept by working out a new local one: 4 units along z become (-2,
	// 0, 0) under the car's quarter turn and its scale of 2.
	box.SetParent(&car);
	EXPECT_NEAR(glm::distance(box.Position(), glm::vec3(10, 0, 4)), 0, 1e-4);
	car.SetPosition({0, 0, 0});
	EXPECT_NEAR(glm::distance(box.Position(), glm::vec3(0, 0, 4)), 0, 1e-4);
	EXPECT_NEAR(glm::distance(box.ToLocal(box.Position()), glm::vec3(0)), 0, 1e-4);
	// With false the local values are kept instead, so the box jumps to (-2, 0, 0).
	box.SetParent(nullptr, false);
	EXPECT_NEAR(glm::distance(box.Position(), box.LocalPosition()), 0, 1e-6);
}

TEST_F(WorldTest, AHookThatThrowsSilencesNobodyElse) {
	Log::Recorder log;
	world.Create("A").Add<Teller>().onFrame = [] { throw std::runtime_error("out of milk"); };
	world.Create("B").Add<Teller>();
	world.Step(0.01);
	EXPECT_TRUE(log.Has("Teller of \"A\" failed in Frame: out of milk"));
	EXPECT_NE(Story().find("B.frame"), std::string::npos);
}

// --- waiting

namespace {

// Each coroutine that takes a copy of held raises its use count as long as its frame exists. A
// count of one therefore means that no such frame is left.
class Worker : public Component {
public:
	std::vector<std::string> steps;
	std::shared_ptr<int> held = std::make_shared<int>(0);

	Routine Work() {
		const auto local = held;
		steps.push_back("begin");
		co_await Seconds(0.05);
		steps.push_back("half");
		// Work goes on only when the inner routine has finished, so "rested" comes before "end".
		co_await Rest();
		steps.push_back("end");
	}
	Routine Rest() {
		co_await NextFrame();
		steps.push_back("rested");
	}
	Routine GiveUp() {
		co_await NextFrame();
		Owner().SetActive(false);
		steps.push_back("still here");
		co_await NextFrame();
		steps.push_back("never");
	}
	Task<int> Add(Task<int> a, int b) {
		const auto local = held;
		const int first = co_await a;
		steps.push_back("added");
		co_return first + b;
	}
	Task<> Fail() {
		co_await NextFrame();
		throw std::runtime_error("no signal");
	}
	// Writes down the result or the message of the error, so a test can read either from the
	// steps.
	Routine AwaitTask(Task<int> task) {
		try {
			steps.push_back(std::to_string(co_await task));
		} catch (const std::exception& error) {
			steps.push_back(error.what());
		}
	}
	void Tick() { steps.push_back("tick"); }
	void StartTicking() { Every(0.1, 0.1, &Worker::Tick); }
	// The calls are found again by the method they were started with.
	void StopTicking() { CancelCalls(&Worker::Tick); }
};

}  // namespace

TEST_F(WorldTest, RoutinesWaitAndIncludeOthers) {
	Worker& worker = world.Create("W").Add<Worker>();
	RoutineHandle handle = worker.Run(worker.Work());
	// Run goes as far as the first wait at once, without a step of the world.
	EXPECT_EQ(worker.steps, std::vector<std::string>{"begin"});
	// Five frames of 0.01 make up the 0.05 seconds of the wait.
	Frames(5);
	EXPECT_EQ(worker.steps.back(), "half");
	EXPECT_TRUE(handle.IsRunning());
	Frames(2);
	EXPECT_EQ(worker.steps.back(), "end");
	EXPECT_FALSE(handle.IsRunning());
	// The locals are gone although the handle still exists.
	EXPECT_EQ(worker.held.use_count(), 1);
}

TEST_F(WorldTest, RoutinesEndWithTheActivityOfTheirObjectNotOfTheirComponent) {
	Worker& worker = world.Create("W").Add<Worker>();
	worker.Run(worker.Work());
	worker.SetEnabled(false);
	Frames(5);
	EXPECT_EQ(worker.steps.back(), "half");
	worker.Owner().SetActive(false);
	EXPECT_EQ(worker.held.use_count(), 1) << "its locals are cleaned up";
	// Coming back doesn't revive a routine that has ended.
	worker.Owner().SetActive(true);
	Frames(9);
	EXPECT_EQ(worker.steps.back(), "half");

	worker.Run(worker.GiveUp());
	Frames(1);
	EXPECT_EQ(worker.steps.back(), "still here") << "it may switch itself off and goes on to its next wait";
	worker.Owner().SetActive(true);
	Frames(3);
	EXPECT_EQ(worker.steps.back(), "still here");
}

TEST_F(WorldTest, DelayedCallsOutlastInactivityButNotDestruction) {
	Worker& worker = world.Create("W").Add<Worker>();
	worker.StartTicking();
	worker.Owner().SetActive(false);
	Frames(35);
	// In 0.35 seconds calls are due at 0.1, 0.2 and 0.3.
	EXPECT_EQ(worker.steps.size(), 3u);
	worker.StopTicking();
	Frames(20);
	EXPECT_EQ(worker.steps.size(), 3u);
	worker.StartTicking();
	worker.Owner().Destroy();
	// A call that was still pending would now reach a component that no longer exists. Nothing can
	// be read from the worker any more, so the test only has to get through.
	Frames(20);
}

TEST_F(WorldTest, PauseStopsGameTimeOnly) {
	Worker& worker = world.Create("W").Add<Worker>();
	worker.StartTicking();
	Clock::SetScale(0);
	bool real = false;
	// The flag is passed as a parameter because parameters live in the coroutine's frame, while
	// captures would stay in the lambda.
	auto wait = [](bool* done) -> Task<> {
		co_await RealSeconds(0.1);
		*done = true;
	};
	wait(&real);
	Frames(20);
	EXPECT_TRUE(real);
	EXPECT_TRUE(worker.steps.empty());
}

TEST_F(WorldTest, TasksResumeEachOtherAndPassErrorsOn) {
	Worker& worker = world.Create("W").Add<Worker>();
	TaskSource<int> source;
	// The inner task turns 1 into 3 and the outer one makes 6 of it. Both resume within Succeed,
	// so the result is there without a step.
	const Task<int> sum = worker.Add(worker.Add(source.GetTask(), 2), 3);
	worker.Run(worker.AwaitTask(sum));
	worker.Owner().SetActive(false);
	EXPECT_TRUE(source.Succeed(1));
	EXPECT_FALSE(source.Succeed(5)) << "the first outcome wins";
	EXPECT_EQ(sum.Result(), 6) << "a task goes on while its object is inactive";

	worker.Owner().SetActive(true);
	TaskSource<int> broken;
	worker.Run(worker.AwaitTask(worker.Add(broken.GetTask(), 1)));
	// The error passes through Add, which doesn't catch it, and is caught in AwaitTask.
	broken.Fail(std::runtime_error("no money"));
	Frames(1);
	EXPECT_EQ(worker.steps.back(), "no money");
}

TEST_F(WorldTest, ATaskOfADestroyedComponentEndsWhereItWaits) {
	Worker& worker = world.Create("W").Add<Worker>();
	// This second owner keeps the number readable after the worker is gone.
	const std::shared_ptr<int> held = worker.held;
	TaskSource<int> source;
	const Task<int> lost = worker.Add(source.GetTask(), 1);
	worker.Owner().Destroy();
	Frames(1);
	EXPECT_EQ(held.use_count(), 2) << "the waiting task's local";
	// The result wakes the task, which ends at its wait instead of going on to write into the
	// steps of a destroyed worker. Whoever asks for its result gets Cancelled.
	source.Succeed(1);
	EXPECT_EQ(held.use_count(), 1);
	EXPECT_THROW(lost.Result(), Cancelled);
}

TEST_F(WorldTest, AnErrorNobodyAwaitsReachesTheLog) {
	Log::Recorder log;
	Worker& worker = world.Create("W").Add<Worker>();
	// The task is dropped at once, so nobody is left to receive the error it throws a frame later.
	worker.Fail();
	Frames(2);
	EXPECT_TRUE(log.Has("A task failed: no signal"));
}
