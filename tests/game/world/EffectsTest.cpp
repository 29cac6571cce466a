/*
 * Checks two small effects in a bare world without the city: a shadow that follows its object's
 * height above the ground, and a figure turned by dragging. The shadow needs steps of the world to
 * be updated, while turning acts at once.
 */
#include <gtest/gtest.h>

#include "engine/base/Maths.h"
#include "engine/content/Template.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/World.h"
#include "game/ui/widgets/RotateObject.h"
#include "game/world/effects/FakeShadow.h"

namespace game {
namespace {

class EffectsTest : public testing::Test {
protected:
	// Content is shared beyond one test, so the template put there must not stay for the next.
	~EffectsTest() override { engine::Content::Close(); }

	engine::World world;
};

TEST_F(EffectsTest, TheBlobOnTheGroundGrowsWithTheHeight) {
	world.Create("Ground").Add<engine::BoxCollider>().SetSize({10, 2, 10});  // its top is at 1 m
	engine::Content::Put("template", "Ball",
						 {{"name", "Ball"},
						  {"position", {0, 2.5, 0}},
						  {"FakeShadow", {{"shadow", "Blob"}}},
						  {"children", {{{"name", "Blob"}}}}});
	engine::Object& ball = engine::Content::Load<engine::Template>("Ball").Spawn();
	// A Ref can be asked after the object is gone, which the end of this test relies on.
	engine::Ref<engine::Object> blob = ball.Find("Blob");
	for (int i = 0; i < 5; ++i) world.Step(0.02);
	EXPECT_NEAR(blob->LocalScale().x, 0.4f, 1e-3);
	EXPECT_NEAR(blob->Position().y, 1, 1e-3);
	ball.SetPosition({0, 9, 0});
	world.Step(0.02);
	EXPECT_FALSE(blob->IsActive());
	ball.Destroy();
	world.Step(0.02);
	EXPECT_FALSE(blob);
}

TEST_F(EffectsTest, DraggingTurnsTheFigureAndItFacesFrontAgainNextTime) {
	engine::Object& figure = world.Create("Figure");
	figure.SetRotation(engine::FromEuler({0, 350, 0}));
	auto& handle = world.Create("Handle").Add<RotateObject>();
	handle.SetRotationObject(&figure);
	handle.Rotate(4);
	// Dragging by 4 turns by 20 degrees, past the full circle: 350 + 20 is 10.
	EXPECT_NEAR(engine::ToEuler(figure.Rotation()).y, 10, 0.01);
	handle.Owner().SetActive(false);
	handle.Owner().SetActive(true);
	EXPECT_NEAR(engine::ToEuler(figure.Rotation()).y, 350, 0.01);
}

}  // namespace
}  // namespace game
