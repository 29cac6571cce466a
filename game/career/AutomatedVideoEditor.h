#pragma once

#include <vector>

#include "game/career/ClipEditor.h"
#include "game/career/Video.h"

namespace game {

// Cuts a whole storage of clips into videos at once. Nobody in the game calls it yet: the backend would have to hear of
// each of these videos, or it would take other clips for them afterwards.
class AutomatedVideoEditor {
public:
	using Clips = std::vector<rules::VideoEditorMissionData>;

	// In the order of the storage; one or two clips that are left over stay there.
	const std::vector<Video>& GenerateAutomatedVideos(const Clips& clips, int clipCapacity);
	// For the first videos.
	const std::vector<Video>& GenerateAndApplyEdits(int numberOfEditsToApply, const ClipEditor& clipEditor);
	const std::vector<Video>& AutomatedVideos() const { return automatedVideos_; }
	bool ContainsVideos() const { return !automatedVideos_.empty(); }

	rules::VideoEditRewards GetTotalAutomatedVideosReward(const Clips& clips) const;
	std::vector<int> GetTotalUsedClips() const;
	void ResetAutomatedVideos() { automatedVideos_.clear(); }

private:
	std::vector<Video> automatedVideos_;
};

}  // namespace game
