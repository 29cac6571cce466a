/*
 * Tests the making of videos from filmed clips: choosing, rolling for edits, releasing and being
 * paid, by hand and for the whole storage at once. Clips come in through the mission rewards, so
 * the backend knows them too. A video holds indices into the storage, and its clips stay there
 * until the release has gone through. Rolling locks a video to its clips, and the money arrives as
 * the reward screen is worked through. Several tests cut the line or have the backend refuse
 * between those steps and check that nothing is lost.
 */
#include "engine/ui/Focus.h"
#include "engine/ui/Slider.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabController.h"
#include "game/career/video/AutomatedVideosUI.h"
#include "game/career/video/VideoEditor.h"
#include "game/career/video/VideoEditorRollTimer.h"
#include "game/career/video/VideoEditorUI.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/MissionsHandler.h"
#include "rules/MissionResults.h"
#include "tests/game/account/PlayingOnline.h"

namespace game {
namespace {

class Editing : public PlayingOnline {
protected:
	Editing() {
		Player().onBoardingPhase = OnBoardingPhase::Ended;
		engine::Content::Load<engine::Template>("economy/Rewards").Spawn();
		engine::Content::Load<engine::Template>("missions/CityMissions").Spawn();
		engine::Content::Load<engine::Template>("CityInterface").Spawn();
		device->Frames(2);
	}
	// As missions do it: the backend notes the clip, then the editor gets it.
	void FilmClips(int count) {
		// Called with each mission's result, and turns its money and followers into a clip for the
		// editor.
		const auto film = [](const rules::MissionResultBase& done) {
			MissionsHandler::MissionRewardGenerated({rules::MissionGenre::Promotion,
													 rules::MissionDifficulty::Easy,
													 engine::Clock::UtcNow(),
													 {done.MoneyAmount, done.FollowersAmount}});
		};
		for (int i = 0; i < count; ++i)
			CloudFunctionsHandler::HandleMissionRewards(film, {}, rules::MissionDifficulty::Easy, false);
		// The answers arrive over the next frames, and the clips are in the storage only after
		// them.
		device->Frames(20);
	}
	VideoEditor& Editor() { return *VideoEditor::Instance; }
	// Works through the reward screen until it is free again. The limit of 20 seconds keeps a
	// screen that never ends from hanging the test.
	void LookAtRewards() {
		for (int i = 0; i < 40 && RewardsFeatureUI::Instance->IsBusy(); ++i) {
			device->Wait(0.5);
			for (const char* button : {"tapToContinue", "claim"}) {
				if (device->Sees(button)) device->Tap(button);
			}
		}
	}
};

TEST_F(Editing, AVideoOfThreeClipsWithEditsBringsMoreThanItsClips) {
	FilmClips(5);
	ASSERT_EQ(Editor().Storage().Clips().size(), 5u);
	// The numbers are places in the storage, which keeps all five clips while the video is put
	// together.
	EXPECT_TRUE(Editor().TryAddClipToVideo(4));
	EXPECT_EQ(Editor().CurrentVideo().Points(), 3);
	EXPECT_TRUE(Editor().TryAddClipToVideo(1));
	EXPECT_TRUE(Editor().TryAddClipToVideo(2));
	EXPECT_FALSE(Editor().TryAddClipToVideo(0)) << "it is full";
	EXPECT_EQ(Editor().CurrentVideo().Stars(), 2);
	// Taken before the roll, to compare with the rewards that the edits bring.
	const rules::VideoEditRewards plain = Editor().FinalRewards();

	EXPECT_EQ(VideoEditorRollTimer::UpdateRollNumber(), 2);
	ASSERT_TRUE(Await(Editor().PerformEditRoll()));
	EXPECT_EQ(VideoEditorRollTimer::UpdateRollNumber(), 1);
	EXPECT_EQ(Editor().Edits().size(), 3u);
	EXPECT_GE(Editor().CurrentVideo().Stars(), 3);
	EXPECT_GT(Editor().FinalRewards().money, plain.money);
	EXPECT_FALSE(Editor().TryRemoveClipFromVideo(1)) << "its edits belong to these clips";

	const int money = Player().Money();
	Editor().ReleaseCurrentVideo();
	LookAtRewards();
	EXPECT_GT(Player().Money(), money);
	EXPECT_EQ(Editor().Storage().Clips().size(), 2u);
	EXPECT_TRUE(Editor().CurrentVideo().Clips().empty());
}

TEST_F(Editing, OneKeyLeadsFromTheClipsToTheirRelease) {
	FilmClips(2);
	device->world.Find<VideoEditorUI>(true)->OpenVideoEditorMenu();
	device->Wait(1);
	engine::Focus& focus = engine::Focus::Current();
	// The key is the same each time. The focus has to move on to the next step by itself, and four
	// presses are enough from the clips to the release.
	for (int i = 0; i < 4; ++i) {
		focus.Press();
		device->Wait(0.3);
	}
	LookAtRewards();
	EXPECT_TRUE(Editor().Storage().Clips().empty());
}

TEST_F(Editing, ReelsAreHeardOneByOneAndAVideoCanBeRolledAgain) {
	FilmClips(4);
	device->world.Find<VideoEditorUI>(true)->OpenVideoEditorMenu();
	ASSERT_TRUE(device->Tap("quick"));
	const auto money = [&](int clip) {
		return Editor().Storage().Clips()[static_cast<std::size_t>(clip)].rewards.money;
	};
	// Quick edit puts a clip first that pays at least as much as each other one.
	for (int clip = 0; clip < 4; ++clip) EXPECT_GE(money(Editor().CurrentVideo().Clips().front()), money(clip));
	std::map<Sounds, int> heard;
	Editor().OnSoundEmitted.Add(&listener, [&](Sounds sound) { ++heard[sound]; });
	Editor().OnSoundStopped.Add(&listener, [&](Sounds) {
		// The stop comes when the third reel stands but before its own effect is heard. That makes
		// 2 effects in the first roll and 5 in the second, and both leave 2 when divided by 3.
		EXPECT_EQ(heard[Sounds::VideoEditorEffect] % 3, 2) << "it ticks until the last reel stands";
	});

	ASSERT_TRUE(device->Tap("roll"));
	device->Wait(0.5);
	// A copy, since the taps that follow try to change the video while the reels turn.
	const std::vector<int> clips = Editor().CurrentVideo().Clips();
	device->Tap("Clip");
	device->Tap("closeButton");
	EXPECT_EQ(Editor().CurrentVideo().Clips(), clips) << "they belong to the roll";
	VideoEditorUI::Instance->CloseEditorMenu();
	EXPECT_TRUE(device->Sees("reel1")) << "nobody leaves while it rolls";
	device->Wait(5);
	for (const Sounds sound : {Sounds::VideoEditorRoll, Sounds::VideoEditorEffect, Sounds::VideoEditorResult})
		EXPECT_EQ(heard[sound], 3) << engine::EnumName(sound);
	EXPECT_TRUE(device->Sees("booster"));

	// The second roll of the same video uses the last free one and brings the results heard to
	// six.
	ASSERT_TRUE(device->Tap("roll"));
	device->Wait(5);
	EXPECT_EQ(heard[Sounds::VideoEditorResult], 6);
	EXPECT_EQ(VideoEditorRollTimer::UpdateRollNumber(), 0);
	VideoEditorUI::Instance->CloseEditorMenu();
	EXPECT_FALSE(device->Sees("reel1"));
}

TEST_F(Editing, ARolledVideoIsStillThereWhenTheCityIsEnteredAgain) {
	FilmClips(3);
	Editor().QuickEdit();
	ASSERT_TRUE(Await(Editor().PerformEditRoll()));
	const int points = Editor().CurrentVideo().Points();
	// Takes the editor away and spawns the template again. Editor() then finds the new instance,
	// so clips, points and lock must have been kept outside the old one.
	Editor().Owner().Destroy();
	device->Frames(2);
	engine::Content::Load<engine::Template>("missions/CityMissions").Spawn();
	device->Frames(2);
	EXPECT_EQ(Editor().CurrentVideo().ClipsCount(), 3);
	EXPECT_EQ(Editor().CurrentVideo().Points(), points);
	EXPECT_TRUE(Editor().CurrentVideo().IsLocked());
}

TEST_F(Editing, AReleaseWhoseAnswerWasLostIsNotLost) {
	FilmClips(3);
	Editor().QuickEdit();
	const int money = Player().Money();
	Editor().ReleaseCurrentVideo();
	// Set once the release has begun, so the loss falls on the way to the reward. The money and
	// the empty storage still have to come.
	server.trouble.lostAnswers = 1;
	LookAtRewards();
	EXPECT_FALSE(RewardsFeatureUI::Instance->IsBusy()) << "there is a way out";
	EXPECT_TRUE(Editor().Storage().Clips().empty());
	EXPECT_GT(Player().Money(), money);
}

TEST_F(Editing, ARewardThatIsRefusedAgainAndAgainCanBeLeftForAnotherTime) {
	FilmClips(1);
	Editor().QuickEdit();
	Editor().ReleaseCurrentVideo();
	// More refusals than the game can use up in this test, so trying again never helps and the
	// dialog with its way out must appear.
	server.trouble.refusals = 1000;
	for (int i = 0; i < 40 && !device->Sees("DialogBox"); ++i) {
		device->Wait(0.5);
		for (const char* button : {"tapToContinue", "claim"}) device->Tap(button);
	}
	ASSERT_TRUE(device->Tap("cancel"));
	device->Wait(1);
	EXPECT_FALSE(RewardsFeatureUI::Instance->IsBusy());
	// The video is still there for a later release.
	EXPECT_EQ(Editor().CurrentVideo().ClipsCount(), 1);
}

TEST_F(Editing, TheWholeStorageIsCutAndReleasedAtOnce) {
	FilmClips(6);
	const int money = Player().Money();
	int clips = 0;
	// The sum of what the clips pay without edits, which the release below has to exceed.
	for (const auto& clip : Editor().Storage().Clips()) clips += clip.rewards.money;
	device->world.Find<VideoEditorUI>(true)->OpenVideoEditorMenu();
	device->Frames(3);
	ASSERT_TRUE(device->Tap("auto"));
	device->Wait(0.5);
	EXPECT_EQ(Editor().Storage().Clips().size(), 6u) << "nothing happens before the player says so";
	auto* rolls = device->world.Find<AutomatedVideosUI>()->Owner().FindDeep("rollsSlider")->Get<engine::Slider>();
	EXPECT_EQ(rolls->Value(), 0);
	// One free roll is spent, which edits the first of two videos and leaves one of the two rolls.
	rolls->SetValue(1);
	ASSERT_TRUE(device->Tap("releaseAll"));
	device->Wait(2);
	EXPECT_TRUE(Editor().Storage().Clips().empty());
	EXPECT_EQ(VideoEditorRollTimer::UpdateRollNumber(), 1);
	EXPECT_GT(Player().Money(), money + clips) << "the first has edits";
	const auto stored = Await(PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetUserInventory{}));
	EXPECT_EQ(Player().Money(), stored.currencies.at("MN")) << "the backend has paid it";

	while (VideoEditorRollTimer::UpdateRollNumber() > 0) VideoEditorRollTimer::ConsumeFreeRoll(engine::Clock::UtcNow());
	// The free rolls were used up behind the panel's back, so it is reset before it opens again.
	device->world.Find<AutomatedVideosUI>()->ResetAutomatedPanel();
	FilmClips(3);
	device->Frames(3);
	ASSERT_TRUE(device->Tap("auto"));
	device->Wait(2);
	EXPECT_TRUE(Editor().Storage().Clips().empty()) << "without free rolls there is nothing to choose";
}

TEST_F(Editing, WhatTheBackendRefusesStaysInTheStorage) {
	FilmClips(6);
	Editor().StartAutoEditing();
	auto release = Editor().RollAndApplyEffects(0);
	server.trouble.refusals = 1000;
	EXPECT_FALSE(Await(std::move(release)));
	// No clip may leave the storage before the backend has accepted the release.
	EXPECT_EQ(Editor().Storage().Clips().size(), 6u);
}

TEST_F(Editing, EditsOfAVideoThatCouldntBeReleasedWithTheOthersAreKept) {
	FilmClips(6);
	Editor().StartAutoEditing();
	auto release = Editor().RollAndApplyEffects(2);
	// The one frame matters: refusals set sooner would stop the draw itself, and set later they
	// could miss the release.
	device->Frames(1);  // the draw has arrived, its answer not yet
	server.trouble.refusals = 1000;
	EXPECT_FALSE(Await(std::move(release)));
	server.trouble.refusals = 0;
	EXPECT_TRUE(Editor().CurrentVideo().IsLocked());
	// What the kept edits promise has to be paid to the coin when the video is released alone.
	// Three of the six clips go with it.
	const rules::VideoEditRewards promised = Editor().FinalRewards();
	const int money = Player().Money();
	Editor().ReleaseCurrentVideo();
	LookAtRewards();
	EXPECT_EQ(Editor().Storage().Clips().size(), 3u);
	EXPECT_EQ(Player().Money(), money + promised.money);
}

}  // namespace
}  // namespace game
