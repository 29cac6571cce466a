#pragma once

#include <vector>

#include "rules/Career.h"

namespace game {

// Clips that are cut together, and what they are worth: by their number, and by the edits drawn for them. A clip is
// known by its place in the storage.
class Video {
public:
	const std::vector<int>& Clips() const { return _clips; }
	int ClipsCount() const { return static_cast<int>(_clips.size()); }
	bool Has(int clip) const;
	bool TryAddClip(int clip);
	bool TryRemoveClip(int clip);

	// Of its edits. From then on it keeps its clips.
	void AddPoints(int points);
	bool IsLocked() const { return _isLocked; }

	int GetClipPoints() const;
	int Points() const { return GetClipPoints() + _rollPoints; }
	int Stars() const;
	rules::VideoEditRewards CalculateFinalRewards(const std::vector<rules::VideoEditorMissionData>& storage) const;

private:
	std::vector<int> _clips;
	int _rollPoints = 0;
	bool _isLocked = false;
};

}  // namespace game
