#pragma once

#include "game/economy/ICurrency.h"

namespace engine {
class Slider;
}

namespace game {

// Counts the player's energy, of what fills up by itself.
class CurrencyEnergy : public ICurrency {
public:
	void UpdateEnergyUI(int value);
	void OnClick() override {}

protected:
	void Started() override;

private:
	engine::Ref<engine::Slider> slider;
	BOOST_DESCRIBE_CLASS(CurrencyEnergy, (ICurrency), (), (), (slider))
};

}  // namespace game
