#pragma once

#include <boost/describe.hpp>

namespace rules {

// The avatar's slots. Their names are the classes of avatar items and the keys of what the avatar wears.
enum class Customization {
	Hat = 1,
	Top = 2,
	Bottom = 8,
	Shoes = 16,
	EyeWear = 32,
	Beard = 64,
	Hair = 128,
	Suit = 256,
	Skin = 512,
	HairColor = 1024
};
BOOST_DESCRIBE_ENUM(Customization, Hat, Top, Bottom, Shoes, EyeWear, Beard, Hair, Suit, Skin, HairColor)

// The places in the player's house, by room: P the player's corner, F and L the living rooms, B the bedroom, M the
// hall, K the kitchen, G the garage.
enum class HouseCustomization {
	PC = 1,
	PD = 2,
	PDe = 3,
	PS = 4,
	PSh = 5,
	FC = 6,
	FFD = 7,
	FG = 8,
	LD = 9,
	LS1 = 10,
	LS2 = 11,
	LT = 12,
	BB = 14,
	BC = 15,
	BFD = 16,
	BWD = 17,
	MF = 18,
	MB = 19,
	MC = 20,
	KCD = 21,
	KC = 22,
	KF = 23,
	KS = 24,
	KWD = 25,
	GF = 26,
	GM = 27,
	GWD = 28
};
BOOST_DESCRIBE_ENUM(HouseCustomization, PC, PD, PDe, PS, PSh, FC, FFD, FG, LD, LS1, LS2, LT, BB, BC, BFD, BWD, MF, MB,
					MC, KCD, KC, KF, KS, KWD, GF, GM, GWD)

enum class CustomizationLockedCriteria { None, MissionUnlockable, ProgressUnlockable };
BOOST_DESCRIBE_ENUM(CustomizationLockedCriteria, None, MissionUnlockable, ProgressUnlockable)

}  // namespace rules
