/*
 * Records for what the daily gift, the loot box and the store answer, each described member by
 * member so that it can be read by name.
 */
#pragma once

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "rules/Catalogue.h"
#include "rules/Results.h"

// What the store and its boxes answer.
namespace rules {

struct DailyGiftResult {
	int responseCode = 0;
	std::string message;
	// The values are text whatever they stand for, so look at the key before reading one.
	std::map<std::string, std::string> dailyGiftResult;  // "Energy" or "Gem": a number; "LootBox": a LootBoxReward
};
BOOST_DESCRIBE_STRUCT(DailyGiftResult, (), (responseCode, message, dailyGiftResult))

struct LootBoxRollResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	// Empty when the answer brings no reward.
	std::optional<LootBoxReward> lootboxReward;
};
BOOST_DESCRIBE_STRUCT(LootBoxRollResult, (), (responseCode, message, request, lootboxReward))

struct StoreItemResult {
	// A missing type reads as Gem and can't be told from a real one.
	CatalogStoreType catalogType = CatalogStoreType::Gem;
	int totalGemsValue = 0;
	int value = 0;  // what the purchase grants
};
BOOST_DESCRIBE_STRUCT(StoreItemResult, (), (catalogType, totalGemsValue, value))

struct RotationStoreResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	RotationStores store;
};
BOOST_DESCRIBE_STRUCT(RotationStoreResult, (), (responseCode, message, request, store))

}  // namespace rules
