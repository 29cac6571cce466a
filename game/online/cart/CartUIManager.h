#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

namespace engine {
class AudioSource;
class Label;
class LocalizedText;
}  // namespace engine

namespace game::CartMiniGame {

class CartPlayerObject;

// What the player sees, hears and does during a race: the countdown, the controls, the laps, the place, and who won.
class CartUIManager : public engine::Component {
public:
	void Initialize(CartPlayerObject& cart);
	void StartTimer();
	// True when that was the last one.
	bool IncrementCurrentLap();
	void AskToLeave();
	void LoadMenu();  // back to the city

protected:
	void Frame() override;

private:
	engine::Routine CountDown();
	void Drive();
	void ShowLap();
	void ShowPlace();
	void TellWhoLeft(int who);
	void ShowEndGameScoreBoard();
	void Say(const engine::Asset<engine::SoundClip>& clip);

	engine::Ref<engine::Label> timerText;
	engine::Ref<engine::Object> carControlsUI;
	engine::Ref<engine::LocalizedText> lapText;
	engine::Ref<engine::LocalizedText> placeText;
	engine::Ref<engine::LocalizedText> news;  // who has gone
	engine::Ref<engine::Object> slipped;      // seen while a throwable slows the kart
	engine::Ref<engine::Object> waiting;      // for the others
	engine::Ref<engine::Object> cartScoreboard;
	engine::Ref<engine::Object> scores_;
	engine::Asset<engine::Template> scoreItem_;
	engine::Ref<engine::AudioSource> voice;
	engine::Asset<engine::SoundClip> count;
	engine::Asset<engine::SoundClip> go;
	engine::Asset<engine::SoundClip> lap;
	engine::Asset<engine::SoundClip> finish;

	engine::Ref<CartPlayerObject> player;
	int totalNumberOfLaps = 2;
	int CurrentLap = 1;
	bool pushes_ = false;         // the accelerator is down
	std::vector<int> standings_;  // as shown

	BOOST_DESCRIBE_CLASS(CartUIManager, (engine::Component), (AskToLeave, LoadMenu), (),
						 (timerText, carControlsUI, lapText, placeText, news, slipped, waiting, cartScoreboard, scores_,
						  scoreItem_, voice, count, go, lap, finish))
};

}  // namespace game::CartMiniGame
