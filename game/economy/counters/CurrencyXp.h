#pragma once

#include "game/core/kinds/ICurrency.h"

namespace engine {
class Slider;
}

namespace game {

// Shows the player's level and how far the next one is.
class CurrencyXp : public ICurrency {
public:
	void SetCurrencyValue(float xp);
	void OnClick() override {}

protected:
	void Started() override;

private:
	engine::Ref<engine::Slider> slider;
	engine::Ref<engine::Label> levelText;
	BOOST_DESCRIBE_CLASS(CurrencyXp, (ICurrency), (), (), (slider, levelText))
};

}  // namespace game
