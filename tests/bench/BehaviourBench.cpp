/*
 * Measures a frame of a world whose people each have an Animator and a behaviour tree. The two
 * tree tasks defined here are registered so that the tree, written as JSON in People, can use them
 * by name. Both cases have 100 people; in one nobody's bone matrices are asked for, in the other
 * everybody's are, so the difference between them is the price of being looked at.
 */
#include <benchmark/benchmark.h>

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/behaviour/BehaviourTree.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace {

using namespace engine;

// Walks somewhere, then does something there.
class Stroll : public TreeTask {
public:
	Shared<Ref<Animator>> animator;
	void Begin() override {
		// The way is also the speed: up to 1 a second along x and along z, for 1 to 4 seconds.
		way_ = {Random::Range(-1.f, 1.f), 0, Random::Range(-1.f, 1.f)};
		left_ = Random::Range(1.f, 4.f);
		animator.Get()->SetBool("Move", true);
	}
	TaskStatus Tick() override {
		Owner().SetLocalPosition(Owner().LocalPosition() + way_ * Clock::Delta());
		// Counts down by the frame's time, so a walk of 2 seconds takes about 120 ticks at 60
		// frames a second.
		return (left_ -= Clock::Delta()) > 0 ? TaskStatus::Running : TaskStatus::Success;
	}
	void End() override { animator.Get()->SetBool("Move", false); }

private:
	glm::vec3 way_{0};
	float left_ = 0;
	BOOST_DESCRIBE_CLASS(Stroll, (TreeTask), (animator), (), ())
};
REGISTER_TREE_TASK(Stroll);

class Knocked : public TreeCondition {
public:
	Shared<Ref<Animator>> animator;
	TaskStatus Tick() override { return animator.Get()->GetBool("isDead") ? TaskStatus::Success : TaskStatus::Failure; }
	BOOST_DESCRIBE_CLASS(Knocked, (TreeCondition), (animator), (), ())
};
REGISTER_TREE_TASK(Knocked);

// A frame of so many people who live by a tree and are animated; `seen` of them are looked at.
void People(benchmark::State& state) {
	Content::Open("content");
	Content::Put("tree", "Stroller", ParseJsonText(R"({"root": {"Selector": [
		{"Sequence": {"abort": "LowerPriority", "do": [{"HasReceivedEvent": {"event": "GotDamaged"}}, {"Wait": {"seconds": 2}}]}},
		{"Sequence": {"abort": "Both", "do": ["Knocked", {"Wait": {"seconds": 2}}]}},
		{"Sequence": ["Stroll", {"Wait": {"seconds": 1, "upTo": 3}}]}]}})"));
	{
		// The fixed seed makes each run draw the same random numbers. The block around all this
		// ends the world, with its animators and trees, before the content is closed.
		Clock::Reset();
		Random::Seed(1);
		World world;
		std::vector<Animator*> people;
		for (int i = 0; i < state.range(0); ++i) {
			Object& person = world.Create("Person");
			people.push_back(&person.Add<Animator>());
			people.back()->SetController(Asset<AnimatorController>("Person"));
			person.Add<BehaviourTree>().SetTree(Asset<TreePlan>("Stroller"));
		}
		for (auto _ : state) {
			world.Step(1.0 / 60);
			// Only the first range(1) people are looked at. DoNotOptimize keeps the compiler from
			// dropping a result that nobody uses.
			for (int i = 0; i < state.range(1); ++i)
				benchmark::DoNotOptimize(people[static_cast<std::size_t>(i)]->BoneMatrices());
		}
	}
	Content::Close();
}
BENCHMARK(People)->ArgNames({"people", "seen"})->Args({100, 0})->Args({100, 100})->Unit(benchmark::kMicrosecond);

}  // namespace
