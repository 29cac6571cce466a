/*
 * Declares a timed mission offer that the caller opens with Show, handing over what should happen
 * on acceptance. It closes itself from Frame, or earlier through Accept or ResetPopup.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/core/kinds/DialogAction.h"

namespace engine {
class Button;
class CanvasGroup;
class Label;
class LocalizedText;
class Picture;
class Slider;
}  // namespace engine

namespace game {

struct MissionData;

// Offers the next mission for a few seconds.
class QuickMissionPopup : public engine::Component {
public:
	// May be called while an earlier offer is still up or fading; the time, the action and the
	// contents are then replaced.
	void Show(const MissionData& missionData, DialogAction accepted);
	void ResetPopup();

protected:
	void Created() override;
	void Frame() override;

private:
	void Accept();
	bool IsInTheWay() const;
	engine::Tween Fade(float to);

	engine::Ref<engine::LocalizedText> missionName;
	engine::Ref<engine::Label> energyCost;
	engine::Ref<engine::Picture> missionGenreImage;
	engine::Ref<engine::Picture> missionSpriteCircle;
	// Interactable only while the offer is open.
	engine::Ref<engine::Button> acceptMissionButton;
	engine::Ref<engine::Slider> timerSlider;
	engine::Ref<engine::Label> timeText;  // whole seconds
	engine::Ref<engine::CanvasGroup> canvasGroup;
	float fadeDuration = 0.5f;  // seconds
	// Belongs to the offer shown last; Accept moves it out before calling it.
	DialogAction accepted_;
	float timeLimit = 5;  // seconds
	// Seconds left; falls below zero while the popup fades.
	float time = 0;

	BOOST_DESCRIBE_CLASS(QuickMissionPopup, (engine::Component), (), (),
						 (missionName, energyCost, missionGenreImage, missionSpriteCircle, acceptMissionButton,
						  timerSlider, timeText, canvasGroup, fadeDuration, timeLimit))
};

}  // namespace game
