/*
 * Drives the panel for cutting all clips at once. The button asks the editor for a plan and shows
 * its videos, their total and a slider for the free rolls; confirming hands the slider's value to
 * the editor, which rolls and releases. The editor answers through OnAutoEditCompleted, and
 * CreateVideos then replaces the plan with what was really released. The task that waits for the
 * editor changes the heading and hides the controls.
 */
#include "game/career/video/AutomatedVideosUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/career/video/VideoEditor.h"
#include "game/career/video/VideoEditorRollTimer.h"
#include "game/career/video/VideoEvents.h"
#include "game/career/video/VideoUI.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(AutomatedVideosUI);

void AutomatedVideosUI::Created() {
	VideoEvents::OnAutoEditCompleted.Add(this, &AutomatedVideosUI::CreateVideos);
	_numberOfRollsSlider->OnChanged.Add(this, &AutomatedVideosUI::ShowRolls);
}

void AutomatedVideosUI::OnAutoEditButtonPressed() {
	VideoEditor& editor = *VideoEditor::Instance;
	if (!editor.CanAutoEdit()) return;
	Owner().SetActive(true);
	const std::vector<AutomatedVideo>& videos = editor.StartAutoEditing();
	CreateVideos(videos, AutomatedVideoEditor::GetTotalAutomatedVideosReward(videos));
	// One roll goes to one video, so more rolls than videos could not be spent: 5 rolls and 3
	// videos give a slider up to 3.
	const int rolls = std::min(VideoEditorRollTimer::UpdateRollNumber(), static_cast<int>(videos.size()));
	heading_->SetKey("AllClipsAsVideos");
	choice_->SetActive(rolls > 0);
	// The upper bound stays at 1 or more, so the slider has a range even when there is no roll and
	// the choice is hidden.
	_numberOfRollsSlider->SetBounds(0, static_cast<float>(std::max(1, rolls)));
	_numberOfRollsSlider->SetValue(0);
	// Called directly too, so that the text is right even if the slider stood at 0 already.
	ShowRolls();
	_automatedReleaseButton->SetActive(true);
	if (rolls == 0) OnConfirmAutoRelease();  // there is nothing to choose
}

void AutomatedVideosUI::CreateVideos(const std::vector<AutomatedVideo>& videos,
									 const rules::VideoEditRewards& totalRewards) {
	_videos.Clear();
	for (const AutomatedVideo& made : videos)
		_videos.Add(*video_, _autoVideosContainer).Initialize(made, VideoEditor::Instance->VideoCapacity());
	money_->SetText(StringUtilities::Grouped(totalRewards.money));
	followers_->SetText(StringUtilities::Grouped(totalRewards.followers));
}

void AutomatedVideosUI::ShowRolls() {
	// Cut to a whole number just as in Release, so the number shown is the number spent: 2.7
	// counts as 2.
	rolls_->SetVariable("N", static_cast<int>(_numberOfRollsSlider->Value()));
}

void AutomatedVideosUI::OnConfirmAutoRelease() {
	if (ConnectionValidator::Require(this, &AutomatedVideosUI::OnConfirmAutoRelease)) Release();
}

engine::Task<> AutomatedVideosUI::Release() {
	bool released = false;
	{
		// The cover lives as long as this block and is gone before the outcome or an error dialog
		// is shown.
		const InGameLoadingScreen::Cover cover;
		const auto release =
			VideoEditor::Instance->RollAndApplyEffects(static_cast<int>(_numberOfRollsSlider->Value()));
		released = co_await release;
	}
	heading_->SetKey("VideosReleased");
	choice_->SetActive(false);
	_automatedReleaseButton->SetActive(false);
	if (released) co_return;
	if (_videos.IsEmpty()) ResetAutomatedPanel();  // else it shows what was paid before the trouble
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
}

void AutomatedVideosUI::ResetAutomatedPanel() {
	_videos.Clear();
	Owner().SetActive(false);
}

}  // namespace game
