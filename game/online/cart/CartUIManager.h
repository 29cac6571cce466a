#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace game::CartMiniGame {

class CartPlayerObject;

// What the player sees and does during a race: the countdown, the controls, the laps, and who won.
class CartUIManager : public engine::Component {
public:
	void Initialize(CartPlayerObject& cart);
	void StartTimer();
	// True when that was the last one.
	bool IncrementCurrentLap();
	void LoadMenu();  // back to the city

protected:
	void Frame() override;

private:
	engine::Routine CountDown();
	void ShowLap();
	void ShowEndGameScoreBoard();

	engine::Ref<engine::Label> timerText;
	engine::Ref<engine::Object> carControlsUI;
	engine::Ref<engine::LocalizedText> lapText;
	engine::Ref<engine::Object> cartScoreboard;
	engine::Ref<engine::Object> scores_;
	engine::Asset<engine::Template> scoreItem_;
	engine::Ref<CartPlayerObject> player;
	int totalNumberOfLaps = 2;
	int CurrentLap = 1;
	bool pushes_ = false;    // the accelerator is down
	std::size_t shown_ = 0;  // players on the scoreboard

	BOOST_DESCRIBE_CLASS(CartUIManager, (engine::Component), (LoadMenu), (),
						 (timerText, carControlsUI, lapText, cartScoreboard, scores_, scoreItem_))
};

}  // namespace game::CartMiniGame
