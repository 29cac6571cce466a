/*
 * Runs the furniture shop of the player's house against the backend. The fixture signs in through
 * the title screen, spawns the house and has its furniture applied; the tests then preview, buy
 * and equip through the shop and ask the house's controller what stands where. As with the avatar,
 * signing in again shows what was really kept.
 */
#include "engine/render/MeshRenderer.h"
#include "game/customization/house/HouseCustomizationController.h"
#include "game/customization/house/HouseCustomizationShop.h"
#include "game/customization/house/HouseDoor.h"
#include "server/Database.h"
#include "tests/game/account/GameOnDevice.h"

namespace game {
namespace {

using Place = rules::HouseCustomization;

// A newcomer's house, with the backend's catalogue of furniture.
class AtHome : public GameOnDevice {
protected:
	AtHome() { SignIn(); }

	// Also used for a second visit within a test. House and shop are new afterwards, so items
	// needed later have to be copied before.
	void SignIn() {
		StartProgram();
		engine::Scenes::Get().Load("TitleScreen");
		device->Wait(4);
		device->Tap("continue");
		for (int i = 0; i < 40 && !engine::Scenes::Get().IsLoaded("Town"); ++i) device->Wait(0.5);
		device->Wait(1);
		house = &engine::Content::Load<engine::Template>("PlayerHouse").Spawn();
		shop = house->Get<HouseCustomizationShop>();
		shop->SetPlayerDataProxy(Player());
		shop->CallApplyHouseCustomziations();
		device->Frames(3);
	}
	void Earn(int money) {
		// Both sides need the same balance, as the backend charges and the game checks its own
		// copy.
		server.GetDatabase().Do("UPDATE accounts SET MN = ?", money);
		Player().SetMoney(money);
	}
	// The number counts from 1 like the ids do: number 4 of LS1 is "LS1_4". Zero is not allowed.
	const ShopHouseItem& Item(Place place, std::size_t number) { return *shop->Items.at(place).at(number - 1); }
	// What stands there, or nothing.
	std::string At(Place place) {
		const engine::Object* thing = house->Get<HouseCustomizationController>()->Shown(place);
		return thing ? thing->Name() : "";
	}
	// Waits for the backend's answer, so the result and the new balance can be checked right after
	// it.
	bool Buy(const ShopHouseItem& item) { return Await(shop->PurchaceItem(item)); }

	engine::Ref<engine::Object> house;
	engine::Ref<HouseCustomizationShop> shop;
};

TEST_F(AtHome, HasWhatANewcomerNeedsAndRoomForMore) {
	EXPECT_EQ(shop->Items.size(), 27u);
	for (const Place place : {Place::MF, Place::MB, Place::BB, Place::PS}) EXPECT_EQ(At(place), Item(place, 1).id);
	EXPECT_EQ(At(Place::LT), "");
	EXPECT_TRUE(shop->HasNotifcation()) << "what is free can be made one's own";
}

TEST_F(AtHome, ShowsWhatWasLookedAtLastHoweverQuickly) {
	shop->PreviewItem(Item(Place::LS1, 3));
	// Asked for while the one before may still be loading. The later request has to win, whichever
	// is ready first, and that holds for an empty place too.
	shop->PreviewItem(Item(Place::LS1, 4));
	device->Frames(4);
	EXPECT_EQ(At(Place::LS1), "LS1_4");
	shop->PreviewItem(Item(Place::LS1, 3));
	shop->PreviewItem(Place::LS1, "None");
	device->Frames(4);
	EXPECT_EQ(At(Place::LS1), "") << "an empty place stays empty";
	// Ends the preview and returns to the piece that is chosen for this place.
	shop->PreviewSelectItem(Place::LS1);
	device->Frames(4);
	EXPECT_EQ(At(Place::LS1), "LS1_1");
}

TEST_F(AtHome, KeepsWhatWasBoughtAndSavedForTheNextVisit) {
	// A copy, because it is still used after the second sign-in.
	const ShopHouseItem screen = Item(Place::LT, 1);
	// One coin too few is refused. With 5 more than the price, exactly 5 are left, and they are
	// still 5 after the refused second purchase.
	Earn(screen.price - 1);
	EXPECT_FALSE(Buy(screen));
	EXPECT_FALSE(shop->CheckIfItemOwned(screen));
	Earn(screen.price + 5);
	EXPECT_TRUE(Buy(screen));
	EXPECT_TRUE(shop->CheckIfItemOwned(screen));
	EXPECT_FALSE(Buy(screen)) << "nobody pays twice";
	shop->EquipItem(screen);
	shop->SaveCustomData();
	device->Wait(1);
	SignIn();
	EXPECT_EQ(Player().Money(), 5);
	EXPECT_TRUE(shop->CheckIfItemOwned(screen));
	EXPECT_EQ(At(Place::LT), "LT_1");
}

TEST_F(AtHome, ReachesTheNextLevelWithItsTwentySeventhThing) {
	std::vector<int> levels;
	shop->OnLevelUpgrade.Add(&listener, [&](int level) { levels.push_back(level); });
	Earn(100000);
	EXPECT_FALSE(shop->CheckIfUnlocked(Item(Place::BB, 2)));
	// One piece for each of the 27 places. The check at the start of each round shows that 26
	// purchases aren't enough; the last one raises the level to 2, once. Only then can the second
	// piece of BB be bought, and this 28th purchase raises nothing.
	for (const auto& [place, items] : shop->Items) {
		EXPECT_TRUE(levels.empty());
		EXPECT_TRUE(Buy(*items.front())) << items.front()->id;
	}
	EXPECT_EQ(levels, std::vector{2});
	EXPECT_TRUE(shop->CheckIfUnlocked(Item(Place::BB, 2)));
	EXPECT_TRUE(Buy(Item(Place::BB, 2)));
	EXPECT_EQ(levels.size(), 1u);
}

}  // namespace
}  // namespace game
