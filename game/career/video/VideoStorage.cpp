#include "game/career/video/VideoStorage.h"

#include "game/account/line/DataContainer.h"
#include "game/career/video/VideoEditorThumbnailSave.h"

namespace game {
namespace {

rules::VideoEditorData& Data() {
	return DataContainer::videoEditorData;
}

}  // namespace

VideoStorage::VideoStorage() {
	for (int clip = 0; clip < ClipsCount(); ++clip) photos_.push_back(VideoEditorThumbnailSave::LoadThumbnail(clip));
}

const std::vector<rules::VideoEditorMissionData>& VideoStorage::Clips() const {
	return Data().clips;
}

int VideoStorage::ClipsCapacity() const {
	return Data().storageLimit;
}

bool VideoStorage::TryAddClip(const rules::VideoEditorMissionData& clip, const Photo& photo) {
	if (IsFull()) return false;
	const int place = static_cast<int>(photos_.size());
	VideoEditorThumbnailSave::SaveThumbnail(photo, place);
	photos_.push_back(photo ? photo : VideoEditorThumbnailSave::LoadThumbnail(place));
	Data().clips.push_back(clip);
	return true;
}

void VideoStorage::RemoveClips(std::vector<int> clips) {
	std::ranges::sort(clips, std::greater());
	for (const int clip : clips) {
		Data().clips.erase(Data().clips.begin() + clip);
		photos_.erase(photos_.begin() + clip);
	}
	VideoEditorThumbnailSave::ResetThumbnails(photos_);
}

void VideoStorage::ReplaceClips(std::vector<rules::VideoEditorMissionData> clips, const std::vector<Photo>& photos) {
	Data().clips = std::move(clips);
	photos_.assign(Data().clips.size(), nullptr);
	for (std::size_t i = 0; i < std::min(photos.size(), photos_.size()); ++i) {
		photos_[i] = photos[i];
		VideoEditorThumbnailSave::SaveThumbnail(photos[i], static_cast<int>(i));
	}
}

}  // namespace game
