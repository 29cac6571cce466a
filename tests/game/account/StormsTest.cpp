/*
 * Plays the city at random against a server process that is frozen or ended again and again, and
 * checks after each storm that the game shows what the account holds. Prepare makes a rich account
 * while the server is down, StartGame logs in, and Play turns random numbers into purchases,
 * claims and missions. Shown and Account then describe both sides as maps with the same names,
 * which Difference compares as text. Game and server run in real time, so Pass steps the world by
 * the time measured. The database file and the port stay the same throughout, which lets a new
 * server take the place of the old one.
 */
#include <random>
#include <thread>

#include "engine/net/WebSocketLink.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/BoostersManager.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/career/studio/Studio.h"
#include "game/career/video/VideoEditor.h"
#include "game/core/kinds/ShopItems.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/house/HouseCustomizationShop.h"
#include "game/economy/Purchase.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/start/WorldManager.h"
#include "rules/CurrencyForumlas.h"
#include "rules/DataKeys.h"
#include "rules/Energy.h"
#include "rules/VideoRewards.h"
#include "server/Database.h"
#include "tests/game/account/GameOnDevice.h"
#include "tests/server/ServerProgram.h"

namespace game {
namespace {

// The real city and a server program of its own, which freezes, dies and comes back while somebody plays.
class Storms : public GameOnDevice {
protected:
	Storms() { engine::Clock::Reset(); }
	~Storms() override {
		// Leaves the city, if it was ever opened, while the server program still exists: the
		// members are destroyed after this body.
		if (!WorldManager::Instance) return;
		engine::Scenes::Get().Load("Town");
		device->Wait(0.5);
	}

	// The new program is constructed before the old object is released, and on the same file and
	// port, so a running one must be ended first.
	void StartServer() { program = std::make_unique<ServerProgram>(file, port); }
	void StartGame(const char* scene) {
		StartProgram();
		// The port is fixed for the whole test, so a link made after a restart of the server
		// reaches the new process.
		BackendClient::Connect([this] { return std::make_unique<engine::WebSocketLink>(fmt::format(":{}", port)); });
		PlayFabLogin::Login({{scene, {}}, {scene, {}}, {}, -1, GameType::Standard}, {}, true);
		ASSERT_TRUE(Until([&] { return engine::Scenes::Get().IsLoaded(scene); }, 120));
		// Done at every start, so that the store works on the player of this login.
		StoreSystem::Instance->dataProxy = &Player();
	}
	// Somebody who has seen the introduction and can afford things.
	void Prepare() {
		// The first login creates the account whose row is changed below. The server is down on
		// return, and the caller has to start both it and the game again.
		StartServer();
		StartGame("Town");
		const std::string player = PlayFabLogin::LoggedInPlayer->PlayFabId;
		// The server is ended before the file is changed here, so it reads the new balances when
		// it next starts.
		program->End(SIGTERM);
		server::Database database(file);
		database.Do("UPDATE accounts SET MN = 100000, GE = 5000, SK = 200, XP = 3000 WHERE player = ?", player);
		// Without a WHERE this covers every account in the file.
		database.Do(
			"INSERT OR REPLACE INTO data(account, readOnly, key, value, updated) "
			"SELECT id, 0, 'OnBoarding', '16', 0 FROM accounts");
	}

	// The line has a clock of its own, so a second of the game is one of the world.
	void Pass(double seconds) {
		const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
		while (std::chrono::steady_clock::now() < end) {
			const auto now = std::chrono::steady_clock::now();
			// The time of the last step outlives the call, so what was spent between two calls, as
			// on taps, is counted too.
			const double passed = std::chrono::duration<double>(now - std::exchange(last_, now)).count();
			// A step is at least 1 ms and at most 0.1 s: after a halt of 2 seconds the world moves
			// on by 0.1 instead of leaping.
			device->world.Step(std::clamp(passed, 0.001, 0.1));
			std::this_thread::sleep_until(now + std::chrono::milliseconds(15));
		}
	}
	template <class Condition>
	bool Until(Condition holds, double seconds) {
		// The limit is checked between calls of the condition. One that lets time pass itself, as
		// the comparison with the account does, can overrun it.
		const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
		while (!holds() && std::chrono::steady_clock::now() < end) Pass(0.05);
		return holds();
	}
	// Reads what lies over the city, and takes what is given.
	void LookAtScreen() {
		// "claim" comes before "close", so that a gift is taken before its window goes. A button
		// gets at most one tap per call, and windows lying over one another may need several
		// calls.
		for (const char* button : {"tapToContinue", "claim", "ok", "close"})
			if (device->Sees(button)) device->Tap(button);
	}

	template <class T>
	T& InCity() const {
		return *device->world.Find<T>(true);
	}
	void Play(unsigned choice) {
		// Under the loading screen just the mission is started or ended, and the other choices are
		// left out.
		const bool isCovered = device->world.FindObject("LoadingScreen");
		if (isCovered) return TakeOrEndMission();
		StoreSystem& store = *StoreSystem::Instance;
		Studio& studio = *Studio::instance;
		// The remainder picks the action and other parts of the same number its variant. 7 and
		// 1027 both give case 7, but only 1027 has the bit 1024: the first levels up the team, the
		// second upgrades the studio. The tasks returned are dropped, not awaited, so a storm can
		// strike while one still waits for its answer.
		switch (choice % 15) {
			case 0: return void(store.PurchaseLootboxItem(0));
			case 1: return void(store.PurchaseMoney(0));
			case 2: return void(store.PurchaseBoost(0));
			case 3: return void(store.ClaimDaily(rules::ClaimType::SkipIts));
			case 4: return void(TakeFreeEnergy());
			case 5: return void(EnergySystem::Instance->GrantEnergy(rules::ClaimType::SkipIts));
			case 6: return void(studio.WithdrawGeneration());
			case 7: return void(choice & 1024 ? studio.UpgradeStudio() : studio.LevelUpTeam());
			case 8: return void(SkipItOrAd::Pay("Storm"));
			case 9: return void(PlayFabController::ChangePlayerName(fmt::format("Storm{}", choice % 1000)));
			case 10: return void(ClaimObjective());
			case 11: return void(Furnish());
			case 12: return void(choice & 1024 ? DressUp() : ChangeCar());
			case 13: return TakeOrEndMission();
			default:
				if (RewardsFeatureUI::Instance->IsBusy()) return;  // it covers the editor
				VideoEditor::Instance->QuickEdit();
				VideoEditor::Instance->ReleaseCurrentVideo();
		}
	}
	static void TakeOrEndMission() {
		const auto& running = MissionsInitializer::Instance->initializedMissions;
		// Calls take turns: one starts the first mission of the list if the energy suffices, and a
		// later one ends it.
		if (!running.empty()) return MissionsHandler::Instance->EndMission(running.front());
		const auto& mission = engine::Content::Load<MissionList>("Missions").missions.front();
		if (EnergySystem::Instance->CheckIfPlayerHasEnergy(
				rules::CurrencyForumlas::GetMissionEnergy(mission->missionDifficulty)))
			MissionsInitializer::Instance->LoadAndInitialize(mission);
	}
	static engine::Task<> TakeFreeEnergy() {
		const auto claim = StoreSystem::Instance->TryClaimDailyEnergy();
		const bool claimed = co_await claim;
		// The energy is added in the game after the server has agreed. Added earlier, a refused or
		// lost claim would leave the game with more than the account.
		if (claimed) AwardSystem::Instance->IncreaseEnergy(rules::Energy::AdGrant);
	}
	static engine::Task<> ClaimObjective() {
		auto& handler = *DailyObjectiveHandler::Instance;
		const auto& objectives = handler.DailyObjectives();
		for (int i = 0; i < static_cast<int>(objectives.size()); ++i) {
			// Takes the first unclaimed objective without regard to its progress, so the claim may
			// be refused, and then nothing is shown.
			if (objectives[static_cast<std::size_t>(i)]->dailyObjectiveData.claimStatus != 0) continue;
			const auto claim = handler.ClaimDailyObjective(i);
			const auto reward = co_await claim;
			if (reward) DailyObjectiveHandler::ShowRewards(DailyObjectiveHandler::ExperienceIn(reward->awards));
			// One claim per call. Leaving here also means that the list isn't read again after the
			// wait, during which it may have changed.
			co_return;
		}
	}
	engine::Task<> Furnish() {
		auto& shop = InCity<HouseCustomizationShop>();
		const ShopHouseItem* offer = nullptr;
		for (const auto& [place, items] : shop.Items) {
			// Keeps the first offer found; the remaining places are passed over.
			if (!offer) offer = shop.OfferFor(place);
		}
		if (!offer) co_return;
		// The lambda refers to locals of this coroutine, which stay alive because the purchase is
		// awaited before it returns.
		const auto purchase = Buy(shop, true, [&] { return shop.PurchaceItem(*offer); });
		const bool bought = co_await purchase;
		if (!bought) co_return;
		// Equipped first and saved afterwards, as the save has to carry the new choice to the
		// account.
		shop.EquipItem(*offer);
		shop.SaveCustomData();
	}
	engine::Task<> DressUp() {
		auto& shop = InCity<CustomizationShop>();
		for (const auto& hat : shop.Items.at(rules::Customization::Hat)) {
			// Looks for the first hat that is new, affordable and unlocked. After one attempt the
			// coroutine ends, whether it was bought or not, so the loop never resumes over a list
			// that changed during the wait.
			if (shop.CheckIfItemOwned(*hat) || !shop.CheckIfCanAfford(*hat) ||
				shop.CheckIfItemLocked(*hat) != rules::CustomizationLockedCriteria::None)
				continue;
			const auto purchase = Buy(shop, true, [&] { return shop.PurchaceItem(*hat); });
			const bool bought = co_await purchase;
			if (!bought) co_return;
			shop.EquipItem(*hat);
			co_return shop.SaveCustomData(true);
		}
	}
	engine::Task<> ChangeCar() {
		auto& shop = InCity<CarShop>();
		for (int i = 0; i < static_cast<int>(shop.Cars().size()); ++i) {
			// The same search as for hats, but cars go by their index, which also names the car to
			// buy and to select.
			if (shop.CheckIfOwned(i) || !shop.CheckIfUnlocked(i) || !shop.CheckIfCanAfford(i)) continue;
			const auto purchase = Buy(shop, true, [&] { return shop.BuyItem(i); });
			const bool bought = co_await purchase;
			if (!bought) co_return;
			shop.SelectCar(i, nullptr);
			co_return shop.SaveCustomData();
		}
	}

	// All that the player has: as the game shows it, and as the account holds it.
	using Belongings = std::map<std::string, engine::Json>;
	static Belongings Shown() {
		const PlayerData& player = Player();
		// The names must be those that Account uses. Influence and experience are cut to whole
		// numbers because Difference compares text, where 3000.0 and 3000 are not the same.
		Belongings shown{{"MN", player.Money()},
						 {"EN", player.energy},
						 {"FO", static_cast<int>(player.InfluencePoint.GetValue())},
						 {"XP", static_cast<int>(player.xp)},
						 {"GE", player.Gems()},
						 {"SK", player.SkipIts()},
						 {"RS", DataContainer::recycleShards},
						 {"name", player.playerName},
						 {"car", player.selectedCar},
						 {"clothes", engine::ToJson(player.equippedCustomization)},
						 {"furniture", engine::ToJson(player.equippedHouseCustomization)}};
		const auto count = [&](const ShopItemBase& item) {
			// Shards beyond those required don't count: 7 of 5 are shown as 5. An item without
			// shards gets no entry, just as one that the account lacks.
			if (item.shards > 0) shown["item " + item.id] = std::min(item.shards, item.shardsRequired);
		};
		for (const auto& [slot, items] : DataContainer::CustomizationDic)
			for (const auto& item : items) count(*item);
		for (const auto& emote : DataContainer::EmoteDic) count(*emote);
		for (const auto& [slot, ids] : player.ownedHouseCustomization)
			for (const auto& id : ids) Count(shown, "item " + id);
		for (const auto& id : player.ownedCars) Count(shown, "item " + id);
		for (const auto& booster : BoostersManager::Instance().consumableBoosterDatas) Count(shown, NameOf(booster));
		// Account has no entries named "packed", so goods still waiting to be unpacked count as a
		// difference until they have been taken.
		for (const auto& goods : DataContainer::Inventory.waitingGoods) Count(shown, "packed " + goods.ItemId);
		AddRecords(shown, DataContainer::videoEditorData, DataContainer::studioData, DataContainer::dailyGiftData,
				   DataContainer::weeklyProgressionData, DataContainer::dailyObjectiveData);
		return shown;
	}
	Belongings Account() {
		const auto asked = PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetPlayerInfo{});
		// Lets the world run while the answer is on its way, which is why the game's state can
		// change during this call.
		EXPECT_TRUE(Until([&] { return asked.IsDone(); }, 30));
		const auto info = asked.Result();
		Belongings held{{"name", info.profile.displayName.value_or("Player")}};
		for (const auto& [code, balance] : info.currencies) held[code] = balance;
		// Gives back the record passed in when the account has none under that key, so a player
		// who never saved something is compared with a default.
		const auto read = [&]<class T>(const auto& records, const char* key, T record) {
			const auto found = records.find(key);
			return found == records.end() ? record : engine::ParseJson<T>(found->second.value);
		};
		using Chosen = rules::PlayerDataKeys;
		held["car"] = read(info.userData, Chosen::EquipedCar, std::string());
		// The fallback is what the game itself has on, so clothes that were never saved make no
		// difference. Furniture is treated likewise.
		held["clothes"] =
			engine::ToJson(read(info.userData, Chosen::EquipedCustomization, Player().equippedCustomization));
		held["furniture"] =
			engine::ToJson(read(info.userData, Chosen::EquipedHouseCustomization, Player().equippedHouseCustomization));
		for (const auto& item : info.inventory) {
			// Boosters are counted by kind and value. Customization items carry their number in
			// the remaining uses, or count as 1 without them, which matches the shards in Shown.
			// Of the rest, each copy adds 1.
			if (const auto booster = rules::BoosterFrom(item))
				Count(held, NameOf(*booster));
			else if (DataContainer::GetCustomizationData(item.ItemId))
				held["item " + item.ItemId] = item.RemainingUses.value_or(1);
			else
				Count(held, "item " + item.ItemId);
		}
		using Keys = rules::PlayerReadonlyDataKeys;
		AddRecords(held, read(info.readOnlyData, Keys::VideoEditor, rules::VideoEditorData{}),
				   read(info.readOnlyData, Keys::StudioData, rules::StudioData{}),
				   read(info.readOnlyData, Keys::DailyGiftData, rules::DailyGiftData{}),
				   read(info.readOnlyData, Keys::WeeklyProgression, rules::WeeklyProgressionData{}),
				   read(info.readOnlyData, Keys::DailyObjectives, std::vector<rules::DailyObjectiveData>{}));
		return held;
	}
	static void Count(Belongings& all, const std::string& name) {
		engine::Json& number = all[name];
		// A name seen for the first time is null and becomes 1; a second chair of the same id
		// makes it 2.
		number = number.is_null() ? 1 : number.get<int>() + 1;
	}
	static std::string NameOf(const rules::ConsumableBoosterData& booster) {
		// Boosters of equal type and value share a name and are told apart by nothing but their
		// count, so their order in the two lists doesn't matter.
		return fmt::format("booster {} {}", engine::EnumName(booster.awardType), booster.value);
	}
	// The times in them are those of two clocks.
	static void AddRecords(Belongings& all, const rules::VideoEditorData& editor, const rules::StudioData& studio,
						   const rules::DailyGiftData& gifts, const rules::WeeklyProgressionData& week,
						   const std::vector<rules::DailyObjectiveData>& objectives) {
		all["clips"] = engine::Json::array();
		// Just the rewards of a clip are compared, but in their order.
		for (const auto& clip : editor.clips) all["clips"].push_back(engine::ToJson(clip.rewards));
		// Worked out from the reset time to the number of rolls left now, since the reset times
		// themselves may differ a little.
		all["rolls"] = rules::FreeRolls::Left(editor.freeRolls, editor.freeRollResetTime, engine::Clock::UtcNow());
		all["studio"] = {studio.studioLevel, studio.teamLevel, studio.numberOfEditors, studio.storageLimit};
		all["gifts"] = gifts.claimedGifts;
		all["free energy"] = gifts.isDailyGiftClaimed;
		all["week"] = {week.totalWeeklyPoints, week.claimedLootBoxesIndecies, week.owedLootBoxes};
		for (const auto& objective : objectives)
			all["objective " + objective.id] = {objective.progress, objective.claimStatus};
	}
	// What differs, by its name: "MN: 10 / 20".
	static std::string Difference(const Belongings& one, const Belongings& other) {
		std::string all;
		Belongings names = one;
		// Adds the names that the first map lacks; insert leaves existing entries alone. The
		// values in this union aren't used, as both sides are looked up again.
		names.insert(other.begin(), other.end());
		const auto text = [](const Belongings& some, const std::string& name) {
			// An entry missing on one side reads "none", so a hat that only the game knows gives
			// "item hat: 1 / none".
			const auto found = some.find(name);
			return found == some.end() ? std::string("none") : engine::JsonText(found->second);
		};
		for (const auto& [name, value] : names)
			if (text(one, name) != text(other, name))
				all += fmt::format("{}: {} / {}\n", name, text(one, name), text(other, name));
		return all;
	}

	const std::filesystem::path file = folder.Path() / "players.db";
	const unsigned short port = ServerProgram::FreePort();
	std::unique_ptr<ServerProgram> program;

private:
	std::chrono::steady_clock::time_point last_ = std::chrono::steady_clock::now();
};

double Asked(const char* name, double otherwise) {
	const char* value = std::getenv(name);
	// The other value is for a variable that isn't set. Text that is no number gives 0.
	return value ? std::atof(value) : otherwise;
}

// Takes its time, so it runs when asked for: STORMS=20 tells how many, STORM_SECONDS how long each may last.
TEST_F(Storms, LeaveTheGameOnlineAndLikeItsAccount) {
	if (!std::getenv("STORMS")) GTEST_SKIP() << "STORMS=20 runs it";
	// Printed so that a run can be repeated with the same seed. The choices then come in the same
	// order, but as play is measured in real time, they needn't meet the storms at the same
	// points.
	const auto seed = static_cast<unsigned>(Asked("STORM_SEED", std::random_device()()));
	std::cout << "STORM_SEED=" << seed << std::endl;
	std::mt19937 random(seed);
	// The mean is a third of STORM_SECONDS: with 40 that is about 13 seconds, and about one storm
	// in twenty is drawn longer than 40. One second is added to it below.
	std::exponential_distribution<double> length(3 / Asked("STORM_SECONDS", 40));

	Prepare();
	StartServer();
	StartGame("City");
	ASSERT_TRUE(Until([] { return WorldManager::Instance && WorldManager::Instance->IsInitialized(); }, 120));
	const auto playFor = [&](double seconds) {
		for (const double end = engine::Clock::RealNow() + seconds; engine::Clock::RealNow() < end;) {
			// No new actions while the connection is known to be lost, but time and taps go on. A
			// number is drawn just when something is played.
			if (ConnectionValidator::IsPlayerConnected()) Play(static_cast<unsigned>(random()));
			Pass(std::uniform_real_distribution<>(0, 0.6)(random));
			LookAtScreen();
		}
	};
	// What was still to be looked at counts once it was.
	const auto isLikeAccount = [&] { return LookAtScreen(), Difference(Shown(), Account()).empty(); };
	for (int storm = 0; storm < Asked("STORMS", 0); ++storm) {
		// Some play beforehand, so that the storm can meet requests that are under way.
		playFor(std::uniform_real_distribution<>(0, 5)(random));
		const double seconds = 1 + length(random);
		// 0 freezes the process, 1 kills it by SIGKILL, which a program can't catch, and 2 ends it
		// by SIGTERM, which it can answer by closing down in order.
		const unsigned kind = static_cast<unsigned>(random()) % 3;
		SCOPED_TRACE(fmt::format("storm {}: {} for {:.1f} s", storm, kind == 0 ? "frozen" : "ended", seconds));
		std::cout << "storm " << storm << ": " << (kind == 0 ? "frozen" : "ended") << " for " << seconds << " s"
				  << std::endl;
		if (kind == 0)
			program->Freeze();
		else
			program->End(kind == 1 ? SIGKILL : SIGTERM);
		playFor(seconds);
		// A frozen server goes on with the memory it had, while an ended one is replaced by a new
		// process that knows just what is in the file.
		kind == 0 ? program->GoOn() : StartServer();

		// Windows are tapped away during the wait as well, so that none of them holds up the
		// return.
		ASSERT_TRUE(Until([&] { return LookAtScreen(), ConnectionValidator::IsPlayerConnected(); }, 40))
			<< "the game never found back";
		// Answers and gifts may still be arriving, so the two sides get 30 seconds to become
		// equal. On failure the message asks the account anew and can differ from the last
		// comparison.
		ASSERT_TRUE(Until(isLikeAccount, 30)) << "shown / account:\n" << Difference(Shown(), Account());
	}

	// The game goes on as ever.
	const float experience = Player().xp;
	const int gems = Player().Gems();
	// Both must hold at the same look: experience has grown and fewer gems are left than after the
	// last storm. That takes actions which the server has really carried out.
	const bool goesOn = Until([&] { return playFor(1), Player().xp > experience && Player().Gems() < gems; }, 120);
	EXPECT_TRUE(goesOn) << "Missions and purchases bring nothing";
	ASSERT_TRUE(Until(isLikeAccount, 30)) << "shown / account:\n" << Difference(Shown(), Account());

	// Taken once game and account agree, because the new start below replaces the game's state
	// with what the login brings.
	const Belongings before = Shown();
	std::cout << engine::JsonText(before) << std::endl;
	StartGame("City");
	ASSERT_TRUE(Until([] { return WorldManager::Instance && WorldManager::Instance->IsInitialized(); }, 120));
	// Here both sides are what the game shows, so this also covers whether everything is read back
	// properly from the account.
	EXPECT_EQ(Difference(before, Shown()), "") << "before the restart / after it";
}

}  // namespace
}  // namespace game
