#pragma once

#include "engine/camera/Onlookers.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {
class Picture;
}

namespace game {

// Darkens the whole screen while the world behind it changes, paused or not.
class BlackScreen : public engine::Component {
public:
	void FadeIn(float fadeDuration);   // to black, from clear
	void FadeOut(float fadeDuration);  // to clear, from black

protected:
	void Disabled() override { engine::Onlookers::SetCovered(false); }

private:
	void Fade(float from, float to, float seconds);
	void Show(float alpha);

	engine::Ref<engine::Picture> _blackScreen;
	engine::Ref<engine::Object> shield;  // takes the taps while nobody sees what lies below
	engine::Tween fade_;
	BOOST_DESCRIBE_CLASS(BlackScreen, (engine::Component), (FadeIn, FadeOut), (), (_blackScreen, shield))
};

}  // namespace game
