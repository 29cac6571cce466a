#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

class LevelRewardInfo;

// The seven days of the login streak, and the way to take today's award.
class DailyRewardMenu : public engine::Component {
public:
	// Only while there is something to claim.
	void OpenMenu();
	// In any case: for those who want to know what comes next, and when.
	void LookAhead();
	void Close();
	void OnClaimClick(bool watchAd);

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void DrawDays();
	void ActiveClaim();
	void UpdateUI();
	void OnItemClaim() { Close(); }
	void MarkNextDay();
	void ActiveClaimButtons();

	engine::Asset<engine::Template> _levelRewardInfo;
	engine::Ref<engine::Object> _container;
	engine::Ref<engine::Object> _lastContainer;
	engine::Ref<engine::LocalizedText> _lastText;
	engine::Ref<engine::LocalizedText> _headerText;
	engine::Ref<engine::Button> _claimButton;
	engine::Ref<engine::Button> _watchAdButton;
	engine::Ref<engine::Label> _watchAdText;
	engine::Ref<engine::Object> _timer;
	engine::Ref<engine::Label> _timerText;
	std::vector<engine::Ref<LevelRewardInfo>> _rewards;
	BOOST_DESCRIBE_CLASS(DailyRewardMenu, (engine::Component), (OpenMenu, LookAhead, Close, OnClaimClick), (),
						 (_levelRewardInfo, _container, _lastContainer, _lastText, _headerText, _claimButton,
						  _watchAdButton, _watchAdText, _timer, _timerText))
};

}  // namespace game
