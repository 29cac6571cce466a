/*
 * Checks how stored clips are cut into videos of at most the given capacity, and that the total
 * reward counts just the clips that were used.
 */
#include "game/career/video/AutomatedVideoEditor.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(AutomatedVideos, TakeTheStorageInItsOrderAndLeaveWhatIsTooFew) {
	struct Case {
		int clips, capacity;
		std::vector<int> videos;  // clips of each
	};
	// A video needs three clips: 8 with a capacity of 5 give 5 and 3, while 7 with a capacity of 3
	// give 3 and 3 and leave one, so 600 and 300 are paid.
	for (const auto& [clips, capacity, videos] :
		 {Case{7, 3, {3, 3}}, {8, 5, {5, 3}}, {2, 3, {}}, {9, 6, {6, 3}}, {0, 3, {}}}) {
		SCOPED_TRACE(clips);
		const AutomatedVideoEditor::Clips storage(static_cast<std::size_t>(clips), {{}, {}, {}, {100, 50}});
		AutomatedVideoEditor editor;
		std::vector<int> found;
		int used = 0;
		for (const auto& [video, rewards] : editor.GenerateAutomatedVideos(storage, capacity)) {
			found.push_back(video.ClipsCount());
			used += video.ClipsCount();
			EXPECT_EQ(video.Stars(), 2);
		}
		EXPECT_EQ(found, videos);
		EXPECT_EQ(AutomatedVideoEditor::GetTotalAutomatedVideosReward(editor.AutomatedVideos()),
				  (rules::VideoEditRewards{100 * used, 50 * used}));
	}
}

}  // namespace
}  // namespace game
