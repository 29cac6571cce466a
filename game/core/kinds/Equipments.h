#pragma once

#include <boost/describe.hpp>

namespace game {

// What the tools shop sells, and what missions bring. Authored data stores the numbers.
enum class Equipments {
	Bannana,
	Box,
	Paint,
	IceBucket,
	Book,
	Apple,
	Fish,
	Coffee,
	Pie,
	Egg,
	Ball,
	OilContainer,
	CottonCandy,
	PackEgg6,
	PackEgg12,
	Trophy,
	BoomBox,
	PaintGun,
	Trash,
	None
};
BOOST_DESCRIBE_ENUM(Equipments, Bannana, Box, Paint, IceBucket, Book, Apple, Fish, Coffee, Pie, Egg, Ball, OilContainer,
					CottonCandy, PackEgg6, PackEgg12, Trophy, BoomBox, PaintGun, Trash, None)

}  // namespace game
