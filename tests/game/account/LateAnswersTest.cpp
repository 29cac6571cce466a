/*
 * Presses something while the backend is slow or knows more than the game, then checks that the
 * player sees what the account holds. The fixture walks into the city, gives money to both sides
 * and offers shortcuts to the screens. Where a test freezes the server, it opens the screen first,
 * sets server.trouble.frozen, presses, lets the player go on, thaws and waits before it compares
 * with Difference(). The flag stays set until the test clears it, so it has to be cleared before
 * the next screen is opened.
 */
#include "engine/ui/Button.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/GameManager.h"
#include "game/career/ClaimTrophy.h"
#include "game/career/MeetAndGreetFeature.h"
#include "game/career/studio/Studio.h"
#include "game/career/studio/StudioUI.h"
#include "game/career/video/VideoEditorUI.h"
#include "game/core/kinds/StoreSection.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/ShopMenuV2.h"
#include "game/economy/StoreItem.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopUI.h"
#include "game/economy/daily/DailyRewardMenu.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/screens/MiniGameSelfi.h"
#include "game/missions/screens/MissionSelectionUI.h"
#include "game/npc/events/GeneralNPCEventSpawn.h"
#include "game/player/GenericInteractable.h"
#include "game/player/controls/Controls.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIManager.h"
#include "rules/CurrencyForumlas.h"
#include "rules/MissionResults.h"
#include "server/Database.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

// A backend that freezes the moment the player presses something, and answers long after they have gone on.
class LateAnswers : public TheCity {
protected:
	// Somebody who can afford things, with fans in the park and clips to cut.
	void Begin() {
		Enter();
		device->Wait(1);
		GiveRiches();
		Studio& studio = *Studio::instance;
		// Each round stops at the first of the three upgrades that succeeds. If none does, the
		// assertion leaves Begin, so the loop can't go on for ever.
		while (studio.StudioData().meetAndGreetLevel < 1) {
			const bool grown = Await(studio.LevelUpTeam()) == UpgradeStatus::Success ||
							   Await(studio.AddEditor()) == UpgradeStatus::Success ||
							   Await(studio.UpgradeStudio()) == UpgradeStatus::Success;
			ASSERT_TRUE(grown);
		}
		const auto film = [](const rules::MissionResultBase& done) {
			MissionsHandler::MissionRewardGenerated({rules::MissionGenre::Promotion,
													 rules::MissionDifficulty::Easy,
													 engine::Clock::UtcNow(),
													 {done.MoneyAmount, done.FollowersAmount}});
		};
		for (int i = 0; i < 4; ++i)
			CloudFunctionsHandler::HandleMissionRewards(film, {}, rules::MissionDifficulty::Easy, false);
		// The account's experience is written directly into the database, past the game, so the
		// player is told separately in the next line.
		server.GetDatabase().Do("UPDATE accounts SET XP = 200");
		Player().IncreaseXP(200, 5);  // a level with a title
		device->Wait(4);
		// News may still turn up after the first screens are closed, hence the pause and the
		// second round.
		LeavesForTheCity();
		device->Wait(4);
		LeavesForTheCity();
		GiveRiches();
	}
	// Writes the same sums to the account and to the player, so that a later comparison starts out
	// even. Skip-its can only be changed by a difference here: with 3 in hand 17 are added, and
	// both sides have 20.
	void GiveRiches() {
		server.GetDatabase().Do("UPDATE accounts SET MN = 50000, GE = 1000, SK = 20");
		Player().SetMoney(50000);
		Player().SetGems(1000);
		Player().IncreaseSkipIts(20 - Player().SkipIts());
	}

	// The result is dereferenced unchecked, so ask only for a component that the loaded world has.
	template <class T>
	T& InCity() {
		return *device->world.Find<T>(true);
	}
	void OpenStore(StoreSection section) {
		PlayerHUD::Current()->Phone()->OpenStorePanel(section);
		device->Wait(1);
	}
	void OpenEditor() {
		InCity<VideoEditorUI>().OpenVideoEditorMenu();
		device->Wait(1);
		device->Tap("quick");
	}
	void TryOnCap() {
		InCity<ShopMenuV2>().OpenShopMenu();
		device->Wait(1);
		TryOn("Cap");
	}
	// The hat must be among the shop's items, since the iterator is dereferenced without a look at
	// the end. This selects the hat but doesn't buy it; the test taps "buy" itself.
	void TryOn(std::string_view hat) {
		const auto& hats = InCity<CustomizationShop>().Items.at(rules::Customization::Hat);
		InCity<ShopMenuV2>().ItemSelected(*std::ranges::find(hats, hat, &ShopItem::id), false);
		device->Wait(1);
	}
	// The mini game isn't played out: once the interaction has brought it up, its click and its
	// finish are called directly with true. The character is first put where the crowd stands.
	void TakePhotoWithFans() {
		auto& crowd = *MeetAndGreetFeature::Instance->Owner().GetInChildren<GeneralNPCEventSpawn>();
		Character().Owner().SetPosition(crowd.Owner().Position());
		crowd.Get<GenericInteractable>()->Interact(Character().Owner());
		device->Wait(1);
		MiniGameSelfi& game = *device->world.Find<MiniGameSelfi>();
		game.Acive = false;
		game.OnClick(&crowd.Owner(), true);
		game.OnFinish(&crowd.Owner(), true);
	}

	// Looks for the button below the card of this tier, because the name "buy" alone wouldn't say
	// which card is meant.
	void BuyBox(std::string_view tier) {
		const auto cards = device->world.FindAll<StoreItem>();
		TapOn(*(*std::ranges::find(cards, tier, &StoreItem::itemId))->Owner().FindDeep("buy"));
	}

	static void TapOn(engine::Object& button) { EXPECT_TRUE(engine::Pointers::Current().Tap(button)); }
	// The key stays down for three frames so that the game has a chance to notice it before it is
	// released.
	void Press(std::string_view key) {
		engine::Input::Current().Press(key);
		device->Frames(3);
		engine::Input::Current().Release(key);
		device->Wait(0.5);
	}
	// With the ways out that every screen has; what is only to be looked at is looked at.
	bool LeavesForTheCity() {
		// One screen may lie over another, so up to 12 rounds each try to close one. An "ok"
		// without a "cancel" is news and gets tapped; with a "cancel" it is a question, which is
		// left to the escape key so that nothing is bought or confirmed by accident.
		for (int i = 0; i < 12 && !Controls::Current().AreFree(); ++i) {
			const bool isNews = device->Sees("ok") && !device->Sees("cancel");
			const char* seen = isNews ? "ok" : "tapToContinue";
			if (device->Sees(seen)) device->Tap(seen);
			Press("<Keyboard>/escape");
		}
		return Controls::Current().AreFree();
	}
};

TEST_F(LateAnswers, HoldNobodyAndCountWhenTheyCome) {
	Begin();
	const auto tap = [this](const char* button) { return [this, button] { EXPECT_TRUE(device->Tap(button)); }; };
	// For each row, open runs while the backend still answers, and press is what has to wait for
	// its answer.
	const struct {
		const char* what;
		std::function<void()> open;
		std::function<void()> press;
	} presses[]{
		{"the day's reward", [] { PlayerHUD::Current()->OpenDailyLogin(); }, tap("claimDay")},
		{"a title", [] {}, [&] { InCity<ClaimTrophy>().Get<GenericInteractable>()->Interact(Character().Owner()); }},
		{"a car", [&] { InCity<CarShopUI>().OpenMenu(), device->Wait(1); }, tap("buy")},
		{"a hat", [&] { TryOnCap(); }, tap("buy")},
		{"a box", [&] { OpenStore(StoreSection::LootBoxes); }, [&] { BuyBox("Common"); }},
		{"a gift", [&] { OpenStore(StoreSection::DailyGift); }, tap("claimGift")},
		{"free energy", [&] { OpenStore(StoreSection::DailyGift); }, tap("claimEnergy")},
		{"the studio", [&] { UIManager::Instance->OpenStudioPanel(), device->Wait(1); },
		 [&] { TapOn(StudioUI::Instance->UpgradeStudioButton().Owner()); }},
		{"edits", [&] { OpenEditor(); }, tap("roll")},
		{"a video",
		 [&] {
			 OpenEditor();
			 device->Tap("release");
			 // The video is finished before the freeze, so that the claim alone is left without an
			 // answer. At most 20 taps lead there.
			 for (int i = 0; i < 20 && !device->Sees("claim"); ++i) device->Tap("tapToContinue"), device->Wait(0.5);
		 },
		 tap("claim")},
		{"a photo with fans", [] {}, [&] { TakePhotoWithFans(); }},
	};
	for (const auto& [what, open, press] : presses) {
		SCOPED_TRACE(what);
		open();
		// Frozen after the screen is open; otherwise the screen itself might wait for the backend.
		server.trouble.frozen = true;
		press();
		device->Wait(6);
		EXPECT_TRUE(LeavesForTheCity()) << WhatIsOpen();
		// Without this check a press that asks for nothing would pass, since both sides would
		// agree anyway.
		EXPECT_FALSE(BackendClient::Get().Unsettled().empty()) << "nothing was asked for";
		device->Wait(10);
		server.trouble.frozen = false;
		device->Wait(3);
		// The late answer may have opened a screen of its own, which must let the player go as
		// well.
		EXPECT_TRUE(LeavesForTheCity());
		device->Wait(2);
		EXPECT_EQ(Difference(), "") << "shown / held by the account";
	}
}

TEST_F(LateAnswers, BringOnceWhatWasPressedTwiceMeanwhile) {
	Enter();
	device->Wait(1);
	GiveRiches();
	LeavesForTheCity();
	const struct {
		const char* what;
		int gems;
		std::function<void()> open;
		std::function<void()> press;
	} presses[]{
		{"a box", 100, [&] { OpenStore(StoreSection::LootBoxes); }, [&] { BuyBox("Legendary"); }},
		{"new missions", MissionSelectionUI::refreshMissionPrice,
		 [&] { PlayerHUD::Current()->OpenPhoneMenu(), device->Wait(1), device->Tap("mission"), device->Wait(1); },
		 [&] { EXPECT_TRUE(device->Tap("refresh")); }},
	};
	for (const auto& [what, gems, open, press] : presses) {
		SCOPED_TRACE(what);
		// Read anew in each round, because the round before has already spent some. With 1000 gems
		// a box for 100 must leave 900; 800 would mean that both presses were paid for.
		const int before = Player().Gems();
		open();
		server.trouble.frozen = true;
		press();
		device->Wait(6);
		EXPECT_TRUE(device->Tap("ok")) << "there is no connection";
		// Pressed again while the first request is still unanswered, so both are open when the
		// server thaws.
		press();
		device->Wait(1);
		server.trouble.frozen = false;
		device->Wait(3);
		EXPECT_EQ(Player().Gems(), before - gems);
		EXPECT_EQ(Difference(), "") << "shown / held by the account";
		LeavesForTheCity();
	}
}

// Of a new level the account has the money before the player has seen it.
TEST_F(LateAnswers, ToAPurchaseTellTheBalanceAndNoRewardTwice) {
	Enter();
	device->Wait(1);
	GiveRiches();
	LeavesForTheCity();
	TryOnCap();
	// Matches the energy that the account is given below, so the comparison begins without a
	// difference there.
	Player().energy = 20;
	// Spent where this game doesn't hear of it, and its energy is nearly there.
	const engine::Utc since = engine::Clock::UtcNow() - std::chrono::seconds(355);
	// The game still shows 50000, so the answer to the purchase has to bring the true balance. A
	// point of energy takes 360 seconds and 355 have passed, which leaves 5 until the next one.
	server.GetDatabase().Do("UPDATE accounts SET MN = 40000, EN = 20, energySince = ?",
							since.time_since_epoch().count());
	EXPECT_TRUE(device->Tap("buy"));
	for (int i = 0; i < 2; ++i) {
		// Waits 1 second, then 11: the first look comes before the point of energy is due, the
		// second after it.
		device->Wait(1 + 10 * i);
		EXPECT_EQ(Difference(), "") << "shown / held by the account";
	}

	constexpr int level = 6;  // which brings money
	// Finds the least experience that gives the level. The account gets one less, so the next
	// mission's reward carries it over the edge.
	int experience = 0;
	while (rules::CurrencyForumlas::GetPlayerLevel(static_cast<float>(experience)) < level) ++experience;
	server.GetDatabase().Do("UPDATE accounts SET XP = ?", experience - 1);
	const auto celebrate = [](const rules::MissionResultBase& won) {
		AwardSystem::Instance->IncreaseXP(won.XpAmount, won.PlayerLevel);
	};
	CloudFunctionsHandler::HandleMissionRewards(celebrate, {}, rules::MissionDifficulty::Easy, false);
	// Bought right after the mission, so the purchase can report a balance that has the level's
	// money in it already. Celebrating the level must not add that money a second time.
	TryOn("Beanie");
	EXPECT_TRUE(device->Tap("buy"));
	device->Wait(8);
	LeavesForTheCity();
	EXPECT_EQ(Player().playerLevel, level);
	EXPECT_EQ(Difference(), "") << "shown / held by the account";
}

// The gift was pressed for in one city and is there in the next, whenever the backend answers.
TEST_F(LateAnswers, CountInTheNextCity) {
	Begin();
	const auto play = [this] {
		for (int i = 0; i < 60 && !(device->Sees("play") && device->Tap("play")); ++i) device->Wait(0.5);
		device->Wait(3);
		for (int i = 0; i < 60 && !IsReady(); ++i) device->Wait(0.5);
		ASSERT_TRUE(IsReady());
	};
	// In the first round the answer comes in the main menu, in the second when the next city is
	// already there.
	for (const bool answersInTheMenu : {true, false}) {
		SCOPED_TRACE(answersInTheMenu);
		// The gift is a daily one, so the second round moves the clock on by a day to claim again.
		const int day = answersInTheMenu ? 0 : 1;
		engine::Clock::SetUtc(engine::Clock::UtcNow() + std::chrono::days(day));
		OpenStore(StoreSection::DailyGift);
		server.trouble.frozen = true;
		EXPECT_TRUE(device->Tap("claimGift"));
		device->Wait(1);
		// The claim must be under way before the city is left, or the test would prove nothing.
		ASSERT_FALSE(BackendClient::Get().Unsettled().empty());
		GameManager::Instance->GoToMainMenu();
		device->Wait(3);
		if (answersInTheMenu) server.trouble.frozen = false, device->Wait(1);
		play();
		device->Wait(3);
		server.trouble.frozen = false;
		device->Wait(1);
		EXPECT_TRUE(LeavesForTheCity()) << WhatIsOpen();
		device->Wait(3);
		EXPECT_EQ(Difference(), "") << "shown / held by the account";
	}
}

}  // namespace
}  // namespace game
