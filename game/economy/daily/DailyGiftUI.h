/*
 * Declares the store panel for daily gifts and energy, a component whose widget references are
 * filled from outside and whose claims run as coroutines.
 */
#pragma once

#include "engine/scene/Component.h"
#include "game/core/OneAtATime.h"
#include "game/economy/StoreSystem.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

class PulseAnimation;

// The store's free things: three gifts a day, and energy.
class DailyGiftUI : public engine::Component {
public:
	// From what has been claimed today.
	void InitializeDailyGiftUI();

protected:
	// Each showing reads the record again, so claims made while the panel was hidden are seen.
	void Enabled() override { InitializeDailyGiftUI(); }
	void Created() override;
	void Frame() override;

private:
	void UpdateFreeGiftButton();
	void UpdateFreeEnergyButton();
	void UpdateTimerText();

	void OnClaimDailyGiftClicked();
	engine::Task<> ClaimDailyGift();
	void ClaimExtraEnergy();
	engine::Task<> ClaimFreeEnergy();
	engine::Task<> PayForEnergy();
	// To be awaited from PayForEnergy, which already holds the turn.
	engine::Task<> GrantEnergy(rules::ClaimType claimType);

	engine::Ref<engine::Object> lootBoxReward;
	engine::Ref<engine::Object> gemReward;
	engine::Ref<engine::Object> energyReward;
	engine::Ref<engine::LocalizedText> possibleRewardsText;
	engine::Ref<engine::Label> dailyGiftAttempts;
	engine::Ref<engine::Label> energyAmountText;
	engine::Ref<engine::LocalizedText> dailyGiftClaimText;
	engine::Ref<engine::LocalizedText> dailyEnergyClaimText;
	engine::Ref<engine::Button> claimDailyGiftButton;
	engine::Ref<engine::Button> claimEnergyButton;
	engine::Ref<engine::Label> dailyGiftNextReset;
	engine::Ref<engine::LocalizedText> energyTimerText;
	engine::Ref<PulseAnimation> dailyGiftButtonShine;
	engine::Ref<engine::Object> energyButtonShine;
	// One turn for gifts, free energy and paid energy together.
	OneAtATime claiming_;
	// The countdown text last written, compared each frame to spare the labels needless updates.
	std::string shownTime_;
	// Boost.Describe reports just the members named here, so a new widget reference must be added
	// to this list to be visible through reflection. claiming_ and shownTime_ are running state
	// and stay out.
	BOOST_DESCRIBE_CLASS(DailyGiftUI, (engine::Component), (), (),
						 (lootBoxReward, gemReward, energyReward, possibleRewardsText, dailyGiftAttempts,
						  energyAmountText, dailyGiftClaimText, dailyEnergyClaimText, claimDailyGiftButton,
						  claimEnergyButton, dailyGiftNextReset, energyTimerText, dailyGiftButtonShine,
						  energyButtonShine))
};

}  // namespace game
