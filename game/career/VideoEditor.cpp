/*
 * Keeps the filmed clips and cuts them into a video that is rolled for edits and released for
 * rewards. A mission's clip enters the storage with a photo, the player picks clips into video_,
 * PerformEditRoll adds edits, and ReleaseCurrentVideo leads through the reward screen to Release,
 * which removes the used clips. The clips lie in DataContainer, and photos_ runs beside them by
 * index. Since video_ holds indices too, clips, photos and video have to change together.
 */
#include "game/career/VideoEditor.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/ScreenShot.h"
#include "game/career/VideoEditorThumbnailSave.h"
#include "game/core/Statics.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/MissionsHandler.h"
#include "game/player/CameraManager.h"
#include "rules/MissionResults.h"
#include "rules/VideoRewards.h"

namespace game {

REGISTER_COMPONENT(VideoEditor);

using rules::FreeRolls;
using rules::VideoPoints;

namespace {

constexpr float ClipFieldOfView = 10;  // degrees

// A reference into the shared data, so changes made through it are seen by whoever else reads
// DataContainer.
rules::VideoEditorData& Data() {
	return DataContainer::videoEditorData;
}

// The events are static and outlive a single editor, so their listeners have to be dropped
// separately.
const Statics::Cleaner cleaner([] {
	VideoEditor::OnClipsChanged.Clear();
	VideoEditor::OnVideoUpdated.Clear();
	VideoEditor::OnVideoReleased.Clear();
});

}  // namespace

void VideoEditor::Created() {
	Instance = this;
	// One entry for each clip, in the same order; later code uses one index for both.
	for (int clip = 0; clip < static_cast<int>(Clips().size()); ++clip)
		photos_.push_back(VideoEditorThumbnailSave::LoadThumbnail(clip));
	// The video that was being cut when the game was closed.
	if (Data().savedData && !Data().savedData->editsData.empty()) {
		// The clips and their edits are restored as a pair, as PerformEditRoll saved them.
		video_ = Data().savedData->lockedVideos;
		edits_ = Data().savedData->editsData;
	}
	MissionsHandler::MissionRewardGenerated.Add(this, &VideoEditor::AddClipToStorage);
}

// --- the storage

const std::vector<rules::VideoEditorMissionData>& VideoEditor::Clips() const {
	return Data().clips;
}

int VideoEditor::Capacity() const {
	return Data().storageLimit;
}

// With a full storage the clip is dropped without a photo or an event.
void VideoEditor::AddClipToStorage(const rules::VideoEditorMissionData& clip) {
	if (IsFull()) return;
	Photo photo;
	auto* view = CameraManager::Instance() ? CameraManager::Instance()->GetCam(CameraIDs::PlayerOut) : nullptr;
	if (ScreenShot::Instance && view) {
		ScreenShot::Instance->SetCameraPositionAndRotation(view->Owner().Position(), view->Owner().Rotation());
		ScreenShot::Instance->SetCameraFieldOfView(ClipFieldOfView);
		photo = ScreenShot::Instance->CapturePhotoSprite();
	}
	Data().clips.push_back(clip);
	// Added even when no photo could be taken, or the photos after it would belong to the wrong
	// clips.
	photos_.push_back(photo);
	// The thumbnail's number is the index of the entry just added, the same one Created loads it
	// by.
	VideoEditorThumbnailSave::SaveThumbnail(photo, static_cast<int>(photos_.size()) - 1);
	OnClipsChanged();
}

// --- the video under edit

int VideoEditor::VideoCapacity() const {
	return Data().clipCapacity;
}

// Takes an index into Clips(). A clip can be in the video only once, and a refusal changes nothing
// and sends no event.
bool VideoEditor::TryAddClipToVideo(int clip) {
	const bool in = std::ranges::find(video_, clip) != video_.end();
	if (in || IsLocked() || static_cast<int>(video_.size()) >= VideoCapacity()) return false;
	video_.push_back(clip);
	OnVideoUpdated();
	return true;
}

bool VideoEditor::TryRemoveClipFromVideo(int clip) {
	if (IsLocked() || std::erase(video_, clip) == 0) return false;
	OnVideoUpdated();
	return true;
}

// Tries the best paid clips first and leaves the limits to TryAddClipToVideo, which refuses the
// rest once the video is full. For 50, 80 and 80 money and room for two, an empty video gets clips
// 1 and 2. Equal ones keep their order, and clips chosen earlier stay in.
void VideoEditor::QuickEdit() {
	std::vector<int> best;
	for (int clip = 0; clip < static_cast<int>(Clips().size()); ++clip) best.push_back(clip);
	std::ranges::stable_sort(best, std::greater(),
							 [this](int clip) { return Clips()[static_cast<std::size_t>(clip)].rewards.money; });
	for (const int clip : best) TryAddClipToVideo(clip);
}

void VideoEditor::Clear() {
	if (IsLocked()) return;
	video_.clear();
	OnVideoUpdated();
}

int VideoEditor::Points() const {
	return VideoPoints::OfClips(static_cast<int>(video_.size())) + VideoPoints::OfEdits(edits_);
}

int VideoEditor::Stars() const {
	return VideoPoints::Stars(Points());
}

// Adds up the plain rewards of the clips and lets the calculator apply the stars, which depend on
// the number of clips and on the edits.
rules::VideoEditRewards VideoEditor::FinalRewards() const {
	rules::VideoEditRewards base;
	for (const int clip : video_) {
		const auto& rewards = Clips()[static_cast<std::size_t>(clip)].rewards;
		base.money += rewards.money;
		base.followers += rewards.followers;
	}
	return rules::RewardCalculator::CalculateRewards(base.money, base.followers, Stars());
}

// --- edits

int VideoEditor::RollCount() const {
	return FreeRolls::Left(Data().freeRolls, Data().freeRollResetTime, engine::Clock::UtcNow());
}

// Counts towards the first roll while that is still due, and after that towards both. Never below
// zero, and cut to whole minutes: 125 minutes left read 2h 5m.
std::string VideoEditor::GetRemainingTimeForNextRoll() const {
	const auto passed = engine::Clock::UtcNow() - Data().freeRollResetTime;
	const auto next = passed < FreeRolls::ForOne ? FreeRolls::ForOne : FreeRolls::ForBoth;
	const auto left = std::max(std::chrono::minutes(0), std::chrono::floor<std::chrono::minutes>(next - passed));
	return fmt::format("{}h {}m", left.count() / 60, left.count() % 60);
}

// True only when new edits have come. A roll is spent after the answer, so a failed or empty one
// costs nothing.
engine::Task<bool> VideoEditor::PerformEditRoll() {
	if (video_.empty() || IsLocked()) co_return false;
	try {
		const auto result = co_await CloudFunctionsHandler::VideoEditorRoll(video_);
		if (!result || result->editData.empty()) co_return false;
		FreeRolls::Spend(Data().freeRolls, Data().freeRollResetTime, engine::Clock::UtcNow());
		edits_ = result->editData;
		// Saved with the clips they were rolled for, so that Created can take up the same video
		// after a restart.
		Data().savedData = {video_, edits_};
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
		co_return false;
	}
	OnVideoUpdated();
	co_return true;
}

// --- the release

// The player sees what it brings first, and may then have it doubled.
void VideoEditor::ReleaseCurrentVideo() {
	if (video_.empty()) return;
	// Worked out here for display; the amounts that Release books are those in the answer.
	const rules::VideoEditRewards rewards = FinalRewards();
	AwardSystem::Instance->AddReward({static_cast<float>(rewards.money), "", rules::AwardType::Money, ""}, true)
		.AddReward({static_cast<float>(rewards.followers), "", rules::AwardType::Follower, ""}, true)
		.ShowRewards([self = engine::Ref(this)](rules::ClaimType claimType) { return self->Release(claimType); });
}

// Runs once the player has chosen how to claim. If the request fails, it returns false and leaves
// clips, edits and money as they were.
engine::Task<bool> VideoEditor::Release(rules::ClaimType claimType) {
	const auto result = co_await CloudFunctionsHandler::VideoEditorRelease(video_, claimType);
	if (!CloudFunctionsHandler::Succeeded(result)) co_return false;
	const rules::VideoEditRewards& paid = result->videoEditRewards;
	AwardSystem::Instance->IncreaseMoney(paid.money).AdjustInfluence(paid.followers);
	FirebaseAnalyticsClient::LogEvent(EventName::Uploaded_Video,
									  {{"Rating", Stars()}, {"FanReward", paid.followers}, {"CoinReward", paid.money}},
									  true);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::MN, static_cast<float>(paid.money), "ReleaseVideo", true);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::FO, static_cast<float>(paid.followers), "ReleaseVideo",
											  true);
	// This and the rating above read the video, so they must come before RemoveReleasedClips
	// empties it.
	GlobalEventSystem::Instance->CallEvent(GEvent::ReleaseVideo, {.intData = static_cast<int>(video_.size())});
	RemoveReleasedClips();
	// Sent after the removal, so that listeners find the storage and the video in their new state.
	OnClipsChanged();
	OnVideoUpdated();
	OnVideoReleased();
	co_return true;
}

void VideoEditor::RemoveReleasedClips() {
	// From the highest index down, because erasing shifts what follows. For 1 and 3, erasing 1
	// first would make 3 point at the former 4.
	std::ranges::sort(video_, std::greater());
	for (const int clip : video_) {
		Data().clips.erase(Data().clips.begin() + clip);
		photos_.erase(photos_.begin() + clip);
	}
	// The remaining clips have moved to new indices, so the thumbnails are written anew from the
	// shortened list.
	VideoEditorThumbnailSave::ResetThumbnails(photos_);
	// Otherwise Created would bring back a video whose indices now mean other clips.
	Data().savedData.reset();
	video_.clear();
	edits_.clear();
}

}  // namespace game
