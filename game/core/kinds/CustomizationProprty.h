#pragma once

#include <boost/describe.hpp>

namespace game {

// What a suit does to the rest of the outfit.
struct CustomizationProprty {
	bool collideWithShoes = false;  // replaces them
	bool collideWithHat = false;
	bool hideFace = false;
	bool removeHair = false;
};
BOOST_DESCRIBE_STRUCT(CustomizationProprty, (), (collideWithShoes, collideWithHat, hideFace, removeHair))

// What a hat does to the head below it.
struct HatProperties {
	bool hideFace = false;
	bool removeHair = false;
	bool removeGlasses = false;
};
BOOST_DESCRIBE_STRUCT(HatProperties, (), (hideFace, removeHair, removeGlasses))

}  // namespace game
