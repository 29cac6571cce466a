#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

// A banner for an objective of the day that has just been achieved. It goes by itself.
class DailyObjectiveCompletedUI : public engine::Component {
protected:
	void Created() override;

private:
	engine::Routine ShowInCity(std::string objective, int progress);
	void ShowDailyObjectiveCompleted(const std::string& objectiveDes, int progress);

	engine::Ref<engine::Object> banner;
	engine::Ref<engine::LocalizedText> description;
	engine::Ref<engine::Label> progressText;
	float fadeOutDelay = 4;  // seconds
	int claims_ = 0;
	BOOST_DESCRIBE_CLASS(DailyObjectiveCompletedUI, (engine::Component), (), (),
						 (banner, description, progressText, fadeOutDelay))
};

}  // namespace game
