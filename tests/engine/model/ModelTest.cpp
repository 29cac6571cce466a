/*
 * Builds meshes from short JSON descriptions and measures them: volume, bounds, bones, tint and
 * the number of corners and triangles. Build reads the JSON through the asset kind and hands on
 * the mesh alone, and Volume gives a number that comes out right when the surface is closed and
 * faces outwards. Faulty descriptions have to fail with a message that names the place.
 */
#include "engine/model/Model.h"

#include <gtest/gtest.h>

#include "engine/animation/Skeleton.h"

namespace engine {
namespace {

Mesh Build(std::string_view json) {
	Model model;
	AssetKind<Model>::Read(Json::parse(json), model);
	return std::move(model.mesh);
}

TEST(Model, FaultsInAFileNameTheirPlace) {
	struct Fault {
		const char* json;
		const char* place;
	};
	// A part without a name is called by its index from 0, hence "parts.1" for the second. The
	// sign's outline crosses itself at (0.5, 0.5), and the row asks for 100000 copies, which is
	// refused and not built.
	for (const auto& [json, place] : {
			 Fault{R"([{"box": [1, 1, 1]}, {"boxx": [1, 1, 1]}])", "boxx"},
			 Fault{R"([{"box": [1, 1]}])", "box"},
			 Fault{R"([{"name": "roof", "box": [1, 1, 1], "sphere": [1, 1, 1]}])", "roof"},
			 Fault{R"([{"box": [1, 1, 1]}, {"at": [0, 1, 0]}])", "parts.1"},
			 Fault{R"([{"box": [1, 1, 1], "colour": "no such colour"}])", "colour"},
			 Fault{R"([{"name": "arm", "box": [1, 1, 1], "region": "_T9"}])", "region"},
			 Fault{R"([{"name": "sign", "cut": {"points": [[0, 0], [1, 1], [1, 0], [0, 1]]}}])", "sign"},
			 Fault{R"([{"name": "row", "box": [1, 1, 1], "repeat": {"count": [100000, 1, 1]}}])", "row"},
		 }) {
		try {
			Build(json);
			ADD_FAILURE() << "was taken: " << json;
		} catch (const std::exception& error) {
			EXPECT_NE(std::string(error.what()).find(place), std::string::npos) << error.what();
		}
	}
}

// Adds up the space between the triangles and the origin: right only if each faces outwards.
float Volume(const Mesh& mesh) {
	float volume = 0;
	const auto corners = mesh.Triangles();
	for (std::size_t i = 0; i < corners.size(); i += 3) {
		const auto at = [&](std::size_t c) { return mesh.Vertices()[corners[i + c]].position; };
		// Each triangle spans a piece with the origin, and the piece has a sign. Taking corner 2
		// before corner 1 makes outward faces add up to a positive volume, and what lies between
		// the body and the origin cancels out. A triangle turned the wrong way is subtracted.
		volume += glm::dot(at(0), glm::cross(at(2), at(1))) / 6;
	}
	return volume;
}

TEST(Model, ShapesAreClosedAndFaceOutwards) {
	struct Case {
		const char* json;
		float volume;
	};
	// The capsule's height includes its round ends: a ball of 4.19 and a cylinder of height 2 with
	// 6.28 make 10.47. The last box has volume 2 and its mirrored copy another 2; if the copy's
	// triangles weren't turned over, the two would cancel to 0.
	for (const auto& [json, volume] : {
			 Case{R"([{"box": [2, 3, 1]}])", 6},
			 Case{R"([{"box": [2, 3, 1], "bevel": 0.01}])", 6},
			 Case{R"([{"sphere": [2, 2, 2], "detail": 32}])", 4.19f},
			 Case{R"([{"cylinder": {"radius": 1, "height": 2, "sides": 64}}])", 6.28f},
			 Case{R"([{"cylinder": {"radius": 1, "height": 3, "top": 0, "sides": 64}}])", 3.14f},
			 Case{R"([{"capsule": {"radius": 1, "height": 4, "sides": 48}, "detail": 32}])", 10.47f},
			 Case{R"([{"lathe": {"points": [[0, 0], [1, 0], [1, 2], [0, 2]], "sides": 64}, "facets": true}])", 6.28f},
			 Case{R"([{"cut": {"points": [[0, 0], [0, 2], [1, 2], [1, 1], [2, 1], [2, 0]], "depth": 2}}])", 6},
			 Case{R"([{"cut": {"points": [[0, 0], [2, 0], [2, 2], [0, 2]], "depth": 1, "bevel": 0.01}}])", 4},
			 Case{R"([{"box": [1, 1, 1], "at": [2, 0, 0], "turn": [10, 20, 30], "scale": [2, 1, 1], "mirror": true}])",
				  4},
		 }) {
		EXPECT_NEAR(Volume(Build(json)), volume, volume * 0.02f) << json;
	}
}

TEST(Model, PartsAreRepeatedTurnedAndMirrored) {
	const Bounds row = Build(R"([{"box": [1, 1, 1], "at": [0, 2, 0],
		"repeat": {"count": [3, 2, 1], "step": [2, 1.5, 0], "centred": true}}])")
						   .Box();
	// Three boxes 2 apart lie at x -2, 0 and 2, and half a width more gives 2.5. low.y stays at 2
	// because a box stands on its place and isn't centred there.
	EXPECT_NEAR(row.low.x, -2.5f, 1e-4f);
	EXPECT_NEAR(row.high.x, 2.5f, 1e-4f);
	EXPECT_NEAR(row.low.y, 2, 1e-4f) << "rows are centred on the ground, not in height";

	const Bounds ring = Build(R"([{"box": [1, 1, 1], "at": [0, 0, 5], "around": 4}])").Box();
	EXPECT_NEAR(ring.low.x, -5.5f, 1e-4f);
	EXPECT_NEAR(ring.high.z, 5.5f, 1e-4f);

	const Mesh arms =
		Build(R"([{"box": [0.1, 0.6, 0.1], "at": [-0.2, 0.9, 0], "bone": "LeftUpperArm", "mirror": true}])");
	ASSERT_TRUE(arms.HasBones());
	for (const Vertex& vertex : arms.Vertices()) {
		EXPECT_EQ(vertex.bone, static_cast<uint8_t>(vertex.position.x < 0 ? Bone::LeftUpperArm : Bone::RightUpperArm));
	}
}

TEST(Model, ClothOverTheLegsGoesWithThem) {
	const Mesh skirt =
		Build(R"([{"lathe": {"points": [[0.3, 0.1], [0.25, 0.7], [0.2, 1]], "sides": 9}, "drapes": true}])");
	ASSERT_TRUE(skirt.HasBones());
	for (const Vertex& vertex : skirt.Vertices()) {
		const bool left = vertex.position.x < 0;
		const Bone lower = left ? Bone::LeftLowerLeg : Bone::RightLowerLeg;
		const Bone upper = left ? Bone::LeftUpperLeg : Bone::RightUpperLeg;
		// The outline's heights 0.1, 0.7 and 1 fall to the lower leg, the upper leg and the hips,
		// and the sign of x chooses the side.
		const Bone expected = vertex.position.y > 0.9f ? Bone::Hips : vertex.position.y > 0.65f ? upper : lower;
		EXPECT_EQ(vertex.bone, static_cast<uint8_t>(expected)) << vertex.position.x << ", " << vertex.position.y;
	}
}

TEST(Model, OnlyTintedPartsTakeTheColourOfTheirRenderer) {
	const Mesh car = Build(R"([{"box": [1, 1, 1], "tinted": true}, {"box": [1, 1, 1], "material": 1}])");
	ASSERT_EQ(car.Sections().size(), 2u);
	EXPECT_EQ(car.Vertices()[car.Sections()[0][0].front()].tinted, 255);
	EXPECT_EQ(car.Vertices()[car.Sections()[1][0].front()].tinted, 0);
	EXPECT_EQ(Build(R"([{"box": [1, 1, 1]}])").Vertices().front().tinted, 255) << "without any such part all take it";
}

TEST(Model, KeepsSmallPartsApartSoThatDistantViewsCanLeaveThemOut) {
	const Mesh lamp = Build(R"([{"box": [2, 3, 1]}, {"box": [0.03, 4, 0.03]}, {"box": [0.4, 0.4, 0.4]}])");
	// The lists sort parts by size, the largest first. A box has 12 triangles of 3 indices, hence
	// 36 for each list that holds one.
	const auto& details = lamp.Sections()[0];
	EXPECT_EQ(details[0].size(), 36u);
	EXPECT_EQ(details[1].size(), 36u);
	EXPECT_EQ(details[2].size(), 0u);
	EXPECT_EQ(details[3].size(), 36u) << "thin things are small, however long";
}

TEST(Model, ThrowsAsLargeAShadowInFewerTriangles) {
	for (
		const char* body : {
			R"([{"sphere": [0.4, 0.4, 0.4], "detail": 8, "bone": "Head"}])",
			R"([{"capsule": {"radius": 0.1, "height": 0.6, "top": 0.05, "sides": 8}, "bone": "LeftHand", "mirror": true}])",
			R"([{"lathe": {"points": [[0, 0], [0.2, 0], [0.3, 0.5], [0, 0.5]], "sides": 12}, "drapes": true}])",
		}) {
		const Mesh mesh = Build(body);
		const Mesh& shadow = mesh.At(Mesh::Fineness::Shadow);
		EXPECT_LT(shadow.Triangles().size(), mesh.Triangles().size() / 2 + 1) << body;
		EXPECT_NEAR(Volume(shadow), Volume(mesh), Volume(mesh) * 0.25f) << body;
		// A closed surface whose triangles share their corners has half as many corners as
		// triangles, plus 2. The mirrored hands are two such bodies, which makes the 4.
		EXPECT_LE(shadow.Vertices().size(), shadow.Triangles().size() / 3 / 2 + 4)
			<< "triangles share corners: " << body;
	}
}

TEST(Model, IsMadeOfOtherModels) {
	Content::Put("model", "test/wheel", Json::parse(R"([{"cylinder": {"radius": 0.3, "height": 0.2}}])"));
	const Mesh cart = Build(R"([{"model": "test/wheel", "at": [1, 0, 0]}, {"model": "test/wheel", "at": [-1, 0, 0]}])");
	EXPECT_EQ(cart.Vertices().size(), 2 * Content::Load<Model>("test/wheel").mesh.Vertices().size());
	// The wheel at x 1 reaches further by its radius of 0.3; the margin is for its flat sides.
	EXPECT_NEAR(cart.Box().high.x, 1.3f, 0.02f);
	Content::Close();
}

}  // namespace
}  // namespace engine
