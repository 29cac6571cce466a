/*
 * Plays a drop, a rocking loop and an opening on a box with a lid, in steps of 0.1 s. It checks
 * where the parts are, when a queued animation takes over and how often an end is told.
 */
#include "engine/animation/Puppet.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/scene/World.h"

using namespace engine;

TEST(Puppet, DropsABoxThenLetsItRockAndOpensIt) {
	Clock::Reset();
	struct Files {
		~Files() { Content::Close(); }
	} files;
	Content::Put("clip", "Drop",
				 ParseJsonText(R"({"length": 0.5, "tracks": {":move": [[0, 0, 4, 0], [0.5, 0, 0, 0, "In"]]}})"));
	Content::Put(
		"clip", "Rock",
		ParseJsonText(R"({"length": 1, "loops": true, "tracks": {"Lid:turn": [[0, 0, 0, 5], [0.5, 0, 0, -5]]}})"));
	Content::Put("clip", "Open",
				 ParseJsonText(R"({"length": 0.3, "tracks": {"Lid:move": [[0, 0, 0, 0], [0.3, 0, 2, 0]]}})"));
	World world;
	Object& box = world.Create("Box");
	box.SetLocalPosition({1, 1, 0});
	Object& lid = world.Create("Lid", &box);
	auto& puppet = box.Add<Puppet>();
	puppet.SetField("animations", {{"BoxDrop", "Drop"}, {"BoxLoop", "Rock"}, {"BoxReveal", "Open"}});
	int completed = 0;
	puppet.Completed.Add(&puppet, [&](int) { ++completed; });
	const auto run = [&](int frames) {
		for (int i = 0; i < frames; ++i) world.Step(0.1);
	};

	puppet.SetAnimation(0, "BoxDrop", false);
	puppet.AddAnimation(0, "BoxLoop", true);
	// A track without a name before the colon moves the puppet's own object, as an offset from its
	// place: 1 + 4 = 5. It shows at once, before a step.
	EXPECT_EQ(box.LocalPosition(), glm::vec3(1, 5, 0));
	EXPECT_FLOAT_EQ(puppet.Length("BoxDrop"), 0.5f);
	// After 0.4 s the drop of 0.5 s still runs. At 0.6 s the queued loop has followed.
	run(4);
	EXPECT_EQ(puppet.Current(), "BoxDrop");
	run(2);
	EXPECT_EQ(puppet.Current(), "BoxLoop");
	EXPECT_EQ(completed, 1);
	EXPECT_FALSE(puppet.IsComplete());

	puppet.SetAnimation(0, "BoxReveal", false);
	// Three steps just reach the end of the 0.3 s clip, and five more must not tell it again.
	run(3);
	EXPECT_TRUE(puppet.IsComplete());
	EXPECT_NEAR(lid.LocalPosition().y, 2, 1e-3);
	run(5);
	EXPECT_EQ(completed, 2) << "an end is told once";
	puppet.ResetPose();
	EXPECT_EQ(lid.LocalPosition().y, 0);
}
