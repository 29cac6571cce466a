#pragma once

#include "game/onboarding/GuidedPhase.h"

namespace game {

// The player's first video: to the computer, all clips into the video, new effects, and out into the world.
class VideoEditorOnBoarding : public GuidedPhase {
public:
	void Init() override;

private:
	void ShowDialog();
	void SetIndicatorToFirstClip();
	void HandleVideoUpdated(int points);
	void SetIndicatorToRollButton();
	void PointAtRollButton();
	void PraiseRoll();
	void HandleFinish();
	void ReleaseButtonCallback();
	void CloseVideoEditorUI();
	void OnFinishedVideoOnBoarding();
	void SayGoodbye();
	void ReportPhase();

	engine::Asset<Conversation> OnDialogBoxOpened;
	engine::Asset<Conversation> ClipIndicator;
	engine::Asset<Conversation> OnFirstClipPressed;
	engine::Asset<Conversation> OnIndicatorOnRollButton;
	engine::Asset<Conversation> OnRollPressed;
	engine::Asset<Conversation> OnVideoEditorExit;
	glm::vec2 dialogOffset{0, 607};     // of the box that speaks of the roll button, which it would cover
	glm::vec3 arrowOffset{0.4f, 1, 0};  // above the computer
	bool clipsArePlaced_ = false;

	BOOST_DESCRIBE_CLASS(VideoEditorOnBoarding, (GuidedPhase), (), (),
						 (OnDialogBoxOpened, ClipIndicator, OnFirstClipPressed, OnIndicatorOnRollButton, OnRollPressed,
						  OnVideoEditorExit, dialogOffset, arrowOffset))
};

}  // namespace game
