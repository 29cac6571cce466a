#pragma once

#include "engine/scene/Component.h"

namespace game {

class CurrencyBanner;

// For a screen that tells what things cost: the player's counters lie over it while it is open. It leaves room for
// them.
class ShowsCurrencies : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	engine::Ref<CurrencyBanner> banner_;
	bool overPopups = false;  // for one that asks while it lies over another screen
	BOOST_DESCRIBE_CLASS(ShowsCurrencies, (engine::Component), (), (), (overPopups))
};

}  // namespace game
