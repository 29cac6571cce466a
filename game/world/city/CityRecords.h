#pragma once

#include <boost/describe.hpp>

#include <map>
#include <stdexcept>
#include <string>
#include <vector>

// What the plan of the city says, record by record.
namespace game {

// A mesh or a template, by the number under which pieces name it.
struct IdName {
	std::string ID;  // a decimal number
	std::string Mesh;
};
BOOST_DESCRIBE_STRUCT(IdName, (), (ID, Mesh))

// One box of a building. Records of one ID form one building.
struct Building {
	int ID = 0;
	float Pos_X = 0, Pos_Y = 0, Pos_Z = 0;  // its centre
	float Size_X = 0, Size_Y = 0, Size_Z = 0;
};
BOOST_DESCRIBE_STRUCT(Building, (), (ID, Pos_X, Pos_Y, Pos_Z, Size_X, Size_Y, Size_Z))

struct BuildingPiece {
	static constexpr int NoBuilding = 999;
	int ID = 0;   // in the table of meshes
	int UID = 0;  // of this piece alone
	int GroupID = NoBuilding;
	std::string Layer;  // of the planning tool
	float Pos_X = 0, Pos_Y = 0, Pos_Z = 0;
	float Rot_X = 0, Rot_Y = 0, Rot_Z = 0;  // degrees
	float Scale_X = 1, Scale_Y = 1, Scale_Z = 1;
};
BOOST_DESCRIBE_STRUCT(BuildingPiece, (),
					  (ID, UID, GroupID, Layer, Pos_X, Pos_Y, Pos_Z, Rot_X, Rot_Y, Rot_Z, Scale_X, Scale_Y, Scale_Z))

struct PolesData {
	int Pole_UID = 0;
	std::vector<int> Wire_UIDs;
};
BOOST_DESCRIBE_STRUCT(PolesData, (), (Pole_UID, Wire_UIDs))

// The first line of a point cloud is a heading. Throws engine::JsonError.
std::vector<BuildingPiece> ParsePointCloud(const std::string& text);

// Both throw std::runtime_error: for what is no number, and for one that is there already.
int ParseId(const std::string& text);
template <class Value>
void AddOnce(std::map<int, Value>& dictionary, int id, Value value) {
	if (!dictionary.try_emplace(id, value).second)
		throw std::runtime_error("mesh number " + std::to_string(id) + " is there twice");
}

}  // namespace game
