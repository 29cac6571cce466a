#pragma once

#include <optional>

#include "engine/scene/Component.h"

namespace engine {
class InputField;
}

namespace game::CartMiniGame {

// What those who race together must have agreed on.
struct CartGameSettingsData {
	int maxSpeed = 10;
	int numberOfLaps = 2;
	int rotationSpeed = 80;  // degrees a second
	int accelerationSpeed = 2;
	int playerCount = 2;
};
BOOST_DESCRIBE_STRUCT(CartGameSettingsData, (), (maxSpeed, numberOfLaps, rotationSpeed, accelerationSpeed, playerCount))

// Where the player sets the rules of a race. Each time it begins with the usual ones.
class CartGameSettings : public engine::Component {
public:
	static constexpr int MostPlayers = 7;  // as many as the grid has places

	void OnBackButtonPressed();                        // keeps them, if a race can be held by them
	std::optional<CartGameSettingsData> CartSettings;  // none until the player has set them
	CartGameSettingsData Rules() const;                // these, or the usual ones
	// Those of others, if a race can be held by them.
	static std::optional<CartGameSettingsData> Read(const engine::Json& rules);

protected:
	void Enabled() override;

private:
	std::array<engine::InputField*, 5> Fields() const;
	static int UsualPlayers();
	static bool AreAllowed(const CartGameSettingsData& rules);

	engine::Ref<engine::InputField> maxSpeedField;
	engine::Ref<engine::InputField> numberOfLapsField;
	engine::Ref<engine::InputField> rotationSpeedField;
	engine::Ref<engine::InputField> accelerationSpeedField;
	engine::Ref<engine::InputField> playerCountField;
	engine::Ref<engine::Object> wrong;  // tells what is allowed
	bool anyNumber_ = false;            // of players: the usual one was left as it was

	BOOST_DESCRIBE_CLASS(CartGameSettings, (engine::Component), (OnBackButtonPressed), (),
						 (maxSpeedField, numberOfLapsField, rotationSpeedField, accelerationSpeedField,
						  playerCountField, wrong))
};

}  // namespace game::CartMiniGame
