/*
 * Keeps two lists in step: the clips in DataContainer::videoEditorData and their photos here,
 * where the same place means the same clip. Each change also brings the photo files up to date.
 */
#include "game/career/video/VideoStorage.h"

#include "game/account/line/DataContainer.h"
#include "game/career/video/VideoEditorThumbnailSave.h"

namespace game {
namespace {

rules::VideoEditorData& Stored() {
	return DataContainer::videoEditorData;
}

}  // namespace

VideoStorage::VideoStorage() {
	// The clips must be loaded before this runs, as their number decides how many photos are read.
	for (int clip = 0; clip < ClipsCount(); ++clip) photos_.push_back(VideoEditorThumbnailSave::LoadThumbnail(clip));
}

const std::vector<rules::VideoEditorMissionData>& VideoStorage::Clips() const {
	return Stored().clips;
}

int VideoStorage::ClipsCapacity() const {
	return Stored().storageLimit;
}

bool VideoStorage::TryAddClip(const rules::VideoEditorMissionData& clip, const Photo& photo) {
	if (IsFull()) return false;
	const int place = static_cast<int>(photos_.size());
	VideoEditorThumbnailSave::SaveThumbnail(photo, place);
	// Saving without a photo has removed the file of this place, so loading gives a stock picture.
	photos_.push_back(photo ? photo : VideoEditorThumbnailSave::LoadThumbnail(place));
	Stored().clips.push_back(clip);
	return true;
}

void VideoStorage::RemoveClips(std::vector<int> clips) {
	// From the highest place down, so that erasing doesn't move those still to go: for 1 and 3,
	// erasing 1 first would shift 3 to 2. No place may be given twice.
	std::ranges::sort(clips, std::greater());
	for (const int clip : clips) {
		Stored().clips.erase(Stored().clips.begin() + clip);
		photos_.erase(photos_.begin() + clip);
	}
	// Clips behind the removed ones have moved down, and their files have to follow.
	VideoEditorThumbnailSave::ResetThumbnails(photos_);
}

void VideoStorage::ReplaceClips(std::vector<rules::VideoEditorMissionData> clips, const std::vector<Photo>& photos) {
	Stored().clips = std::move(clips);
	// Clips beyond the given photos keep a null photo; photos beyond the clips are ignored.
	photos_.assign(Stored().clips.size(), nullptr);
	for (std::size_t i = 0; i < std::min(photos.size(), photos_.size()); ++i) {
		photos_[i] = photos[i];
		VideoEditorThumbnailSave::SaveThumbnail(photos[i], static_cast<int>(i));
	}
}

}  // namespace game
