/*
 * Keeps the places of a video's clips and works out its points, stars and rewards from them. Once
 * AddPoints has locked it, clips can be neither added nor removed, so the edits stay with the
 * clips they were drawn for.
 */
#include "game/career/video/Video.h"

#include <algorithm>

#include "rules/VideoRewards.h"

namespace game {

bool Video::Has(int clip) const {
	return std::ranges::find(_clips, clip) != _clips.end();
}

bool Video::TryAddClip(int clip) {
	if (_isLocked || Has(clip)) return false;
	_clips.push_back(clip);
	return true;
}

bool Video::TryRemoveClip(int clip) {
	return !_isLocked && std::erase(_clips, clip) > 0;
}

void Video::AddPoints(int points) {
	// Replaces earlier roll points and does not add to them; even 0 points lock the video.
	_rollPoints = points;
	_isLocked = true;
}

int Video::GetClipPoints() const {
	return rules::VideoPoints::OfClips(ClipsCount());
}

int Video::Stars() const {
	return rules::VideoPoints::Stars(Points());
}

rules::VideoEditRewards Video::CalculateFinalRewards(const std::vector<rules::VideoEditorMissionData>& storage) const {
	rules::VideoEditRewards base;
	for (const int clip : _clips) {
		// Places are not checked here: the storage passed in must be the one the clips were picked
		// from, unchanged since.
		const rules::VideoEditRewards& rewards = storage[static_cast<std::size_t>(clip)].rewards;
		base.money += rewards.money;
		base.followers += rewards.followers;
	}
	return rules::RewardCalculator::CalculateRewards(base.money, base.followers, Stars());
}

}  // namespace game
