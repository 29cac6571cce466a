/*
 * Plays missions from the first step to the reward and checks what the player is told, shown, paid
 * and left with. CityMissions spawns two templates and moves missions on by sending events, asking
 * the server for what was paid. MissionsInTheCity works in the loaded city, with its people, shop,
 * map, arrow and screens. A test hands a mission to MissionsInitializer, lets frames or seconds
 * pass so that others can react, and reads the running one from initializedMissions. That list,
 * the player's account and the stored settings are shared by all these steps, so the order of
 * calls matters, above all where the program is started anew in the middle.
 */
#include <set>

#include "engine/base/StoredSettings.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/input/Input.h"
#include "engine/physics/RigidBody.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Sound.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "engine/vehicle/Car.h"
#include "game/account/profile/BoostersManager.h"
#include "game/account/profile/DailyObjective.h"
#include "game/account/profile/DailyObjectiveEvents.h"
#include "game/career/video/VideoEditor.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/ICity.h"
#include "game/economy/ToolsShop.h"
#include "game/economy/ToolsShopUI.h"
#include "game/missions/ActiveMissions.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionReward.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTaskKinds.h"
#include "game/missions/MissionUtilities.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/city/FindMissionTarget.h"
#include "game/missions/city/ItemHighlight.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/city/NpcChase.h"
#include "game/missions/offers/MissionFetcher.h"
#include "game/missions/offers/RandomMissionGenerator.h"
#include "game/missions/screens/DailyObjectiveCompletedUI.h"
#include "game/missions/screens/MissionCardData.h"
#include "game/missions/screens/MissionHUD.h"
#include "game/missions/screens/MissionSelectionUI.h"
#include "game/missions/screens/QuickMissionPopup.h"
#include "game/missions/tasks/PurchaseCarTask.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/player/things/Slippery.h"
#include "game/player/things/Throwable.h"
#include "game/player/things/ThrowableBox.h"
#include "game/start/WorldManager.h"
#include "game/ui/UIManager.h"
#include "game/ui/UIMaster.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/map/WorldMapMenu.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/world/KeysArea.h"
#include "tests/game/account/PlayingOnline.h"
#include "tests/game/missions/MissionsInTheCity.h"

namespace game {
namespace {

// Purchases are only announced here, by Buy, so a mission can be led through its stages without a
// shop or a car. Running and ExperienceAtBackend show the two ends of it: the mission in memory
// and what the server has booked.
class CityMissions : public PlayingOnline {
protected:
	CityMissions() { EnterMissions(); }
	// Stands apart from the constructor because tests call it again after StartProgram and
	// ComeToTown, when the spawned objects have to be made anew. Onboarding is ended before the
	// templates are spawned, so that they already find it so.
	void EnterMissions() {
		Player().onBoardingPhase = OnBoardingPhase::Ended;
		engine::Content::Load<engine::Template>("economy/Rewards").Spawn();
		engine::Content::Load<engine::Template>("missions/CityMissions").Spawn();
		device->Frames(2);
	}
	// First one certain car, then any other.
	std::shared_ptr<MissionData> TwoCars() {
		auto mission = std::make_shared<MissionData>();
		mission->_missionId = "7";
		mission->missionName = "CityWalk_Name";
		// Each car gets a stage of its own, so the order counts. Buying Bus, Van, Bus leaves the
		// mission at stage 0, moves it to stage 1 and then ends it.
		for (const char* car : {"Van", ""}) {
			auto task = std::make_shared<PurchaseCarTask>();
			task->carName = car;
			mission->stages.push_back({{task}});
		}
		return mission;
	}
	// Sends just the event: no money is taken and no car appears. The two frames let the mission
	// go to its next stage or end before the caller looks at it.
	void Buy(const std::string& car) {
		GlobalEventSystem::Instance->CallEvent(GEvent::CarPurchased, {.stringData = car});
		device->Frames(2);
	}
	// Asks the server rather than the player's data in memory, so it proves that the experience
	// was really booked. A reply without this currency makes at() throw, which fails the test
	// instead of counting as 0.
	int ExperienceAtBackend() {
		return Await(PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetUserInventory{})).currencies.at("XP");
	}
	// Gives null once no mission runs, so it serves as a yes or no as well. Ask again after each
	// step instead of keeping the pointer, since the list empties when the mission ends.
	const Mission* Running() {
		const auto& running = MissionsInitializer::Instance->initializedMissions;
		return running.empty() ? nullptr : running.front().Get();
	}
};

TEST_F(CityMissions, LeadThroughTheirStagesToMoneyFollowersAndAClip) {
	// Both are noted before the start, because the start itself takes energy. Money must come out
	// unchanged even after the win.
	const int money = Player().Money(), energy = Player().energy;
	MissionsInitializer::Instance->LoadAndInitialize(TwoCars());
	device->Frames(5);
	ASSERT_TRUE(Running());
	EXPECT_LT(Player().energy, energy);
	// One mission at a time: as long as this one runs, no other may be loaded.
	EXPECT_FALSE(MissionsInitializer::Instance->CanLoadMission());
	Buy("Bus");
	EXPECT_EQ(Running()->currentStage, 0) << "not the one that was asked for";
	Buy("Van");
	EXPECT_EQ(Running()->currentStage, 1);
	Buy("Bus");
	EXPECT_FALSE(Running());
	Pass(1);
	ASSERT_EQ(VideoEditor::Instance->Storage().Clips().size(), 1u);
	const auto& clip = VideoEditor::Instance->Storage().Clips().front();
	EXPECT_GT(clip.rewards.money, 0);
	EXPECT_GT(clip.rewards.followers, 0);
	EXPECT_EQ(Player().Money(), money) << "it comes with the video";
}

// Experience counts as soon as a mission is won, the rest comes with its clip.
TEST_F(CityMissions, PayWhatTheirOffersPromise) {
	// Fourteen missions are won in a row, and every third would otherwise wait for an ad.
	DataContainer::SkipAds = true;
	for (int won = 0; won < 14; ++won) {
		const auto offer = TwoCars();
		// Goes round the three difficulties while the level rises: wins 0, 1, 2, 3 give 0, 1, 2,
		// 0. So the promises are checked for different pairs of level and difficulty.
		offer->missionDifficulty = static_cast<rules::MissionDifficulty>(won % 3);
		// Worked out before the mission begins, as the offer would show it. Winning can raise the
		// level, and asking afterwards could give the numbers of the next level.
		const MissionReward promised = MissionReward::Of(*offer);
		const int level = Player().playerLevel;
		// Every start costs energy, so it is filled up each round; otherwise the later missions
		// might not begin.
		Player().energy = 30;
		MissionsInitializer::Instance->LoadAndInitialize(offer);
		device->Frames(5);
		rules::VideoEditRewards paid;
		// The listener writes into paid, which lives for one round only. It therefore has to be
		// removed before the round ends, or the next clip would be written into a variable that is
		// gone.
		MissionsHandler::MissionRewardGenerated.Add(
			&listener, [&](const rules::VideoEditorMissionData& clip) { paid = clip.rewards; });
		// Read after the start and before the first purchase, so the difference below is what this
		// one mission brought.
		const int before = ExperienceAtBackend();
		for (const char* car : {"Van", "Bus"}) Buy(car);
		Pass(2);
		MissionsHandler::MissionRewardGenerated.RemoveAll(&listener);
		SCOPED_TRACE(fmt::format("level {}", level));
		EXPECT_EQ(ExperienceAtBackend() - before, promised.xp);
		EXPECT_EQ(paid.money, promised.money);
		// Followers are promised as a range and drawn from it, so both ends are checked, while
		// experience and money must match exactly.
		EXPECT_GE(paid.followers, promised.followers.lowest);
		EXPECT_LE(paid.followers, promised.followers.highest);
	}
	// Watches over the test itself: if fourteen wins no longer reached level 5, the rounds above
	// would pass without having tried the higher levels.
	EXPECT_GE(Player().playerLevel, 5) << "where the level counts";
}

TEST_F(CityMissions, KeepTheirPromiseWhenABoosterEndsAndTheGameIsClosedMeanwhile) {
	using namespace std::chrono_literals;
	// Three values tell the story: plain without the booster, promised with it, and what is paid
	// at the end. The reward has to be settled when the mission starts, not when it is won.
	const auto offer = TwoCars();
	const int plain = MissionReward::Of(*offer).xp;
	// The booster costs 15, and the account gets just that much directly in the database, so that
	// the purchase can go through.
	server.GetDatabase().Do("UPDATE accounts SET GE = 15");
	const rules::protocol::PurchaseItem booster{"VTE_CatalogV1", "booster_low", "GE", 15, "VTE_Boosters_Store"};
	Await(PlayFabBridge::AsyncPlayFabMethod(booster));
	BoostersManager::Instance().AddBoosterToConsumable(
		{rules::AwardType::StoreBooster, 20, engine::Clock::UtcNow() + 1h});
	// Has to be asked while the booster runs and before the start. The check after it makes sure
	// that the booster changes the number at all, or the rest would prove nothing.
	const MissionReward promised = MissionReward::Of(*offer);
	ASSERT_GT(promised.xp, plain);
	MissionsInitializer::Instance->LoadAndInitialize(offer);
	device->Frames(5);

	// The booster ends after one hour and the clock jumps six, so it is long over when the program
	// starts again. The clock is set first, so that the new start already sees the later time.
	engine::Clock::SetUtc(engine::Clock::UtcNow() + 6h);
	StartProgram();
	ComeToTown();
	EnterMissions();
	EXPECT_EQ(MissionReward::Of(*offer).xp, plain);
	// Here the two ways part: Of counts afresh and finds no booster, OfRunning goes by what was
	// kept when the mission started.
	EXPECT_EQ(MissionReward::OfRunning(*offer).xp, promised.xp);
	// The offer tells what the mission is, the saved entry how far it had come and what was
	// promised. If nothing had been saved, at(0) would throw and fail the test.
	MissionsInitializer::Instance->LoadLeftMission(offer, ActiveMissions::Load().missionDataHolder.at(0));
	device->Frames(5);
	for (const char* car : {"Van", "Bus"}) Buy(car);
	Pass(2);
	// Nothing else earns experience in this test, so the whole stock can be compared and no
	// earlier value is needed.
	EXPECT_EQ(ExperienceAtBackend(), promised.xp);
}

TEST_F(CityMissions, GoOnWhereTheyWereThoughTheirFileIsDamaged) {
	engine::Log::Recorder log;
	const auto offer = TwoCars();
	MissionsInitializer::Instance->LoadAndInitialize(offer);
	device->Frames(5);
	// Brings the mission to stage 1. A mission that merely began anew would stand at stage 0, so
	// the two can be told apart below.
	Buy("Van");
	// The file is spoilt right before each restart, so the new start has to cope with it; the
	// second text breaks off in the middle of its JSON. The second round also shows that what was
	// recovered in the first was saved well enough to be recovered again.
	for (const char* damaged : {"", R"({"missionDataHolder":[{"mis)"}) {
		engine::Files::Write(PlayFabLogin::OwnFile("MissionSave.Text"), damaged);
		StartProgram();
		ComeToTown();
		EnterMissions();
		const auto left = ActiveMissions::Load().missionDataHolder;
		ASSERT_EQ(left.size(), 1u) << damaged;
		MissionsInitializer::Instance->LoadLeftMission(offer, left.front());
		device->Frames(5);
		ASSERT_TRUE(Running());
		EXPECT_EQ(Running()->currentStage, 1);
	}
	Buy("Bus");
	EXPECT_FALSE(Running());
	// Winning has to clear whatever Load falls back on as well. Otherwise spoiling the file now
	// would bring the finished mission back.
	engine::Files::Write(PlayFabLogin::OwnFile("MissionSave.Text"), "{");
	EXPECT_TRUE(ActiveMissions::Load().missionDataHolder.empty()) << "it was won";
}

TEST_F(CityMissions, ThatFailBeginAnewWithoutWhatWasDone) {
	const auto data = TwoCars();
	MissionFailReason reason{};
	MissionsHandler::OnMissionFailed.Add(&listener, [&](Mission*, MissionFailReason why) { reason = why; });
	MissionsInitializer::Instance->LoadAndInitialize(data);
	device->Frames(5);
	Buy("Van");
	// Noted after the start, when the price has been paid. If it is still the same after
	// LoadFailedMission, the second try took nothing.
	const int energy = Player().energy;
	// Calls the event itself, as a timer that ran out would, so the test need not wait for one.
	// The mission is ended by those who listen to it.
	MissionsHandler::OnMissionFailed(MissionsInitializer::Instance->initializedMissions.front(),
									 MissionFailReason::TimerExpired);
	device->Frames(2);
	EXPECT_EQ(reason, MissionFailReason::TimerExpired);
	EXPECT_FALSE(Running());
	MissionsInitializer::Instance->LoadFailedMission(data);
	device->Frames(5);
	ASSERT_TRUE(Running());
	EXPECT_EQ(Running()->currentStage, 0);
	EXPECT_EQ(Player().energy, energy) << "the second try is free";
	// The running mission must count on a copy of its tasks. If it counted in the data it was made
	// from, the second try would begin with the van already bought.
	EXPECT_EQ(data->stages[0].tasks[0]->progress, 0) << "what is written stays as it is";
	Buy("Van");
	EXPECT_EQ(Running()->currentStage, 1);
}

TEST_F(CityMissions, OnOfferStayTheSameUntilOneIsDone) {
	const auto& list = engine::Content::Load<MissionList>("Missions");
	// Gathers the ids in the order of the offers, so comparing two lists also notices offers that
	// merely changed places.
	const auto names = [](const MissionFetcher& fetcher) {
		std::vector<std::string> found;
		for (const auto& offer : fetcher.GetCurrentMissions()) found.push_back(offer->_missionId);
		return found;
	};
	MissionFetcher today(list);
	const auto offered = names(today);
	EXPECT_EQ(offered.size(), 4u);
	// A second fetcher shares nothing with the first but the list and the stored settings, so
	// equal names mean that the offers were saved and read back.
	MissionFetcher tomorrow(list);
	EXPECT_EQ(names(tomorrow), offered);
	// Only the ended one makes room, and its place is filled at once. The fresh fetcher below must
	// see the same four, so the change has to be stored right away too.
	tomorrow.OnMissionEnded(*tomorrow.GetCurrentMissions().front());
	EXPECT_EQ(names(tomorrow).size(), 4u);
	EXPECT_EQ(names(MissionFetcher(list)), names(tomorrow));

	// Text that cannot be read must count as if nothing were stored: four offers are drawn anew
	// instead of none.
	engine::StoredSettings::SetText(ConstStrings::PlayerPrefsKeys::MissionFetcher, "{broken");
	EXPECT_EQ(names(MissionFetcher(list)).size(), 4u) << "there are new ones";
}

// As an earlier build may have stored them. One that is under way can still be gone on with.
TEST_F(MissionsInTheCity, OnOfferThatCannotBeWonAreReplaced) {
	const auto& list = engine::Content::Load<MissionList>("Missions");
	// Set before the missions are judged, so that what counts as hopeless does not hang on the
	// level the account happens to have.
	Player().playerLevel = 1;
	const auto cannotBeWon = [](const auto& mission) { return !MissionUtilities::CanBeOffered(*mission); };
	std::vector<std::string> hopeless;
	for (const auto& mission : list.missions) {
		// The settings keep offers by their place in the list, not by their id, hence IndexOf. For
		// places 3 and 8 the stored text below becomes {"fetchedMissions": [3, 8]}; the doubled
		// braces are how fmt writes single ones.
		if (cannotBeWon(mission)) hopeless.push_back(std::to_string(list.IndexOf(mission->_missionId)));
	}
	ASSERT_GE(hopeless.size(), 2u);
	engine::StoredSettings::SetText(ConstStrings::PlayerPrefsKeys::MissionFetcher,
									fmt::format(R"({{"fetchedMissions": [{}, {}]}})", hopeless[0], hopeless[1]));
	const auto underway = list.missions[static_cast<std::size_t>(std::stoi(hopeless[1]))];
	// Makes the second hopeless one count as under way, as if it had been started and left. That
	// is the only thing that sets it apart from the first.
	ActiveMissions::Save({{ActiveMissions::Describe(*underway)}});

	MissionFetcher fetcher(list);
	// Of the two stored offers the first is dropped, so the one under way moves to the front, and
	// three that can be won fill up the four. That leaves exactly one that cannot.
	fetcher.ReplaceHopeless();
	const auto offers = fetcher.GetCurrentMissions();
	EXPECT_EQ(offers.size(), 4u);
	EXPECT_EQ(offers.front(), underway);
	EXPECT_EQ(std::ranges::count_if(offers, cannotBeWon), 1);
	// Being under way was its only right to stay. Once it has ended, it must not come back, nor
	// another like it.
	fetcher.OnMissionEnded(*underway);
	EXPECT_EQ(fetcher.GetCurrentMissions().size(), 4u);
	EXPECT_EQ(std::ranges::count_if(fetcher.GetCurrentMissions(), cannotBeWon), 0);
}

// Whoever takes one must be able to read and to finish it.
TEST_F(CityMissions, SayWhatThereIsToDo) {
	const auto& list = engine::Content::Load<MissionList>("Missions");
	// A copy, because the tutorial and random missions are added to it and the loaded list is
	// shared.
	MissionList::Missions all = list.missions;
	all.insert(all.end(), list.tutorialMissions.begin(), list.tutorialMissions.end());
	const RandomMissionGenerator generator(list.randomMissionData);
	// What chance makes differs each time, so one or two would show little. Two hundred give rare
	// combinations a chance to turn up as well.
	for (int i = 0; i < 200; ++i) all.push_back(generator.GenerateMission({}));
	const auto isEntry = [](const std::string& key) { return engine::Localization::Get().Has("MissionStrings", key); };
	// Counts the places in a text that wait for a value by filling each with a mark and counting
	// the marks: a text that uses both 0 and 1 gives 2. This holds as long as the texts themselves
	// contain no such mark.
	const auto gaps = [](const std::string& key) {
		const std::string text = engine::Localization::Get().Text("MissionStrings", key, {{"0", "#"}, {"1", "#"}});
		return std::ranges::count(text, '#');
	};
	for (const auto& mission : all) {
		SCOPED_TRACE(mission->missionName);
		EXPECT_TRUE(isEntry(mission->missionName));
		EXPECT_TRUE(isEntry(mission->description));
		EXPECT_FALSE(mission->stages.empty());
		for (const MissionStage& stage : mission->stages) {
			EXPECT_FALSE(stage.tasks.empty());
			for (const auto& task : stage.tasks) {
				EXPECT_TRUE(isEntry(task->des)) << task->des;
				// A task may hand over more values than its text uses, but not fewer, or the
				// player would read a sentence with a hole in it.
				EXPECT_GE(std::ssize(task->TextOfOffer(*mission).arguments), gaps(task->des)) << task->des;
				EXPECT_GT(task->threshold, 0);
				// Reads as "if it needs a timer, it has a time limit"; tasks without a timer may
				// leave the limit at zero.
				EXPECT_TRUE(!task->requiresTimer || task->TimeLimit > 0);
			}
		}
	}
}

TEST_F(MissionsInTheCity, CanAllBeTakenAndGivenUp) {
	for (const auto& data : engine::Content::Load<MissionList>("Missions").missions) {
		SCOPED_TRACE(data->missionName);
		MissionsInitializer::Instance->LoadAndInitialize(data);
		device->Wait(1);
		ASSERT_FALSE(Running().empty());
		// Kept as a number while the mission still runs, because the mission is gone when its icon
		// is looked for on the map.
		const int icon = Running().front()->missionID;
		MissionsHandler::OnMissionFailed(Running().front(), MissionFailReason::TimerExpired);
		device->Wait(0.5);
		EXPECT_TRUE(Running().empty());
		EXPECT_FALSE(WorldMap::Instance->Icons().contains(icon));
	}
}

TEST_F(MissionsInTheCity, MadeByChanceAreAboutPeopleWhoCanBeKnockedDown) {
	const RandomMissionGenerator generator(engine::Content::Load<MissionList>("Missions").randomMissionData);
	std::set<RoleSpecificNpc> people;
	for (int i = 0; i < 500; ++i) {
		const auto mission = generator.GenerateMission({});
		for (const auto& person : mission->roleSpecificNpcData) people.insert(person.roleSpecificNpc);
	}
	// The set holds each person once, however often they are drawn. More than thirty shows that
	// the draws were spread widely enough for the loop below to mean something.
	EXPECT_GT(people.size(), 30u);
	for (const RoleSpecificNpc person : people) {
		auto& npc = *NpcsManager::Instance()->CreateRoleSpecificNpc(static_cast<int>(person)).Get<NpcController>();
		npc.Damage(CityPlayer::Character()->Owner());
		EXPECT_TRUE(npc.Life().isKnocked) << engine::EnumName(person);
	}
}

TEST_F(MissionsInTheCity, HaveTheShopPointAtWhatIsStillToBeBought) {
	auto mission = std::make_shared<MissionData>();
	mission->missionName = "CityWalk_Name";
	const auto buy = std::make_shared<PurchaseItemTask>();
	buy->equipmentIndex = Equipments::Apple;
	const auto hit = std::make_shared<ThrowableTask>();
	hit->throwableType = ThrowableType::Book;
	// Both tasks belong to one stage, so both are open at once. The shop first points at the book,
	// although the apple is listed before it; once a book lies in the city, only the apple is left
	// to point at.
	mission->stages.push_back({{buy, hit}});
	Player().SetMoney(100);
	MissionsInitializer::Instance->LoadAndInitialize(mission);
	device->Wait(1);
	const ToolsShop& shop = *KeysArea::Instance->toolsShop;
	ASSERT_EQ(shop.specifytItem, Equipments::Book);
	engine::Content::Load<engine::Template>("items/Book")
		.Spawn(CityPlayer::Character()->Owner().Position() + glm::vec3(1, 0.2f, 0), {1, 0, 0, 0});
	device->Wait(1);
	EXPECT_TRUE(shop.isSpecifytItem);
	EXPECT_EQ(shop.specifytItem, Equipments::Apple);
	MissionsHandler::OnMissionFailed(Running().front(), MissionFailReason::TimerExpired);
	device->Wait(1);
	EXPECT_FALSE(shop.isSpecifytItem);
}

// What lies where nobody walks is of no use.
TEST_F(MissionsInTheCity, ToMakePeopleSlipTellHowABananaDoesIt) {
	Take("SlipperyWhenFunny_Name");
	ASSERT_FALSE(Running().empty());
	// Either text will do, since both tell the player to get hold of the thing first. It is kept
	// to see that the peel below changes nothing and the banana in the hand does.
	const std::string way = TaskText();
	EXPECT_TRUE(way == "PickUpItem" || way == "BuyThing") << way;
	EXPECT_TRUE(NavigationManager::Instance->Guides(NavigationManager::Goal::Mission));
	const glm::vec3 here = CityPlayer::Character()->Owner().Position();
	engine::Content::Load<engine::Template>("items/BananaPeel").Spawn(here + glm::vec3(0, 0, 5), {1, 0, 0, 0});
	device->Wait(0.2);
	EXPECT_EQ(TaskText(), way);
	auto& banana = engine::Content::Load<engine::Template>("items/Banana").Spawn(here, {1, 0, 0, 0});
	CityPlayer::Character()->Get<Player_Pick>()->PickUp(*banana.Get<Throwable>(), banana);
	device->Wait(1);
	EXPECT_EQ(TaskText(), "LayBeforeFeet");
}

TEST_F(MissionsInTheCity, TellOfObjectivesOneAfterTheOtherAndNotOverAScreen) {
	const auto* banner = engine::World::Current().Find<DailyObjectiveCompletedUI>(true);
	ASSERT_TRUE(banner);
	const auto isTold = [banner] { return banner->Owner().Find("banner")->IsActive(); };
	DailyObjective done;
	done.description = "HitTask";
	// The gift's screen would hold the focus and keep the banner away, so it has to be gone first.
	// The check after it names whatever is still open.
	TakeDailyGift();
	ASSERT_FALSE(engine::Focus::Current().Area()) << engine::Focus::Current().Area()->Owner().Name();
	int heard = 0;
	// The banner's sound is counted, because the banner looks the same for both objectives and by
	// sight one long showing could not be told from two.
	UIMaster::Instance().OnSoundEmitted.Add(&listener, [&](Sounds sound) { heard += sound == Sounds::PaperRollUI; });
	for (int i = 0; i < 2; ++i) DailyObjectiveEvents::DailyObjectiveFinished(done);
	device->Wait(0.5);
	EXPECT_TRUE(isTold());
	ASSERT_TRUE(device->Tap("phoneButton"));
	device->Wait(0.2);
	EXPECT_FALSE(isTold());
	// Counted anew from here. The first banner was cut short by the phone and must be told again,
	// then the second follows, which makes 2; if the interrupted one were lost, it would be 1.
	heard = 0;
	ASSERT_TRUE(device->Tap("homeBar"));
	device->Wait(10);
	EXPECT_EQ(heard, 2) << "each by itself";
	EXPECT_FALSE(isTold());

	DailyObjectiveEvents::DailyObjectiveFinished(done);
	device->Wait(0.5);
	ASSERT_TRUE(device->Tap("phoneButton"));
	// Claimed while the phone still covers the banner, so it is waiting to be told again. Claiming
	// has to take it out of that queue.
	DailyObjectiveEvents::OnDailyObjectiveClaimed(15);
	ASSERT_TRUE(device->Tap("homeBar"));
	device->Wait(1);
	EXPECT_FALSE(isTold()) << "it is claimed already";

	// Switched on by hand in place of really winning a mission. The objective has to wait behind
	// it and be told as soon as it goes, not be dropped.
	engine::Object& end = *MissionHUD::Instance->Owner().FindDeep("won");
	end.SetActive(true);
	DailyObjectiveEvents::DailyObjectiveFinished(done);
	device->Wait(1);
	EXPECT_FALSE(isTold()) << "it would lie over how the mission ended";
	end.SetActive(false);
	device->Wait(1);
	EXPECT_TRUE(isTold());
}

TEST_F(MissionsInTheCity, OfferTheNextOneWhereNoScreenIsOpen) {
	TakeDailyGift();
	engine::World::Current().Find<QuickMissionPopup>(true)->Show(
		*engine::Content::Load<MissionList>("Missions").missions.front(), {});
	device->Wait(1);
	EXPECT_TRUE(device->Sees("QuickMission"));
	// Held for half a second and let go, so that the game sees a whole key press. It gives the
	// focus an area, and this must not be taken for an open screen, which would hide the offer.
	engine::Input::Current().Press("<Keyboard>/tab");
	device->Wait(0.5);
	engine::Input::Current().Release("<Keyboard>/tab");
	ASSERT_TRUE(engine::Focus::Current().Area());
	EXPECT_TRUE(device->Sees("QuickMission")) << "keys lead to it";
	ASSERT_TRUE(device->Tap("phoneButton"));
	device->Wait(1);
	EXPECT_FALSE(device->Sees("QuickMission"));
}

TEST_F(MissionsInTheCity, ToBuyACarTellThatTheyAreWonOnceTheDealersScreenIsGone) {
	TakeDailyGift();
	const auto& missions = engine::Content::Load<MissionList>("Missions").tutorialMissions;
	MissionsInitializer::Instance->LoadAndInitialize(
		*std::ranges::find(missions, "FirstCar_Name", &MissionData::missionName));
	device->Wait(1);
	// Opens the dealer's screen without walking there. Buying closes it again, and only then may
	// the message about the win show, or it would lie under the screen.
	KeysArea::Instance->carDealerShipInteractable->Interact(CityPlayer::Character()->Owner());
	device->Wait(1);
	ASSERT_TRUE(device->Tap("buy"));
	device->Wait(1);
	ASSERT_FALSE(device->Sees("CarDealership"));
	EXPECT_TRUE(device->Sees("won"));
	ASSERT_TRUE(device->Tap("phoneButton"));
	device->Wait(0.5);
	EXPECT_FALSE(device->Sees("won")) << "it goes for whatever the player opens";
}

TEST_F(MissionsInTheCity, ToHitSomethingTellTheKeyForIt) {
	Take("BinDay_Name");
	const engine::Object& hint = *UIManager::Instance->PlayerUIControls()->FindDeep("hints")->Find("hit");
	EXPECT_TRUE(hint.IsSwitchedOn());
	PutIntoHands("items/Ball");
	EXPECT_TRUE(hint.IsSwitchedOn()) << "they can smack all the same";
	MissionsHandler::OnMissionFailed(Running().front(), MissionFailReason::TimerExpired);
	device->Wait(1);
	// The flag is static and so outlives the mission. Unless it is cleared at the end, the hint
	// would go on into the next mission.
	EXPECT_FALSE(PlayerOnScreenControls::tellsHowToHit);
}

// It is paid for, and what has been done stays done.
TEST_F(MissionsInTheCity, GoOnWhenTheGameWasClosedInTheMiddle) {
	const auto& list = engine::Content::Load<MissionList>("Missions");
	// One less than this is stored further down, so the mission must not be the first of the list.
	const int place = list.IndexOf(Named("BinDay_Name")->_missionId);
	engine::StoredSettings::SetText(ConstStrings::PlayerPrefsKeys::MissionFetcher,
									fmt::format(R"({{"fetchedMissions": [{}]}})", place));
	Take("BinDay_Name");
	// Taken after the start has been paid for. Both returns below are measured against it, so
	// neither going on nor the free try may cost anything.
	const int energy = Player().energy;
	for (const char* bin : {"one", "another"})
		GlobalEventSystem::Instance->CallEvent(
			GEvent::InteractableHit, {.intData = static_cast<int>(InteractableType::TrashCan), .stringData = bin});
	ASSERT_EQ(Running().front()->Stage().tasks.front()->progress, 2);
	// As after a new one was written before it.
	engine::StoredSettings::SetText(ConstStrings::PlayerPrefsKeys::MissionFetcher,
									fmt::format(R"({{"fetchedMissions": [{}]}})", place - 1));

	// Starts the program and answers the question whether to go on. Before that answer nothing may
	// run, hence the check that the list is empty; the gift has to be cleared away first, as it
	// lies over the question.
	const auto comeBack = [&] {
		StartProgram();
		EnterCity();
		MissionSelectionUI::Instance->Initialize();
		EXPECT_TRUE(Running().empty());
		TakeDailyGift();
		device->Wait(2);
		EXPECT_TRUE(device->Tap("ok"));
		device->Wait(1);
		EXPECT_EQ(Player().energy, energy);
	};
	// The stored offer now names another mission, so this one can only be found through its own
	// save. Progress 2 shows that the two bins were kept as well.
	comeBack();
	ASSERT_FALSE(Running().empty());
	EXPECT_EQ(Running().front()->Name(), "BinDay_Name");
	EXPECT_EQ(Running().front()->Stage().tasks.front()->progress, 2);

	// Closed while a free try is offered.
	Running().front()->Fail(MissionFailReason::ObjectiveFailed);
	device->Wait(1);
	// This time the mission had failed before the program was closed. The same question brings it
	// back, but as a new try: the same name with progress 0.
	comeBack();
	ASSERT_FALSE(Running().empty());
	EXPECT_EQ(Running().front()->Name(), "BinDay_Name");
	EXPECT_EQ(Running().front()->Stage().tasks.front()->progress, 0);
}

TEST_F(MissionsInTheCity, LeftInTheMiddleAreGoneOnWithOnceForNothing) {
	const int place = engine::Content::Load<MissionList>("Missions").IndexOf(Named("BinDay_Name")->_missionId);
	engine::StoredSettings::SetText(ConstStrings::PlayerPrefsKeys::MissionFetcher,
									fmt::format(R"({{"fetchedMissions": [{}]}})", place));
	Take("BinDay_Name");
	const int energy = Player().energy;
	StartProgram();
	EnterCity();
	MissionSelectionUI::Instance->Initialize();
	// The same taps as TakeDailyGift but without its last two seconds, in which the question about
	// the left mission could come up. The test wants to reach the phone before that.
	for (const char* button : {"claimDay", "tapToContinue"}) {
		device->Wait(3);
		device->Tap(button);
	}
	for (const char* button : {"phoneButton", "mission"}) {
		ASSERT_TRUE(device->Tap(button)) << "before the game asks";
		device->Wait(0.5);
	}
	ASSERT_TRUE(engine::Pointers::Current().Tap(MissionSelectionUI::Instance->GetAcceptButton()->Owner()));
	device->Wait(1);
	ASSERT_FALSE(Running().empty());
	EXPECT_EQ(Running().front()->Name(), "BinDay_Name");
	// Accepting it on the phone must know the left mission as well and not charge for it a second
	// time.
	EXPECT_EQ(Player().energy, energy);

	Running().front()->Abandon();
	// Long enough for the question to appear if it were still waiting. Going on through the phone
	// has to settle it.
	device->Wait(4);
	EXPECT_FALSE(DialogMenuMaster::Instance->IsDialogActive) << "that one is over";
}

TEST_F(MissionsInTheCity, StayOnOfferWhileTheyRunWhateverElseIsNew) {
	const auto& list = engine::Content::Load<MissionList>("Missions");
	MissionFetcher fetcher(list);
	const auto running = fetcher.GetCurrentMissions().front();
	MissionsInitializer::Instance->LoadAndInitialize(running);
	device->Wait(1);
	ASSERT_FALSE(Running().empty());
	// Drawing new offers must neither drop the running mission nor add it a second time, hence
	// exactly one with its id among the four.
	fetcher.Refresh();
	const auto offers = fetcher.GetCurrentMissions();
	EXPECT_EQ(offers.size(), 4u);
	EXPECT_EQ(std::ranges::count(offers, running->_missionId, &MissionData::_missionId), 1);
	fetcher.OnMissionEnded(*running);
	EXPECT_EQ(fetcher.GetCurrentMissions().size(), 4u);
}

// They may still come to it.
TEST_F(MissionsInTheCity, LeadWhoeverHasNoMoneyForAThingToTheShop) {
	Player().playerLevel = 5;
	Player().SetMoney(0);
	EXPECT_TRUE(MissionUtilities::CanBeOffered(*Named("SpecialDelivery_Name")));
	Take("SpecialDelivery_Name");
	device->Wait(2);
	ASSERT_FALSE(Running().empty());
	EXPECT_EQ(TaskText(), "BuyThing");
	// Compares the object itself, not its name or place: the task has to lead to this very shop.
	EXPECT_EQ(Running().front()->Stage().tasks.front()->Target(), &KeysArea::Instance->toolsShop->Owner());
}

TEST_F(MissionsInTheCity, LetOnlyThoseCryWhoCountOnce) {
	// Makes a new person for each call, puts them into the park, sends the event as if it had
	// happened to them and tells what they do right after. A new one each time keeps an earlier
	// mood from showing through.
	const auto afterwards = [&](GEvent event) {
		NpcController& npc = *NpcsManager::Instance()->CreateRoleSpecificNpc(1).Get<NpcController>();
		npc.SetArea(Area::Park);
		GlobalEventSystem::Instance->CallEvent(event, {.npcController = &npc, .throwableType = ThrowableType::Apple});
		return npc.Activity->CurrentAction();
	};
	DataContainer::SkipAds = true;  // every third mission would wait for one
	Take("StreetParty_Name");
	EXPECT_NE(afterwards(GEvent::NpcDance), NpcAction::Cry);
	EXPECT_EQ(Running().front()->Stage().tasks.front()->progress, 1);
	// Each mission is given up before the next is taken, as only one can run.
	Running().front()->Abandon();
	Take("FreshFruit_Name");
	EXPECT_NE(afterwards(GEvent::NpcHitByThrowable), NpcAction::Cry);
	Running().front()->Abandon();
	Take("RushHour_Name");
	EXPECT_NE(afterwards(GEvent::NpcKnocked), NpcAction::Cry);
	Running().front()->Abandon();
	Take("WakeThePark_Name");
	// The counterpart to the three above: here the person does cry, which shows that crying would
	// have been noticed there.
	EXPECT_EQ(afterwards(GEvent::NpcKnocked), NpcAction::Cry);
}

TEST_F(MissionsInTheCity, PointAtWhatIsToBeBought) {
	Take("BananaRepublic_Name");
	auto* shop = device->world.Find<ToolsShopUI>(true);
	shop->OpenMenu(shop->Owner());
	device->Wait(0.5);
	const engine::Object* arrow = shop->Owner().FindDeep("specified");
	ASSERT_TRUE(arrow && arrow->IsActive());
	const auto* cell = engine::RectTransform::Of(*arrow->Parent());
	// Both points are turned into screen positions before they are compared, because the arrow and
	// the cell each measure from their own origin.
	const glm::vec2 place = engine::RectTransform::Of(*arrow)->ToScreen({0, 0});
	EXPECT_LT(glm::distance(place, cell->ToScreen(cell->Size())), 100) << "in the corner of its cell";
	shop->CloseMenu();
}

TEST_F(MissionsInTheCity, LeadWhoeverIsAtHomeToTheDoor) {
	ASSERT_TRUE(CityPlayer::Character()->inHouse);
	Take("WakeThePark_Name");
	device->Wait(2);
	const auto& arrow = NavigationManager::Instance->_missionArrow;
	ASSERT_TRUE(arrow && NavigationManager::Instance->Guides(NavigationManager::Goal::Mission));
	// For a direction of length 1, a z below -0.5 means within 60 degrees of straight ahead along
	// negative z. An arrow that led right to the park would point the other way.
	EXPECT_LT(arrow->Forward().z, -0.5f) << "the street lies before the house, the park far behind it";
}

TEST_F(MissionsInTheCity, StrikeOutWhatIsDoneBeforeTheNextTaskComes) {
	Take("CityWalk_Name");
	const auto* task = device->world.Find<MissionCardData>()->Owner().Find("details/task/text")->Get<engine::Label>();
	const std::string first = task->Text();
	EXPECT_FALSE(task->IsStruck());
	MissionTask& done = *Running().front()->Stage().tasks.front();
	// Finishes the task by hand. The progress is set first, so that whoever hears the two events
	// already finds the task done.
	done.progress = 1;
	done.OnTaskFinished();
	done.OnTaskProgressChanged(Running().front(), &done);
	// The old text must still be there, struck out, after 0.9 seconds, and the next one by 1.9.
	// The change has to fall between the two; a different pause on the card needs both waits
	// looked at.
	device->Wait(0.9);
	EXPECT_EQ(task->Text(), first);
	EXPECT_TRUE(task->IsStruck());
	device->Wait(1);
	EXPECT_NE(task->Text(), first);
	EXPECT_FALSE(task->IsStruck());
}

TEST_F(MissionsInTheCity, FollowTheLanguageToTheLastWord) {
	Take("WakeThePark_Name");
	device->Wait(2);
	ASSERT_FALSE(Running().empty());
	const auto* task = device->world.Find<MissionCardData>()->Owner().Find("details/task/text")->Get<engine::Label>();
	// Knows only the plain letters a to z. The bytes of other scripts in UTF-8 lie outside both
	// ranges, so a single word left untranslated gives itself away.
	const auto isLatin = [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); };
	EXPECT_TRUE(std::ranges::any_of(task->Text(), isLatin)) << task->Text();
	engine::Localization::Get().Select(0);
	EXPECT_FALSE(std::ranges::any_of(task->Text(), isLatin)) << task->Text();
}

TEST_F(MissionsInTheCity, WhereNobodyMaySlipAreLostWithTheFirst) {
	Take("CleanHands_Name");
	ASSERT_FALSE(Running().empty());
	// One slip, sent without saying who it was, is enough: the mission forbids it and must not
	// wait for a second.
	GlobalEventSystem::Instance->CallEvent(GEvent::NpcSlip);
	device->Frames(2);
	EXPECT_TRUE(Running().empty());
}

// The only egg there is: in the hand, then on the pavement, then where nobody can reach it.
TEST_F(MissionsInTheCity, LeadBackToWhatWasThrownAndEndWhenItIsLost) {
	MissionFailReason reason{};
	MissionsHandler::OnMissionFailed.Add(&listener, [&](Mission*, MissionFailReason why) { reason = why; });
	const auto& layouts = engine::Content::Load<MissionList>("Missions").randomMissionData.missionsToRandomize;
	// Works on a copy, since the layouts are shared by everyone who loads the list.
	auto mission =
		std::make_shared<MissionData>(**std::ranges::find(layouts, "RL_Parcel_Name", &MissionData::missionName));
	mission->uniqueItemsRequired.front().equipment = Equipments::Trophy;
	// Copying the mission copies only the pointers to its tasks, so the task is copied as well
	// before it is changed. Otherwise the layout in the shared list would change with it.
	const auto task = std::dynamic_pointer_cast<ThrowableTaskGeneric>(CopyOf(*mission->stages[1].tasks.front()));
	task->throwableType = ThrowableType::Reward;
	mission->stages[1].tasks = {task};
	MissionsInitializer::Instance->LoadAndInitialize(mission);
	device->Wait(1);
	ASSERT_FALSE(Running().empty());
	Throwable& trophy = *Running().front()->uniqueItems.at("I_0");
	Player_Pick& hands = *CityPlayer::Character()->Get<Player_Pick>();
	// Having it in the hand is what the first stage asks for, so the mission goes on to stage 1,
	// whose task was altered above.
	hands.PickUp(trophy, trophy.Owner());
	device->Wait(1);
	ASSERT_EQ(Running().front()->currentStage, 1);
	EXPECT_EQ(TaskText(), "TaskDesc_AtTarget");

	// The stage stays the same but its text goes back a step: whoever has laid the thing down must
	// fetch it before throwing.
	hands.Drop();
	device->Wait(1);
	EXPECT_EQ(TaskText(), "PickUpItem");
	const NavigationManager& navigation = *NavigationManager::Instance;
	EXPECT_TRUE(navigation.Guides(NavigationManager::Goal::Mission));

	auto& eggs = engine::Content::Load<engine::Template>("items/EggBox").Spawn(hands.Owner().Position(), {1, 0, 0, 0});
	hands.PickUp(*eggs.Get<Throwable>(), eggs);
	device->Wait(1);
	EXPECT_GT(hands.countSupply, 0);
	EXPECT_EQ(TaskText(), "EmptyHandsFirst") << "of something else";
	for (const Throwable* box : MissionSystem::instance->GetThrowables(ThrowableType::Box))
		EXPECT_FALSE(box->Get<ThrowableBox>()) << "nobody is led to eggs who needs a box";
	hands.Drop();

	trophy.Get<ItemHighlight>()->Destroy();  // once it has lain for a second it hovers, and only there
	// Without this it would fall back to the ground, where it could be reached again. Held at 8
	// above, it is lost for good, and as it is the only one, the mission has to fail.
	trophy.Get<engine::RigidBody>()->SetKinematic(true);
	trophy.Owner().SetPosition(trophy.Owner().Position() + glm::vec3(0, 8, 0));
	device->Wait(3);
	EXPECT_TRUE(Running().empty());
	EXPECT_EQ(reason, MissionFailReason::ObjectiveFailed);
}

TEST_F(MissionsInTheCity, ShowOnTheMapWhereTheBoughtThingLies) {
	Take("BananaRepublic_Name");
	KeysArea::Instance->toolsShop->BuyItem(0);
	device->Wait(1);
	WorldMapMenu::instance->Owner().SetActive(true);
	device->Wait(1);
	const auto& icons = WorldMap::Instance->Icons();
	// An icon's object may already be gone while its entry is still there, so it is checked before
	// its name is asked.
	const auto icon =
		std::ranges::find_if(icons, [](const auto& each) { return each.second && each.second->Name() == "Banana"; });
	ASSERT_NE(icon, icons.end());
	EXPECT_TRUE(icon->second->Get<Icon>()->iconColor->GetSprite());
}

TEST_F(MissionsInTheCity, ForEggsAreServedByABoxOfThemAlsoBetweenTwoThrows) {
	Take("EggsForBreakfast_Name");
	ASSERT_FALSE(Running().empty());
	EXPECT_EQ(TaskText(), "PickUpItem");
	Player_Pick& hands = *CityPlayer::Character()->Get<Player_Pick>();
	auto& eggs = engine::Content::Load<engine::Template>("items/EggBox").Spawn(hands.Owner().Position(), {1, 0, 0, 0});
	hands.PickUp(*eggs.Get<Throwable>(), eggs);
	device->Wait(1);
	EXPECT_EQ(TaskText(), "ThrowAtMany");
	hands.CallThrowAction();
	// Stops at the first frame with an empty hand, the short gap before the next egg comes out of
	// the box. Waiting a fixed time would step over that gap and prove nothing.
	for (int i = 0; i < 60 && hands._isHolding; ++i) device->Frames(1);
	ASSERT_FALSE(hands._isHolding);
	EXPECT_EQ(TaskText(), "ThrowAtMany");
}

TEST_F(MissionsInTheCity, ToBeDrivenAreWonByCarAndOnlyByCar) {
	const auto& car = engine::Content::Load<engine::Template>("cars/Hatchback").Spawn({60, 0.3f, 120}, {1, 0, 0, 0});
	CityPlayer::SetCar(car.GetInChildren<engine::Car>(true));
	Take("DriveThrough_Name");
	// Looks the place up each time it is asked, through the task that is running then, so it has
	// to be used while the driving task is still the first of its stage.
	const auto goal = [] {
		return Running().front()->Stage().tasks.front()->missionTargetLocation->Owner().Position();
	};
	ICity::Current->ShouldTeleportPlayer = true;
	// Two steps from the goal but on foot. Being there must not count, and the arrow leads to the
	// car instead.
	ICity::Current->TeleportPlayer(goal() + glm::vec3(2, 0.2f, 0));
	device->Wait(2);
	EXPECT_EQ(Running().front()->currentStage, 0);
	EXPECT_EQ(TaskText(), "GetIntoCar");
	const auto led = [] { return NavigationManager::Instance->ThingOf(NavigationManager::Goal::Mission); };
	EXPECT_EQ(led(), &CityPlayer::Car()->Owner());
	// Set by hand, as though the player had gone indoors. The car cannot be entered from there, so
	// the arrow must lead somewhere else first; it is set back before getting in.
	CityPlayer::Character()->inHouse = true;
	device->Wait(1);
	EXPECT_EQ(TaskText(), "GoOutToCar");
	EXPECT_NE(led(), &CityPlayer::Car()->Owner()) << "nobody gets in there";
	CityPlayer::Character()->inHouse = false;

	Controls::Current().Sit(Controls::Seat::Driving);
	device->Wait(1);
	EXPECT_EQ(TaskText(), "DriveToPlace");
	// Moves the car and not the player. With the player at the wheel this wins the stage, which
	// walking there did not.
	CityPlayer::Car()->Owner().SetPosition(goal() + glm::vec3(0, 0.3f, 0));
	device->Wait(1);
	EXPECT_EQ(Running().front()->currentStage, 1);
}

TEST_F(MissionsInTheCity, BeginOnACleanStreet) {
	const glm::vec3 here = CityPlayer::Character()->Owner().Position();
	engine::Content::Load<engine::Template>("items/BananaPeel").Spawn(here + glm::vec3(0, 0, 5), {1, 0, 0, 0});
	Take("StreetParty_Name");
	EXPECT_TRUE(device->world.FindAll<Slippery>().empty()) << "else old ones would win missions, or lose them";
}

// One blow would count for both.
TEST_F(MissionsInTheCity, HaveNobodyStandInThoseWhomTheLastOneLeftBehind) {
	// Copies the places, not the people, because those may be gone once the mission is given up.
	const auto people = [] {
		std::vector<glm::vec3> places;
		for (const auto& npc : Running().front()->npcEvents.at("E_0")->npcs) places.push_back(npc->Owner().Position());
		return places;
	};
	Take("PhotoBomb_Name");
	const auto before = people();
	ICity::Current->ShouldTeleportPlayer = true;
	// Three steps away, so that the person is in sight when the mission ends and therefore may not
	// vanish.
	ICity::Current->TeleportPlayer(before.front() + glm::vec3(3, 0.2f, 0));
	device->Wait(2);
	// Counts who stands within 0.3 of the first person's old place, passing over those who are
	// gone or switched off. Two would mean that the new mission put somebody into the one left
	// behind.
	const auto standing = [&] {
		return std::ranges::count_if(NpcsManager::Instance()->Npcs(), [&](const auto& npc) {
			return npc && npc->Owner().IsActive() && glm::distance(npc->Owner().Position(), before.front()) < 0.3f;
		});
	};
	Running().front()->Abandon();
	device->Wait(1);
	ASSERT_EQ(standing(), 1) << "whoever is seen stays";
	Take("PhotoBomb_Name");
	EXPECT_EQ(standing(), 1);
}

TEST_F(MissionsInTheCity, LeaveThePlayerWhatTheyHold) {
	Take("BinDay_Name");
	PutIntoHands("items/Drum");
	EXPECT_EQ(TaskText(), "PutDownFirst") << "nobody smacks with a drum";
	Running().front()->Abandon();
	device->Wait(1);
	EXPECT_TRUE(CityPlayer::Character()->Get<Player_Pick>()->pickedItem);
}

TEST_F(MissionsInTheCity, LeaveTheirThingsToWhoeverPicksThemUp) {
	const auto pickUp = [](engine::Object& thing) -> engine::Object& {
		CityPlayer::Character()->Get<Player_Pick>()->PickUp(*thing.Get<Throwable>(), thing);
		return thing;
	};
	// The thing is the player's when it is still there, hangs on their figure and no longer bears
	// the mission's mark. With the mark left on, a later clean-up could take it out of their
	// hands.
	const auto isPlayers = [](const engine::Object& thing) {
		return thing.IsActive() && thing.IsWithin(CityPlayer::Character()->Owner()) && !thing.Get<MissionThing>();
	};
	Take("LostTrophies_Name");
	const engine::Object& trophy = pickUp(engine::World::Current().Find<FindMissionTarget>()->Owner());
	Running().front()->Abandon();
	device->Wait(1);
	EXPECT_TRUE(isPlayers(trophy)) << "else it lies in the city for ever once it is put down";

	CityPlayer::Character()->Get<Player_Pick>()->Drop();
	Take("CleanCity_Name");
	engine::Object& litter = engine::World::Current().Find<MissionThing>()->Owner();
	Running().front()->Abandon();
	// The other way round from the trophy: this is picked up only after the mission was given up,
	// and must be freed from it even then.
	pickUp(litter);
	MissionSystem::instance->ForceCleanUp();  // as another try at the next mission does
	EXPECT_TRUE(isPlayers(litter));
}

TEST_F(MissionsInTheCity, KnowThePlayerFromTheirParkedCar) {
	const glm::vec3 toolShop(47.5f, 0.3f, 51.5f);
	const auto& car = engine::Content::Load<engine::Template>("cars/Hatchback").Spawn(toolShop, {1, 0, 0, 0});
	// The player's car stands at the shop while they themselves are elsewhere with the coffee. If
	// the car were taken for the player, having the coffee in hand would be enough to end the
	// mission.
	CityPlayer::SetCar(car.GetInChildren<engine::Car>(true));
	Take("CoffeeRun_Name");
	Player_Pick& hands = *CityPlayer::Character()->Get<Player_Pick>();
	auto& coffee =
		engine::Content::Load<engine::Template>("items/Coffee").Spawn(hands.Owner().Position(), {1, 0, 0, 0});
	hands.PickUp(*coffee.Get<Throwable>(), coffee);
	device->Wait(1);
	ASSERT_FALSE(Running().empty()) << "it isn't there yet";
	EXPECT_TRUE(NavigationManager::Instance->Guides(NavigationManager::Goal::Mission));
}

TEST_F(MissionsInTheCity, ThatForbidSomethingGoOnLeadingThePlayer) {
	for (const char* mission : {"SafetyFirst_Name", "CleanHands_Name"}) {
		Take(mission);
		// Kept only to be compared, as the thing itself may be gone later. Once it is in the
		// player's hands, the arrow has to lead on to something else.
		const auto* can = NavigationManager::Instance->ThingOf(NavigationManager::Goal::Mission);
		PutIntoHands("items/OilContainer");
		EXPECT_NE(NavigationManager::Instance->ThingOf(NavigationManager::Goal::Mission), can) << mission;
		Running().front()->Abandon();
		CityPlayer::Character()->Get<Player_Pick>()->Drop();
		device->Wait(1.5);
	}
}

TEST_F(MissionsInTheCity, WhoeverIsHitFromAfarRunsToo) {
	Take("ThiefInTheCity_Name");
	engine::Ref<NpcChase> thief = device->world.Find<NpcChase>();
	ASSERT_TRUE(thief);
	const glm::vec3 start = thief->Owner().Position();
	// The player stays where they are, so it can only be the blow that sets the thief running and
	// not their coming near.
	thief->Get<NpcController>()->Damage(CityPlayer::Character()->Owner());
	device->Wait(7);
	EXPECT_GT(glm::distance(thief->Owner().Position(), start), 5);
	EXPECT_FALSE(thief->Get<NpcController>()->Life().isKnocked) << "or no blow would count";
}

TEST_F(MissionsInTheCity, AThiefWaitsForWhoeverIsCalledToAFriend) {
	Take("ThiefInTheCity_Name");
	device->world.Find<NpcChase>()->Get<NpcController>()->Damage(CityPlayer::Character()->Owner());
	device->Wait(0.5);
	// Stands for the player elsewhere and is what the camera follows. If the chase went on
	// meanwhile, it could pull the camera back to the thief.
	engine::Object& figure = device->world.Create("The player's figure there");
	CameraManager::Instance()->SetTarget(&figure, CameraIDs::PlayerOut);
	Controls::Current().Sit(Controls::Seat::Away);
	// Long enough for a chase that didn't wait to end. The camera must still be on the figure
	// afterwards and the mission still running.
	device->Wait(90);
	EXPECT_EQ(CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Follow(), &figure) << "they see the city";
	EXPECT_FALSE(Running().empty()) << "nobody loses a mission to their friends";
	Controls::Current().Sit(Controls::Seat::OnFoot);
	// Ends as soon as the mission does, after 120 seconds at the latest. Nobody follows the thief,
	// so getting away is how it ends.
	for (int i = 0; i < 120 && !Running().empty(); ++i) device->Wait(1);
	EXPECT_TRUE(Running().empty()) << "the chase goes on";
}

TEST_F(MissionsInTheCity, AThiefRunsOnceThePlayerIsNearAndGetsAwayInTheEnd) {
	MissionFailReason reason{};
	MissionsHandler::OnMissionFailed.Add(&listener, [&](Mission*, MissionFailReason why) { reason = why; });
	Take("ThiefInTheCity_Name");
	engine::Ref<NpcChase> thief = device->world.Find<NpcChase>();
	ASSERT_TRUE(thief);
	const glm::vec3 start = thief->Owner().Position();
	device->Wait(2);
	// As long as the player is far off the thief hardly moves. This makes sure that the distance
	// below comes from the player's arrival and not from wandering about.
	EXPECT_LT(glm::distance(thief->Owner().Position(), start), 0.5f);

	ICity::Current->ShouldTeleportPlayer = true;
	// Three steps behind the thief's back, measured along the way they face, so the player is near
	// without standing in their way.
	ICity::Current->TeleportPlayer(start - 3.0f * thief->Owner().Forward());
	device->Wait(7);
	EXPECT_GT(glm::distance(thief->Owner().Position(), start), 5);
	const auto music = [] { return engine::Sound::Current().Mix().Get("ChaseV"); };
	EXPECT_GT(music(), -1);
	for (int i = 0; i < 120 && !Running().empty(); ++i) device->Wait(1);
	EXPECT_EQ(reason, MissionFailReason::ChaseTargetEscaped);
	// The music fades rather than stops, so it gets some time before it has to be silent.
	device->Wait(3.5);
	EXPECT_EQ(music(), engine::Mixer::Silent);
}

}  // namespace
}  // namespace game
