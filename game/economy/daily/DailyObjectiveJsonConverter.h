#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"

namespace game {

// For developers: draws the objectives of a day, and shows in the log whether they stay the same as the text that the
// backend keeps.
class DailyObjectiveJsonConverter : public engine::Component {
public:
	void ValidateSerialization();
	void ValidateDeserialization();
	// Whether the next ones come at midnight, and not at noon.
	static bool IsNightReset(engine::Utc now);

private:
	static constexpr std::chrono::seconds dailyObjectiveResetTime{43200};
	std::string written_;
	BOOST_DESCRIBE_CLASS(DailyObjectiveJsonConverter, (engine::Component),
						 (ValidateSerialization, ValidateDeserialization), (), ())
};

}  // namespace game
