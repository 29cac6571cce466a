/*
 * Cuts the clip storage into videos of at most clipCapacity clips, in storage order, and keeps two
 * lists, those still to come and those released. GenerateAutomatedVideos starts both afresh;
 * Release then takes one off the end of the first and puts it at the front of the second, so both
 * stay in storage order.
 */
#include "game/career/video/AutomatedVideoEditor.h"

#include <algorithm>

#include "rules/VideoRewards.h"

namespace game {

using rules::VideoPoints;

const std::vector<AutomatedVideo>& AutomatedVideoEditor::GenerateAutomatedVideos(const Clips& clips, int clipCapacity) {
	automatedVideos_.clear();
	released_.clear();
	const int count = static_cast<int>(clips.size());
	for (int next = 0; count - next >= std::min(clipCapacity, VideoPoints::CLIP_REQUIREMENT_FOR_BONUS);) {
		Video video;
		for (const int end = std::min(count, next + clipCapacity); next < end; ++next) video.TryAddClip(next);
		automatedVideos_.push_back({video, video.CalculateFinalRewards(clips)});
	}
	return automatedVideos_;
}

void AutomatedVideoEditor::Release(const AutomatedVideo& last) {
	// The argument must not refer to the element at the end of automatedVideos_, which is
	// destroyed here before the copy is made.
	automatedVideos_.pop_back();
	released_.insert(released_.begin(), last);
}

rules::VideoEditRewards AutomatedVideoEditor::GetTotalAutomatedVideosReward(const std::vector<AutomatedVideo>& videos) {
	rules::VideoEditRewards total;
	for (const auto& [video, rewards] : videos) {
		total.money += rewards.money;
		total.followers += rewards.followers;
	}
	return total;
}

}  // namespace game
