#pragma once

#include "game/core/kinds/ICurrency.h"

namespace game {

// How many boosters are running, on the button that leads to them. All kinds of boosters fly here.
class CurrencyBoosters : public ICurrency {
public:
	void OnClick() override {}

protected:
	void Started() override;

private:
	void Refresh();
	BOOST_DESCRIBE_CLASS(CurrencyBoosters, (ICurrency), (), (), ())
};

}  // namespace game
