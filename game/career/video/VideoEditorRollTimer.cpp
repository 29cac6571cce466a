/*
 * Counts, times and spends the free rolls kept in DataContainer::videoEditorData, leaving the
 * rules themselves to FreeRolls.
 */
#include "game/career/video/VideoEditorRollTimer.h"

#include "engine/base/Clock.h"
#include "game/account/line/DataContainer.h"
#include "game/core/StringUtilities.h"
#include "rules/VideoRewards.h"

namespace game {

using rules::FreeRolls;

int VideoEditorRollTimer::UpdateRollNumber() {
	const rules::VideoEditorData& data = DataContainer::videoEditorData;
	return FreeRolls::Left(data.freeRolls, data.freeRollResetTime, engine::Clock::UtcNow());
}

std::string VideoEditorRollTimer::GetNextRollTimer() {
	const auto passed = engine::Clock::UtcNow() - DataContainer::videoEditorData.freeRollResetTime;
	// Once ForOne has passed since the reset time, one roll is back and the countdown runs on to
	// ForBoth.
	const auto next = passed < FreeRolls::ForOne ? FreeRolls::ForOne : FreeRolls::ForBoth;
	// Part of a second counts as a whole one, and after ForBoth the time left stays at zero
	// instead of turning negative.
	const auto left = std::max(std::chrono::seconds(0), std::chrono::ceil<std::chrono::seconds>(next - passed));
	return StringUtilities::GetTimeString(left, "{0}h {1}m");
}

void VideoEditorRollTimer::ConsumeFreeRoll(engine::Utc rollDate) {
	rules::VideoEditorData& data = DataContainer::videoEditorData;
	FreeRolls::Spend(data.freeRolls, data.freeRollResetTime, rollDate);
}

}  // namespace game
