/*
 * Shows a mission offer with a countdown and runs the given action if the player accepts. Show
 * starts it; Accept, the end of the time, another screen or the start of any mission ends it, all
 * through ResetPopup. Whether the accept button is interactable doubles as the sign that the offer
 * is still open. The object stays active until the fade out is over, so Frame goes on running
 * after the offer has closed.
 */
#include "game/missions/screens/QuickMissionPopup.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/MissionData.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/screens/MissionSelectButton.h"
#include "rules/CurrencyForumlas.h"

namespace game {

REGISTER_COMPONENT(QuickMissionPopup);

void QuickMissionPopup::Created() {
	acceptMissionButton->OnClick.Add(this, &QuickMissionPopup::Accept);
	MissionsHandler::MissionStarted.Add(this, &QuickMissionPopup::ResetPopup);
}

void QuickMissionPopup::Show(const MissionData& missionData, DialogAction accepted) {
	const MissionCardSprite& look = MissionCardSprite::Of(missionData.missionGenre);
	accepted_ = std::move(accepted);
	time = timeLimit;
	Owner().SetActive(true);
	acceptMissionButton->SetInteractable(true);
	Fade(1);
	missionName->SetEntry(LocalizationKeys::Instance().MissionsTable, missionData.missionName);
	energyCost->SetText(std::to_string(rules::CurrencyForumlas::GetMissionEnergy(missionData.missionDifficulty)));
	missionGenreImage->SetSprite(look.sprite);
	missionSpriteCircle->SetColour(engine::Colour::From(look.colour));
}

void QuickMissionPopup::Frame() {
	// The time runs below zero during the fade out, hence the clamps. With a limit of 5, 4.9
	// seconds left show as "4" and fill 0.98 of the slider.
	time -= engine::Clock::Delta();
	timeText->SetText(std::to_string(static_cast<int>(std::max(0.f, time))));
	timerSlider->SetPart(std::max(0.f, time / timeLimit));
	// Without the test of the button, ResetPopup would start the fade anew in each frame and it
	// would hardly get anywhere.
	if ((time <= 0 || IsInTheWay()) && acceptMissionButton->IsInteractable()) ResetPopup();
}

// Whoever opens a screen sees that, and finds the offer among the others.
bool QuickMissionPopup::IsInTheWay() const {
	const engine::FocusArea* screen = engine::Focus::Current().Area();
	// A screen that contains the popup itself doesn't count.
	return screen && !Owner().IsWithin(screen->Owner());
}

void QuickMissionPopup::Accept() {
	// The action is taken out and the popup closed before the call, because the action may start a
	// mission, which resets the popup, or show another offer, which fills accepted_ again.
	const auto accepted = std::move(accepted_);
	ResetPopup();
	accepted();
}

void QuickMissionPopup::ResetPopup() {
	acceptMissionButton->SetInteractable(false);
	Fade(0).Then([this] { Owner().SetActive(false); });
}

engine::Tween QuickMissionPopup::Fade(float to) {
	// One fade at a time: a running one would write the same alpha. The new one starts from the
	// present alpha, so turning round halfway doesn't jump.
	engine::Tween::KillAll(canvasGroup);
	return engine::Tween::Between(canvasGroup, canvasGroup->Alpha(), to, fadeDuration,
								  [this](float alpha) { canvasGroup->SetAlpha(alpha); });
}

}  // namespace game
