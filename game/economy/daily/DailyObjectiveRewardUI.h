#pragma once

#include <string_view>

#include "engine/scene/Component.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace game {

// A small reward in a row of them: its picture, and how much.
class DailyObjectiveRewardUI : public engine::Component {
public:
	void SetData(std::string_view sprite, std::string_view amount);

private:
	engine::Ref<engine::Picture> icon;
	engine::Ref<engine::Label> amountText;
	BOOST_DESCRIBE_CLASS(DailyObjectiveRewardUI, (engine::Component), (), (), (icon, amountText))
};

}  // namespace game
