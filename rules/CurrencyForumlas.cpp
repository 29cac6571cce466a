/*
 * Turns experience into levels and back, and works out what missions cost and pay, without keeping
 * any state. The two directions mirror each other, so a change to one curve needs the same change
 * in its inverse. The mission methods read one table row through FiguresOf; the money and the
 * shown followers then grow by LevelBonus.
 */
#include "rules/CurrencyForumlas.h"

#include <algorithm>
#include <cmath>

namespace rules {

namespace {

// The single-precision rate, widened: both sides must work with exactly these digits.
constexpr double Growth = CurrencyForumlas::GROWTH_RATE;
constexpr double GrowthLessOne = Growth - 1;
constexpr float GrowthLessOneSingle = CurrencyForumlas::GROWTH_RATE - 1;

// 1.5^4 - 1 = 4.0625. Dividing by it puts the start of level five at maxXp.
const double OnBoardingTerm = std::pow(double(CurrencyForumlas::curve), double(CurrencyForumlas::additionFactor)) - 1;

struct MissionFigures {
	int energy;
	int money;
	int xp;
	int onBoardingXp;
	CurrencyForumlas::Range followersDrawn;
	CurrencyForumlas::Range followersShown;
};

// Rows stand in the order of MissionDifficulty's numbers; the last one serves every other value.
constexpr MissionFigures Figures[] = {
	{3, 100, 25, 25, {30, 100}, {100, 500}},
	{6, 300, 50, 50, {200, 700}, {600, 3000}},
	{10, 500, 100, 0, {800, 1000}, {5000, 10000}},
	{0, 0, 0, 0, {0, 0}, {0, 0}},
};

const MissionFigures& FiguresOf(MissionDifficulty difficulty) {
	// A negative value becomes a huge unsigned one, so it ends at the zero row, not before the
	// array.
	const auto index = static_cast<unsigned>(difficulty);
	return Figures[std::min(index, 3u)];
}

// A tenth more for every four levels.
float LevelBonus(int playerLevel) {
	// Levels 1 to 3 give 0, 4 to 7 a tenth, 8 to 11 two tenths.
	return std::floor(static_cast<float>(playerLevel) * 0.25f) * 0.1f;
}

// Sum of a geometric series: the first step costs 348, each further one 1.14 times the last. Level
// 6 gives about 2300.3 before the offset.
double GeometricXp(int level, int offset) {
	return (1 - std::pow(Growth, level - 1)) / -GrowthLessOne * CurrencyForumlas::BASE_XP - offset;
}

}  // namespace

int CurrencyForumlas::GetPlayerLevel(float xp) {
	return xp <= maxXp ? GetPlayerLevelOnBoarding(xp) : GetStandardPlayerLevel(xp);
}

int CurrencyForumlas::GetStandardPlayerLevel(float xp) {
	// Undoes GetLevelXp, offset included: 201 gives v = 1.77 and level 5, 588 gives level 6.
	const float v = (xp + LevelFiveXp) * GrowthLessOneSingle / BASE_XP + 1;
	return static_cast<int>(std::clamp(std::floor(std::log(double(v)) / std::log(Growth)) + 1, 1.0, double(TopLevel)));
}

int CurrencyForumlas::GetPlayerLevelOnBoarding(float xp) {
	const double v = OnBoardingTerm * xp / maxXp + 1;
	// Keeps zero and negative experience away from the logarithm; NaN fails the comparison too and
	// gives level 1.
	if (!(v > 1)) return 1;
	return static_cast<int>(std::clamp(std::floor(std::log(v) / std::log(double(curve)) + 1), 1.0, double(maxLevel)));
}

int CurrencyForumlas::GetFriendLevel(float xp) {
	// No offset and no clamp: 0 gives level 1, and much experience can lead beyond TopLevel.
	const float v = xp / BASE_XP * GrowthLessOneSingle + 1;
	return static_cast<int>(std::log(double(v)) / std::log(Growth) + 1);
}

int CurrencyForumlas::GetCurrentLevelXp(int level) {
	return level > maxLevel ? GetLevelXp(level) : GetCurrentLevelXpOnBoarding(level);
}

int CurrencyForumlas::GetNextLevelXp(int level) {
	return GetCurrentLevelXp(level + 1);
}

int CurrencyForumlas::GetLevelXp(int level) {
	// Rounded up so that the level is really reached there: 587.3 becomes 588 for level 6.
	return static_cast<int>(std::ceil(GeometricXp(level, LevelFiveXp)));
}

float CurrencyForumlas::GetRequiredXpForLevel(int level) {
	// The smaller offset puts each threshold 285 above that of GetLevelXp.
	return static_cast<float>(std::ceil(GeometricXp(level, 1428)));
}

int CurrencyForumlas::GetCurrentLevelXpOnBoarding(int level) {
	// Cut off, not rounded: level 2 starts at 24.6 and gives 24.
	return static_cast<int>((std::pow(double(curve), level - 1) - 1) * maxXp / OnBoardingTerm);
}

int CurrencyForumlas::GetMissionEnergy(MissionDifficulty difficulty) {
	return FiguresOf(difficulty).energy;
}

int CurrencyForumlas::GetMissionXP(MissionDifficulty difficulty) {
	return FiguresOf(difficulty).xp;
}

int CurrencyForumlas::GetMissionXpOnBoarding(MissionDifficulty difficulty) {
	return FiguresOf(difficulty).onBoardingXp;
}

int CurrencyForumlas::GetMissionReward(MissionDifficulty difficulty, int playerLevel) {
	const auto base = static_cast<float>(FiguresOf(difficulty).money);
	// At level 8 a base of 300 becomes 300 + 0.2 * 300 = 360.
	return static_cast<int>(base + LevelBonus(playerLevel) * base);
}

CurrencyForumlas::Range CurrencyForumlas::GetMissionFollowersDrawn(MissionDifficulty difficulty) {
	return FiguresOf(difficulty).followersDrawn;
}

CurrencyForumlas::Range CurrencyForumlas::GetMissionFollowersShown(MissionDifficulty difficulty, MissionGenre genre,
																   int playerLevel) {
	if (genre == MissionGenre::Charity) return {};
	// Promotion at level 4 gives 1.1 * 0.5 = 0.55, so 100 to 500 is shown as 55 to 275.
	const float factor = (1 + LevelBonus(playerLevel)) * (genre == MissionGenre::Promotion ? 0.5f : 1.f);
	const Range base = FiguresOf(difficulty).followersShown;
	return {static_cast<int>(static_cast<float>(base.lowest) * factor),
			static_cast<int>(static_cast<float>(base.highest) * factor)};
}

}  // namespace rules
