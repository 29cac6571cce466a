#pragma once

#include <boost/describe.hpp>

namespace game {

// The things of the street that do something when they are hit. Authored data stores the numbers.
enum class InteractableType {
	TrashCan,
	Boombox,
	Sprinkler,
	FishFountain,
	Balloon,
	TrashcanSpawnedTrash,
	Chicken,
	CottonCandy
};
BOOST_DESCRIBE_ENUM(InteractableType, TrashCan, Boombox, Sprinkler, FishFountain, Balloon, TrashcanSpawnedTrash,
					Chicken, CottonCandy)

}  // namespace game
