/*
 * Draws the editor's screen from VideoEditor's state and takes the player through rolls and
 * releases. Clicks change the VideoEditor, and the display follows through VideoEvents. A roll
 * sets isRolling, spins the reels, waits for the answer and hands each reel its edit; the reels
 * then report back, and the last report leads to the collecting animation and RollEnded. While
 * isRolling is set, the buttons are off and the stars and rewards aren't refreshed.
 */
#include "game/career/video/VideoEditorUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/video/Clip.h"
#include "game/career/video/ClipThumbNail.h"
#include "game/career/video/EditsUI.h"
#include "game/career/video/StarsDisplay.h"
#include "game/career/video/VideoEditorBoosterHolder.h"
#include "game/career/video/VideoEditorRollTimer.h"
#include "game/career/video/VideoEvents.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/counters/CurrenciesCollector.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/sound/MusicSystem.h"
#include "game/ui/PulseAnimation.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/VideoRewards.h"

namespace game {

REGISTER_COMPONENT(VideoEditorUI);

namespace {

constexpr double SecondsBetweenReels = 0.1;
constexpr float StorageDimmed = 0.12f;

std::string Multiplier() {
	const int stars = VideoEditor::Instance->CurrentVideo().Stars();
	return fmt::format("x{}", rules::RewardCalculator::GetMultiplierForStars(stars));
}

}  // namespace

void VideoEditorUI::Created() {
	Instance = this;
	VideoEvents::OnClipAdded.Add(this, &VideoEditorUI::ShowClips);
	VideoEvents::OnAutoEditCompleted.Add(this, &VideoEditorUI::ShowClips);
	VideoEvents::OnVideoUpdated.Add(this, &VideoEditorUI::UpdateVideoDisplay);
	VideoEvents::OnVideoReleased.Add(this, &VideoEditorUI::ReleaseClips);
	RewardsFeatureUI::OnRewardScreenEnded.Add(this, &VideoEditorUI::RewardScreenEnded);
	for (const auto& reel : _edits) {
		reel->OnEffectShow.Add(this, &VideoEditorUI::HandleArrowAnimation);
		reel->OnResultEnded.Add(this, &VideoEditorUI::HandleResultEnd);
	}
}

void VideoEditorUI::Enabled() {
	FirebaseAnalyticsClient::LogScreenView("VideoEditor");
	ShowClips();
	// Still set here means that the screen was closed before the roll was answered, so the reels
	// have to spin again.
	if (isRolling)
		for (const auto& reel : _edits) reel->StartSpinning();
	Every(10, 10, &VideoEditorUI::UpdateRollText);  // it tells the minutes
}

void VideoEditorUI::Disabled() {
	// A roll that still waits for its answer goes on. One that has its answer is over, and
	// ShowClips shows its result at the next opening.
	isRolling = isAsking_;
	CancelCalls(&VideoEditorUI::UpdateRollText);
}

void VideoEditorUI::OpenVideoEditorMenu() {
	Owner().SetActive(true);
	if (MusicSystem::Instance) MusicSystem::Instance->OverrideLayers(MusicLayers::Funny);
	GlobalEventSystem::Instance->CallEvent(GEvent::VideoEditorOpened);
}

void VideoEditorUI::CloseEditorMenu() {
	// Any delay that the backend client reports lets the player out in the middle of a roll.
	const bool isLate = BackendClient::Get().WhyUnsettled() != BackendClient::Delay::None;
	if (isRolling && !isLate) return;
	Owner().SetActive(false);
	if (MusicSystem::Instance) MusicSystem::Instance->RemoveLayer(MusicLayers::Funny);
	GlobalEventSystem::Instance->CallEvent(GEvent::VideoEditorClosed);
}

// --- what there is

void VideoEditorUI::ShowClips() {
	// The tiles are all made anew, because each carries its clip's place, and places shift when
	// clips are removed.
	for (const auto& tile : _clips) {
		if (tile) tile->Owner().Destroy();
	}
	_clips.clear();
	const VideoEditor& editor = *VideoEditor::Instance;
	for (int i = 0; i < editor.Storage().ClipsCount(); ++i) {
		Clip& tile = clipTile->Spawn<Clip>(_storageContainer);
		tile.Initialize(i, editor.Storage().Clips()[static_cast<std::size_t>(i)], editor.Storage().PhotoOf(i));
		_clips.emplace_back(&tile);
	}
	empty_->SetActive(_clips.empty());
	ShowVideo();
}

// The video as it stands, without any ado: rolled ones, too.
void VideoEditorUI::ShowVideo() {
	const VideoEditor& editor = *VideoEditor::Instance;
	const Video& video = editor.CurrentVideo();
	UpdateVideoDisplay(video.Points());
	// During a roll the reels, the stars and the background belong to Roll and the handlers after
	// it; resetting them here would cut the animation short.
	if (isRolling) return;
	_starsDisplay->UpdateStars(video.Points());
	UpdateClipStorageBackGround(video.IsLocked());
	for (std::size_t i = 0; i < _edits.size(); ++i) {
		// Every reel is reset, also those that get no edit, so nothing remains of an earlier
		// video.
		_edits[i]->ResetAnimation();
		if (i < editor.Edits().size()) _edits[i]->ApplyEdit(editor.Edits()[i]);
	}
	video.IsLocked() ? boostersAnimation->Show(Multiplier(), video.Points()) : boostersAnimation->Hide();
}

void VideoEditorUI::UpdateVideoDisplay(int points) {
	const VideoEditor& editor = *VideoEditor::Instance;
	const Video& video = editor.CurrentVideo();
	for (const auto& tile : _clips) tile->SetSelectedState(video.Has(tile->Index()));
	// Slots are only ever added, when the capacity has grown; those without a clip are blanked
	// below.
	while (static_cast<int>(_clipThumbnails.size()) < editor.VideoCapacity())
		_clipThumbnails.emplace_back(&clipThumbnail->Spawn<ClipThumbNail>(_videoContainer));
	for (std::size_t i = 0; i < _clipThumbnails.size(); ++i) {
		i < video.Clips().size() ? _clipThumbnails[i]->Initialize(editor.Storage().PhotoOf(video.Clips()[i]))
								 : _clipThumbnails[i]->ResetThumbnail();
	}
	_clipsInVideoText->SetText(fmt::format("{}/{}", video.ClipsCount(), editor.VideoCapacity()));
	_clipsAmountText->SetText(fmt::format("{}/{}", editor.Storage().ClipsCount(), editor.Storage().ClipsCapacity()));
	// Updates during a roll leave the old stars and rewards in place, so the result isn't given
	// away before the reels have shown it. RollEnded calls this again with isRolling cleared.
	if (!isRolling) {
		_starsDisplay->VideoClipUpdated(points);
		const rules::VideoEditRewards rewards = editor.FinalRewards();
		money_->SetText(StringUtilities::Grouped(rewards.money));
		followers_->SetText(StringUtilities::Grouped(rewards.followers));
	}
	UpdateButtons();
}

void VideoEditorUI::UpdateButtons() {
	const VideoEditor& editor = *VideoEditor::Instance;
	const Video& video = editor.CurrentVideo();
	const int clips = video.ClipsCount();
	const bool open = !isRolling && !video.IsLocked();
	// The most clips that a video can get now: with room for 5 but 3 in the storage it is 3, and
	// quick edit goes off at the third.
	const int most = std::min(editor.VideoCapacity(), editor.Storage().ClipsCount());
	// Unlike clearing and quick edit, rolling stays possible for a locked video: new edits replace
	// the old.
	_rollButton->SetInteractable(clips > 0 && !isRolling);
	_releaseButton->SetInteractable(clips > 0 && !isRolling);
	_clearButton->SetInteractable(clips > 0 && open);
	_quickEditButton->SetInteractable(clips < most && open);
	// While the clips are locked it says so in this place.
	autoEditButton_->Owner().SetActive(PlayerData::Current().FinishedOnBoarding() && !video.IsLocked());
	autoEditButton_->SetInteractable(!isRolling && editor.CanAutoEdit());
	UpdateRollText();
}

void VideoEditorUI::UpdateRollText() {
	const int rolls = VideoEditorRollTimer::UpdateRollNumber();
	// A roll that was paid for but not yet received costs nothing more, so the count is shown
	// instead of the price.
	const bool isFree = rolls > 0 || isPaid_;
	const std::string price = SkipItOrAd::TakesSkipIt()
								  ? fmt::format("{} {}", SkipItOrAd::Sign(), PlayerData::Current().SkipIts())
								  : SkipItOrAd::Sign();
	_rollEvent->SetVariable("SK",
							engine::TextVariable(isFree ? fmt::format("{}/{}", rolls, rules::FreeRolls::Most) : price));
	// It pulses only when the next roll has a price and can be pressed. UpdateButtons therefore
	// sets the button's state before it calls this.
	_rollButton->Get<PulseAnimation>()->SetEnabled(!isFree && _rollButton->IsInteractable());
	// With fewer clips, hardly any draw changes what they bring.
	const int worthwhile =
		std::min(VideoEditor::Instance->VideoCapacity(), rules::VideoPoints::CLIP_REQUIREMENT_FOR_BONUS);
	const int clips = VideoEditor::Instance->CurrentVideo().ClipsCount();
	const bool isWasted = clips > 0 && clips < worthwhile && PlayerData::Current().FinishedOnBoarding();
	// The line has two uses: advice to add clips, which goes first, or the countdown. It is hidden
	// when all free rolls are there and no advice is due.
	_rollTimerStringEvent->Owner().SetActive(isWasted || rolls < rules::FreeRolls::Most);
	_rollTimerStringEvent->SetKey(isWasted ? "BetterWithClips" : "NextRollIn");
	_rollTimerStringEvent->SetVariable("T", engine::TextVariable(VideoEditorRollTimer::GetNextRollTimer()));
	_rollTimerStringEvent->SetVariable("N", worthwhile);
}

void VideoEditorUI::UpdateClipStorageBackGround(bool isLocked) {
	FadeTo(*clipsStorageBackground, isLocked ? StorageDimmed : 0, 0.2f);
	clipsLocked_->SetActive(isLocked);
}

// --- the buttons

void VideoEditorUI::OnQuickEditPressEdit() {
	VideoEditor::Instance->QuickEdit();
}

void VideoEditorUI::OnClearPressed() {
	VideoEditor::Instance->Clear();
}

// --- rolling

void VideoEditorUI::OnRollButtonClicked() {
	if (isRolling) return;
	if (!ConnectionValidator::Require(this, &VideoEditorUI::OnRollButtonClicked)) return;
	// Free rolls go before a paid one; with neither, the roll has to be paid for first, and
	// RollIsPaid carries on from there.
	if (VideoEditorRollTimer::UpdateRollNumber() > 0 || isPaid_) return void(Roll());
	SkipItOrAd::HandleWatchAdClick({this, &VideoEditorUI::RollIsPaid}, "VideoEditorRoll");
}

void VideoEditorUI::RollIsPaid() {
	if (isRolling) return;
	// The payment is noted before anything else. If the screen has been closed meanwhile, the next
	// click rolls without asking for another.
	isPaid_ = true;
	if (IsActive()) Roll();
}

engine::Task<> VideoEditorUI::Roll() {
	// Read before the roll, since the count may be different once the answer is there. If a free
	// roll was left at the start, a paid one is kept for later.
	const bool wasFree = VideoEditorRollTimer::UpdateRollNumber() > 0;
	isRolling = isAsking_ = true;
	// The handlers count the reels' reports from zero in each roll.
	editsFinished = editsEffectFinished = 0;
	UpdateButtons();
	UpdateClipStorageBackGround(true);
	_starsDisplay->VideoClipUpdated(VideoEditor::Instance->CurrentVideo().GetClipPoints());
	for (const auto& reel : _edits) {
		reel->StartSpinning();
		co_await engine::Seconds(SecondsBetweenReels);
	}
	const auto roll = VideoEditor::Instance->PerformEditRoll();
	const bool rolled = co_await roll;
	isAsking_ = false;
	if (!rolled) co_return RollFailed();
	if (!wasFree) isPaid_ = false;
	isRolling = IsActive();  // else the result is there when the player comes back
	if (!isRolling) co_return;
	const auto edits = CloneList(VideoEditor::Instance->Edits());  // it may lose them meanwhile
	for (std::size_t i = 0; i < _edits.size(); ++i) {
		// With fewer edits than reels the last edit is repeated: 2 edits on 3 reels are shown as
		// 0, 1, 1. The list must hold at least one.
		_edits[i]->ApplyEdit(edits[std::min(i, edits.size() - 1)]);
		co_await engine::Seconds(SecondsBetweenReels);
	}
}

void VideoEditorUI::RollFailed() {
	// Cleared before ShowVideo, which would otherwise return early and leave the reels spinning. A
	// paid roll stays paid, as Roll leaves before it resets isPaid_.
	isRolling = false;
	ShowVideo();
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
}

void VideoEditorUI::HandleArrowAnimation() {
	// Only the last reel's report gets past this: with 3 reels, the third.
	if (++editsEffectFinished < static_cast<int>(_edits.size())) return;
	// Switched off first, so that arrows which are still active start from the beginning.
	arrowsAnimator->SetActive(false);
	arrowsAnimator->SetActive(true);
}

void VideoEditorUI::HandleResultEnd() {
	if (++editsFinished < static_cast<int>(_edits.size())) return;
	const int points = VideoEditor::Instance->CurrentVideo().Points();
	boostersAnimation->SetDataAndShow(Multiplier(), points);
	// isRolling stays set until the collecting is done, which keeps the buttons off for that long.
	currenciesCollector->Collect(
		*collectorStart, nullptr, *collectorEnd, nullptr, [this] { RollEnded(); },
		[this, points] { _starsDisplay->VideoClipUpdated(points); });
}

void VideoEditorUI::RollEnded() {
	arrowsAnimator->SetActive(false);
	// Has to come before the update, which only then writes the new rewards and frees the buttons.
	// Listeners are told last, when the screen is settled.
	isRolling = false;
	UpdateVideoDisplay(VideoEditor::Instance->CurrentVideo().Points());
	OnRollEnded();
}

// --- the release

void VideoEditorUI::OnReleaseButtonClicked() {
	if (isRolling || isReleasing) return;
	if (!ConnectionValidator::Require(this, &VideoEditorUI::OnReleaseButtonClicked)) return;
	// Stays set until the release is reported or the reward screen ends, and holds off a second
	// click meanwhile.
	isReleasing = VideoEditor::Instance->ReleaseCurrentVideo();
}

void VideoEditorUI::ReleaseClips() {
	isReleasing = false;
	ShowClips();
}

// Without a release, when it was refused: the video is still there.
void VideoEditorUI::RewardScreenEnded() {
	// A release that went through has already cleared the flag in ReleaseClips, so nothing is left
	// to do here.
	if (std::exchange(isReleasing, false)) ShowVideo();
}

}  // namespace game
