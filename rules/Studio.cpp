/*
 * Computes what a studio earns while its player is away, what upgrades cost, and what a table row
 * demands and grants. Earnings aren't stored: they follow from the time since lastTimeWithdraw,
 * the rate per minute and the cap, so that time is moved where a new rate or cap would change what
 * is already earned. Grow applies a row's entries in order, changes studio and editor in place and
 * returns the money for its caller to pay out.
 */
#include "rules/Studio.h"

#include <algorithm>
#include <cmath>

namespace rules {

namespace {

using std::chrono::duration_cast;
using std::chrono::floor;
using std::chrono::minutes;
using std::chrono::seconds;

float Log(float value, float base) {
	return static_cast<float>(std::log(double(value)) / std::log(double(base)));
}

// Halves go to the even neighbour.
float ToStep(float value, float step) {
	// 12.5 in steps of 5 is 2.5 steps, which become 2 and give 10; 17.5 gives 20.
	return step * std::nearbyint(value / step);
}

engine::Utc Earlier(engine::Utc now, float secondsAgo) {
	return now - std::chrono::microseconds(static_cast<int64_t>(double(secondsAgo) * 1e6));
}

// An exponential curve from the first level's cost to the last one's.
int Cost(float initial, float end, float curve, int last, int first, float step, int level) {
	// Makes the curve meet both ends: part is 0 at the first level and 1 at the last. With levels
	// 1 to 10, level 4 has part 1/3. The curve must not be 0, nor first equal last, or this
	// divides by zero.
	const float k = (initial - end) / (1 - std::exp(curve));
	const float part = 1 - static_cast<float>(last - level) / static_cast<float>(last - first);
	return static_cast<int>(ToStep(initial - k + k * std::exp(curve * part), step));
}

}  // namespace

float StudioForumlas::CalculateGeneratedCoinsPerMin(int studioLevel, const IdleGenData& data) {
	// The rate rises in stairs: with a levelShift of 2 and a levelAdditionRate of 5, levels 2 to 6
	// have 0 steps and level 7 has 1.
	const float steps = std::floor((static_cast<float>(studioLevel) - data.levelShift) / data.levelAdditionRate);
	return std::floor(data.baseProduction * Log(data.levelShift + steps, data.rateOfGrowth));
}

float StudioForumlas::GetStudioGenCap(int studioLevel, const IdleGenData& data) {
	// The 1 added makes the lowest stair's logarithm 0, so the cap begins at baseStart.
	const float steps = std::floor(static_cast<float>(studioLevel) / data.levelAdditionRate) + 1;
	return ToStep(data.baseStart + data.baseCap * Log(steps, data.CapGrowth), data.baseCleanUp);
}

int StudioForumlas::GetTotalGenerated(const StudioData& studio, int level, engine::Utc now) {
	// Only whole minutes count: 119 seconds are one.
	const auto away = static_cast<float>(floor<minutes>(now - studio.lastTimeWithdraw).count());
	return static_cast<int>(std::min(away * CalculateGeneratedCoinsPerMin(level), GetStudioGenCap(level)));
}

engine::Utc StudioForumlas::CalculateGeneratedTimeOnRate(const StudioData& studio, int level, engine::Utc now) {
	const float before = CalculateGeneratedCoinsPerMin(level);
	const float after = CalculateGeneratedCoinsPerMin(level + 1);
	auto time = static_cast<float>(floor<seconds>(now - studio.lastTimeWithdraw).count());
	const float cap = GetStudioGenCap(level);
	// Time beyond a full studio earned nothing, so it mustn't count at the new rate.
	if (time * before / 60 > cap) time = cap / before * 60;
	// At 10 a minute, 600 seconds made 100 coins; at 12 a minute, 500 seconds make the same.
	return Earlier(now, time * before / after);
}

std::optional<engine::Utc> StudioForumlas::CalculateGeneratedTimeOnCap(const StudioData& studio, int level,
																	   engine::Utc now) {
	const float rate = CalculateGeneratedCoinsPerMin(level);
	const float cap = GetStudioGenCap(level);
	const auto time = static_cast<float>(floor<seconds>(now - studio.lastTimeWithdraw).count());
	if (cap > time * rate / 60) return {};
	// With a cap of 200 and a rate of 10, an hour away shrinks to 20 minutes. Otherwise a higher
	// cap would release the surplus at once.
	return Earlier(now, cap / rate * 60);
}

int StudioForumlas::GetStudioLevelUpCost(int level, const StudioUpgradeData& data) {
	return Cost(data.studioInitialCost, data.studioendCost, data.curveStudio, data.StudioCap, data.InitialLevel,
				data.cleanUpBaseStudio, level);
}

int StudioForumlas::GetManagerLevelUpCost(int level, const StudioUpgradeData& data) {
	return Cost(data.teamInitialCost, data.teamEndCost, data.curveTeam, data.teamCap, data.InitialLevel,
				data.cleanUpBaseStudio, level);
}

int StudioForumlas::GetEditorHireCost(int editors, const StudioUpgradeData& data) {
	return Cost(data.editorInitialCost, data.editorEndCost, data.curveEditor, data.editorCap, data.initialEditorLevel,
				data.cleanUpBaseEditor, editors);
}

bool StudioForumlas::RequirmentMet(const StudioFloat& requirement, const StudioData& studio, int playerLevel) {
	switch (requirement.flag) {
		case StudioFlags::StudioLevel: return requirement.value <= static_cast<float>(studio.studioLevel);
		case StudioFlags::TeamLevel: return requirement.value <= static_cast<float>(studio.teamLevel);
		case StudioFlags::EditorNumber: return requirement.value <= static_cast<float>(studio.numberOfEditors);
		case StudioFlags::PlayerLevel: return requirement.value <= static_cast<float>(playerLevel);
		// One entry with another flag keeps its whole row unmet.
		default: return false;
	}
}

bool StudioForumlas::RequirmentsMet(const StudioTable& table, int row, const StudioData& studio, int playerLevel) {
	// A row outside the table demands nothing, just as Grow grants nothing for it.
	if (row < 0 || row >= static_cast<int>(table.size())) return true;
	return std::ranges::all_of(table[static_cast<std::size_t>(row)],
							   [&](const StudioFloat& entry) { return RequirmentMet(entry, studio, playerLevel); });
}

// Whatever a table brings beyond it tells of better boosts, which come with the team's level.
constexpr int MostCheckInLevel = 3;

int StudioForumlas::Grow(StudioData& studio, VideoEditorData& editor, const StudioTable& table, int row,
						 engine::Utc now) {
	int money = 0;
	if (row < 0 || row >= static_cast<int>(table.size())) return money;
	for (const StudioFloat& reward : table[static_cast<std::size_t>(row)])
		money += StudioRewardReader(studio, editor, reward, now);
	return money;
}

int StudioForumlas::StudioRewardReader(StudioData& studio, VideoEditorData& editor, const StudioFloat& reward,
									   engine::Utc now) {
	// Drops the fraction, so the draw chance below takes reward.value itself.
	const int value = static_cast<int>(reward.value);
	switch (reward.flag) {
		case StudioFlags::TeamLevel: studio.managerLevelCap = value; break;
		case StudioFlags::EditorNumber: studio.editorLevelCap = value; break;
		case StudioFlags::MeetAndGreatLevel: studio.meetAndGreetLevel = value; break;
		case StudioFlags::CheckIn: studio.checkInLevel = std::min(value, MostCheckInLevel); break;
		case StudioFlags::ClipCount: editor.clipCapacity = value; break;
		case StudioFlags::VideoStorage: editor.storageLimit = value; break;
		case StudioFlags::DrawChanceLevel: editor.editsDrawChance = reward.value; break;
		case StudioFlags::GenRate:
			// Compares the rate of studioLevel with that of the next, so the level must not be
			// raised before this.
			studio.lastTimeWithdraw = CalculateGeneratedTimeOnRate(studio, studio.studioLevel, now);
			break;
		case StudioFlags::GenAmount:
			studio.lastTimeWithdraw =
				CalculateGeneratedTimeOnCap(studio, studio.studioLevel, now).value_or(studio.lastTimeWithdraw);
			break;
		case StudioFlags::Cash: return value;
		default: break;
	}
	return 0;
}

}  // namespace rules
