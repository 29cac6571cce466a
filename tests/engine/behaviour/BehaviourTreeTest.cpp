/*
 * Checks behaviour trees by the story they tell: small tasks append to one shared string as they
 * begin, tick and end, and the tests compare that string with the one they expect. A test gives a
 * tree as JSON, activates it on a person, steps the world by tenths of a second and reads what was
 * told. In between it changes a condition, sends an event or sets a variable to see what the tree
 * breaks off and where it goes on.
 */
#include "engine/behaviour/BehaviourTree.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace {

using namespace engine;

std::string told;

class Mood : public Component {
public:
	bool slips = false;
	bool works = false;
	BOOST_DESCRIBE_CLASS(Mood, (Component), (slips, works), (), ())
};
REGISTER_COMPONENT(Mood);

// Runs for some ticks and tells its begin, its end and the ticks between.
class Act : public TreeTask {
public:
	std::string as;
	int ticks = 1;
	bool fails = false;
	int runs = 0;  // kept from run to run

	void Begin() override {
		left_ = ticks;
		told += as + std::to_string(++runs) + "(";
	}
	TaskStatus Tick() override {
		// The last tick leaves no dot: with ticks 3 a run tells "B1(..) ", two running ticks and
		// then the end, and with ticks 1 just "A1() ".
		if (--left_ > 0) return told += ".", TaskStatus::Running;
		return fails ? TaskStatus::Failure : TaskStatus::Success;
	}
	void End() override { told += ") "; }

private:
	int left_ = 0;
	BOOST_DESCRIBE_CLASS(Act, (TreeTask), (as, ticks, fails), (), ())
};
REGISTER_TREE_TASK(Act);

class Slips : public TreeCondition {
public:
	Shared<Ref<Mood>> mood;
	TaskStatus Tick() override { return mood.Get()->slips ? TaskStatus::Success : TaskStatus::Failure; }
	BOOST_DESCRIBE_CLASS(Slips, (TreeCondition), (mood), (), ())
};
REGISTER_TREE_TASK(Slips);

class FarAway : public TreeCondition {
public:
	Shared<Ref<Object>> from;
	Shared<float> range = 10.f;
	TaskStatus Tick() override {
		const bool far = from.Get() && glm::distance(from.Get()->Position(), Owner().Position()) > range.Get();
		return far ? TaskStatus::Success : TaskStatus::Failure;
	}
	BOOST_DESCRIBE_CLASS(FarAway, (TreeCondition), (from, range), (), ())
};
REGISTER_TREE_TASK(FarAway);

class Departs : public TreeTask {
public:
	TaskStatus Tick() override {
		Owner().SetActive(false);
		return TaskStatus::Success;
	}
	void End() override { told += "departed "; }
	BOOST_DESCRIBE_CLASS(Departs, (TreeTask), (), (), ())
};
REGISTER_TREE_TASK(Departs);

// Runs one child, but only when an abort leads into it, and succeeds whatever comes of it.
class OnlyByAbort : public TreeComposite {
public:
	// ready_ carries the abort into the run that follows: ConditionalAborted sets it, and it is
	// cleared once the child has run or the composite ends, so an ordinary entry finds nothing to
	// execute.
	bool CanExecute() const override { return ready_; }
	int CurrentChild() const override { return ChildCount() - 1; }
	void ChildExecuted(int, TaskStatus) override { ready_ = false; }
	TaskStatus Result(TaskStatus) const override { return TaskStatus::Success; }
	void ConditionalAborted(int) override { ready_ = true; }
	void End() override { ready_ = false; }

private:
	bool ready_ = false;
	BOOST_DESCRIBE_CLASS(OnlyByAbort, (TreeComposite), (), (), ())
};
REGISTER_TREE_TASK(OnlyByAbort);

class BehaviourTreeTest : public testing::Test {
protected:
	BehaviourTreeTest() {
		told.clear();
		Clock::Reset();
	}
	// The person is inactive while the plan is put in place, so the tree component already has its
	// plan when activation starts it.
	BehaviourTree& Living(const char* json) {
		Content::Put("tree", "Life", ParseJsonText(json));
		person.SetActive(false);
		auto& tree = person.Add<BehaviourTree>();
		tree.SetTree(Asset<TreePlan>("Life"));
		person.SetActive(true);
		return tree;
	}
	std::string Frames(int count) {
		told.clear();
		for (int i = 0; i < count; ++i) world.Step(0.1);
		return told;
	}

	// Declared before the world because members are destroyed in reverse order: the world and its
	// trees go first, and the content they use is closed after them.
	struct Files {
		~Files() { Content::Close(); }
	} files;
	World world;
	Object& person = world.Create("Person");
	Mood& mood = person.Add<Mood>();
};

}  // namespace

TEST_F(BehaviourTreeTest, RunsItsTasksInOrderAndBeginsAgain) {
	Living(R"({"root": {"Sequence": [{"Act": {"as": "A"}}, {"Act": {"as": "B", "ticks": 3}}, {"Act": {"as": "C"}}]}})");
	// A finishes in its first tick and B begins in the same frame. B's third tick ends it and lets
	// C run, but the tree starts over only in the frame after that.
	EXPECT_EQ(Frames(3), "A1() B1(..) C1() ");
	EXPECT_EQ(Frames(1), "A2() B2(.") << "what a task doesn't set in its begin stays";
}

TEST_F(BehaviourTreeTest, CompositesAndDecoratorsAnswerForTheirChildren) {
	// In the ParallelSelector case both tasks begin in the first frame. In the second A adds a
	// dot, B succeeds and ends, and that success breaks off A, hence the two closing brackets. In
	// the Inverter case the sequence sees a failure and stops before B.
	const std::tuple<const char*, const char*> cases[] = {
		{R"({"Selector": [{"Act": {"as": "A", "fails": true}}, {"Act": {"as": "B"}}, {"Act": {"as": "C"}}]})",
		 "A1() B1() "},
		{R"({"Sequence": [{"Inverter": {"Act": {"as": "A"}}}, {"Act": {"as": "B"}}]})", "A1() "},
		{R"({"Sequence": [{"ReturnSuccess": {"Act": {"as": "A", "fails": true}}}, {"Act": {"as": "B"}}]})",
		 "A1() B1() "},
		{R"({"Repeater": {"count": 2, "do": {"Act": {"as": "A"}}}})", "A1() A2() "},
		{R"({"Parallel": [{"Act": {"as": "A", "ticks": 2}}, {"Act": {"as": "B"}}]})", "A1(.B1() ) "},
		{R"({"ParallelSelector": [{"Act": {"as": "A", "ticks": 9}}, {"Act": {"as": "B", "ticks": 2}}]})",
		 "A1(.B1(..) ) "},
		{R"({"Sequence": [{"Wait": {"seconds": 0.15}}, {"Act": {"as": "A"}}]})", "A1() "},
	};
	for (const auto& [root, story] : cases) {
		person.SetActive(true);
		BehaviourTree& tree = Living((std::string(R"({"restarts": false, "root": )") + root + "}").c_str());
		EXPECT_EQ(Frames(4), story) << root;
		tree.Destroy();
		Content::Close();
	}
}

TEST_F(BehaviourTreeTest, AnEventOnlyMarksAConditionThatWaitsAndTheTreeActsAtItsNextTick) {
	BehaviourTree& tree = Living(R"({"root": {"Selector": [
		{"Sequence": {"abort": "LowerPriority", "do": [
			{"HasReceivedEvent": {"event": "GotDamaged", "name": "hit"}}, {"Act": {"as": "Fall", "ticks": 3}}]}},
		{"Act": {"as": "Walk", "ticks": 99}}]}})");
	tree.SendEvent("GotDamaged");
	EXPECT_EQ(Frames(1), "Walk1(.") << "nobody was waiting yet";

	told.clear();
	tree.SendEvent("GotDamaged");
	EXPECT_EQ(told, "");
	EXPECT_EQ(Frames(1), ") Fall1(.");
	tree.SendEvent("GotDamaged");
	// Fall has one running tick left and then ends, and the third frame starts the tree over. Had
	// the event been kept, that run would begin with Fall2 instead of Walk2.
	EXPECT_EQ(Frames(4), ".) Walk2(..") << "while it falls it waits for no further blow";

	tree.SendEvent("GotDamaged");
	Frames(1);
	tree.Find<TreeTask>("hit")->End();  // lets the same event be received again
	tree.SendEvent("GotDamaged");
	EXPECT_EQ(Frames(3), ".) Fall3(.");
}

TEST_F(BehaviourTreeTest, ConditionsBreakOffWhatTheirCompositeSays) {
	const std::tuple<const char*, const char*, const char*> cases[] = {
		// abort, when the slipping starts while it walks, when it ends while it slides
		{"None", "..", ".."},
		{"LowerPriority", ") Slide1(..", ".."},
		{"Self", "..", ") Walk2(.."},
		{"Both", ") Slide1(..", ") Walk2(.."},
	};
	for (const auto& [abort, begins, ends] : cases) {
		SCOPED_TRACE(abort);
		person.SetActive(true);
		mood.slips = false;
		BehaviourTree& tree = Living(fmt::format(R"({{"root": {{"Selector": [
			{{"Sequence": {{"abort": "{}", "do": ["Slips", {{"Act": {{"as": "Slide", "ticks": 99}}}}]}}}},
			{{"Act": {{"as": "Walk", "ticks": 99}}}}]}}}})",
												 abort)
										 .c_str());
		Frames(1);
		mood.slips = true;
		EXPECT_EQ(Frames(2), begins);
		// Starts from the top with the condition true, so that Slide runs in all four cases, even
		// where no abort could have led to it.
		tree.Restart();
		Frames(1);
		mood.slips = false;
		EXPECT_EQ(Frames(2).substr(0, std::string_view(ends).size()), ends);
		tree.Destroy();
		Content::Close();
	}
}

TEST_F(BehaviourTreeTest, ACompositeLearnsThatAnAbortLedIntoIt) {
	BehaviourTree& tree = Living(R"({"root": {"Selector": [
		{"Sequence": {"abort": "LowerPriority", "do": ["Slips", {"OnlyByAbort": [{"Act": {"as": "A"}}, {"Act": {"as": "B", "fails": true}}]},
			{"Act": {"as": "Up"}}]}},
		{"Act": {"as": "Walk", "ticks": 99}}]}})");
	Frames(1);
	mood.slips = true;
	// The abort enters the sequence behind its condition and sets the flag: the last child B runs,
	// its failure is answered with success, and so Up follows.
	EXPECT_EQ(Frames(1), ") B1() Up1() ");
	EXPECT_EQ(Frames(1), "Up2() ") << "entered in the ordinary way it runs no child";
	EXPECT_TRUE(tree.IsActive());
}

TEST_F(BehaviourTreeTest, SharesVariablesWithTheGamesCode) {
	BehaviourTree& tree = Living(R"({"variables": {"far": 5}, "root": {"Sequence": [
		{"FarAway": {"from": "$Player", "range": "$far"}}, {"Act": {"as": "Lonely"}}]}})");
	EXPECT_EQ(Frames(1), "");
	Object& player = world.Create("Player");
	player.SetPosition({6, 0, 0});
	tree.SetVariable<Ref<Object>>("Player", &player);
	EXPECT_EQ(Frames(1), "Lonely1() ");
	tree.SetVariable("far", 7.f);
	EXPECT_EQ(Frames(1), "");
	EXPECT_THROW(tree.SetVariable("far", std::string("away")), std::logic_error);
	// With range 1 a player still standing 6 away would count as far, so the empty story shows
	// that the reference to the destroyed object has become empty.
	tree.SetVariable("far", 1.f);
	player.Destroy();
	EXPECT_EQ(Frames(1), "");
}

TEST_F(BehaviourTreeTest, EndsItsTasksWhenItsObjectGoesEvenInTheMiddleOfOne) {
	Living(
		R"({"root": {"Parallel": [{"Act": {"as": "Hum", "ticks": 99}}, {"Sequence": [{"Wait": {"seconds": 0.1}}, "Departs"]}]}})");
	// In the second frame Departs switches its owner off from inside its own tick. Hum, still
	// running, is ended before Departs, and the third frame adds nothing.
	EXPECT_EQ(Frames(3), "Hum1(..) departed ");
	person.SetActive(true);
	EXPECT_EQ(Frames(1), "Hum2(.") << "activated, it begins anew";
}
