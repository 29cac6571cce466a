#pragma once

#include <memory>
#include <vector>

#include "rules/Career.h"

namespace engine {
struct Sprite;
}

namespace game {

// The player's clips, each with its photo. A clip is known by its place, to the backend too. What the login loaded is
// the truth about them.
class VideoStorage {
public:
	using Photo = std::shared_ptr<const engine::Sprite>;

	VideoStorage();

	const std::vector<rules::VideoEditorMissionData>& Clips() const;
	int ClipsCount() const { return static_cast<int>(Clips().size()); }
	int ClipsCapacity() const;
	bool IsFull() const { return ClipsCount() >= ClipsCapacity(); }
	const Photo& PhotoOf(int clip) const { return photos_[static_cast<std::size_t>(clip)]; }

	// Without a photo it shows what is known of its place.
	bool TryAddClip(const rules::VideoEditorMissionData& clip, const Photo& photo);
	void RemoveClips(std::vector<int> clips);
	// In place of all that was there; each with the photo of its place, if there is one.
	void ReplaceClips(std::vector<rules::VideoEditorMissionData> clips, const std::vector<Photo>& photos);

private:
	std::vector<Photo> photos_;
};

}  // namespace game
