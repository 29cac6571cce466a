/*
 * Draws a set of objectives, logs it as JSON text, then parses that text and writes it again to
 * see whether both texts match. The text is kept between the two steps, and the second makes it
 * first when there is none.
 */
#include "game/economy/daily/DailyObjectiveJsonConverter.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/profile/DailyObjectiveFetcher.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveJsonConverter);

void DailyObjectiveJsonConverter::ValidateSerialization() {
	std::vector<rules::DailyObjectiveData> day;
	for (const DailyObjective& objective : DailyObjectiveFetcher::GenerateDailyObjectives())
		day.push_back(objective.dailyObjectiveData);
	written_ = engine::ToJsonText(day);
	engine::Log::Info("Until {}: {}", IsNightReset(engine::Clock::UtcNow()) ? "midnight" : "noon", written_);
}

void DailyObjectiveJsonConverter::ValidateDeserialization() {
	if (written_.empty()) ValidateSerialization();
	const auto day = engine::ParseJson<std::vector<rules::DailyObjectiveData>>(written_, {.strict = true});
	for (const rules::DailyObjectiveData& objective : day)
		engine::Log::Info("{} ({}): {} of {}", objective.id, engine::EnumName(objective.objectiveType),
						  objective.progress, objective.target);
	engine::Log::Info("{}", engine::ToJsonText(day) == written_ ? "Nothing was lost" : "It isn't the same any more");
}

bool DailyObjectiveJsonConverter::IsNightReset(engine::Utc now) {
	// Time left until the next UTC midnight: at 18:00 it is 6 hours, so true; at 09:00 it is 15,
	// so false. Exactly at midnight it is zero, and noon comes next.
	const auto left = std::chrono::ceil<std::chrono::days>(now) - now;
	return left > left.zero() && left < dailyObjectiveResetTime;
}

}  // namespace game
