/*
 * Takes the player through a first video: placing the clips, rolling, and releasing it.
 * Conversations and pointers alternate, with a conversation handing over to the method that sets
 * the next pointer, while the editor's events report what the player has really done. Init and
 * SetIndicatorToFirstClip look at the stored state, so a game closed midway can go on at the
 * goodbye or at the release. The release hands over to closing the editor, and that to SayGoodbye
 * and ReportPhase.
 */
#include "game/onboarding/VideoEditorOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/video/Clip.h"
#include "game/career/video/VideoEditor.h"
#include "game/career/video/VideoEditorUI.h"
#include "game/career/video/VideoEvents.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/house/House.h"
#include "game/customization/house/HouseEnter.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/onboarding/guide/InteractablePointer.h"
#include "game/player/GenericInteractable.h"
#include "game/ui/guide/DialogManager.h"
#include "game/world/KeysArea.h"

namespace game {

REGISTER_COMPONENT(VideoEditorOnBoarding);

namespace {

constexpr int FullVideoPoints = 10;  // of the clips alone

// Where the next one goes; none when all of them are in the video.
engine::Object* FirstFreeClip() {
	// With clips 0, 1 and 2 listed in that order and only 0 in the video, this gives the object of
	// clip 1.
	for (const auto& clip : VideoEditorUI::Instance->GetClips()) {
		if (clip && !VideoEditor::Instance->CurrentVideo().Has(clip->Index())) return &clip->Owner();
	}
	return nullptr;
}

}  // namespace

void VideoEditorOnBoarding::Init() {
	// The video went out, and the game was closed before anybody could say so.
	if (VideoEditor::Instance->Storage().Clips().empty()) return SayGoodbye();
	House::Instance->Get<HouseEnter>()->SetRules({}, [](int) { return false; });
	Pointer().Begin(KeysArea::Instance->videoEditorInteractable->Owner(), InteractableSprite::VideoEditor, arrowOffset);
	Way().Lead({Pointer().Button()});
	GlobalEventSystem::Instance->Listen(GEvent::VideoEditorOpened, this, &VideoEditorOnBoarding::ShowDialog);
	VideoEvents::OnVideoUpdated.Add(this, &VideoEditorOnBoarding::HandleVideoUpdated);
	VideoEvents::OnVideoReleased.Add(this, &VideoEditorOnBoarding::ReleaseButtonCallback);
}

void VideoEditorOnBoarding::ShowDialog() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::VideoEditorOpened, this, &VideoEditorOnBoarding::ShowDialog);
	Pointer().End();
	// The back button stays shut until ReleaseButtonCallback opens it again, so the editor cannot
	// be left by it halfway.
	VideoEditorUI::Instance->BackButton().SetInteractable(false);
	CreateDialog(&VideoEditorOnBoarding::SetIndicatorToFirstClip, OnDialogBoxOpened);
}

// --- the clips

void VideoEditorOnBoarding::SetIndicatorToFirstClip() {
	if (VideoEditor::Instance->CurrentVideo().IsLocked()) return HandleFinish();  // rolled before the game was closed
	CreateDialog(
		[this] {
			Way().Lead({FirstFreeClip}, [] { return &VideoEditorUI::Instance->ClipStorage(); });
			// Called by hand: if all clips are already in the video, no further update need come
			// to carry this on.
			HandleVideoUpdated(VideoEditor::Instance->CurrentVideo().Points());
		},
		ClipIndicator, true);
}

void VideoEditorOnBoarding::HandleVideoUpdated(int points) {
	// Goes on only with no free clip left and the points at exactly 10; 9 or 11 keeps it waiting.
	// The flag keeps later updates from opening the conversation again.
	if (clipsArePlaced_ || FirstFreeClip() || points != FullVideoPoints) return;
	clipsArePlaced_ = true;
	CreateDialog(&VideoEditorOnBoarding::SetIndicatorToRollButton, OnFirstClipPressed, true);
}

// --- the roll

void VideoEditorOnBoarding::SetIndicatorToRollButton() {
	CreateDialog(&VideoEditorOnBoarding::PointAtRollButton, OnIndicatorOnRollButton).SetPosition(dialogOffset);
}

void VideoEditorOnBoarding::PointAtRollButton() {
	const GuidedWay::Control roll = GuidedWay::To(&VideoEditorUI::Instance->RollButton());
	Way().Lead({roll}, roll);
	// However often it takes: the line may be lost at the first try.
	VideoEditorUI::Instance->OnRollEnded.Add(this, &VideoEditorOnBoarding::PraiseRoll);
}

// At once, or a second press would roll again.
void VideoEditorOnBoarding::PraiseRoll() {
	VideoEditorUI::Instance->OnRollEnded.RemoveAll(this);
	CreateDialog(&VideoEditorOnBoarding::HandleFinish, OnRollPressed, true);
}

// --- the release

void VideoEditorOnBoarding::HandleFinish() {
	// Despite the method's name this only points at the release button; the phase goes on when
	// OnVideoReleased fires.
	const GuidedWay::Control release = GuidedWay::To(&VideoEditorUI::Instance->ReleaseButton());
	Way().Lead({release}, release);
}

void VideoEditorOnBoarding::ReleaseButtonCallback() {
	VideoEvents::OnVideoReleased.RemoveAll(this);
	VideoEvents::OnVideoUpdated.RemoveAll(this);
	FirebaseAnalyticsClient::LogUserEvent("Published_First_Video", true);
	Way().End();
	// There are two ways out from here: the end of the reward screen closes the editor, or the
	// player leaves by the back button. OnFinishedVideoOnBoarding waits for the closing event in
	// either case.
	RewardsFeatureUI::OnRewardScreenEnded.Add(this, &VideoEditorOnBoarding::CloseVideoEditorUI);
	GlobalEventSystem::Instance->Listen(GEvent::VideoEditorClosed, this,
										&VideoEditorOnBoarding::OnFinishedVideoOnBoarding);
	VideoEditorUI::Instance->BackButton().SetInteractable(true);
}

void VideoEditorOnBoarding::CloseVideoEditorUI() {
	RewardsFeatureUI::OnRewardScreenEnded.RemoveAll(this);
	VideoEditorUI::Instance->CloseEditorMenu();
}

void VideoEditorOnBoarding::OnFinishedVideoOnBoarding() {
	// If the player closed the editor first, this handler is still registered and would try to
	// close it again later.
	RewardsFeatureUI::OnRewardScreenEnded.RemoveAll(this);
	GlobalEventSystem::Instance->RemoveListener(GEvent::VideoEditorClosed, this,
												&VideoEditorOnBoarding::OnFinishedVideoOnBoarding);
	SayGoodbye();
}

void VideoEditorOnBoarding::SayGoodbye() {
	House::Instance->Get<HouseEnter>()->ClearRules();
	CreateDialog(&VideoEditorOnBoarding::ReportPhase, OnVideoEditorExit);
	// In a resumed game this scene need not be loaded, so that is asked first.
	if (engine::Scenes::Get().IsLoaded("FirstStageOnBoarding")) engine::Scenes::Get().Unload("FirstStageOnBoarding");
}

void VideoEditorOnBoarding::ReportPhase() {
	EndPhase(OnBoardingPhase::VideoEditor);
}

}  // namespace game
