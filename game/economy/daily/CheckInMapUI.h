#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

// What a check-in icon on the map says about itself: what it gives, and for how long.
class CheckInMapUI : public engine::Component {
public:
	void Init(engine::Utc endDate, int boost);

protected:
	void Frame() override;

private:
	engine::Ref<engine::Object> top;
	engine::Ref<engine::Label> timer;
	engine::Ref<engine::LocalizedText> boostText;
	engine::Utc endDate_;
	int boost_ = 0;       // percent
	int64_t shown_ = -1;  // seconds
	BOOST_DESCRIBE_CLASS(CheckInMapUI, (engine::Component), (), (), (top, timer, boostText))
};

}  // namespace game
