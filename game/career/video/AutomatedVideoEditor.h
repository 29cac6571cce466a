#pragma once

#include <vector>

#include "game/career/video/Video.h"

namespace game {

struct AutomatedVideo {
	Video video;
	rules::VideoEditRewards rewards;
};

// Cuts a whole storage of clips into videos at once.
class AutomatedVideoEditor {
public:
	using Clips = std::vector<rules::VideoEditorMissionData>;

	// In the order of the storage; one or two clips that are left over stay there.
	const std::vector<AutomatedVideo>& GenerateAutomatedVideos(const Clips& clips, int clipCapacity);
	// The last one, with its edits and what it was paid; the others are still to come.
	void Release(const AutomatedVideo& last);
	const std::vector<AutomatedVideo>& AutomatedVideos() const { return automatedVideos_; }
	const std::vector<AutomatedVideo>& Released() const { return released_; }
	static rules::VideoEditRewards GetTotalAutomatedVideosReward(const std::vector<AutomatedVideo>& videos);

private:
	std::vector<AutomatedVideo> automatedVideos_;
	std::vector<AutomatedVideo> released_;
};

}  // namespace game
