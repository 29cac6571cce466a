#pragma once

#include <boost/describe.hpp>

namespace game {

// The countries that have a board and a flag; everybody else plays for the others. Their sprites are named after them.
enum class LeaderBoardCountry {
	Others,
	PS,
	YE,
	TN,
	AE,
	SD,
	SY,
	OM,
	QA,
	SA,
	MA,
	LY,
	KW,
	LB,
	JO,
	IQ,
	EG,
	BH,
	DZ,
	SO,
	MR,
	DJ,
	KM
};
BOOST_DESCRIBE_ENUM(LeaderBoardCountry, Others, PS, YE, TN, AE, SD, SY, OM, QA, SA, MA, LY, KW, LB, JO, IQ, EG, BH, DZ,
					SO, MR, DJ, KM)

}  // namespace game
