/*
 * Draws the video editor from the state that VideoEditor holds and passes button presses on to it.
 * Clip and video events lead to ShowClips() or UpdateVideoDisplay(), and both end in
 * UpdateButtons(), so texts, tiles and buttons follow the same state. Roll() is a coroutine that
 * spans several waits; isRolling guards it, keeping the screen from closing and the new rewards
 * from showing until the reels have stopped.
 */
#include "game/career/VideoEditorUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/GameManager.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/Clip.h"
#include "game/career/EditsUI.h"
#include "game/career/StarsDisplay.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/sound/MusicSystem.h"
#include "rules/VideoRewards.h"

namespace game {

REGISTER_COMPONENT(VideoEditorUI);

namespace {

// The least time the reels spin: the wait for the backend comes on top of it.
constexpr double SpinSeconds = 1.2;
constexpr double SecondsBetweenReels = 0.35;

}  // namespace

void VideoEditorUI::Created() {
	Instance = this;
	VideoEditor::OnClipsChanged.Add(this, &VideoEditorUI::ShowClips);
	VideoEditor::OnVideoUpdated.Add(this, &VideoEditorUI::UpdateVideoDisplay);
}

void VideoEditorUI::Enabled() {
	FirebaseAnalyticsClient::LogScreenView("VideoEditor");
	ShowClips();
	// Edits stay in VideoEditor while the screen is closed, so they are put back on their reels
	// here. With two edits and three reels, the third is reset.
	for (std::size_t i = 0; i < _edits.size(); ++i) {
		const auto& edits = VideoEditor::Instance->Edits();
		i < edits.size() ? _edits[i]->ApplyEdit(edits[i]) : _edits[i]->ResetAnimation();
	}
}

void VideoEditorUI::OpenVideoEditorMenu() {
	Owner().SetActive(true);
	if (MusicSystem::Instance) MusicSystem::Instance->OverrideLayers(MusicLayers::Funny);
	GlobalEventSystem::Instance->CallEvent(GEvent::VideoEditorOpened);
}

void VideoEditorUI::CloseEditorMenu() {
	// Roll() still has to stop its reels and refresh the display, so the screen stays open until
	// it is through.
	if (isRolling) return;
	Owner().SetActive(false);
	if (MusicSystem::Instance) MusicSystem::Instance->RemoveLayer(MusicLayers::Funny);
	GlobalEventSystem::Instance->CallEvent(GEvent::VideoEditorClosed);
}

// --- what there is

void VideoEditorUI::ShowClips() {
	for (const auto& tile : _clips) {
		if (tile) tile->Owner().Destroy();
	}
	_clips.clear();
	const VideoEditor& editor = *VideoEditor::Instance;
	// A tile's index is the clip's place in the storage, the same number that CurrentVideo()
	// holds. When places shift, old tiles would stand for the wrong clips, which is why they are
	// all built anew.
	for (int i = 0; i < static_cast<int>(editor.Clips().size()); ++i) {
		Clip& tile = clipTile->Spawn<Clip>(_storageContainer);
		tile.Initialize(i, editor.Clips()[static_cast<std::size_t>(i)], editor.PhotoOf(i));
		_clips.emplace_back(&tile);
	}
	empty_->SetActive(_clips.empty());
	UpdateVideoDisplay();
}

void VideoEditorUI::UpdateVideoDisplay() {
	const VideoEditor& editor = *VideoEditor::Instance;
	const auto& video = editor.CurrentVideo();
	for (const auto& tile : _clips) {
		if (tile) tile->SetSelectedState(std::ranges::find(video, tile->Index()) != video.end());
	}
	_clipsInVideoText->SetText(fmt::format("{}/{}", video.size(), editor.VideoCapacity()));
	_clipsAmountText->SetText(fmt::format("{}/{}", editor.Clips().size(), editor.Capacity()));
	// During a roll the stars, multiplier and rewards keep their old values, so the numbers don't
	// give the result away before the reels show it. Roll() calls this again at its end.
	if (!isRolling) {
		const rules::VideoEditRewards rewards = editor.FinalRewards();
		_starsDisplay->UpdateStars(editor.Points());
		boosterText->SetText(fmt::format("×{}", rules::RewardCalculator::GetMultiplierForStars(editor.Stars())));
		money_->SetText(std::to_string(rewards.money));
		followers_->SetText(std::to_string(rewards.followers));
		if (!editor.IsLocked()) {
			for (const auto& reel : _edits) reel->ResetAnimation();
		}
	}
	UpdateButtons();
}

void VideoEditorUI::UpdateButtons() {
	const VideoEditor& editor = *VideoEditor::Instance;
	const bool holdsClips = !editor.CurrentVideo().empty();
	// Drawn edits lock the choice of clips: rolling, clearing and quick edit are then off, while
	// release needs only a clip in the video and no roll under way.
	const bool open = !isRolling && !editor.IsLocked();
	const int rolls = editor.RollCount();
	_rollButton->SetInteractable(holdsClips && open);
	_releaseButton->SetInteractable(holdsClips && !isRolling);
	_clearButton->SetInteractable(holdsClips && open);
	_quickEditButton->SetInteractable(open && !editor.Clips().empty());
	_rollEvent->SetVariable("SK", engine::TextVariable(fmt::format("{}/{}", rolls, rules::FreeRolls::Most)));
	_rollTimerStringEvent->Owner().SetActive(rolls < rules::FreeRolls::Most);
	_rollTimerStringEvent->SetVariable("T", engine::TextVariable(editor.GetRemainingTimeForNextRoll()));
}

// --- the buttons

void VideoEditorUI::OnQuickEditPressEdit() {
	VideoEditor::Instance->QuickEdit();
}

void VideoEditorUI::OnClearPressed() {
	VideoEditor::Instance->Clear();
}

void VideoEditorUI::OnRollButtonClicked() {
	if (isRolling) return;
	// The retry goes through the whole handler again, so isRolling and the roll count are checked
	// afresh.
	if (!ConnectionValidator::IsPlayerConnected())
		return GameManager::Instance->OnConnectionFailed([this] { OnRollButtonClicked(); });
	// A free roll starts at once; with none left, Roll() is handed over as the callback of the ad.
	if (VideoEditor::Instance->RollCount() > 0) return void(Roll());
	GameManager::Instance->HandleWatchAdClick([this] { Roll(); }, "VideoEditorRoll");
}

engine::Task<> VideoEditorUI::Roll() {
	isRolling = true;
	UpdateButtons();
	for (const auto& reel : _edits) reel->StartSpinning();
	co_await engine::RealSeconds(SpinSeconds);
	const bool rolled = co_await VideoEditor::Instance->PerformEditRoll();
	for (std::size_t i = 0; i < _edits.size(); ++i) {
		// Fetched anew for each reel, since the list may change during the wait between two of
		// them. A failed roll resets every reel.
		const auto& edits = VideoEditor::Instance->Edits();
		rolled&& i < edits.size() ? _edits[i]->ApplyEdit(edits[i]) : _edits[i]->ResetAnimation();
		co_await engine::RealSeconds(SecondsBetweenReels);
	}
	// Must be cleared before the refresh, or UpdateVideoDisplay() would skip the rewards and
	// UpdateButtons() would leave the buttons off.
	isRolling = false;
	UpdateVideoDisplay();
}

void VideoEditorUI::OnReleaseButtonClicked() {
	if (isRolling) return;
	if (!ConnectionValidator::IsPlayerConnected())
		return GameManager::Instance->OnConnectionFailed([this] { OnReleaseButtonClicked(); });
	VideoEditor::Instance->ReleaseCurrentVideo();
}

}  // namespace game
