/*
 * Tells the kinds of throwable things apart; Boost.Describe knows only those repeated in the
 * second list, so a new kind goes into both.
 */
#pragma once

#include <boost/describe.hpp>

namespace game {

enum class ThrowableType {
	Any,
	Ball,
	Box,
	Banana,
	Reward,
	Paint,
	IceBucket,
	Book,
	Apple,
	Fish,
	Coffee,
	Pie,
	Egg,
	Trash,
	OilContainer,
	CottonCandy,
	PaintGun,
	Other,
	None
};
BOOST_DESCRIBE_ENUM(ThrowableType, Any, Ball, Box, Banana, Reward, Paint, IceBucket, Book, Apple, Fish, Coffee, Pie,
					Egg, Trash, OilContainer, CottonCandy, PaintGun, Other, None)

}  // namespace game
