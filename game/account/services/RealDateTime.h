#pragma once

#include <optional>
#include <string_view>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"

namespace game {

// The wall clock where the player lives, which setting the device's clock doesn't turn: asked once a run from a time
// service on the net, and counted on from there. Without one the game's clock has to do.
class RealDateTime : public engine::Component {
public:
	static inline engine::Ref<RealDateTime> Instance;

	// Wall-clock time, as if it were UTC.
	engine::Utc GetCurrentDateTime() const;
	bool IsTimeLodaed = false;

	// Takes the first date and time of day as they stand, without fraction and offset; empty when one is missing.
	static std::optional<engine::Utc> ParseDateTime(std::string_view datetime);

private:
	static constexpr const char* API_URL = "/api/ip";

	void Created() override;
	engine::Task<> GetRealDateTime(std::string service);

	engine::Utc _currentDateTime;
	double baseTaken_ = 0;  // real seconds of the clock

	BOOST_DESCRIBE_CLASS(RealDateTime, (engine::Component), (), (), ())
};

}  // namespace game
