/*
 * Declares the panel for choosing a parked car, which serves two garages with one list of buttons.
 * Init ties it to the shop, the people and both garages, and from then on the pictures there
 * follow the shop's changes, even while the panel is closed.
 */
#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/ui/SpriteAsset.h"
#include "game/ui/widgets/CellList.h"

namespace engine {
class Picture;
class RectTransform;
}  // namespace engine

namespace game {

class CarShop;
class CarShopCell;
class GarageStatus;

// Lets the player choose at the garage which of their cars stands there.
class CarSelectUI : public engine::Component {
public:
	// Has to come before OpenSelectUI, which asks the shop for the selected car. Player and
	// follower may be null, and then nobody is moved.
	void Init(CarShop* shop, engine::Object* newPlayer, engine::Object* newFollower, GarageStatus* garageInHouse,
			  GarageStatus* garageOutHouse);
	void OpenSelectUI(bool isInHouse);
	void Close();

	void OnCarButtonClicked(int index);
	// Into the pictures at both garages.
	void LoadCarSprite(const std::string& address);

protected:
	void Enabled() override;
	void Disabled() override;

private:
	void DrawButtons();
	void DestroyButtons();
	engine::Routine FitPanel();
	// Follows the latest OpenSelectUI that got past the check for a car. The garage it picks must
	// have been given to Init.
	GarageStatus& Garage() const { return inHouse ? *carSpawnInHouse : *carSpawnOutHouse; }
	void HandleOverlapWithCar();
	void ShowParkedCar(const std::string& address, const glm::vec3&, const glm::quat&);
	static void MoveAside(engine::Object* person, const glm::vec3& place);

	engine::Ref<CarShop> carShop;
	engine::Ref<engine::Object> player;
	engine::Ref<engine::Object> follower;
	engine::Asset<engine::Template> cell_;
	engine::Ref<engine::RectTransform> container;
	engine::Ref<engine::RectTransform> panel;
	engine::Ref<engine::RectTransform> window_;  // through which the cars are seen
	CellList<CarShopCell> buttons;
	// A member because the load outlasts the call that began it; the next car's picture replaces
	// it.
	engine::AssetHandle<engine::Sprite> carSelectSpriteHandle;
	engine::Colour ownedColor;
	engine::Colour ownedTextColor;
	engine::Ref<GarageStatus> carSpawnInHouse;
	engine::Ref<GarageStatus> carSpawnOutHouse;
	bool inHouse = false;
	BOOST_DESCRIBE_CLASS(CarSelectUI, (engine::Component), (Close), (),
						 (cell_, container, panel, window_, ownedColor, ownedTextColor))
};

}  // namespace game
