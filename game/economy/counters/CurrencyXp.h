#pragma once

#include "engine/tween/Tween.h"
#include "game/core/kinds/ICurrency.h"

namespace engine {
class Slider;
}

namespace game {

// Shows the player's level and how far the next one is.
class CurrencyXp : public ICurrency {
public:
	void SetCurrencyValue(float xp);
	void UpdateXpUI(float xp);  // a gain: the bar grows, and the star burns for a while
	void OnClick() override {}

protected:
	void Started() override;
	void Frame() override;

private:
	void ActiveFire();

	engine::Ref<engine::Slider> slider;
	engine::Ref<engine::Label> levelText;
	engine::Ref<engine::Object> levelFire;
	float fireTime = 10;  // seconds
	float shown_ = 0;
	double burnsUntil_ = 0;
	engine::Tween growth_;
	BOOST_DESCRIBE_CLASS(CurrencyXp, (ICurrency), (), (), (slider, levelText, levelFire, fireTime))
};

}  // namespace game
