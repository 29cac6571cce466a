#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabController.h"
#include "game/career/VideoEditor.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/MissionsHandler.h"
#include "game/sound/SoundManager.h"
#include "rules/MissionResults.h"
#include "tests/game/account/PlayingOnline.h"

namespace game {
namespace {

class Editing : public PlayingOnline {
protected:
	Editing() {
		Player().onBoardingPhase = OnBoardingPhase::Ended;
		SoundManager::CreateInstance();
		SoundManager::Instance->Init();
		engine::Content::Load<engine::Template>("economy/Rewards").Spawn();
		engine::Content::Load<engine::Template>("missions/CityMissions").Spawn();
		engine::Content::Load<engine::Template>("CityInterface").Spawn();
		device->Frames(2);
	}
	// As missions do it: the backend notes the clip, then the editor gets it.
	void FilmClips(int count) {
		const auto film = [](const rules::MissionResultBase& done) {
			MissionsHandler::MissionRewardGenerated({rules::MissionGenre::Promotion,
													 rules::MissionDifficulty::Easy,
													 engine::Clock::UtcNow(),
													 {done.MoneyAmount, done.FollowersAmount}});
		};
		for (int i = 0; i < count; ++i)
			CloudFunctionsHandler::HandleMissionRewards(film, {}, rules::MissionDifficulty::Easy, false);
		device->Frames(20);
	}
	VideoEditor& Editor() { return *VideoEditor::Instance; }
};

TEST_F(Editing, AVideoOfThreeClipsWithEditsBringsMoreThanItsClips) {
	FilmClips(5);
	ASSERT_EQ(Editor().Clips().size(), 5u);
	EXPECT_TRUE(Editor().TryAddClipToVideo(4));
	EXPECT_EQ(Editor().CurrentVideo().Points(), 3);
	EXPECT_TRUE(Editor().TryAddClipToVideo(1));
	EXPECT_TRUE(Editor().TryAddClipToVideo(2));
	EXPECT_FALSE(Editor().TryAddClipToVideo(0)) << "it is full";
	EXPECT_EQ(Editor().CurrentVideo().Stars(), 2);
	const rules::VideoEditRewards plain = Editor().FinalRewards();

	EXPECT_EQ(Editor().RollCount(), 2);
	ASSERT_TRUE(Await(Editor().PerformEditRoll()));
	EXPECT_EQ(Editor().RollCount(), 1);
	EXPECT_EQ(Editor().Edits().size(), 3u);
	EXPECT_GE(Editor().CurrentVideo().Stars(), 3);
	EXPECT_GT(Editor().FinalRewards().money, plain.money);
	EXPECT_FALSE(Editor().TryRemoveClipFromVideo(1)) << "its edits belong to these clips";

	const int money = Player().Money();
	Editor().ReleaseCurrentVideo();
	for (int i = 0; i < 40 && RewardsFeatureUI::Instance->IsBusy(); ++i) {
		device->Wait(0.5);
		for (const char* button : {"tapToContinue", "claim"}) {
			if (device->Sees(button)) device->Tap(button);
		}
	}
	EXPECT_GT(Player().Money(), money);
	EXPECT_EQ(Editor().Clips().size(), 2u);
	EXPECT_TRUE(Editor().CurrentVideo().Clips().empty());
}

}  // namespace
}  // namespace game
