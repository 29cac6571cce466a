/*
 * Tests the studio panel with its three tracks, by tapping the buttons as a player would and by
 * asking the studio directly for its answers. Money is set on both sides, so the backend and the
 * player's copy can be compared at the end. A last test needs no screen and walks through the
 * upgrade tables to see that they never block each other.
 */
#include "game/account/line/BackendTable.h"
#include "game/career/studio/Studio.h"
#include "game/career/studio/StudioUI.h"
#include "game/ui/UIManager.h"
#include "tests/game/account/PlayingOnline.h"

namespace game {
namespace {

class StudioScreen : public PlayingOnline {
protected:
	StudioScreen() {
		Player().onBoardingPhase = OnBoardingPhase::Ended;
		engine::Content::Load<engine::Template>("economy/Rewards").Spawn();
		engine::Content::Load<engine::Template>("missions/CityMissions").Spawn();
		engine::Content::Load<engine::Template>("CityInterface").Spawn();
		device->Frames(2);
		UIManager::Instance->OpenStudioPanel();
		device->Frames(2);
	}
	// Sets the backend to the amount and moves the player's copy by the difference, so both hold
	// the same whatever was there before.
	void GiveMoney(int amount) {
		server.GetDatabase().Do("UPDATE accounts SET MN = ?", amount);
		Player().IncreaseMoney(amount - Player().Money());
		device->Wait(1.1);
	}
	void Upgrade(const std::string& track) {
		engine::Object* button = StudioUI::Instance->Owner().FindDeep(track + "Track")->Find("upgrade");
		device->Frames(2);
		ASSERT_TRUE(engine::Pointers::Current().Tap(*button));
		device->Wait(0.3);
	}
	const rules::StudioData& Data() { return Studio::instance->StudioData(); }
};

TEST_F(StudioScreen, TellsWhatAnUpgradeBroughtAndPaysItsMoneyOnceThatWasSeen) {
	GiveMoney(2000);
	// The first studio and the first team come without a result window. From the editor on, each
	// upgrade has to be closed with its button.
	for (const char* track : {"studio", "team"}) {
		Upgrade(track);
		EXPECT_FALSE(device->Sees("UpgradeResult")) << "the first " << track << " is how the player gets one";
	}
	Upgrade("editor");
	ASSERT_TRUE(device->Tap("done"));
	Upgrade("studio");
	ASSERT_TRUE(device->Tap("done"));
	EXPECT_EQ(Player().Money(), 1600);
	Upgrade("team");
	EXPECT_EQ(Data().teamLevel, 2);
	// The team costs 200, which takes 1600 to 1400. Its reward of 200 is held back until the
	// result is closed, and then brings the money to 1600 again.
	EXPECT_EQ(Player().Money(), 1400);
	ASSERT_TRUE(device->Tap("done"));
	EXPECT_EQ(Player().Money(), 1600);
	EXPECT_FALSE(device->Sees("UpgradeResult"));

	// Two hours of earnings are there to be claimed.
	engine::Clock::SetUtc(engine::Clock::UtcNow() + std::chrono::hours(2));
	device->Wait(1.1);
	ASSERT_TRUE(device->Tap("claim"));
	device->Wait(2);
	EXPECT_GT(Player().Money(), 1600);
	EXPECT_EQ(Player().Money(),
			  Await(PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetUserInventory{})).currencies.at("MN"));
}

TEST_F(StudioScreen, SaysWhyItDoesntGrow) {
	// The order of the steps leads through the reasons one by one: no studio yet, then a studio
	// that waits for its team and editor, and then too little money once both are there.
	EXPECT_EQ(Await(Studio::instance->LevelUpTeam()), UpgradeStatus::MaxReached) << "the studio comes first";
	Upgrade("studio");
	EXPECT_EQ(Await(Studio::instance->UpgradeStudio()), UpgradeStatus::RequirmenetNotMet);
	Upgrade("team");
	Upgrade("editor");
	device->Tap("done");
	EXPECT_EQ(Await(Studio::instance->UpgradeStudio()), UpgradeStatus::NotEnoughResource);
	Player().IncreaseMoney(1000);
	// The money is there now, so what stops this upgrade is the backend. The player is told and
	// the level stays at 1.
	server.trouble.refusals = 1;
	Upgrade("studio");
	EXPECT_TRUE(device->Sees("DialogBox"));
	EXPECT_EQ(Data().studioLevel, 1);
}

// Whoever has the money reaches the end of all three.
TEST(StudioTables, LeaveNoUpgradeWaitingForever) {
	engine::Content::Open("content");
	const auto tables = ReadBackendTable<rules::StudioTables>("studio.json");
	rules::StudioData studio;
	rules::VideoEditorData editor;
	// Takes one step on a track, or returns false when the cap is reached or the requirements
	// aren't met. The reward is looked up by the old level, while the studio already holds the new
	// one when Grow runs, because level refers into it.
	const auto grow = [&](int& level, int cap, const rules::StudioTable& needs, const rules::StudioTable& rewards) {
		if (level >= cap || !rules::StudioForumlas::RequirmentsMet(needs, level, studio, 99)) return false;
		const int fans = studio.meetAndGreetLevel;
		rules::StudioForumlas::Grow(studio, editor, rewards, level++, {});
		EXPECT_LE(studio.meetAndGreetLevel, fans + 1) << "each level begins something of its own";
		return true;
	};
	// One track grows in each round, and the caps of team and editors are read anew because
	// growing can raise them. The loop ends when none can move. If that happened because two
	// tracks waited for each other, the levels below would fall short.
	while (grow(studio.studioLevel, 30, tables.LevelUpRequirments, tables.studioLevelupRewards) ||
		   grow(studio.teamLevel, studio.managerLevelCap, tables.ManagerRequirments, tables.ManagerRewards) ||
		   grow(studio.numberOfEditors, studio.editorLevelCap, {}, tables.EditorNumberRewards)) {
	}
	EXPECT_EQ(studio.studioLevel, 30);
	EXPECT_EQ(studio.teamLevel, 30);
	EXPECT_EQ(studio.numberOfEditors, 10);
	engine::Content::Close();
}

}  // namespace
}  // namespace game
