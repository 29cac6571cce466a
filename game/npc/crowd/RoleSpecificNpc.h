#pragma once

#include <boost/describe.hpp>

namespace game {

// The people whom one knows by name or trade. The number is also the place of their template in the list of roles.
enum class RoleSpecificNpc {
	None,
	ChickenNpc,
	CottonCandyNpc,
	HummusNpc,
	Tarvos,
	Vellora,
	Bouncer,
	FemaleInfluencer,
	Kazuro,
	Karen,
	MaleInfluencer,
	Rinelle,
	Rapper,
	Skyhook,
	Alien,
	Clown,
	FemaleInfluencer2,
	GamerGirl,
	Hacker,
	Hater,
	MaleInfluencer2,
	Officer,
	Kemmer,
	MaleInfluencer4,
	FemaleHacker,
	FemaleInfluencer4,
	RichGuy1,
	RichGuy2,
	RichGuy3,
	BusinessMan,
	BusinessWoman,
	Magician,
	MaleCosPlayer,
	GamerBoy,
	RichFemale1,
	RichFemale2,
	RichFemale3,
	Tourist,
	Lissa,
	AlienFemale
};
BOOST_DESCRIBE_ENUM(RoleSpecificNpc, None, ChickenNpc, CottonCandyNpc, HummusNpc, Tarvos, Vellora, Bouncer,
					FemaleInfluencer, Kazuro, Karen, MaleInfluencer, Rinelle, Rapper, Skyhook, Alien, Clown,
					FemaleInfluencer2, GamerGirl, Hacker, Hater, MaleInfluencer2, Officer, Kemmer, MaleInfluencer4,
					FemaleHacker, FemaleInfluencer4, RichGuy1, RichGuy2, RichGuy3, BusinessMan, BusinessWoman, Magician,
					MaleCosPlayer, GamerBoy, RichFemale1, RichFemale2, RichFemale3, Tourist, Lissa, AlienFemale)

}  // namespace game
