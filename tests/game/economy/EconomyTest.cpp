/*
 * Plays the game's economy from the player's side: rewards, levels, store, boxes, daily gifts,
 * check-ins and objectives. The fixture logs in, comes to town and spawns the reward and city
 * screens; the tests act through buttons or the systems behind them, then look at the player's
 * copy and at the backend. Most steps that grant something queue a reveal, which has to be looked
 * at before the queue goes on. Refusals, lost connections and a clock that can be set show what
 * happens when things go wrong or a day passes.
 */
#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/BoostersManager.h"
#include "game/account/profile/DailyObjectiveFetcher.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/IncreaseXpCommand.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/career/ClaimTrophy.h"
#include "game/career/LevelUpReward.h"
#include "game/career/TrophyRoadPanel.h"
#include "game/core/kinds/ShopItems.h"
#include "game/economy/Store.h"
#include "game/economy/StoreItem.h"
#include "game/economy/counters/BoostersPanel.h"
#include "game/economy/daily/CheckInManager.h"
#include "game/economy/daily/DailyLoginReward.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/economy/daily/DailyRewardMenu.h"
#include "game/economy/rewards/LootBoxItem.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/screens/MissionPanel.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/sound/SoundManager.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIMaster.h"
#include "rules/Energy.h"
#include "server/Database.h"
#include "tests/game/account/GameOnDevice.h"
#include "tests/game/ui/ScreenRoom.h"

namespace game {
namespace {

using rules::AwardType;

// A player in town with all screens, and a backend that grants and refuses.
class Economy : public GameOnDevice {
protected:
	Economy() { ComeToTown(); }

	// Run by the constructor and after each restart. The store, the level rewards and the trophy
	// box get the player by hand here, and they can be found only after their screens have been
	// spawned.
	void ComeToTown() {
		PlayFabLogin::Login({{"Town", {}}, {"Town", {}}, {}, -1, GameType::Standard}, {}, true);
		for (int i = 0; i < 300 && !engine::Scenes::Get().IsLoaded("Town"); ++i) device->Frames();
		// Past the introduction, so that its steps don't get between the tests and the screens.
		Player().onBoardingPhase = OnBoardingPhase::Ended;
		StoreSystem::Instance->dataProxy = &Player();
		engine::Content::Load<engine::Template>("economy/Rewards").Spawn();
		engine::Content::Load<engine::Template>("CityInterface").Spawn();
		device->world.Find<LevelUpReward>()->SetPlayerDataProxy(Player(), nullptr);
		device->world.Find<ClaimTrophy>()->Init(Player(), GameManager::Instance->levelAwardContainer);
		device->world.Find<DailyObjectiveHandler>()->Init();
		device->Wait(0.2);
	}
	// Asks the backend itself, to show that a balance isn't just the game's own belief. An unknown
	// currency throws.
	int AtBackend(const char* currency) {
		return Await(PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetUserInventory{})).currencies.at(currency);
	}
	// On both sides.
	void GiveGems(int amount) {
		server.GetDatabase().Do("UPDATE accounts SET GE = ?", amount);
		Player().SetGems(amount);
	}
	// Looks at what is revealed until there is no more; gives the number of taps.
	int LookAtRewards() {
		int taps = 0;
		for (int i = 0; i < 40 && RewardsFeatureUI::Instance->IsBusy(); ++i) {
			device->Wait(0.5);
			// The button is tapped when it is visible, and a tap that hits counts as one. The loop
			// gives up after 40 rounds of half a second, and the check below then reports rewards
			// that never end.
			taps += device->Sees("tapToContinue") && device->Tap("tapToContinue");
		}
		EXPECT_FALSE(RewardsFeatureUI::Instance->IsBusy());
		return taps;
	}
	Store& OpenStore(StoreSection section) {
		PlayerHUD::Current()->Phone()->OpenStorePanel(section);
		device->Wait(0.5);
		return *device->world.Find<Store>();
	}
	// The button on the card of a store's row.
	void Buy(const std::string& itemId) {
		for (StoreItem* card : device->world.FindAll<StoreItem>()) {
			// Clicks the button directly, so the card needn't be scrolled into view. An id without
			// a card does nothing, and the test notices it by the balance.
			if (card->itemId == itemId) card->Owner().FindDeep("buy")->Get<engine::Button>()->Click();
		}
		device->Wait(1);
	}
};

TEST_F(Economy, RewardsAreRevealedOneByOneAndThenTheQueueGoesOn) {
	AwardSystem& awards = *AwardSystem::Instance;
	awards.AddReward({200, "", AwardType::Money, ""}, true)
		.AddReward({300, "", AwardType::Money, ""}, true)
		.AddReward({5, "", AwardType::Gem, ""}, false);
	// The experience waits in the queue behind the rewards. It has to stay at 0 until the last of
	// them has been seen, and that is what the end of the test checks.
	EventQueue::Instance->FireEvent(std::make_unique<ShowRewardsCommand>(), false)
		.FireEvent(std::make_unique<IncreaseXpCommand>(10, 1), true);
	// 200 and 300 are shown together as 500, while the gems get a card of their own.
	EXPECT_EQ(device->TextOf("amount"), "x500") << "two of a kind are one";
	EXPECT_FALSE(device->Sees("tapToContinue")) << "there is a moment to look at it";
	device->Wait(1.7);
	EXPECT_TRUE(device->Tap("tapToContinue"));
	EXPECT_EQ(device->TextOf("amount"), "x5");

	// A booster that arrives meanwhile flies to its counter, and another reward waits until these have been seen.
	awards.Redeem({20, "", AwardType::MoneyBooster, ""});
	awards.AddReward({7, "", AwardType::Energy, ""}, false).ShowRewards();
	EXPECT_EQ(device->TextOf("amount"), "x5");
	device->Wait(1.7);
	EXPECT_TRUE(device->Tap("tapToContinue"));
	EXPECT_EQ(device->TextOf("amount"), "x7");
	EXPECT_EQ(Player().xp, 0);
	// One tap for the energy card. A higher count would mean that the booster had been given a
	// card as well.
	EXPECT_EQ(LookAtRewards(), 1);
	device->Wait(1.2);
	EXPECT_EQ(Player().xp, 10);
}

TEST_F(Economy, NoKeyReachesWhatLiesBelowARevealedReward) {
	OpenStore(StoreSection::DailyGift);
	engine::Focus& focus = engine::Focus::Current();
	// A move without direction selects something in the store, so there is a selection that the
	// reward has to take away.
	focus.Move({0, 0});
	ASSERT_TRUE(focus.Selected());
	AwardSystem::Instance->AddReward({200, "", AwardType::Money, ""}, false).ShowRewards();
	device->Wait(0.2);
	ASSERT_FALSE(device->Sees("tapToContinue"));
	// While the reward can't be dismissed yet, no selection may show, or a key press would reach
	// the store below. Later the reward's own button takes it.
	EXPECT_FALSE(focus.IsShown());
	device->Wait(3);
	ASSERT_TRUE(focus.Selected()) << "until it has a button itself";
	EXPECT_EQ(focus.Selected()->Owner().Name(), "tapToContinue");
}

TEST_F(Economy, NewcomersPickTheirFirstClothes) {
	bool chosen = false;
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.Add(&listener, [&] { chosen = true; });
	RewardsFeatureUI::Instance->ShowPackageRewards();
	device->Wait(1);
	// Refuses the first choice. The package screen has to stay usable afterwards, or the newcomer
	// would be stuck without clothes.
	server.trouble.refusals = 1;
	EXPECT_TRUE(device->Tap("package2"));
	device->Wait(0.5);
	EXPECT_TRUE(device->Tap("ok")) << "a refusal is told";
	device->Wait(0.5);
	EXPECT_TRUE(device->Tap("package2")) << "and the player can choose again";
	device->Wait(1);
	EXPECT_TRUE(chosen);
	EXPECT_EQ(device->TextOf("name"), "Holiday shirt");
	LookAtRewards();
	const auto& shirt = DataContainer::Inventory.specifytItem;
	ASSERT_TRUE(shirt) << "the avatar shop will point at it";
	// All shards are there, so the shirt is complete and not a part of one.
	EXPECT_EQ(shirt->shards, shirt->shardsRequired);
	EXPECT_TRUE(DataContainer::Inventory.CheckIfNewCustomizations(shirt->id));
}

TEST_F(Economy, ANewLevelIsCelebratedAndPaid) {
	const int gems = Player().Gems();
	// Enough experience to skip several levels at once.
	Player().IncreaseXP(500, 5);
	device->Wait(3);
	EXPECT_EQ(Player().Gems(), gems + 15) << "a title's level brings its first extra award";
	EXPECT_EQ(device->TextOf("title"), "Level 5 rewards");
	LookAtRewards();

	// A level that brings nothing holds nobody up.
	Player().playerLevel = 1;
	EventQueue::Instance->FireEvent(std::make_unique<IncreaseXpCommand>(1, 1), true);
	EventQueue::Instance->Unlock().CheckQueue();
	EXPECT_EQ(EventQueue::Instance->Waiting(), 0);
}

TEST_F(Economy, ANewLevelLetsTheWonMissionFinishItsFanfare) {
	std::set<Sounds> fanfares;
	// Looks ten times a second at the fanfares that are playing. More than one at a time fails at
	// once, and all that were heard are collected, so a level fanfare that was dropped instead of
	// delayed fails too.
	const auto listen = [&](double seconds) {
		for (double passed = 0; passed < seconds; passed += 0.1) {
			device->Wait(0.1);
			std::set<Sounds> heard;
			for (const auto& emitter : SoundManager::Instance->ActiveEmitters()) {
				if (emitter->Data()->isFanfare) heard.insert(emitter->Data()->sound);
			}
			EXPECT_LE(heard.size(), 1u);
			fanfares.insert(heard.begin(), heard.end());
		}
	};
	UIMaster::Instance().PlaySound(Sounds::MissionWinFirst);
	Player().IncreaseXP(500, 5);
	listen(10);
	EXPECT_EQ(fanfares, (std::set{Sounds::MissionWinFirst, Sounds::LevelUp}));
}

TEST_F(Economy, TheTopLevelPromisesNoFurther) {
	auto& road = *device->world.Find<TrophyRoadPanel>(true);
	// The panel is opened anew for each level, since the text is read from the open screen.
	const auto next = [&](int level) {
		Player().playerLevel = level;
		road.Open();
		device->Frames(3);
		const std::string text = device->TextOf("next");
		road.Close();
		return text;
	};
	EXPECT_EQ(next(29), "Level 30");
	EXPECT_EQ(next(30), "Max");
	// Going back from the top shows that "Max" doesn't stick.
	EXPECT_EQ(next(1), "Level 2");
}

TEST_F(Economy, ScreensFitInBothLanguages) {
	using Open = std::function<void()>;
	// Each entry opens its screen in the way the game does. Screens aren't closed in between, so
	// later ones open over earlier ones.
	const std::pair<const char*, Open> screens[] = {
		{"login streak", [&] { device->world.Find<DailyRewardMenu>(true)->LookAhead(); }},
		{"store", [&] { OpenStore(StoreSection::Offers); }},
		{"objectives", [&] { device->world.Find<MissionPanel>(true)->OpenObjectives(); }},
		{"boosters", [&] { device->world.Find<BoostersPanel>(true)->Open(); }},
		{"levels", [&] { device->world.Find<TrophyRoadPanel>(true)->Open(); }},
		{"first clothes", [] { RewardsFeatureUI::Instance->ShowPackageRewards(); }},
		{"reveal",
		 [] {
			 AwardSystem::Instance->AddReward({9500, "", AwardType::Money, ""}, false).ShowRewards();
		 }},
	};
	// With five hours left it lasts through the whole test, and the booster screen has something
	// to show.
	BoostersManager::Instance().AddBoosterToConsumable(
		{AwardType::FollowerBooster, 20, engine::Clock::UtcNow() + std::chrono::hours(5)});
	for (const auto& [name, open] : screens) {
		open();
		// 16:9, 20:9 and 4:3. With two languages and seven screens that makes 42 layouts.
		for (const glm::ivec2 size : {glm::ivec2(1920, 1080), glm::ivec2(2400, 1080), glm::ivec2(1440, 1080)}) {
			for (const int language : {1, 0}) {
				engine::Interface::Current().SetScreen(size);
				engine::Localization::Get().Select(language);
				// Gives the new size and language time to settle before anything is measured.
				device->Frames(65);
				ExpectRoom(device->world, fmt::format(" of the {} at {} in language {}", name, size.x, language),
						   static_cast<float>(size.x));
			}
		}
	}
}

TEST_F(Economy, TitlesWaitInTheirBox) {
	const auto& box = device->world.Find<ClaimTrophy>()->Owner();
	auto& place = *box.Get<GenericInteractable>();
	EXPECT_FALSE(place.CanInteract());
	// The backend has to know the same experience, as it decides whether the title may be claimed.
	server.GetDatabase().Do("UPDATE accounts SET XP = ?", 200);
	Player().IncreaseXP(200, 5);
	// Twice, because the wait in between lets further rewards come up. The box can be used once
	// they are all out of the way.
	LookAtRewards();
	device->Wait(4);
	LookAtRewards();
	ASSERT_TRUE(place.CanInteract());

	server.trouble.refusals = 1;
	place.Interact(place.Owner());
	device->Wait(0.5);
	// -1 stands for no title. The refused claim must leave it so and keep the box open for a
	// second try.
	EXPECT_EQ(Player().playerTitleIndex, -1);
	EXPECT_TRUE(device->Tap("ok"));
	place.Interact(place.Owner());
	device->Wait(1.5);
	EXPECT_EQ(Player().playerTitleIndex, 4);
	EXPECT_EQ(device->TextOf("playerTitle"), "Newcomer");
	EXPECT_TRUE(RewardsFeatureUI::Instance->IsBusy());
	LookAtRewards();
	EXPECT_FALSE(place.CanInteract());
}

TEST_F(Economy, EachDayBringsAGiftOnce) {
	DailyLoginReward& streak = *DailyLoginReward::Instance;
	PlayerHUD::Current()->OpenDailyLogin();
	ASSERT_TRUE(device->Sees("claimDay"));
	// Noted before the refusal, so that both the refused and the successful claim are measured
	// against it.
	const int money = Player().Money();
	server.trouble.refusals = 1;
	EXPECT_TRUE(device->Tap("claimDay"));
	device->Wait(0.5);
	EXPECT_EQ(Player().Money(), money);
	EXPECT_TRUE(device->Tap("ok")) << "the player is told";
	EXPECT_TRUE(streak.isClaimable);

	EXPECT_TRUE(device->Tap("claimDay"));
	device->Wait(0.5);
	EXPECT_EQ(Player().Money(), money + 1000);
	EXPECT_EQ(AtBackend("MN"), money + 1000);
	EXPECT_FALSE(device->Sees("claimDay"));
	LookAtRewards();
	PlayerHUD::Current()->OpenDailyLogin();
	EXPECT_FALSE(device->Sees("claimDay")) << "nothing to claim before tomorrow";

	// The first gift has been claimed, so the next day offers day 1.
	engine::Clock::SetUtc(*engine::FromIso("2026-02-01T00:00:05Z"));
	device->Wait(0.1);
	EXPECT_TRUE(streak.isClaimable);
	EXPECT_EQ(streak.dailyLoginData.currentDay, 1);
	// The gift of the first of February is left unclaimed. Five minutes into the next day the
	// streak still stands at 1, and at 00:10:05 it is back at 0, so the grace ends between these
	// two moments.
	engine::Clock::SetUtc(*engine::FromIso("2026-02-02T00:05:00Z"));
	device->Wait(0.1);
	EXPECT_EQ(streak.dailyLoginData.currentDay, 1) << "whoever was claiming at midnight loses nothing";
	engine::Clock::SetUtc(*engine::FromIso("2026-02-02T00:10:05Z"));
	device->Wait(0.1);
	EXPECT_EQ(streak.dailyLoginData.currentDay, 0) << "a missed day begins the streak anew";
}

TEST_F(Economy, TheStoreSellsForGemsAndTakesNoneForARefusal) {
	OpenStore(StoreSection::Resources);
	// A newcomer's gems don't reach for this, and the game must say so before asking for payment.
	Buy("money_small");
	EXPECT_TRUE(DialogMenuMaster::Instance->IsDialogActive) << "not enough gems";
	DialogMenuMaster::Instance->CloseDialog();
	device->Wait(0.5);
	GiveGems(200);

	server.trouble.refusals = 1;
	Buy("money_small");
	EXPECT_TRUE(device->Tap("pay"));
	device->Wait(0.5);
	// The gems must be back, or never gone, and no money may have come.
	EXPECT_EQ(Player().Gems(), 200);
	EXPECT_EQ(Player().Money(), 0);
	EXPECT_TRUE(device->Tap("ok"));

	// Bought through the store system this time, without the card and its question. 200 gems less
	// 20 leave 180, and the money is 1000.
	Await(StoreSystem::Instance->PurchaseMoney(0));
	EXPECT_EQ(Player().Gems(), 180);
	EXPECT_EQ(Player().Money(), 1000);
	EXPECT_EQ(AtBackend("GE"), 180);
	EXPECT_EQ(AtBackend("MN"), 1000);
	LookAtRewards();

	OpenStore(StoreSection::Boosters);
	Buy("booster_low");
	// 180 less 15. The refused second booster below has to leave this balance alone.
	EXPECT_EQ(Player().Gems(), 165);
	EXPECT_FLOAT_EQ(BoostersManager::Instance().GetBoostersAmount().storeBooster, 0.2f);
	LookAtRewards();
	Buy("booster_high");
	EXPECT_EQ(Player().Gems(), 165) << "one booster at a time";
}

TEST_F(Economy, ALootBoxFillsTheWardrobeAndTheRecycleBox) {
	// Exactly the price of one box, so the balance has to end at zero on both sides.
	GiveGems(8);
	OpenStore(StoreSection::LootBoxes);
	Buy("Common");
	EXPECT_EQ(Player().Gems(), 0);
	EXPECT_EQ(AtBackend("GE"), 0);
	// The box needs some time to appear before it can be tapped, and its contents need some more
	// to become cards.
	device->Wait(3);
	engine::Pointers::Current().TapAt(engine::Interface::Current().Screen() * 0.5f);  // the box itself
	device->Wait(4);
	const auto cards = device->world.FindAll<LootBoxItem>();
	ASSERT_FALSE(cards.empty());
	EXPECT_FALSE(DataContainer::Inventory.InventoryCustomizations.empty());
	LookAtRewards();
	// The game adds up the recycled shards by itself, so its sum has to agree with the backend's.
	EXPECT_EQ(DataContainer::recycleShards, AtBackend("RS"));
}

// The game ends so many frames after the player has asked for something. What was paid must be there afterwards, and
// what wasn't delivered must not be paid.
TEST_F(Economy, WhatIsPaidForOrWonIsThereHoweverEarlyTheGameEnds) {
	// Counts shards in the recycle box together with those of all pieces. A box may split its
	// contents either way, but the sum grows by the same amount.
	const auto shards = [] {
		int sum = DataContainer::recycleShards;
		for (const auto& [id, item] : DataContainer::Inventory.InventoryCustomizations) sum += item->shards;
		return sum;
	};
	// A price of 0 marks something won. "held" reads the player's state again at each call, since
	// a restart replaces it.
	struct Goods {
		const char* name;
		const char* currency;
		int price;
		int worth;  // of what is held, for one price
		std::function<void()> ask;
		std::function<int()> held;
	};
	const Goods all[] = {
		{"money", "GE", 20, 1000, [] { StoreSystem::Instance->PurchaseMoney(0); }, [] { return Player().Money(); }},
		{"a booster", "GE", 15, 1, [] { StoreSystem::Instance->PurchaseBoost(0); },
		 [] { return static_cast<int>(BoostersManager::Instance().consumableBoosterDatas.size()); }},
		{"a bought box", "GE", 8, 3, [] { StoreSystem::Instance->PurchaseLootboxItem(0); }, shards},
		{"a won box", "SK", 0, 3,
		 [this] {
			 // The won box has to exist at the backend before the game asks to open it.
			 server.GetDatabase().Do(
				 "INSERT INTO items(account, item, uses, bought) SELECT id, 'Common', 1, 0 FROM accounts");
			 AwardSystem::Instance->UnlockLootBox("Common");
		 },
		 shards},
		{"a gift", "SK", 1, 1, [] { StoreSystem::Instance->ClaimDaily(rules::ClaimType::SkipIts); },
		 [] { return static_cast<int>(DataContainer::dailyGiftData.claimedGifts.size()); }},
	};
	// Enough for all rounds: four times 20, 15 and 8 gems are 172, and four gifts take 4 of SK.
	server.GetDatabase().Do("UPDATE accounts SET GE = 1000, SK = 10");
	const auto restart = [this] {
		// Shutting the backend off while the program is replaced makes sure that requests still on
		// their way are lost. It has to be back before the login.
		server.trouble.unreachable = true;  // nothing that was on its way arrives
		StartProgram();
		server.trouble.unreachable = false;
		ComeToTown();
		CityPlayer::Began();
		device->Wait(0.5);
		// Rewards that were paid for but not yet seen are delivered now, so they have to be looked
		// at before anything is counted.
		LookAtRewards();
	};
	// The balances above were set behind the game's back, so it has to read them anew first.
	restart();
	for (const Goods& goods : all) {
		for (const int frames : {1, 2, 3, 5}) {
			SCOPED_TRACE(fmt::format("{}, {} frames after it was asked for", goods.name, frames));
			const int before = goods.held();
			const int balance = AtBackend(goods.currency);
			goods.ask();
			device->Frames(frames);
			restart();
			// How often it was really paid. If the balance fell from 1000 to 980 at a price of 20,
			// that is one, and 1000 money must be there; if it stayed at 1000, nothing may have
			// been added. What was won counts as paid in any case and has to arrive.
			const int bought = goods.price == 0 ? 1 : (balance - AtBackend(goods.currency)) / goods.price;
			EXPECT_EQ(goods.held() - before, bought * goods.worth);
		}
	}
}

TEST_F(Economy, FreeGiftsAndEnergyComeEachDay) {
	// Newcomers have energy already, so the gift is measured by the difference.
	const int energy = Player().energy;
	OpenStore(StoreSection::DailyGift);
	EXPECT_TRUE(device->Tap("claimEnergy"));
	device->Wait(0.5);
	EXPECT_EQ(Player().energy, energy + 10);
	EXPECT_EQ(AtBackend("EN"), energy + 10);
	LookAtRewards();
	for (int i = 0; i < 3; ++i) {
		const auto gift = Await(StoreSystem::Instance->ClaimDaily());
		EXPECT_TRUE(gift.has_value());
		LookAtRewards();
	}
	// The fourth claim brings an empty result instead of a gift, and the store stops calling for
	// attention until the day changes.
	EXPECT_FALSE(Await(StoreSystem::Instance->ClaimDaily()).has_value());
	EXPECT_FALSE(StoreSystem::Instance->HasNotifcation());
	engine::Clock::SetUtc(*engine::FromIso("2026-02-01T08:00:00Z"));
	EXPECT_TRUE(StoreSystem::Instance->HasNotifcation());
}

TEST_F(Economy, EnergyThatIsStillBeingShownIsNotCutOffByThePointThatComesBack) {
	// One point below the limit, so that a point is due to come back. The frames let the energy
	// system notice it.
	Player().energy = EnergySystem::maxEnergy - 1;
	device->Frames(2);
	// The first call grants the energy and the second only shows it. One below the limit plus 20
	// is 19 above it.
	AwardSystem::Instance->IncreaseEnergy(20).AddReward({20, "", AwardType::Energy, ""}, false).ShowRewards();
	// The returning point falls due while the reward is still on screen. It must neither cut the
	// energy down to the limit nor add to it.
	engine::Clock::SetUtc(engine::Clock::UtcNow() + rules::Energy::RechargeTime);
	device->Frames(5);
	EXPECT_EQ(Player().energy, EnergySystem::maxEnergy + 19);
	LookAtRewards();
	device->Wait(2);  // it flies to its counter
	EXPECT_EQ(EnergySystem::Instance->currentEnergy, EnergySystem::maxEnergy + 19);
}

TEST_F(Economy, TwoCheckInSpotsOfAnEventGiveABooster) {
	// Fixed places for the four spots, so that none has to be chosen in the city.
	engine::StoredSettings::SetText("CheckInDataKey", R"({"0": {"point": [5, 0, 0]}, "1": {"point": [9, 0, 0]},
		"2": {"point": [14, 0, 0]}, "3": {"point": [20, 0, 0]}})");
	CheckInManager& event = *device->world.Find<CheckInManager>();
	event.Init();
	const auto spots = [&] { return device->world.FindAll<CheckInPoint>(); };
	const auto visit = [&](int spot) {
		// The spots are searched anew for each visit, because those that are no longer on offer
		// disappear.
		for (CheckInPoint* point : spots()) {
			if (point->Index() == spot) point->Get<GenericInteractable>()->Interact(point->Owner());
		}
		device->Wait(0.5);
	};
	ASSERT_EQ(spots().size(), 4u);
	EXPECT_TRUE(event.HasNotifcation());

	server.trouble.refusals = 1;
	visit(0);
	EXPECT_TRUE(device->Tap("ok"));
	EXPECT_EQ(BoostersManager::Instance().GetBoostersAmount().checkInBooster, 0);
	visit(0);
	EXPECT_FLOAT_EQ(BoostersManager::Instance().GetBoostersAmount().checkInBooster, 0.1f) << "the first is free";

	// The second spot costs one of these, so both sides get 3.
	server.GetDatabase().Do("UPDATE accounts SET SK = ?", 3);
	Player().IncreaseSkipIts(3);
	visit(3);
	// 0.1 from the first spot and 0.2 from this one.
	EXPECT_FLOAT_EQ(BoostersManager::Instance().GetBoostersAmount().checkInBooster, 0.3f);
	EXPECT_EQ(Player().SkipIts(), 2);
	EXPECT_EQ(AtBackend("SK"), 2);
	EXPECT_EQ(spots().size(), 2u) << "the others are gone";
	EXPECT_FALSE(event.HasNotifcation());

	engine::Clock::SetUtc(*engine::FromIso("2026-02-01T01:00:00Z"));
	device->Wait(0.5);
	EXPECT_EQ(BoostersManager::Instance().GetBoostersAmount().checkInBooster, 0);
	// The new day has already been dealt with, so asking again must not reset the event a second
	// time.
	EXPECT_FALSE(event.CheckResetTime()) << "a new event has begun";
}

TEST_F(Economy, ObjectivesAskOnlyWhatThePlayerCanDo) {
	using enum rules::DailyObjectiveType;
	const auto isAsked = [](GEvent event, rules::DailyObjectiveType type, const std::vector<std::string>& taken) {
		// The choice is random, so it is repeated: an objective that can't be done may not turn up
		// in 40 draws, while one that can be done needs to turn up once.
		for (int day = 0; day < 40; ++day) {
			if (DailyObjectiveFetcher::FetchRandom(type, taken).gEvent == event) return true;
		}
		return false;
	};
	EXPECT_FALSE(isAsked(GEvent::MeetAndGreet, Earn, {}));
	// Even with another objective already taken, the draw must not fall back on one that the
	// player can't do.
	EXPECT_FALSE(isAsked(GEvent::MeetAndGreet, Earn, {"DO_Followers"})) << "rather the same once more";
	DataContainer::studioData.meetAndGreetLevel = 1;
	EXPECT_TRUE(isAsked(GEvent::MeetAndGreet, Earn, {}));

	Player().selectedCar.clear();
	EXPECT_FALSE(isAsked(GEvent::RideCar, CoreMechanic, {}));
	Player().selectedCar = "cars/Hatchback";
	EXPECT_TRUE(isAsked(GEvent::RideCar, CoreMechanic, {}));
}

TEST_F(Economy, ObjectivesOfTheDayAreCountedAndPaid) {
	DailyObjectiveHandler& day = *DailyObjectiveHandler::Instance;
	ASSERT_EQ(day.DailyObjectives().size(), 6u);
	const DailyObjective& first = *day.DailyObjectives()[0];
	// A reference to the live state, so the progress made by the events below can be read from it.
	const rules::DailyObjectiveData& state = first.dailyObjectiveData;
	EXPECT_FALSE(Await(day.ClaimDailyObjective(0))) << "not achieved yet";
	// One event for each step of the target, and the last one makes it achieved. The claim before
	// this had to fail and leave the objective open.
	for (int i = 0; i < state.target; ++i) GlobalEventSystem::Instance->CallEvent(first.gEvent, {.intData = 1});
	EXPECT_EQ(state.claimStatus, DailyObjectiveHandler::Achieved);
	EXPECT_TRUE(day.HasNotifcation());

	const int money = Player().Money();
	EXPECT_TRUE(Await(day.ClaimDailyObjective(0)));
	// The player gets the first award of the objective and its score for the week. The backend's
	// balance has to match.
	EXPECT_EQ(Player().Money(), money + static_cast<int>(day.RewardsOf(first).awards[0].intValue));
	EXPECT_EQ(AtBackend("MN"), Player().Money());
	EXPECT_EQ(day.WeeklyPoints(), day.RewardsOf(first).score);
	EXPECT_FALSE(day.HasNotifcation());
	// The points of one objective don't reach the first weekly chest, so it stays shut.
	EXPECT_FALSE(Await(day.HandleWeeklyLootBoxUnlocked(0))) << "the first chest is still far";
}

}  // namespace
}  // namespace game
