/*
 * Checks what the shop sells, at what price and to whom, by buying as a guest and looking at the
 * balances and the inventory afterwards. The price in an order is only what the buyer expects to
 * pay: the shop compares it with its own and refuses any other. Money for the tests is written
 * straight into the accounts table. Refused purchases are told apart by their error codes.
 */
#include "rules/Results.h"
#include "tests/server/Guest.h"

#include <fstream>
#include <iterator>

using namespace rules::protocol;

namespace {

// Without a store the order goes by the catalogue's own price; with one, the store has to sell the
// item.
PurchaseItem Order(const std::string& item, const char* currency, int price, std::optional<std::string> store = {}) {
	return {"VTE_CatalogV1", item, currency, price, std::move(store)};
}

// Writes the balance into the file, as nobody else can.
void Enrich(TestServer& test, const char* currency, int amount) {
	// A column's name can't be bound as a parameter, hence two statements. They change the
	// accounts that exist, so a guest has to have logged in before.
	if (std::string(currency) == "MN")
		test.server.GetDatabase().Do("UPDATE accounts SET MN = ?", amount);
	else
		test.server.GetDatabase().Do("UPDATE accounts SET GE = ?", amount);
}

TEST(Shop, SellsAtItsOwnPriceOnly) {
	TestServer test;
	Guest guest(test, "device");
	test.server.GetDatabase().Do("UPDATE accounts SET XP = 100");
	EXPECT_EQ(guest.Refused(Order("Taxi", "MN", 500)), ErrorCode::NotEnoughCurrency);
	Enrich(test, "MN", 2000);
	Enrich(test, "GE", 100);
	// The taxi costs 500 MN. Too little, less than nothing and the wrong currency all fail in the
	// same way.
	EXPECT_EQ(guest.Refused(Order("Taxi", "MN", 1)), ErrorCode::WrongPrice);
	EXPECT_EQ(guest.Refused(Order("Taxi", "MN", -500)), ErrorCode::WrongPrice);
	EXPECT_EQ(guest.Refused(Order("Taxi", "GE", 0)), ErrorCode::WrongPrice);
	// The price is right, but this store doesn't have the taxi.
	EXPECT_EQ(guest.Refused(Order("Taxi", "MN", 500, "VTE_MN_Store")), ErrorCode::NotFound);
	EXPECT_EQ(guest.Refused(Order("Tricycle", "MN", 0)), ErrorCode::NotFound);
	// None of the refusals has cost anything.
	EXPECT_EQ(guest.Balances().at("MN"), 2000);

	const auto bought = guest.Ask(Order("Taxi", "MN", 500));
	ASSERT_EQ(bought.Items.size(), 1u);
	EXPECT_EQ(bought.Items[0].ItemClass, "Car");
	EXPECT_EQ(guest.Balances().at("MN"), 1500);
	EXPECT_EQ(guest.Refused(Order("Taxi", "MN", 500)), ErrorCode::Refused) << "owned already";
}

TEST(Shop, SellsForGemsAtItsStoresPriceAndOnceForEachRequest) {
	TestServer test;
	Guest guest(test, "device");
	// Goes through Send because the id of the request matters here, and Ask would choose one
	// itself.
	const auto buy = [&](const char* item, const char* request) {
		return guest.Send("ExecuteFunction",
						  {{"functionName", "BuyItemWithGems"}, {"functionParameter", {{"StoreItemId", item}}}},
						  request);
	};
	EXPECT_EQ(buy("money_small", "poor").error->code, ErrorCode::NotEnoughCurrency);
	Enrich(test, "GE", 100);
	EXPECT_EQ(buy("vte_dailygift_gem", "gift").error->code, ErrorCode::NotFound) << "gifts cost nothing";
	EXPECT_EQ(buy("Taxi", "car").error->code, ErrorCode::NotFound) << "sold for money alone";
	const int money = guest.Balances().at("MN");
	// Both rounds send the id "pack". The first takes 20 of the 100 gems and gives 1000 MN; the
	// second gets its answer too, but the balances stay at 80 and money + 1000.
	for (int times = 0; times < 2; ++times) {
		ASSERT_TRUE(buy("money_small", "pack").result);
		EXPECT_EQ(guest.Balances().at("GE"), 80);
		EXPECT_EQ(guest.Balances().at("MN"), money + 1000);
	}
}

TEST(Shop, HandsOverBoostersWithTheirEnd) {
	TestServer test;
	Guest guest(test, "device");
	Enrich(test, "GE", 100);
	const auto booster = guest.Ask(Order("booster_low", "GE", 15, "VTE_Boosters_Store")).Items.at(0);
	EXPECT_EQ(booster.ItemClass, "StoreBooster");
	// The clock stands still, so the end can be compared exactly. Two hours later the booster is
	// past it and has left the inventory.
	EXPECT_EQ(booster.Expiration, test.now + std::chrono::hours(1));
	EXPECT_EQ(booster.CustomData.value().at("Value"), "20");
	EXPECT_EQ(guest.Ask(GetUserInventory{}).inventory.size(), 1u);
	test.now += std::chrono::hours(2);
	EXPECT_TRUE(guest.Ask(GetUserInventory{}).inventory.empty());
}

TEST(Shop, TellsTheGameWhatItExpectsOfATitle) {
	TestServer test;
	Guest guest(test, "device");
	const auto title = guest.Ask(GetTitleData{}).data;
	// Each value is JSON text, so a string comes with its quotes. The sub-version is a number
	// inside such a string and is unpacked twice.
	EXPECT_EQ(title.at("CatalogVersion"), "\"VTE_CatalogV1\"");
	EXPECT_GT(std::stoi(engine::ParseJson<std::string>(title.at("CatalogSubVersion"))), 0);

	const auto items = guest.Ask(GetCatalogItems{"VTE_CatalogV1"}).items;
	std::map<std::string, int> classes;
	for (const auto& item : items) ++classes[item.ItemClass];
	for (const auto slot : engine::EnumValues<rules::Customization>()) {
		// The game can do without beards, but each other slot needs at least two items to choose
		// from.
		const int least = slot == rules::Customization::Beard ? 0 : 2;
		EXPECT_GE(classes[std::string(engine::EnumName(slot))], least);
	}
	for (const auto place : engine::EnumValues<rules::HouseCustomization>())
		EXPECT_EQ(classes[std::string(engine::EnumName(place))], 5) << "one for each house level";
	const std::set<std::string> first{"NoneHat",  "NoneTop",  "NoneBottom", "NoneShoes", "NoneGlasses",
									  "NoneHair", "NoneSuit", "Skin_0",     "HC_01",     "Missions_Refresh"};
	// The set has ten ids. If the catalogue lacks one of them, the count falls short.
	EXPECT_EQ(std::count_if(items.begin(), items.end(), [&](const auto& i) { return first.contains(i.ItemId); }),
			  std::ssize(first));
	for (const char* store :
		 {"VTE_Skipit_Store", "VTE_Gem_Store", "VTE_MN_Store", "VTE_Lootbox", "VTE_Boosters_Store", "VTE_DailyGift"})
		EXPECT_FALSE(guest.Ask(GetStoreItems{store, "VTE_CatalogV1"}).items.empty()) << store;
}

TEST(Shop, SellsClothesWholeAndOnce) {
	TestServer test;
	Guest guest(test, "device");
	Enrich(test, "MN", 20000);
	// One purchase brings all 3 shards, so the cap is complete at once and a second order has
	// nothing to add.
	EXPECT_EQ(guest.Ask(Order("Cap", "MN", 250)).Items.at(0).RemainingUses, 3) << "all of its shards";
	EXPECT_EQ(guest.Refused(Order("Cap", "MN", 250)), ErrorCode::Refused) << "nobody needs two";
	EXPECT_EQ(guest.Refused(Order("Crown", "MN", 8000)), ErrorCode::Refused) << "above the player's level";
	EXPECT_EQ(guest.Refused(Order("StageSuit", "MN", 0)), ErrorCode::WrongPrice) << "not for sale";
	EXPECT_EQ(guest.Balances().at("MN"), 19750);
}

TEST(Shop, NamesItsGoodsInEveryLanguage) {
	// The title is read without a server. The paths are relative, so the test has to run in the
	// directory that holds content.
	const server::Title title("content/backend");
	for (const char* file : {"content/text/GameStrings.en.json", "content/text/GameStrings.ar.json"}) {
		std::ifstream stream(file);
		const auto texts = engine::ParseJsonText(std::string{std::istreambuf_iterator<char>(stream), {}});
		// A display name is a key into the text tables, so a new item needs an entry in both
		// languages.
		for (const auto& item : title.Catalogue())
			EXPECT_TRUE(texts.contains(item.DisplayName)) << file << ": " << item.DisplayName;
	}
}

}  // namespace
