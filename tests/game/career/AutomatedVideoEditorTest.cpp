#include "game/career/AutomatedVideoEditor.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(AutomatedVideos, TakeTheStorageInItsOrderAndLeaveWhatIsTooFew) {
	struct Case {
		int clips, capacity;
		std::vector<int> videos;  // clips of each
	};
	for (const auto& [clips, capacity, videos] :
		 {Case{7, 3, {3, 3}}, {8, 5, {5, 3}}, {2, 3, {}}, {9, 6, {6, 3}}, {0, 3, {}}}) {
		SCOPED_TRACE(clips);
		const AutomatedVideoEditor::Clips storage(static_cast<std::size_t>(clips), {{}, {}, {}, {100, 50}});
		AutomatedVideoEditor editor;
		std::vector<int> found;
		for (const Video& video : editor.GenerateAutomatedVideos(storage, capacity)) {
			found.push_back(video.ClipsCount());
			EXPECT_EQ(video.Stars(), 2);
		}
		EXPECT_EQ(found, videos);
		const int used = static_cast<int>(editor.GetTotalUsedClips().size());
		EXPECT_EQ(editor.GetTotalAutomatedVideosReward(storage), (rules::VideoEditRewards{100 * used, 50 * used}));
	}
}

TEST(AutomatedVideos, AreWorthMoreWithEdits) {
	const AutomatedVideoEditor::Clips storage(6, {{}, {}, {}, {100, 50}});
	AutomatedVideoEditor editor;
	editor.GenerateAutomatedVideos(storage, 3);
	editor.GenerateAndApplyEdits(1, ClipEditor({0, 0, 100}));  // only the best
	EXPECT_EQ(editor.AutomatedVideos()[0].Stars(), 5);
	EXPECT_EQ(editor.AutomatedVideos()[1].Stars(), 2);
	EXPECT_EQ(editor.GetTotalAutomatedVideosReward(storage).money, 3 * 300 + 300);
}

}  // namespace
}  // namespace game
