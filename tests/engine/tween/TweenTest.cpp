/*
 * Runs tweens, sequences and curves against a World that is stepped by hand, and compares the
 * values they leave behind. Most tests start a tween on the fixture's value through Change, let
 * Values step the world and collect the value after each step, and count finished tweens in calls.
 * The tweens belong to thing, so destroying it or calling KillAll with it ends them. Steps are
 * mostly halves and quarters of a second, so that the expected numbers can be worked out in the
 * head.
 */
#include "engine/tween/Tween.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/scene/World.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/tween/Sequence.h"

namespace {

using namespace engine;

class Tweening : public testing::Test {
protected:
	Tweening() { Clock::Reset(); }

	// The start isn't given but read through the getter, so what value holds at that moment
	// matters. Linear easing keeps the expected numbers simple: a quarter of the time is a quarter
	// of the way.
	Tween Change(float to, float seconds) {
		return Tween::To(
				   thing.get(), [this] { return value; }, [this](float v) { value = v; }, to, seconds)
			.With(Ease::Linear);
	}
	// What the value is after each of so many steps.
	std::vector<float> Values(int steps, double seconds) {
		std::vector<float> values;
		for (int i = 0; i < steps; ++i) {
			world.Step(seconds);
			// Rounded to thousandths, so that the tests can compare with plain numbers in spite of
			// small float errors.
			values.push_back(std::round(value * 1000) / 1000);
		}
		return values;
	}

	World world;
	std::unique_ptr<Referable> thing = std::make_unique<Referable>();
	float value = 0;
	int calls = 0;
};

using testing::ElementsAre;

TEST_F(Tweening, WaitsGoesAndTellsItsEndOnce) {
	value = 2;
	Tween tween = Change(4, 1).After(0.5f).Then([this] { ++calls; });
	value = 3;  // the start is read when the delay is over
	// The delay ends with the first step, at 3; the second step is half of the way from 3 to 4.
	EXPECT_THAT(Values(4, 0.5), ElementsAre(3, 3.5f, 4, 4));
	EXPECT_EQ(calls, 1);
	EXPECT_TRUE(tween.IsComplete());
	value = 0;
	EXPECT_THAT(Values(1, 0.5), ElementsAre(0)) << "a complete tween leaves the value alone";
	tween.Restart();
	// The delay is waited out again, but the start is still the 3 read the first time, although
	// value is 0 by now.
	EXPECT_THAT(Values(3, 0.5), ElementsAre(3, 3.5f, 4));
	EXPECT_EQ(calls, 2);
}

TEST_F(Tweening, Repeats) {
	struct Case {
		int passes;
		Loop loop;
		std::vector<float> values;
	};
	// A step that lands between two passes shows the beginning of the next one: Restart gives 0 at
	// 1 s, while the last pass stays at its end. Yoyo ends at 0 after an even number of passes and
	// at 1 after an odd one. Incremental adds each pass to the one before, so 1 s, 2 s and 3 s
	// give 1, 2 and 3.
	for (const Case& c : {
			 Case{2, Loop::Restart, {0.5f, 0, 0.5f, 1, 1}},
			 Case{2, Loop::Yoyo, {0.5f, 1, 0.5f, 0, 0}},
			 Case{3, Loop::Yoyo, {0.5f, 1, 0.5f, 0, 0.5f, 1, 1}},
			 Case{Tween::Endless, Loop::Incremental, {0.5f, 1, 1.5f, 2, 2.5f, 3}},
		 }) {
		value = 0;
		Tween tween = Change(1, 1).Repeat(c.passes, c.loop);
		EXPECT_EQ(Values(static_cast<int>(c.values.size()), 0.5), c.values) << EnumName(c.loop) << ' ' << c.passes;
		tween.Kill();
	}
}

TEST_F(Tweening, StopsWithWhatItBelongsTo) {
	Change(1, 1).Then([this] { ++calls; });
	auto listener = std::make_unique<Referable>();
	float other = 0;
	// This one has two objects to depend on. The icon stays in the world, so it is the loss of the
	// listener that stops it.
	Tween::Between(&world.Create("Icon"), 0.f, 1.f, 1, [&](float v) { other = v; }).OwnedBy(listener.get());
	Values(1, 0.25);
	thing.reset();
	listener.reset();
	const float then = other;
	EXPECT_THAT(Values(2, 1), ElementsAre(0.25f, 0.25f));
	EXPECT_EQ(other, then);
	EXPECT_EQ(calls, 0);
}

TEST_F(Tweening, CanBeStoppedInEveryWay) {
	Tween tween = Change(1, 1).Then([this] { ++calls; });
	Values(1, 0.25);
	tween.Pause();
	EXPECT_THAT(Values(1, 0.25), ElementsAre(0.25f));
	tween.Resume();
	EXPECT_THAT(Values(1, 0.25), ElementsAre(0.5f));
	tween.Rewind();
	EXPECT_EQ(value, 0);
	// Rewind also leaves the tween standing: another step doesn't move it away from 0.
	EXPECT_THAT(Values(1, 0.25), ElementsAre(0));
	tween.Complete();
	EXPECT_EQ(value, 1);
	EXPECT_EQ(calls, 1);

	value = 0;
	Change(1, 1).Then([this] { ++calls; });
	Values(1, 0.5);
	Tween::KillAll(thing.get());
	// KillAll leaves the value half way and calls nothing, unlike Complete, which goes to the end
	// and makes the call.
	EXPECT_THAT(Values(1, 1), ElementsAre(0.5f));
	EXPECT_EQ(calls, 1);
}

TEST_F(Tweening, RealTimeGoesOnInAPause) {
	Clock::SetScale(0);
	Change(1, 1);
	EXPECT_THAT(Values(2, 0.5), ElementsAre(0, 0));
	// The tween in game time is still waiting at 0 and would otherwise share value with the next
	// one.
	Tween::KillAll(thing.get());
	Change(1, 1).InRealTime();
	EXPECT_THAT(Values(2, 0.5), ElementsAre(0.5f, 1));
	value = 0;
	Tween::SetRealTimeByDefault(true);
	Change(1, 1);
	EXPECT_THAT(Values(2, 0.5), ElementsAre(0.5f, 1));
}

TEST_F(Tweening, CanBeAwaited) {
	struct Waiter : Referable {
		Task<> Follow(Tween tween) {
			co_await tween.Done();
			over = true;
		}
		bool over = false;
	};
	// Three ways for a wait to go: the end and a Kill both let the coroutine run on, but when the
	// tween's owner is gone it doesn't continue.
	Waiter complete, killed, orphaned;
	complete.Follow(Change(1, 1));
	Tween other = Change(1, 9);
	killed.Follow(other);
	auto icon = std::make_unique<Referable>();
	orphaned.Follow(Tween::Between(icon.get(), 0.f, 1.f, 1, [](float) {}));
	icon.reset();
	Values(1, 0.5);
	EXPECT_FALSE(complete.over);
	Values(2, 0.5);
	EXPECT_TRUE(complete.over);
	EXPECT_FALSE(killed.over);
	other.Kill();
	Values(1, 0.5);
	EXPECT_TRUE(killed.over);
	EXPECT_FALSE(orphaned.over);
}

TEST_F(Tweening, APunchSwingsOutAndComesHome) {
	value = 1;
	const auto punch = [this](float elasticity) {
		Tween::Punch(
			thing.get(), [this] { return value; }, [this](float v) { value = v; }, 0.2f, 0.5f, 10, elasticity);
		// 60 steps make a whole second, twice the length of the punch, so the last value is the
		// one at rest. It has to be exactly 1, because the second punch starts from it.
		const std::vector<float> values = Values(60, 1 / 60.0);
		EXPECT_EQ(values.back(), 1);
		return std::pair(*std::ranges::min_element(values), *std::ranges::max_element(values));
	};
	const auto [low, high] = punch(1);
	EXPECT_GT(high, 1.15f);
	EXPECT_LT(low, 0.9f);
	EXPECT_EQ(punch(0).first, 1) << "without elasticity nothing goes beyond the place of rest";
}

TEST_F(Tweening, ASequencePlaysItsPartsInTurn) {
	float side = 0;
	std::string story;
	Sequence sequence(thing.get());
	sequence.Append(Change(1, 1))
		.Join(Tween::Between(thing.get(), 0.f, 10.f, 1, [&](float v) { side = v; }).With(Ease::Linear))
		.Call([&] { story += "turn "; })
		.Wait(0.5f)
		.Append(Change(3, 1))
		.CallAt(0, [&] { story += "start "; });
	sequence.Repeat(2).Then([&] { story += "end"; });
	// One pass is 1 + 0.5 + 1 = 2.5 s, as the joined tween runs beside the first and adds nothing;
	// two passes make 5.
	EXPECT_EQ(sequence.Seconds(), 5);
	EXPECT_THAT(Values(5, 0.5), ElementsAre(0.5f, 1, 1, 2, 0)) << "the second pass begins where the first one began";
	EXPECT_EQ(side, 0);
	EXPECT_THAT(Values(5, 0.5), ElementsAre(0.5f, 1, 1, 2, 3));
	EXPECT_EQ(story, "start turn start turn end");

	story.clear();
	sequence.Restart();
	// A single step of 60 s has to go through both passes of 2.5 s and make each call in its
	// order.
	world.Step(60);
	EXPECT_EQ(value, 3);
	EXPECT_EQ(story, "start turn start turn end") << "one long frame leaves nothing out";
}

TEST_F(Tweening, ASequenceGoesBackTheWayItCame) {
	Sequence sequence(thing.get());
	sequence.Append(Change(1, 1)).Append(Change(3, 1));
	sequence.Repeat(2, Loop::Yoyo);
	// Each way takes 2 s: up to 1 in the first second and on to 3 in the next, then the same
	// values backwards.
	EXPECT_THAT(Values(8, 0.5), ElementsAre(0.5f, 1, 2, 3, 2, 1, 0.5f, 0));
}

TEST_F(Tweening, EndsSafelyFromItsOwnCalls) {
	// Declared before it is assigned, because the setter holds a reference to it and kills the
	// tween from inside its own call.
	Tween tween;
	tween = Tween::Between(thing.get(), 0.f, 1.f, 1, [&](float v) {
		value = v;
		if (v > 0.4f) tween.Kill();
	});
	// The first call destroys the owner, and the second must still be made.
	Change(5, 0.5f).Then([this] { thing.reset(); }).Then([this] { ++calls; });
	Values(4, 0.25);
	EXPECT_EQ(calls, 1);
	EXPECT_EQ(thing, nullptr);
}

TEST_F(Tweening, TurnsAnObjectTheShortWayOrAllRound) {
	Object& object = world.Create("Wheel");
	object.SetRotation(FromEuler({0, 350, 0}));
	RotateTo(object, FromEuler({0, 20, 0}), 1).With(Ease::Linear);
	world.Step(0.5);
	// From 350 to 20 the short way is 30 degrees over zero, so half of it is at 5.
	EXPECT_NEAR(Angle(object.Rotation(), FromEuler({0, 5, 0})), 0, 0.1);
	world.Step(0.5);
	TurnBy(object, {0, -360, 0}, 1).With(Ease::Linear).Repeat(Tween::Endless, Loop::Incremental);
	world.Step(0.25);
	EXPECT_NEAR(Angle(object.Rotation(), FromEuler({0, -70, 0})), 0, 0.1);
	world.Step(1.5);
	// 1.75 turns back from 20 are 20 - 630 = -610, which is the same as 110.
	EXPECT_NEAR(Angle(object.Rotation(), FromEuler({0, 110, 0})), 0, 0.1);
}

TEST(Curves, BeginAtNothingAndEndAtAll) {
	for (const Ease ease : EnumValues<Ease>()) {
		const Curve curve(ease);
		EXPECT_NEAR(curve.At(0), 0, 1e-5) << EnumName(ease);
		EXPECT_NEAR(curve.At(1), 1, 1e-5) << EnumName(ease);
		// The two sides of the middle must meet, which matters for curves put together from two
		// halves.
		EXPECT_NEAR(curve.At(0.4999f), curve.At(0.5001f), 0.03) << EnumName(ease);
	}
	EXPECT_NEAR(Curve(Ease::OutQuad).At(0.5f), 0.75f, 1e-5);
	EXPECT_GT(Curve(Ease::OutBack).At(0.7f), 1);
	EXPECT_LT(Curve(Ease::InBack).At(0.3f), 0);
}

TEST(Curves, AreWrittenAsNamesOrPoints) {
	EXPECT_FLOAT_EQ(ParseJson<Curve>("\"inquad\"").At(0.5f), 0.25f);
	const auto drawn = ParseJson<Curve>("[[0, 0], [0.5, 2], [1, 1, 0]]");
	EXPECT_FLOAT_EQ(drawn.At(0.5f), 2);
	// Beyond the last point the curve keeps that point's value.
	EXPECT_FLOAT_EQ(drawn.At(7), 1);
	EXPECT_FLOAT_EQ(ParseJson<Curve>(ToJsonText(drawn)).At(0.25f), drawn.At(0.25f));
	// An unknown name, no points, a point without a value, times that run backwards, and something
	// that is neither name nor list.
	for (const char* wrong : {"\"Bouncy\"", "[]", "[[0]]", "[[1, 0], [0, 1]]", "3"}) {
		EXPECT_THROW(ParseJson<Curve>(wrong), JsonError) << wrong;
	}
}

}  // namespace
