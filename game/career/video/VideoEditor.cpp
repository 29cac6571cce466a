/*
 * Runs the cutting of videos from stored clips, from picking clips through rolling edits to the
 * paid release. The video under edit holds places in the storage, so whatever changes those places
 * must also drop the video and its saved edits. Rolls wait for the backend while holding the turn
 * rolling_, which blocks changes to the clips meanwhile. Edits lock the video and are saved, so
 * that Created can restore it. Money, followers and storage change only after the backend has
 * accepted a release; the automatic way sends its videos through that same release, one by one.
 */
#include "game/career/video/VideoEditor.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/account/line/BackendTable.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/ScreenShot.h"
#include "game/career/video/ClipEditor.h"
#include "game/career/video/VideoEvents.h"
#include "game/core/Statics.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/MissionsHandler.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "rules/MissionResults.h"
#include "rules/VideoRewards.h"

namespace game {

REGISTER_COMPONENT(VideoEditor);

using rules::VideoPoints;

namespace {

rules::VideoEditorData& Data() {
	return DataContainer::videoEditorData;
}

const Statics::Cleaner videoEditorCleaner([] {
	VideoEvents::OnClipAdded.Clear();
	VideoEvents::OnAutoEditCompleted.Clear();
	VideoEvents::OnVideoUpdated.Clear();
	VideoEvents::OnEditsRolled.Clear();
	VideoEvents::OnVideoReleased.Clear();
});

}  // namespace

void VideoEditor::Created() {
	Instance = this;
	// The video that was being cut when the city was left.
	const auto& saved = Data().savedData;
	if (saved && !saved->editsData.empty()) {
		for (const int clip : saved->lockedVideos) {
			// Saved places beyond the end of the storage are left out.
			if (clip < _storage.ClipsCount()) _currentVideo.TryAddClip(clip);
		}
		// Has to follow the loop, since it locks the video and no clip could be added after it.
		_currentVideo.AddPoints(VideoPoints::OfEdits(saved->editsData));
	}
	MissionsHandler::MissionRewardGenerated.Add(this, &VideoEditor::AddClipToStorage);
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
}

// --- the storage

void VideoEditor::AddClipToStorage(const rules::VideoEditorMissionData& clip) {
	// Checked first, so that a full storage costs no screenshot and announces no clip that was not
	// kept.
	if (_storage.IsFull()) return;
	_storage.TryAddClip(clip, ScreenShot::CaptureClip());
	VideoEvents::OnClipAdded(clip);
}

void VideoEditor::ReplaceClips(std::vector<rules::VideoEditorMissionData> clips,
							   const std::vector<VideoStorage::Photo>& photos) {
	// The old video and its saved edits point to places in the old storage and would mean other
	// clips in the new one.
	_currentVideo = {};
	Data().savedData.reset();
	_storage.ReplaceClips(std::move(clips), photos);
	for (const auto& clip : _storage.Clips()) VideoEvents::OnClipAdded(clip);
}

// --- the video under edit

int VideoEditor::VideoCapacity() const {
	return Data().clipCapacity;
}

bool VideoEditor::TryAddClipToVideo(int clip) {
	// TryAddClip comes last because it changes the video; the other tests must have passed by
	// then. The capacity is tested here, as Video itself knows no limit.
	if (rolling_.IsTaken() || _currentVideo.ClipsCount() >= VideoCapacity() || !_currentVideo.TryAddClip(clip))
		return false;
	VideoEvents::OnVideoUpdated(_currentVideo.Points());
	return true;
}

bool VideoEditor::TryRemoveClipFromVideo(int clip) {
	if (rolling_.IsTaken() || !_currentVideo.TryRemoveClip(clip)) return false;
	VideoEvents::OnVideoUpdated(_currentVideo.Points());
	return true;
}

void VideoEditor::QuickEdit() {
	std::vector<int> best;
	for (int clip = 0; clip < _storage.ClipsCount(); ++clip) best.push_back(clip);
	// Dearest first; clips of equal money keep their storage order. Money of 50, 80, 50 gives the
	// places 1, 0, 2, and an empty video with room for two gets 1 and 0.
	std::ranges::stable_sort(best, std::greater(), [this](int clip) {
		return _storage.Clips()[static_cast<std::size_t>(clip)].rewards.money;
	});
	// Clips picked before stay in the video; once it is full, the remaining calls are refused.
	for (const int clip : best) TryAddClipToVideo(clip);
}

void VideoEditor::Clear() {
	// A copy, since each removal changes the list that would be walked. A locked video refuses
	// them all and stays as it is.
	const std::vector<int> clips = _currentVideo.Clips();
	for (const int clip : clips) TryRemoveClipFromVideo(clip);
}

// --- edits

const std::vector<rules::EditData>& VideoEditor::Edits() const {
	// Static, because the caller gets a reference that must outlive this call.
	static const std::vector<rules::EditData> None;
	return Data().savedData ? Data().savedData->editsData : None;
}

engine::Task<bool> VideoEditor::PerformEditRoll() {
	OneAtATime::Turn turn = rolling_.Take();
	// Without the turn another roll is under way; an empty video has nothing to roll for.
	if (!turn || _currentVideo.ClipsCount() == 0) co_return false;
	const auto roll = ClipEditor::RollEdits(_currentVideo.Clips());
	const std::vector<rules::EditData> edits = co_await roll;
	// Given back before the events, so that listeners do not find the editor still busy.
	turn.reset();
	if (edits.empty()) co_return false;
	ApplyEditsToVideo(_currentVideo, edits);
	VideoEvents::OnVideoUpdated(_currentVideo.Points());
	VideoEvents::OnEditsRolled(edits, FinalRewards());
	co_return true;
}

void VideoEditor::ApplyEditsToVideo(const Video& video, const std::vector<rules::EditData>& edits) {
	// Makes this the video under edit, locked by its points, and saves clips and edits together
	// for Created to restore.
	_currentVideo = video;
	_currentVideo.AddPoints(VideoPoints::OfEdits(edits));
	Data().savedData = {video.Clips(), edits};
}

std::vector<IUpgradeMsg::Increment> VideoEditor::GetIncrementVaules(int newDrawChance) const {
	const auto levels = ReadBackendTable<std::vector<rules::DrawChances>>("editChances.json");
	// Each level is compared with the one before it, so level 0 has no increments; with 5 levels,
	// 1 to 4 are valid and others give an empty list.
	if (newDrawChance < 1 || newDrawChance >= static_cast<int>(levels.size())) return {};
	const rules::DrawChances& now = levels[static_cast<std::size_t>(newDrawChance)];
	const rules::DrawChances& before = levels[static_cast<std::size_t>(newDrawChance) - 1];
	return {{before.commonChance, now.commonChance},
			{before.uncommonChance, now.uncommonChance},
			{before.rareChance, now.rareChance}};
}

// --- the release

// The player sees what it brings first, and may then have it doubled.
bool VideoEditor::ReleaseCurrentVideo() {
	if (_currentVideo.ClipsCount() == 0) return false;
	// True means just that the rewards are being shown. The release follows when the player claims
	// them, and it can still fail.
	const rules::VideoEditRewards rewards = FinalRewards();
	AwardSystem::Instance->AddReward({static_cast<float>(rewards.money), "", rules::AwardType::Money, ""}, true)
		.AddReward({static_cast<float>(rewards.followers), "", rules::AwardType::Follower, ""}, true)
		.ShowRewards([self = engine::Ref(this)](rules::ClaimType claimType) {
			// The claim may come after this editor is gone; the reference is tested and the claim
			// then ends as failed.
			return self ? self->Release(claimType) : engine::DoneTask(false);
		});
	return true;
}

engine::Task<bool> VideoEditor::Release(rules::ClaimType claimType) {
	const auto release = Release(_currentVideo, claimType);
	const auto paid = co_await release;
	if (!paid) co_return false;
	VideoEvents::OnVideoReleased(*paid);
	co_return true;
}

// Takes its own copy of the video, since _currentVideo is emptied below while the caller may have
// passed just that one.
engine::Task<std::optional<rules::VideoEditRewards>> VideoEditor::Release(Video video, rules::ClaimType claimType) {
	rules::VideoEditRewards paid = video.CalculateFinalRewards(_storage.Clips());
	if (claimType != rules::ClaimType::Normal) paid = {2 * paid.money, 2 * paid.followers};
	bool released = false;
	try {
		const auto result = co_await CloudFunctionsHandler::VideoEditorRelease(video.Clips(), claimType);
		released = CloudFunctionsHandler::Succeeded(result);
		// What is booked and logged is what the backend says it paid.
		if (released) paid = result->videoEditRewards;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	// Nothing has been changed up to here, so after a failure the clips, the video and its edits
	// are still there for another try.
	if (!released) co_return std::nullopt;
	AwardSystem::Instance->IncreaseMoney(paid.money).AdjustInfluence(paid.followers);
	FirebaseAnalyticsClient::LogEvent(
		EventName::Uploaded_Video,
		{{"Rating", video.Stars()}, {"FanReward", paid.followers}, {"CoinReward", paid.money}}, true);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::MN, static_cast<float>(paid.money), "ReleaseVideo", true);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::FO, static_cast<float>(paid.followers), "ReleaseVideo",
											  true);
	GlobalEventSystem::Instance->CallEvent(GEvent::ReleaseVideo, {.intData = video.ClipsCount()});
	// Removing clips can shift the places of others, so the saved edits and the video under edit
	// go too, even if another video was released.
	_storage.RemoveClips(video.Clips());
	Data().savedData.reset();
	_currentVideo = {};
	co_return paid;
}

// --- the whole storage at once

bool VideoEditor::CanAutoEdit() const {
	// Uses the same threshold as the cutting, so true means at least one video comes out. A video
	// with edits has to be released first, or its clips would be cut anew.
	return !rolling_.IsTaken() && !_currentVideo.IsLocked() &&
		   _storage.ClipsCount() >= std::min(VideoCapacity(), VideoPoints::CLIP_REQUIREMENT_FOR_BONUS);
}

const std::vector<AutomatedVideo>& VideoEditor::StartAutoEditing() {
	return _automatedEditor.GenerateAutomatedVideos(_storage.Clips(), VideoCapacity());
}

// From the last to the first: whatever is still to come keeps its places in the storage.
engine::Task<bool> VideoEditor::RollAndApplyEffects(int numberOfRollsToApply) {
	// Works on the list made by StartAutoEditing, which must still match the storage. This early
	// way out raises no event.
	if (!CanAutoEdit()) co_return false;
	OneAtATime::Turn turn = rolling_.Take();
	while (!_automatedEditor.AutomatedVideos().empty()) {
		Video video = _automatedEditor.AutomatedVideos().back().video;
		// The size shrinks with each release, so the rolls fall to the first videos of the list.
		// With 4 videos and 2 rolls, sizes 4 and 3 go out without a roll, 2 and 1 with one.
		if (static_cast<int>(_automatedEditor.AutomatedVideos().size()) <= numberOfRollsToApply) {
			const auto roll = ClipEditor::RollEdits(video.Clips());
			const std::vector<rules::EditData> edits = co_await roll;
			// This video and those before it stay in the list, which makes the result false.
			if (edits.empty()) break;
			// Should the release fail, the player finds it in the editor.
			ApplyEditsToVideo(video, edits);
			// Taken back with its points, so that the stars count for the release and show in the
			// list of released videos.
			video = _currentVideo;
		}
		const auto release = Release(video, rules::ClaimType::Normal);
		const auto paid = co_await release;
		if (!paid) break;
		_automatedEditor.Release({video, *paid});
	}
	// The turn was held over all videos, so no clip could be picked or other roll begun between
	// two of them; it ends before listeners are told.
	turn.reset();
	const std::vector<AutomatedVideo>& released = _automatedEditor.Released();
	const rules::VideoEditRewards total = AutomatedVideoEditor::GetTotalAutomatedVideosReward(released);
	if (!released.empty()) {
		AwardSystem::Instance->AddSpriteEffect(rules::AwardType::Money).AddSpriteEffect(rules::AwardType::Follower);
		VideoEvents::OnVideoReleased(total);
	}
	// Raised even if nothing was released, so that listeners replace the planned videos with the
	// real outcome, here an empty list and a total of nothing.
	VideoEvents::OnAutoEditCompleted(released, total);
	co_return _automatedEditor.AutomatedVideos().empty();
}

}  // namespace game
