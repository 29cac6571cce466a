#pragma once

#include <vector>

#include "game/account/profile/InfluencePoint.h"
#include "game/core/kinds/ICurrency.h"

namespace game {

struct EventData;

// Counts the player's money, gems or followers, whichever its `currency` says.
class CurrencyContainer : public ICurrency {
public:
	void SetCurrencyValue(int value);
	void SetCurrencyValue(const InfluencePoint& value);
	void SetCurrencyValue(const EventData& eventData);

	// To the store, once the player knows it.
	void OnClick() override;

protected:
	void Started() override;

private:
	std::vector<engine::Ref<engine::Button>> storeButton;
	bool exact = false;  // "4,975" where there is room for it, in place of "5K"
	BOOST_DESCRIBE_CLASS(CurrencyContainer, (ICurrency), (), (), (storeButton, exact))
};

}  // namespace game
