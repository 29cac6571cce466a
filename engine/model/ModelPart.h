#pragma once

#include <glm/glm.hpp>

#include <optional>
#include <string>
#include <vector>

#include "engine/animation/Skeleton.h"
#include "engine/base/Colour.h"

namespace engine {

struct RoundShape {
	float radius = 0.5f;
	float height = 1;
	std::optional<float> top;  // radius there, if it differs; 0 makes a cone
	int sides = 12;
};
BOOST_DESCRIBE_STRUCT(RoundShape, (), (radius, height, top, sides))

struct TurnedShape {
	std::vector<glm::vec2> points;  // radius and height, from below; a repeated point makes a sharp edge
	int sides = 12;
};
BOOST_DESCRIBE_STRUCT(TurnedShape, (), (points, sides))

struct CutShape {
	std::vector<glm::vec2> points;  // the outline across and up, in either direction
	float depth = 1;                // half of it before the place, half behind
	float bevel = 0;
};
BOOST_DESCRIBE_STRUCT(CutShape, (), (points, depth, bevel))

struct Repeat {
	glm::ivec3 count{1};
	glm::vec3 step{1};
	bool centred = false;  // the middle of the row, not its first piece, stands on the place
};
BOOST_DESCRIBE_STRUCT(Repeat, (), (count, step, centred))

// One line of a model's description: a shape, other parts or another model, where it stands and how it looks.
// Shapes stand on their place with the middle of their foot; spheres have it in their centre.
struct ModelPart {
	std::string name;  // for people who read the file

	// What it is: one of these.
	std::optional<glm::vec3> box;     // its size
	std::optional<glm::vec2> pane;    // its size; one flat side that looks forward
	std::optional<glm::vec3> sphere;  // its size in each direction
	std::optional<RoundShape> cylinder;
	std::optional<RoundShape> capsule;  // height with both caps
	std::optional<TurnedShape> lathe;
	std::optional<CutShape> cut;
	std::vector<ModelPart> parts;
	std::string model;  // address

	// Where it is: scaled, turned (degrees), moved; then repeated.
	glm::vec3 at{0};
	glm::vec3 turn{0};
	glm::vec3 scale{1};
	std::optional<Repeat> repeat;
	int around = 1;       // copies round the upright axis
	bool mirror = false;  // a second one on the other side of x = 0, on the bone of that side

	// How it looks; parts within take it over unless they say otherwise.
	std::optional<Colour> colour;
	std::optional<Colour> foot;  // the colour at its lowest point, going over to the other at the top
	std::optional<float> glow;   // 0..1
	std::optional<bool> tinted;  // takes the renderer's colour; without any such part all do
	std::optional<int> material;
	std::optional<Bone> bone;
	bool drapes = false;  // cloth over the legs: each of its points goes with the part of the body that it hangs over
	std::string region;   // the material value that shows it, see Mesh::Regions
	float bevel = 0;      // of boxes
	bool facets = false;  // flat faces on round shapes
	int detail = 8;       // of spheres and capsules: faces from pole to pole
};
BOOST_DESCRIBE_STRUCT(ModelPart, (),
					  (name, box, pane, sphere, cylinder, capsule, lathe, cut, parts, model, at, turn, scale, repeat,
					   around, mirror, colour, foot, glow, tinted, material, bone, drapes, region, bevel, facets,
					   detail))

}  // namespace engine
