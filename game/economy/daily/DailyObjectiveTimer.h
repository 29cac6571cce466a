#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

// Counts down to the next objectives.
class DailyObjectiveTimer : public engine::Component {
protected:
	void Frame() override;

private:
	engine::Ref<engine::Label> timerText;
	int64_t secondsTillNextRefresh = -1;  // as shown
	BOOST_DESCRIBE_CLASS(DailyObjectiveTimer, (engine::Component), (), (), (timerText))
};

}  // namespace game
