/*
 * Ties two-letter currency codes to the Currency enum by their position in CurrencyCodes::All.
 */
#pragma once

#include <array>
#include <optional>
#include <string_view>

namespace rules {

struct CurrencyCodes {
	static constexpr const char* Money = "MN";
	static constexpr const char* Energy = "EN";
	static constexpr const char* Followers = "FO";
	static constexpr const char* Experience = "XP";
	static constexpr const char* Gems = "GE";
	static constexpr const char* SkipIts = "SK";
	static constexpr const char* RecycleShards = "RS";

	// In the order of Currency.
	static constexpr std::array All{Money, Energy, Followers, Experience, Gems, SkipIts, RecycleShards};
};

// A new currency needs the same place here and in All, because CurrencyFromCode casts the index.
enum class Currency { Money, Energy, Followers, Experience, Gems, SkipIts, RecycleShards };

inline std::optional<Currency> CurrencyFromCode(std::string_view code) {
	// "GE" is found at index 4, which is Gems. The match is exact, so "ge" gives an empty result.
	for (std::size_t i = 0; i < CurrencyCodes::All.size(); ++i)
		if (CurrencyCodes::All[i] == code) return static_cast<Currency>(i);
	return {};
}

}  // namespace rules
