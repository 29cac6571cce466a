/*
 * Buys and chooses cars by pressing the buttons on the screen, then checks the player's data, the
 * labels and the objects in the world. The dealership fixture spawns the shop and its screen from
 * templates, links them to the player's data and opens the menu, so its tests start in front of
 * the cars. The last test goes through the city instead and enters a second time to see whether
 * the choice was kept.
 */
#include "engine/content/Template.h"
#include "engine/render/MeshRenderer.h"
#include "engine/ui/Button.h"
#include "game/account/profile/GameManager.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopCell.h"
#include "game/economy/cars/CarShopUI.h"
#include "game/economy/daily/DailyRewardMenu.h"
#include "game/player/GenericInteractable.h"
#include "game/ui/UIManager.h"
#include "game/ui/navigation/NavigationManager.h"
#include "server/Database.h"
#include "tests/game/account/PlayingOnline.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

// A newcomer at the dealership.
class AtTheDealership : public PlayingOnline {
protected:
	AtTheDealership() {
		Player().onBoardingPhase = OnBoardingPhase::Ended;
		for (const char* part : {"player/Cameras", "CityInterface"}) Spawn(part);
		shop = Spawn("CityCars").GetInChildren<CarShop>();
		shop->PlayerDataProxy = &Player();
		screen = Spawn("ui/game/CarDealership").Get<CarShopUI>();
		screen->SetCarShop(shop);
		screen->OpenMenu();
		device->Frames(40);
	}
	static engine::Object& Spawn(std::string_view name) {
		return engine::Content::Load<engine::Template>(name).Spawn();
	}
	// The index follows the order in which FindAll returns the cells and isn't checked here. The
	// tests rely on cell 1 being the Taxi.
	CarShopCell& Cell(int index) { return *device->world.FindAll<CarShopCell>()[static_cast<std::size_t>(index)]; }
	void Look(int index) {
		Cell(index).TheButton().Click();
		device->Frames(4);
	}
	bool StandsThere(std::string_view car) { return device->world.FindObject(car); }

	CarShop* shop = nullptr;
	CarShopUI* screen = nullptr;
};

TEST_F(AtTheDealership, TheFirstCarIsFreeAndDrivenAway) {
	std::vector<std::string> heard;
	// Both listeners write to one list, so the test also sees the order: the purchase must be
	// announced before the closing.
	GlobalEventSystem::Instance->Listen(GEvent::CarShopClosed, &listener, [&] { heard.push_back("closed"); });
	GlobalEventSystem::Instance->Listen(GEvent::CarPurchased, &listener,
										[&](const EventData& data) { heard.push_back(data.stringData); });
	// The question mark stays if OnCarChanged isn't raised, and the check for an empty string then
	// fails.
	std::string before = "?";
	shop->OnCarChanged.Add(
		&listener, [&](const std::string&, const glm::vec3&, const glm::quat&) { before = Player().selectedCar; });
	EXPECT_TRUE(StandsThere("Hatchback_P"));
	EXPECT_EQ(device->TextOf("buy"), "Free");
	EXPECT_TRUE(device->Tap("buy"));
	device->Frames(60);
	EXPECT_EQ(heard, (std::vector<std::string>{"Hatchback", "closed"}));
	EXPECT_EQ(before, "") << "who swaps the cars still sees the former one";
	EXPECT_EQ(Player().selectedCar, "Hatchback");
	EXPECT_TRUE(Player().CheckIfCarOwned("Hatchback"));
	EXPECT_FALSE(StandsThere("Hatchback_P"));

	screen->OpenMenu();
	device->Frames(40);
	EXPECT_EQ(device->TextOf("buy"), "Call");
}

TEST_F(AtTheDealership, ShowsTheCarsWithoutTheArrowsOverThePlayer) {
	// The fixture has opened the menu already. It is left first, so that the arrow exists before
	// the next opening, which has to hide it.
	screen->Leave();
	if (!NavigationManager::Instance) device->world.Create("Way").Add<NavigationManager>();
	device->Frames(2);
	engine::Object& object = device->world.Create("Arrow");
	const auto& arrow = object.Add<engine::MeshRenderer>();
	NavigationManager::Instance->_missionArrow = &object;
	screen->OpenMenu();
	EXPECT_FALSE(arrow.IsEnabled());
	screen->Leave();
	EXPECT_TRUE(arrow.IsEnabled());
}

TEST_F(AtTheDealership, SellsNothingAboveThePlayersLevelOrPurse) {
	Look(1);
	EXPECT_TRUE(StandsThere("Taxi_P"));
	EXPECT_FALSE(StandsThere("Hatchback_P")) << "one at a time";
	EXPECT_FALSE(device->Sees("buy"));
	EXPECT_EQ(device->TextOf("needsLevel"), "Level 2");
	Player().playerLevel = 2;
	// The level rose while the Taxi was on show, so another car is chosen and then the Taxi again
	// to bring the screen up to date.
	Look(0);
	Look(1);
	EXPECT_FALSE(device->Sees("needsLevel"));
	EXPECT_TRUE(device->Tap("buy"));
	device->Frames(60);
	EXPECT_TRUE(screen->IsActive()) << "and asks for money";
	EXPECT_TRUE(Player().ownedCars.empty());
}

TEST_F(TheCity, HasTheCarThatWasChosenInTheGarageAlsoNextTime) {
	Enter();
	for (const char* car : {"Hatchback", "Taxi"}) {
		// The server gets a row for each account and the player's own list gets the same car, so
		// both sides agree on what is owned.
		server.GetDatabase().Do("INSERT INTO items(account, item, bought) SELECT id, ?, 0 FROM accounts", car);
		Player().AddCarToOwned(car);
	}
	Player().selectedCar = "Hatchback";
	device->Wait(0.5);
	device->world.Find<DailyRewardMenu>()->Close();
	device->world.FindObject("Key board")->Get<GenericInteractable>()->Interact(Character().Owner());
	device->Wait(1);
	EXPECT_TRUE(engine::Pointers::Current().Tap(device->world.FindAll<CarShopCell>().back()->TheButton().Owner()));
	device->Wait(1);
	ASSERT_EQ(Player().selectedCar, "Taxi");
	GameManager::Instance->GoToMainMenu();
	// Tries up to 60 times, half a second apart, and stops at the first tap on play that succeeds.
	for (int i = 0; i < 60 && !(device->Sees("play") && device->Tap("play")); ++i) device->Wait(0.5);
	device->Wait(3);
	for (int i = 0; i < 60 && !IsReady(); ++i) device->Wait(0.5);
	ASSERT_TRUE(IsReady());
	EXPECT_EQ(Player().selectedCar, "Taxi");
}

}  // namespace
}  // namespace game
