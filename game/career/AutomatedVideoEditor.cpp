/*
 * Splits a list of clips into videos, gives the first of them edits and sums up what they earn.
 * GenerateAutomatedVideos has to come first, as the other methods work on the videos it leaves in
 * automatedVideos_, and each run replaces the earlier ones.
 */
#include "game/career/AutomatedVideoEditor.h"

#include <algorithm>

namespace game {

using rules::VideoPoints;

const std::vector<Video>& AutomatedVideoEditor::GenerateAutomatedVideos(const Clips& clips, int clipCapacity) {
	automatedVideos_.clear();
	const int count = static_cast<int>(clips.size());
	// Goes on while enough clips are left for the bonus, or for a full video if that takes fewer.
	// The last video may thus hold fewer clips than clipCapacity, which has to be at least 1,
	// since next moves on only by the clips taken.
	for (int next = 0; count - next >= std::min(clipCapacity, VideoPoints::CLIP_REQUIREMENT_FOR_BONUS);) {
		Video video;
		for (const int end = std::min(count, next + clipCapacity); next < end; ++next) video.TryAddClip(next);
		automatedVideos_.push_back(video);
	}
	return automatedVideos_;
}

const std::vector<Video>& AutomatedVideoEditor::GenerateAndApplyEdits(int numberOfEditsToApply,
																	  const ClipEditor& clipEditor) {
	const auto edited = std::min<std::size_t>(automatedVideos_.size(), static_cast<std::size_t>(numberOfEditsToApply));
	for (std::size_t i = 0; i < edited; ++i)
		automatedVideos_[i].AddPoints(VideoPoints::OfEdits(clipEditor.RollEdits()));
	return automatedVideos_;
}

// The videos hold places in the list, not clips, so this has to be the same list, in the same
// order, that they were made from.
rules::VideoEditRewards AutomatedVideoEditor::GetTotalAutomatedVideosReward(const Clips& clips) const {
	rules::VideoEditRewards total;
	for (const Video& video : automatedVideos_) {
		const rules::VideoEditRewards rewards = video.CalculateFinalRewards(clips);
		total.money += rewards.money;
		total.followers += rewards.followers;
	}
	return total;
}

std::vector<int> AutomatedVideoEditor::GetTotalUsedClips() const {
	std::vector<int> used;
	for (const Video& video : automatedVideos_) used.insert(used.end(), video.Clips().begin(), video.Clips().end());
	return used;
}

}  // namespace game
