/*
 * Shows one of the player's balances, chosen by currency, and opens the matching screen on a tap.
 * Started subscribes to changes of that one kind and draws the present value at once, as the
 * subscription only tells of later ones. Money and gems come as events with an integer, followers
 * as an InfluencePoint from GameManager, and each form has its own SetCurrencyValue.
 */
#include "game/economy/counters/CurrencyContainer.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/IApplication.h"
#include "game/core/LargeValue.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"

namespace game {

REGISTER_COMPONENT(CurrencyContainer);

void CurrencyContainer::Started() {
	for (engine::Button* button : storeButton) button->OnClick.Add(this, &CurrencyContainer::OnClick);

	const PlayerData& player = PlayerData::Current();
	const auto listen = [this](GEvent event) {
		// SetCurrencyValue is overloaded, and the lambda's parameter type settles which one is
		// called.
		GlobalEventSystem::Instance->Listen(event, this, [this](const EventData& data) { SetCurrencyValue(data); });
	};
	if (currency == rules::AwardType::Money) {
		listen(GEvent::MoneyUpdated);
		SetCurrencyValue(player.Money());
	} else if (currency == rules::AwardType::Gem) {
		listen(GEvent::GemsUpdated);
		SetCurrencyValue(player.Gems());
	} else if (currency == rules::AwardType::Follower) {
		GameManager::Instance->InfluenceChange.Add(this, [this](const InfluencePoint& v) { SetCurrencyValue(v); });
		SetCurrencyValue(player.InfluencePoint);
	}
}

void CurrencyContainer::SetCurrencyValue(int value) {
	currencyText->SetText(exact ? StringUtilities::Grouped(value)
								: LargeValue::GetStringWithValue(static_cast<float>(value)));
}

void CurrencyContainer::SetCurrencyValue(const InfluencePoint& value) {
	currencyText->SetText(value.ToString());
}

void CurrencyContainer::SetCurrencyValue(const EventData& eventData) {
	SetCurrencyValue(eventData.intData);
}

void CurrencyContainer::OnClick() {
	Phone& phone = *PlayerHUD::Current()->Phone();
	// Followers lead to the leaderboard and never to the store, so a missing or locked application
	// ends the tap without effect.
	if (currency == rules::AwardType::Follower) {
		const ApplicationIcon* board = phone.GetApplicationIcon(AppType::Leaderboard);
		if (board->application && !board->application->IsLocked) phone.OpenApplication(AppType::Leaderboard);
		return;
	}
	// The phase must lie beyond Store, so a player who is still in that phase can't open it from
	// here. IsInReview() lifts this condition.
	const bool knowsStore = PlayerData::Current().onBoardingPhase > OnBoardingPhase::Store;
	if (!knowsStore && !DataContainer::IsInReview()) return;
	phone.OpenStorePanel(StoreSection::Resources);
}

}  // namespace game
