/*
 * Plays the avatar shop as a player would, on a simulated device with a backend behind it. The
 * fixture signs in, spawns the shop, the figure and the menu and connects them; the tests then tap
 * tabs, cells and buttons and let time pass. They compare three things that can differ: what the
 * figure wears, what the shop holds as chosen and what the player's account has kept. Signing in
 * again within a test shows what reached the backend.
 */
#include <gmock/gmock.h>

#include "engine/camera/VirtualCamera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selectable.h"
#include "game/customization/AvatarCustomizationLoad.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/CustomizationReader.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/PlayerEmoteShop.h"
#include "game/customization/Player_Emote.h"
#include "game/customization/ShopGrid.h"
#include "game/customization/ShopMenuV2.h"
#include "server/Database.h"
#include "tests/game/account/GameOnDevice.h"

namespace game {
namespace {

using Slot = rules::Customization;
using Outfit = std::map<Slot, std::string>;

// A newcomer in front of their mirror.
class AtTheMirror : public GameOnDevice {
protected:
	AtTheMirror() { SignIn(); }

	// Besides the constructor, tests call this for a second visit. The program starts anew and the
	// three references below are pointed at new objects, so pointers taken from the earlier visit
	// must not be used afterwards.
	void SignIn() {
		StartProgram();
		engine::Scenes::Get().Load("TitleScreen");
		device->Wait(4);
		device->Tap("continue");
		// Waits for the town for at most 40 times half a second, that is 20 seconds.
		for (int i = 0; i < 40 && !engine::Scenes::Get().IsLoaded("Town"); ++i) device->Wait(0.5);
		device->Wait(1);
		engine::Content::Load<engine::Template>("player/Cameras").Spawn();
		auto& services = engine::Content::Load<engine::Template>("AvatarServices").Spawn();
		// The shop data is read before the shop gets its player, and the menu comes last because
		// it needs both the shop and the figure.
		services.Get<CustomizationReader>()->InitializeShopData();
		shop = services.Get<CustomizationShop>();
		shop->SetPlayerDataProxy(Player());
		avatar = &engine::Content::Load<engine::Template>("player/Avatar").Spawn<AvatarManager>();
		avatar->Initilize();
		engine::Object& sheet = device->world.Create("Screens");
		sheet.Add<engine::Canvas>();
		menu = &engine::Content::Load<engine::Template>("customization/ShopMenu").Spawn<ShopMenuV2>(&sheet);
		menu->SetupShop(*shop, *avatar);
	}
	// The balance is set on both sides: the backend decides about a purchase, while the menu goes
	// by the player's copy.
	void Earn(int money) {
		server.GetDatabase().Do("UPDATE accounts SET MN = ?", money);
		Player().SetMoney(money);
	}
	void Open(std::string_view tab) {
		menu->OpenShopMenu();
		device->Wait(0.5);
		ASSERT_TRUE(device->Tap(tab)) << tab;
		device->Wait(1);
	}
	// Looks through the grids that are present now, so the tab with the piece has to be open.
	// Throwing ends the test at once, where a null would only fail later.
	ShopItemCell2& CellOf(std::string_view id) {
		for (ShopGrid* grid : device->world.FindAll<ShopGrid>()) {
			if (ShopItemCell2* cell = grid->GetSpecifyItem(id)) return *cell;
		}
		throw std::runtime_error(std::string(id) + " isn't to be seen");
	}
	void TapItem(std::string_view id) {
		engine::Object& cell = CellOf(id).Owner();
		// A cell outside the visible part of the list couldn't be tapped. The frames let the
		// scrolling take effect before the tap.
		cell.GetInParents<engine::ScrollView>()->Reveal(*engine::RectTransform::Of(cell));
		device->Frames(3);
		ASSERT_TRUE(engine::Pointers::Current().Tap(cell)) << id;
		// Trying on starts a moment after the tap, so this waits until the piece is on. Tests
		// about quick tapping go round this method for that reason.
		device->Wait(0.6);
	}
	void Leave() {
		ASSERT_TRUE(device->Tap("exit"));
		device->Wait(0.5);
	}
	std::string Chosen(Slot slot) { return shop->EquippedItems().at(slot); }
	bool Wears(Slot slot) { return avatar->Avatar()->Worn(slot); }

	engine::Ref<CustomizationShop> shop;
	engine::Ref<AvatarManager> avatar;
	engine::Ref<ShopMenuV2> menu;
};

// A newcomer's clothes have to be real pieces from the catalogue, not the empty choices whose ids
// contain "None", and they have to be owned.
TEST_F(AtTheMirror, ANewcomerIsDressed) {
	for (const Slot slot : {Slot::Top, Slot::Bottom, Slot::Shoes, Slot::Hair}) {
		const ShopItem* item = shop->FindItem(slot, Player().equippedCustomization.at(slot));
		ASSERT_TRUE(item) << engine::EnumName(slot);
		EXPECT_EQ(item->id.find("None"), std::string::npos);
		EXPECT_TRUE(shop->CheckIfItemOwned(*item)) << item->id;
	}
}

TEST_F(AtTheMirror, TheFigureIsSeenBesideThePanelHoweverTheScreenIsTurned) {
	const auto seenFrom = [&] { return avatar->Camera()->Owner().LocalPosition(); };
	const auto turn = [&](glm::ivec2 screen) {
		engine::Interface::Current().SetScreen(screen);
		device->Wait(0.5);
	};
	turn({1600, 720});
	Open("hatTab");
	const glm::vec3 wide = seenFrom();
	turn({720, 1600});
	const glm::vec3 upright = seenFrom();
	EXPECT_NE(upright, wide);
	turn({1600, 720});
	EXPECT_EQ(seenFrom(), wide);
	Leave();
	// Opening the menu on an upright screen must give the same camera position as turning the
	// screen while it was open.
	turn({720, 1600});
	Open("hatTab");
	EXPECT_EQ(seenFrom(), upright) << "as if it had been opened so";
}

TEST_F(AtTheMirror, WhatIsBoughtIsWornAndKept) {
	Earn(1000);
	Open("hatTab");
	// The cell is kept over the purchase, to see that the same cell drops its shards display once
	// the piece is owned.
	engine::Object& cell = CellOf("Cap").Owner();
	EXPECT_TRUE(cell.FindDeep("shards")->IsActive());
	EXPECT_THAT(cell.FindDeep("strip")->GetInChildren<engine::Label>()->Text(), testing::EndsWith(" 250"))
		<< "money buys it, too";
	TapItem("Cap");
	EXPECT_TRUE(Wears(Slot::Hat)) << "it is tried on";
	EXPECT_EQ(Chosen(Slot::Hat), "NoneHat") << "but not the player's";
	ASSERT_TRUE(device->Tap("buy"));
	device->Wait(0.5);
	EXPECT_EQ(Chosen(Slot::Hat), "Cap");
	EXPECT_FALSE(cell.FindDeep("shards")->IsActive());
	// 1000 less the price of 250.
	EXPECT_EQ(Player().Money(), 750);
	Leave();

	SignIn();
	// The program has been started again, so these values come from the backend.
	EXPECT_EQ(Player().equippedCustomization.at(Slot::Hat), "Cap");
	EXPECT_EQ(Player().Money(), 750);
	EXPECT_TRUE(shop->CheckIfItemOwned(*shop->FindItem(Slot::Hat, "Cap")));
}

TEST_F(AtTheMirror, NothingIsWornThatIsNotThePlayers) {
	Earn(100);
	Open("hatTab");
	TapItem("Cap");
	EXPECT_FALSE(device->Sees("notEnoughMoney"));
	device->Tap("buy");
	// The cap costs 250 and the player has 100, so 150 are missing. The message waits until buying
	// is tried.
	EXPECT_EQ(device->TextOf("notEnoughMoney"), "Coins missing: 150");

	Earn(100000);
	TapItem("Crown");
	EXPECT_TRUE(device->Sees("levelRequirement"));
	EXPECT_FALSE(device->Sees("buy"));
	// The backend turns down one request. The game has to say so, leave the money alone and go
	// back to the hat worn before.
	server.trouble.refusals = 1;
	TapItem("Beanie");
	device->Tap("buy");
	device->Wait(0.5);
	EXPECT_TRUE(device->Tap("ok")) << "a refusal is told";
	EXPECT_EQ(Player().Money(), 100000);
	Leave();
	EXPECT_EQ(Player().equippedCustomization.at(Slot::Hat), "NoneHat");
}

TEST_F(AtTheMirror, QuickBrowsingTriesOnTheLastOnly) {
	Open("clothesTab");
	auto* grid = device->world.FindAll<ShopGrid>().front();
	// The second tap comes 0.1 seconds after the first, before the first piece has been tried on,
	// and has to replace it.
	for (const char* id : {"PlainTee", "SunnyTee"}) {
		engine::Pointers::Current().Tap(grid->GetSpecifyItem(id)->Owner());
		device->Wait(0.1);
	}
	EXPECT_EQ(Chosen(Slot::Top), "CityHoodie") << "nothing yet";
	device->Wait(0.5);
	EXPECT_EQ(Chosen(Slot::Top), "SunnyTee");
	EXPECT_EQ(avatar->Avatar()->Worn(Slot::Top)->Name(), "SunnyTee");
}

TEST_F(AtTheMirror, TwoQuickThumbsDoNotBuyThePieceBefore) {
	Earn(1000);
	Open("hatTab");
	TapItem("Cap");
	// Tapped directly and without waiting: the cap is still on the figure while the beanie is
	// already marked. Buying in that moment must do nothing, as it isn't clear which piece is
	// meant. A second later the same button buys the beanie.
	engine::Pointers::Current().Tap(CellOf("Beanie").Owner());
	device->Tap("buy");
	device->Wait(1);
	EXPECT_EQ(Player().Money(), 1000);
	device->Tap("buy");
	device->Wait(1);
	EXPECT_EQ(Chosen(Slot::Hat), "Beanie");
}

TEST_F(AtTheMirror, KeysTryAPieceOnBeforeTheyBuyIt) {
	Earn(1000);
	Open("hatTab");
	engine::Focus& keys = engine::Focus::Current();
	const auto press = [&] {
		// A move without direction switches to the keys without leaving the cell that is selected
		// next.
		keys.Move({0, 0});
		keys.Select(CellOf("Cap").Owner().GetInChildren<engine::Selectable>());
		keys.Press();
		device->Wait(1);
	};
	// The first press tries the cap on and the revert takes it off again. The shop must forget
	// that press, or the next one would buy at once. So the second press tries on again and the
	// third pays 250.
	press();
	ASSERT_TRUE(device->Tap("revert"));
	device->Wait(0.5);
	ASSERT_TRUE(device->Tap("ok"));
	device->Wait(0.5);
	press();
	EXPECT_TRUE(Wears(Slot::Hat));
	EXPECT_EQ(Player().Money(), 1000) << "the first press since it was taken off";
	press();
	EXPECT_EQ(Player().Money(), 750);
}

TEST_F(AtTheMirror, SuitsAndSeparatePiecesMakeRoomForEachOther) {
	// Written straight into the player's outfit, so the shop has to take it over by
	// ResetSelectedItems() before the first step.
	Player().equippedCustomization[Slot::Hat] = "Cap";
	Player().equippedCustomization[Slot::EyeWear] = "RoundGlasses";
	shop->ResetSelectedItems();
	menu->OpenShopMenu();
	device->Wait(0.5);
	const auto tryOn = [&](Slot slot, const char* id) {
		const ShopItem& item = *shop->FindItem(slot, id);
		shop->PreviewItem(item);
		device->Frames(5);
		shop->EquipItem(item);
	};
	// The steps share one shop, and each begins with the outfit the one before has left. The last
	// field names the slots that matter after the step, not the whole outfit.
	struct Step {
		Slot slot;
		const char* id;
		Outfit then;
	};
	// A suit empties the slots it covers and gives back those it doesn't. The tuxedo takes top and
	// bottom; the space suit takes shoes, hat, hair and glasses as well; the thobe then returns
	// the sneakers, the cap and the ponytail. A separate top takes the suit off and brings the
	// jeans back. The last row returns to the hoodie of the beginning, not to the tee chosen in
	// between.
	const Step steps[]{
		{Slot::Suit,
		 "Tuxedo",
		 {{Slot::Top, "NoneTop"}, {Slot::Bottom, "NoneBottom"}, {Slot::Shoes, "Sneakers"}, {Slot::Hat, "Cap"}}},
		{Slot::Suit,
		 "SpaceSuit",
		 {{Slot::Shoes, "NoneShoes"},
		  {Slot::Hat, "NoneHat"},
		  {Slot::Hair, "NoneHair"},
		  {Slot::EyeWear, "NoneGlasses"}}},
		{Slot::Suit,
		 "Thobe",
		 {{Slot::Top, "NoneTop"}, {Slot::Shoes, "Sneakers"}, {Slot::Hat, "Cap"}, {Slot::Hair, "Ponytail"}}},
		{Slot::Shoes, "Sandals", {{Slot::Suit, "Thobe"}}},
		{Slot::Top, "SunnyTee", {{Slot::Suit, "NoneSuit"}, {Slot::Bottom, "BlueJeans"}}},
		{Slot::Suit, "Abaya", {{Slot::Top, "NoneTop"}}},
		{Slot::Suit, "NoneSuit", {{Slot::Top, "CityHoodie"}, {Slot::Bottom, "BlueJeans"}, {Slot::Shoes, "Sandals"}}},
	};
	for (const Step& step : steps) {
		SCOPED_TRACE(step.id);
		tryOn(step.slot, step.id);
		EXPECT_EQ(Chosen(step.slot), step.id);
		for (const auto& [slot, id] : step.then) EXPECT_EQ(Chosen(slot), id);
		for (const auto& [slot, id] : shop->EquippedItems()) {
			EXPECT_EQ(shop->GetSelectedItemId(slot), id) << "what is tried on is what is chosen";
			// Skin and hair colour are no pieces of clothing, so the figure isn't asked whether it
			// wears them.
			if (slot == Slot::Skin || slot == Slot::HairColor) continue;
			EXPECT_EQ(Wears(slot), id.find("None") == std::string::npos) << engine::EnumName(slot);
		}
	}
}

TEST_F(AtTheMirror, TheFigureGetsBackWhatWasChosenBeforeASuitWasTriedOn) {
	menu->OpenShopMenu();
	device->Wait(0.5);
	const auto tryOn = [&](Slot slot, const char* id, bool choose) {
		shop->PreviewItem(*shop->FindItem(slot, id));
		device->Frames(5);
		if (choose) shop->EquipItem(*shop->FindItem(slot, id));
	};
	tryOn(Slot::Hat, "Cap", true);
	// The suit is just tried on. It takes the cap off the figure, but the chosen hat stays.
	// Choosing a top ends the trial, and the cap has to come back.
	tryOn(Slot::Suit, "SpaceSuit", false);
	EXPECT_FALSE(Wears(Slot::Hat));
	tryOn(Slot::Top, "SunnyTee", true);
	EXPECT_EQ(Chosen(Slot::Hat), "Cap");
	EXPECT_TRUE(Wears(Slot::Hat)) << "the player will wear it, and so does the figure";
}

TEST_F(AtTheMirror, NewcomersAreLedThroughTheTabsAsOftenAsNeedBe) {
	// The second round shows that the tutorial starts from the beginning again, with no tab
	// counted from the first. "next" appears after the third tab and not earlier.
	for (int visit = 0; visit < 2; ++visit) {
		menu->SetTutorial();
		menu->OpenShopMenu();
		device->Wait(0.5);
		EXPECT_FALSE(device->Sees("exit"));
		for (const char* tab : {"hatTab", "clothesTab", "shoeTab"}) {
			EXPECT_FALSE(device->Sees("next"));
			EXPECT_TRUE(device->Tap(tab)) << tab;
			device->Wait(0.3);
		}
		EXPECT_TRUE(device->Tap("next"));
		menu->CloseMenu();
		device->Wait(0.5);
	}
	// Without SetTutorial() the menu is the usual one again, with its exit and with the other tabs
	// open to taps.
	menu->OpenShopMenu();
	device->Wait(0.5);
	EXPECT_TRUE(device->Sees("exit"));
	EXPECT_TRUE(device->Tap("suitTab"));
}

TEST_F(AtTheMirror, EachPieceOfAnOutfitThatIsAskedForIsPointedAt) {
	const auto isPointedAt = [&](std::string_view id) { return menu->WantedCell() == &CellOf(id).Owner(); };
	shop->PointAt({"SunnyTee", "BlackJeans", "NoneShoes"});
	menu->OpenShopMenu();
	// The pointer moves on once the piece it shows is put on, and skips none. An empty choice such
	// as NoneShoes can be asked for like any other piece.
	for (const char* id : {"SunnyTee", "BlackJeans", "NoneShoes"}) {
		device->Wait(0.5);
		EXPECT_TRUE(isPointedAt(id)) << id;
		TapItem(id);
	}
	EXPECT_FALSE(menu->WantedCell()) << "all are worn";
}

TEST_F(AtTheMirror, NoSkinShowsThroughClothes) {
	const auto* body = avatar->Avatar()->Owner().Find("Body")->Get<engine::MeshRenderer>();
	// The material is fetched at each call, because a new skin may bring another one. A value
	// other than zero counts as visible.
	const auto shows = [&](const char* part) { return body->SharedMaterials().front()->values.Float(part) != 0; };
	avatar->Open();
	device->Wait(0.3);
	EXPECT_FALSE(shows("_T1")) << "long sleeves";
	EXPECT_FALSE(shows("_B1"));
	shop->PreviewItem(*shop->FindItem(Slot::Top, "PlainTee"));
	// Changing the skin after the top must not lose what the top hides.
	shop->PreviewItem(*shop->FindItem(Slot::Skin, "Skin_6"));
	device->Frames(5);
	EXPECT_TRUE(shows("_T1")) << "bare arms";
	EXPECT_FALSE(shows("_T3")) << "also with another skin";
	shop->PreviewItem(*shop->FindItem(Slot::Top, "NoneTop"));
	device->Frames(5);
	EXPECT_TRUE(shows("_T3"));
}

TEST_F(AtTheMirror, EmotesAreShownChosenAndKept) {
	auto* emotes = device->world.Find<PlayerEmoteShop>();
	auto* figure = avatar->Avatar()->Get<Player_Emote>();
	avatar->Open();
	emotes->SetPlayerDataProxy(Player(), figure);
	ASSERT_GE(emotes->Items.size(), 2u);
	// Two previews without a frame between them, as in quick browsing. One of them has to be
	// playing after a few frames.
	emotes->PreviewItem(*emotes->Items[0], 0);
	emotes->PreviewItem(*emotes->Items[1], 0);
	device->Frames(4);
	EXPECT_TRUE(figure->IsPlaying());
	emotes->ResetEmote(0);
	EXPECT_FALSE(figure->IsPlaying()) << "none was chosen";
	// Both go to the same place, so the later one replaces the first and a single emote is saved.
	emotes->EquipItem(*emotes->Items[1], 0);
	emotes->EquipItem(*emotes->Items[0], 0);
	emotes->SaveCustomData();
	device->Wait(0.3);
	// Copied before signing in again, as the shop it is read from belongs to the visit that ends
	// there.
	const std::vector<std::string> chosen{emotes->Items[0]->id};

	SignIn();
	EXPECT_EQ(Player().equippedEmote, chosen);
}

}  // namespace
}  // namespace game
