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

class CartControlsHandler;
class CartLapsHandler;
class CartPlayerObject;
class CartScoreboard;

// What the player sees and hears during a race: the countdown, the place, and what happens to them and others.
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
	void ShowPlace();
	void TellWhoFinished(int who);
	void TellWhoLeft(int who);
	void ShowNews(const char* key);
	void HideNews();
	void Say(const engine::Asset<engine::SoundClip>& clip);

	engine::Ref<engine::Label> timerText;
	engine::Ref<CartControlsHandler> cartSpeedHandler;
	engine::Ref<CartLapsHandler> lapsHandler;
	engine::Ref<CartScoreboard> cartScoreboard;
	engine::Ref<engine::LocalizedText> placeText;
	engine::Ref<engine::LocalizedText> news;     // who has come in, and who has gone
	engine::Ref<engine::Object> slipped;         // seen while a throwable slows the kart
	engine::Ref<engine::LocalizedText> waiting;  // for whom
	engine::Ref<engine::AudioSource> voice;
	engine::Asset<engine::SoundClip> count;
	engine::Asset<engine::SoundClip> go;
	engine::Asset<engine::SoundClip> lap;
	engine::Asset<engine::SoundClip> finish;

	engine::Ref<CartPlayerObject> player;

	BOOST_DESCRIBE_CLASS(CartUIManager, (engine::Component), (AskToLeave, LoadMenu), (),
						 (timerText, cartSpeedHandler, lapsHandler, cartScoreboard, placeText, news, slipped, waiting,
						  voice, count, go, lap, finish))
};

}  // namespace game::CartMiniGame
