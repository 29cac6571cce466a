#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "game/core/kinds/OnBoardingPhase.h"
#include "rules/Customization.h"

namespace game {

// What a player has put on and reached, in short.
struct PlayFabCustomData {
	std::map<rules::Customization, std::string> equippedCustomization;
	std::map<rules::HouseCustomization, std::string> equippedHouseCustomization;
	std::optional<std::vector<std::string>> equippedEmote;
	OnBoardingPhase onBoardingPhase = OnBoardingPhase::CutScene;
	std::optional<std::string> selectedCar;
	int playerTitleIndex = 0;
	// What the clothes cover of the body; see PlayerData.
	uint8_t B1 = 0;
	uint8_t B2 = 0;
	uint8_t B3 = 0;
	uint8_t H = 0;
	uint8_t T1 = 0;
	uint8_t T2 = 0;
	uint8_t T3 = 0;
	uint8_t T4 = 0;
};
BOOST_DESCRIBE_STRUCT(PlayFabCustomData, (),
					  (equippedCustomization, equippedHouseCustomization, equippedEmote, onBoardingPhase, selectedCar,
					   playerTitleIndex, B1, B2, B3, H, T1, T2, T3, T4))

}  // namespace game
