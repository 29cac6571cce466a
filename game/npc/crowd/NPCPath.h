#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/base/Json.h"

namespace game {

// A place in the world, as plans write it.
struct Point {
	float X = 0, Y = 0, Z = 0;
	glm::vec3 GetPoint() const { return {X, Y, Z}; }
};
BOOST_DESCRIBE_STRUCT(Point, (), (X, Y, Z))

// A planned patrol path.
struct NPCPath {
	int pathID = 0;
	std::vector<Point> Points;
};
BOOST_DESCRIBE_STRUCT(NPCPath, (), (pathID, Points))

// A planned place for somebody or something; turned by Euler angles in degrees.
struct NPCPosition {
	static constexpr int Sitting = 2;

	int ID = 0;  // the kind of place
	float Pos_X = 0, Pos_Y = 0, Pos_Z = 0;
	float Rot_X = 0, Rot_Y = 0, Rot_Z = 0;
	glm::vec3 GetPosition() const { return {Pos_X, Pos_Y, Pos_Z}; }
	glm::vec3 GetRotation() const { return {Rot_X, Rot_Y, Rot_Z}; }
};
BOOST_DESCRIBE_STRUCT(NPCPosition, (), (ID, Pos_X, Pos_Y, Pos_Z, Rot_X, Rot_Y, Rot_Z))

}  // namespace game
