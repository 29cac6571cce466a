#pragma once

#include <memory>
#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "rules/Awards.h"
#include "rules/Career.h"

namespace engine {
struct Sprite;
}

namespace game {

// Cuts the player's clips into videos: some clips, edits that are drawn by chance, and a release that brings money and
// followers. A clip is known by its place in the storage, to the backend too.
class VideoEditor : public engine::Component {
public:
	static inline engine::Ref<VideoEditor> Instance;
	using Photo = std::shared_ptr<const engine::Sprite>;

	// --- the storage
	const std::vector<rules::VideoEditorMissionData>& Clips() const;
	const Photo& PhotoOf(int clip) const { return photos_[static_cast<std::size_t>(clip)]; }
	int Capacity() const;
	bool IsFull() const { return static_cast<int>(Clips().size()) >= Capacity(); }
	static inline engine::Event<> OnClipsChanged;

	// --- the video under edit
	const std::vector<int>& CurrentVideo() const { return video_; }
	int VideoCapacity() const;
	bool TryAddClipToVideo(int clip);
	bool TryRemoveClipFromVideo(int clip);
	void QuickEdit();  // fills it with the best
	void Clear();
	bool IsLocked() const { return !edits_.empty(); }  // once edits were drawn
	const std::vector<rules::EditData>& Edits() const { return edits_; }
	int Points() const;
	int Stars() const;
	rules::VideoEditRewards FinalRewards() const;
	static inline engine::Event<> OnVideoUpdated;

	// --- edits
	int RollCount() const;                            // free ones
	std::string GetRemainingTimeForNextRoll() const;  // "4h 30m"
	engine::Task<bool> PerformEditRoll();

	void ReleaseCurrentVideo();
	static inline engine::Event<> OnVideoReleased;

protected:
	void Created() override;

private:
	void AddClipToStorage(const rules::VideoEditorMissionData& clip);
	engine::Task<bool> Release(rules::ClaimType claimType);
	void RemoveReleasedClips();

	std::vector<Photo> photos_;
	std::vector<int> video_;
	std::vector<rules::EditData> edits_;

	BOOST_DESCRIBE_CLASS(VideoEditor, (engine::Component), (), (), ())
};

}  // namespace game
