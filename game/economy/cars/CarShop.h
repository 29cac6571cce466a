#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/CarShopItem.h"

namespace game {

class PlayerData;

// The cars that there are: which of them the player owns, could buy and drives. Cars go by their place in the list.
class CarShop : public engine::Component {
public:
	void AddCars(const std::vector<CarShopItem>& cars);
	const std::vector<CarShopItem>& Cars() const { return items; }

	bool CheckIfOwned(int index) const;
	bool CheckIfCanAfford(int index) const;
	bool CheckIfUnlocked(int index) const;
	bool CheckIfItemEquipped(int index) const;

	// Brings whether the player has it now.
	engine::Task<bool> BuyItem(int index);
	// It comes to stand there, or before the dealership. Who hears of it still finds the former car in the profile.
	void SelectCar(int index, engine::Object* spawnPos);
	void SetCarActive(bool isActive) { OnCarActive(isActive); }
	void SaveCustomData();

	engine::Event<const std::string&, const glm::vec3&, const glm::quat&> OnCarChanged;
	engine::Event<bool> OnCarActive;  // the player's car is shown or hidden

	engine::Ref<PlayerData> PlayerDataProxy;
	const std::string& CurrentSelectedCar() const;
	int PlayerMoney() const;
	std::string specifiedCar;  // that a mission asks for: the list opens with it
	// Where cars are looked at.
	engine::Object* Stage() const { return stage ? stage : spawnLocation; }

private:
	const CarShopItem& Item(int index) const { return items[static_cast<std::size_t>(index)]; }

	std::vector<CarShopItem> items;
	engine::Ref<engine::Object> spawnLocation;
	engine::Ref<engine::Object> stage;
	BOOST_DESCRIBE_CLASS(CarShop, (engine::Component), (), (), (spawnLocation, stage))
};

}  // namespace game
