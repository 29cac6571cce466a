#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "rules/Career.h"

namespace game {

struct AutomatedVideo;

// What the video editor tells of itself.
struct VideoEvents {
	static inline engine::Event<const rules::VideoEditorMissionData&> OnClipAdded;
	static inline engine::Event<int> OnVideoUpdated;  // its points: its clips or edits have changed
	static inline engine::Event<const std::vector<rules::EditData>&, const rules::VideoEditRewards&> OnEditsRolled;
	static inline engine::Event<const rules::VideoEditRewards&> OnVideoReleased;  // what was paid
	// The whole storage was released at once: what it was cut into, and what all of it was paid.
	static inline engine::Event<const std::vector<AutomatedVideo>&, const rules::VideoEditRewards&> OnAutoEditCompleted;
};

}  // namespace game
