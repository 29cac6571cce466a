/*
 * Plays particle effects in a bare world and follows their number over time. Each test writes its
 * style as JSON, which Make stores as content before the effect asks for it by name, and Wait then
 * lets the world run in small steps.
 */
#include "engine/render/ParticleEffect.h"

#include <gtest/gtest.h>

#include "engine/scene/World.h"

namespace engine {
namespace {

struct ParticleEffectTest : testing::Test {
	// Content is shared by the whole program, so the style is removed before the next test.
	~ParticleEffectTest() override { Content::Close(); }

	ParticleEffect& Make(const char* style) {
		Content::Put("particles", "test", Json::parse(style));
		Object& object = world.Create("Effect");
		object.SetPosition({0, 5, 0});
		auto& effect = object.Add<ParticleEffect>();
		effect.SetStyle(Asset<ParticleStyle>("test"));
		return effect;
	}
	// Rounds up to whole steps: 0.12 seconds take three of them.
	void Wait(double seconds) {
		for (; seconds > 0; seconds -= 0.05) world.Step(0.05);
	}
	World world;
};

TEST_F(ParticleEffectTest, LivesUntilItsLastParticleIsGone) {
	auto& effect = Make(R"({"burst": 5, "duration": 0.2, "life": [1, 1]})");
	effect.Play();
	// The burst leaves within Play itself, before the world has taken a step.
	EXPECT_EQ(effect.Count(), 5);
	Wait(0.5);
	EXPECT_FALSE(effect.IsPlaying());
	EXPECT_TRUE(effect.IsAlive());
	Wait(0.7);
	EXPECT_FALSE(effect.IsAlive());
}

TEST_F(ParticleEffectTest, GoesOnUntilItIsStoppedIfItLoops) {
	auto& effect = Make(R"({"rate": 20, "loops": true, "duration": 0.3, "life": [0.2, 0.2]})");
	effect.Play();
	Wait(2);
	EXPECT_TRUE(effect.IsPlaying());
	// Twenty particles a second that live 0.2 seconds each make about four at a time.
	EXPECT_NEAR(effect.Count(), 4, 1);
	effect.Stop();
	Wait(0.3);
	EXPECT_FALSE(effect.IsAlive());
	effect.Emit(3);
	EXPECT_EQ(effect.Count(), 3) << "single particles can be sent out without playing";
}

}  // namespace
}  // namespace engine
