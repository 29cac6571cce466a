#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"

namespace engine {
class Button;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

// Tells the player which place the last season ended with, and hands out the reward.
class LeaderBoardPopup : public engine::Component, public ISoundEntity {
public:
	void SetData(int placement, std::function<void()> action);  // below 1: the place isn't known
	void Show();
	void Hide();

private:
	engine::Ref<engine::LocalizedText> playerPlacementText;
	engine::Ref<engine::Picture> trophy;
	engine::Ref<engine::Button> acceptButton;

	BOOST_DESCRIBE_CLASS(LeaderBoardPopup, (engine::Component), (), (), (playerPlacementText, trophy, acceptButton))
};

}  // namespace game
