#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
}

namespace game {

// Counts down to the next objectives, and to the end of the week, with which the points for its chests go.
class DailyObjectiveTimer : public engine::Component {
protected:
	void Frame() override;

private:
	engine::Ref<engine::LocalizedText> timerText;
	engine::Ref<engine::LocalizedText> weekText;
	int64_t secondsTillNextRefresh = -1;  // as shown
	BOOST_DESCRIBE_CLASS(DailyObjectiveTimer, (engine::Component), (), (), (timerText, weekText))
};

}  // namespace game
