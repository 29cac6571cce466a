/*
 * Lets the player edit the rules of a race and checks them, whether typed here or read from
 * others' JSON. Enabled fills the fields with the usual numbers, OnBackButtonPressed stores them
 * in CartSettings if all are allowed, and Rules gives what a new race should use. Text and JSON
 * pass through the same AreAllowed.
 */
#include "game/online/cart/CartGameSettings.h"

#include <algorithm>
#include <charconv>

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/InputField.h"
#include "game/online/ConnectionManager.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartGameSettings);

namespace {

std::optional<int> Number(const std::string& text) {
	int number = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	// The whole text must be a number that fits an int: "12" is taken, while "12a", " 5" and an
	// empty field are not.
	return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// Must keep the same order as Fields(), since both are walked with one index.
constexpr std::array Values{&CartGameSettingsData::maxSpeed, &CartGameSettingsData::numberOfLaps,
							&CartGameSettingsData::rotationSpeed, &CartGameSettingsData::accelerationSpeed,
							&CartGameSettingsData::playerCount};

}  // namespace

std::array<engine::InputField*, 5> CartGameSettings::Fields() const {
	return {maxSpeedField, numberOfLapsField, rotationSpeedField, accelerationSpeedField, playerCountField};
}

// Two strangers, or all friends who are in a lobby together.
int CartGameSettings::UsualPlayers() {
	// FriendsThere() of 0 gives 2, 5 gives 5, and 9 gives 7.
	return std::clamp(ConnectionManager::FriendsThere(), CartGameSettingsData().playerCount, MostPlayers);
}

void CartGameSettings::Enabled() {
	wrong->SetActive(false);
	CartGameSettingsData usual;
	usual.playerCount = UsualPlayers();
	for (std::size_t i = 0; i < Values.size(); ++i) Fields()[i]->SetText(std::to_string(usual.*Values[i]));
}

void CartGameSettings::OnBackButtonPressed() {
	CartGameSettingsData chosen;
	for (std::size_t i = 0; i < Values.size(); ++i) {
		const auto number = Number(Fields()[i]->Text());
		// Leaves before CartSettings is touched, so one bad field keeps the earlier rules whole
		// and the screen open.
		if (!number) return wrong->SetActive(true);
		chosen.*Values[i] = *number;
	}
	if (!AreAllowed(chosen)) return wrong->SetActive(true);
	CartSettings = chosen;
	anyNumber_ = chosen.playerCount == UsualPlayers();
	Owner().SetActive(false);
}

bool CartGameSettings::AreAllowed(const CartGameSettingsData& rules) {
	return rules.playerCount <= MostPlayers &&
		   std::ranges::all_of(Values, [&](auto value) { return rules.*value >= 1; });
}

std::optional<CartGameSettingsData> CartGameSettings::Read(const engine::Json& rules) {
	CartGameSettingsData read;
	try {
		engine::ReadJson(rules, read);
	} catch (const std::exception&) {
		return std::nullopt;
	}
	return AreAllowed(read) ? std::optional(read) : std::nullopt;
}

// Friends who come later find a place, too.
CartGameSettingsData CartGameSettings::Rules() const {
	CartGameSettingsData rules = CartSettings.value_or(CartGameSettingsData());
	// With FriendsThere() at 3, a count left at 3 becomes 7 here, while a typed 4 stays 4.
	if (!CartSettings || anyNumber_)
		rules.playerCount = ConnectionManager::FriendsThere() > 0 ? MostPlayers : UsualPlayers();
	return rules;
}

}  // namespace game::CartMiniGame
