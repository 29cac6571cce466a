#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "game/account/profile/AwardSystem.h"
#include "game/core/OneAtATime.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

class CurrencyInfo;

// After a reveal: the player takes the rewards as they are, or doubles them for an advertisement or a skip-it.
class DoubleRewardsUI : public engine::Component {
public:
	void Show(const std::vector<rules::Award>& awards, AwardSystem::ClaimDouble onClaimDouble,
			  std::function<void()> onEnd);

protected:
	void Created() override;

private:
	void OnClaimClick(bool isDouble);
	engine::Task<> ClaimDoubled();
	engine::Task<> Claim(rules::ClaimType claimType);
	engine::Routine SlideIn();
	engine::Routine ShowDoubled();
	void GiveUp();
	void End();

	engine::Asset<engine::Template> currencyRow;
	engine::Ref<engine::Object> currencyContainer;
	engine::Ref<engine::Button> claimButton;
	engine::Ref<engine::Button> watchAdButton;
	engine::Ref<engine::Label> watchAdText;
	engine::Ref<engine::LocalizedText> title;
	float delayCurrency = 0.2f;  // seconds from row to row

	std::vector<engine::Ref<CurrencyInfo>> _currencyItems;
	AwardSystem::ClaimDouble onClaimDouble;
	std::function<void()> onEnd_;
	OneAtATime claiming_;
	bool claimed_ = false;
	BOOST_DESCRIBE_CLASS(DoubleRewardsUI, (engine::Component), (), (),
						 (currencyRow, currencyContainer, claimButton, watchAdButton, watchAdText, title,
						  delayCurrency))
};

}  // namespace game
