/*
 * Puts buildings around a camera and a player to see which turn see-through, then measures the
 * cut-off houses that GroundFloor::Of makes. In the first three tests Build sets up the buildings,
 * LetThemFade follows once they all stand, SetPlayer gives the camera somebody to look at, and
 * Pass lets time go by before alpha and renderers are read. The last three leave that scene alone
 * and work on meshes: two on walls made by hand, one on the houses of the game's own content.
 */
#include <gtest/gtest.h>

#include "engine/content/Template.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/World.h"
#include "game/world/city/MeshContainer.h"
#include "game/world/occlusion/FadeBlockingObject.h"
#include "game/world/occlusion/GroundFloor.h"
#include "game/world/occlusion/HideBuildingOnDither.h"
#include "game/world/occlusion/ObjectDitherHandle.h"
#include "game/world/occlusion/Set_FadingObject.h"

namespace game {
namespace {

// A player at the origin, seen from behind and above.
class OcclusionTest : public testing::Test {
protected:
	OcclusionTest() {
		engine::Content::Put("template", "Eye",
							 {{"name", "Eye"},
							  {"position", {0, 18, -25}},
							  {"Camera", engine::Json::object()},
							  {"FadeBlockingObject", {{"playerCamera", "."}}}});
		fader = &engine::Content::Load<engine::Template>("Eye").Spawn<FadeBlockingObject>();
		player = &world.Create("Player");
	}
	// Content is shared by the whole program, so what a test has put or opened must not stay for
	// the next one.
	~OcclusionTest() override { engine::Content::Close(); }

	// The three children are the signs of fading that the helpers below look up by name: the alpha
	// of Walls, the sign, and the floor, which starts switched off. With a y of 6 the box of 12 m
	// stands on the ground.
	engine::Object& Build(const char* name, const glm::vec3& place) {
		engine::Object& building = world.Create(name);
		building.SetPosition(place);
		building.Add<engine::BoxCollider>().SetSize({2, 12, 2});
		engine::Object& walls = world.Create("Walls", &building);
		walls.Add<engine::MeshRenderer>().values.Set("_BaseColor", engine::Colour{1, 0.5f, 0, 1});
		engine::Object& sign = world.Create("Sign", &building);
		sign.Add<engine::MeshRenderer>();
		sign.Add<HideBuildingOnDither>();
		engine::Object& floor = world.Create("Floor", &building);
		floor.Add<engine::MeshRenderer>().SetEnabled(false);
		floor.Add<GroundFloor>();
		return building;
	}
	void LetThemFade() { world.Create("Authoring").Add<Set_FadingObject>().SetBuildingDither(); }
	void Pass(double seconds) {
		// Small even steps rather than one long one, so half a second is about 25 updates.
		for (double t = 0; t < seconds; t += 0.02) world.Step(0.02);
	}
	// Like the two helpers after it, this needs a building made by Build, as it uses the child
	// without asking whether it was found.
	static float Opacity(engine::Object& building) {
		return building.Find("Walls")->Get<engine::MeshRenderer>()->values.ColourOf("_BaseColor").a;
	}
	static bool ShowsSign(engine::Object& building) {
		return building.Find("Sign")->Get<engine::MeshRenderer>()->IsEnabled();
	}

	static bool ShowsFloor(engine::Object& building) {
		return building.Find("Floor")->Get<engine::MeshRenderer>()->IsEnabled();
	}

	engine::World world;
	FadeBlockingObject* fader;
	engine::Object* player;
};

// The line from the eye to the player is at a height of 3.6 m where z is -5, so it runs through
// the first building. The second reaches from x = -5 to -3 and isn't on that line, yet must fade
// as well, for the street beside the player. The third stands beyond the player.
TEST_F(OcclusionTest, OnlyBuildingsInTheWayBecomeSeeThrough) {
	engine::Object& before = Build("Building_1", {0, 6, -5});
	engine::Object& beside = Build("Building_2", {-4, 6, -4});
	engine::Object& behind = Build("Building_3", {0, 6, 8});
	LetThemFade();
	Pass(0.5);
	EXPECT_EQ(Opacity(before), 1) << "nobody to look at yet";
	fader->SetPlayer(player);
	Pass(0.5);
	EXPECT_LT(Opacity(before), 0.4f);
	EXPECT_FALSE(ShowsSign(before));
	EXPECT_TRUE(ShowsFloor(before));
	EXPECT_FALSE(ShowsFloor(behind));
	EXPECT_LT(Opacity(beside), 0.4f);
	EXPECT_EQ(Opacity(behind), 1);

	// From here the look goes far to the right of all three, and everything has to return to
	// exactly what it was, not just nearly.
	player->SetPosition({60, 0, 0});
	Pass(0.5);
	EXPECT_EQ(Opacity(before), 1);
	EXPECT_TRUE(ShowsSign(before));
	EXPECT_FALSE(ShowsFloor(before));
}

// The box reaches from -10 to 10 in x, -24 to 36 in y and -35 to -15 in z, so the eye at (0, 18,
// -25) is inside it. It gets this size before LetThemFade.
TEST_F(OcclusionTest, ABuildingAroundTheCameraBecomesSeeThrough) {
	engine::Object& around = Build("Building_1", {0, 6, -25});
	around.Get<engine::BoxCollider>()->SetSize({20, 60, 20});
	LetThemFade();
	fader->SetPlayer(player);
	Pass(0.5);
	EXPECT_LT(Opacity(around), 0.4f);
}

// The building stands where it faded in the first test. Only the wall from x = -4 to -2 is new, so
// it alone makes the difference.
TEST_F(OcclusionTest, AWallBesideThePlayerKeepsTheLookToThatSide) {
	engine::Object& beside = Build("Building_2", {-4, 6, -4});
	Build("Wall", {-3, 6, 0});
	LetThemFade();
	fader->SetPlayer(player);
	Pass(0.5);
	EXPECT_EQ(Opacity(beside), 1);
}

// A wall of 4 by 10 m, seen from the front, with a room behind it.
TEST_F(OcclusionTest, AHouseIsCutOffAtTheKneeAndHasAFloor) {
	// The palette belongs to the whole program. It holds these names while GroundFloor::Of runs
	// and is emptied straight after, before any check.
	engine::SetPalette({{"paper", {}}, {"cream", {}}, {"plank", {}}});
	engine::Mesh house, rooms;
	house.AddQuad({{{-2, 0, 5}, {2, 0, 5}, {2, 10, 5}, {-2, 10, 5}}}, {0, 0, 1}, engine::Colour::White());
	house.AddQuad({{{-2, 0, -5}, {2, 0, -5}, {2, 10, -5}, {-2, 10, -5}}}, {0, 0, -1}, engine::Colour::White());
	const auto cut = GroundFloor::Of(house, rooms);
	engine::SetPalette({});
	EXPECT_NEAR(cut->Box().high.y, 0.75f, 0.01f);
	EXPECT_EQ(cut->Box().low, house.Box().low);
	float floor = 0;  // square metres
	for (const auto& list : cut->Sections().front()) {
		for (std::size_t i = 0; i < list.size(); i += 3) {
			const auto corner = [&](std::size_t c) { return cut->Vertices()[list[i + c]]; };
			// Counts only what faces up and lies low, so that nothing level at the height of the
			// cut, 0.75 m, passes for floor.
			if (corner(0).Normal().y < 0.9f || corner(0).position.y > 0.5f) continue;
			const glm::vec3 a = corner(0).position;
			// Half the length of the cross product of two sides is the area of the triangle.
			floor += glm::length(glm::cross(corner(1).position - a, corner(2).position - a)) / 2;
		}
	}
	EXPECT_NEAR(floor, 4 * (5 - 0.28f), 0.1f) << "from both walls to the middle";
}

TEST_F(OcclusionTest, AWindowOnAWallIsNotClosedLikeAWall) {
	engine::SetPalette({{"paper", {}}, {"cream", {}}, {"plank", {}}});
	engine::Mesh house;
	house.AddQuad({{{-4, 0, 5}, {4, 0, 5}, {4, 10, 5}, {-4, 10, 5}}}, {0, 0, 1}, engine::Colour::White());
	// Counted before the window is added, because the same mesh is extended below.
	const std::size_t bare = GroundFloor::Of(house, {})->Triangles().size();
	house.AddQuad({{{1, 1, 5.05f}, {2, 1, 5.05f}, {2, 3, 5.05f}, {1, 3, 5.05f}}}, {0, 0, 1}, engine::Colour::White());
	const std::size_t withWindow = GroundFloor::Of(house, {})->Triangles().size();
	engine::SetPalette({});
	// Triangles holds three corners for each triangle, so the window may add three triangles at
	// most.
	EXPECT_LE(withWindow, bare + 3 * 3) << "only what is left of the window itself";
}

TEST_F(OcclusionTest, TheRoomsOfEveryHouseStandWithinItsWallsAndAreCheap) {
	engine::Content::Open("content");
	const engine::Mesh empty;
	for (const HouseRooms& kind : engine::Content::Load<RoomsContainer>("city/Houses").Items) {
		// Without rooms the box is that of the cut walls alone, the measure for each set of rooms
		// below.
		const engine::Bounds walls = GroundFloor::Of(kind.house->mesh, empty)->Box();
		EXPECT_FALSE(kind.rooms.empty()) << kind.house.Address();
		for (const auto& rooms : kind.rooms) {
			const engine::Bounds all = GroundFloor::Of(kind.house->mesh, rooms->mesh)->Box();
			EXPECT_EQ(all.low, walls.low) << rooms.Address();
			// The height is multiplied away, since furniture may rise above the cut walls; it has
			// its own limit in the next check.
			EXPECT_EQ(all.high * glm::vec3(1, 0, 1), walls.high * glm::vec3(1, 0, 1)) << rooms.Address();
			EXPECT_LT(rooms->mesh.Box().high.y, 1.7f) << rooms.Address() << " would hide whoever stands behind it";
			EXPECT_LT(rooms->mesh.Triangles().size() / 3, 600) << rooms.Address();
		}
	}
}

}  // namespace
}  // namespace game
