#include "game/online/cart/CartGameSettings.h"

#include <charconv>

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/InputField.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartGameSettings);

namespace {

std::optional<int> Number(const std::string& text) {
	int number = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

constexpr std::array Values{&CartGameSettingsData::maxSpeed, &CartGameSettingsData::numberOfLaps,
							&CartGameSettingsData::rotationSpeed, &CartGameSettingsData::accelerationSpeed,
							&CartGameSettingsData::playerCount};

}  // namespace

std::array<engine::InputField*, 5> CartGameSettings::Fields() const {
	return {maxSpeedField, numberOfLapsField, rotationSpeedField, accelerationSpeedField, playerCountField};
}

void CartGameSettings::Enabled() {
	wrong->SetActive(false);
	const CartGameSettingsData usual;
	for (std::size_t i = 0; i < Values.size(); ++i) Fields()[i]->SetText(std::to_string(usual.*Values[i]));
}

void CartGameSettings::OnBackButtonPressed() {
	CartGameSettingsData chosen;
	for (std::size_t i = 0; i < Values.size(); ++i) {
		const auto number = Number(Fields()[i]->Text());
		if (!number || *number < 1) return wrong->SetActive(true);
		chosen.*Values[i] = *number;
	}
	if (chosen.playerCount > MostPlayers) return wrong->SetActive(true);
	CartSettings = chosen;
	Owner().SetActive(false);
}

}  // namespace game::CartMiniGame
