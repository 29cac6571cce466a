#pragma once

#include <vector>

#include "engine/base/Colour.h"
#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/ui/widgets/CellList.h"

namespace engine {
class Button;
class LocalizedText;
class MeshRenderer;
}  // namespace engine

namespace game {

class CarShop;
class CarShopCell;
class RotateObject;

// The dealership: shows each car on the forecourt, sells it, and brings out those that the player has.
class CarShopUI : public engine::Component {
public:
	void SetCarShop(CarShop* shop) { carsShop = shop; }
	void OpenMenu();
	// With a new car, which is then the player's choice for good.
	void CloseMenu(bool newCar);
	void Leave() { CloseMenu(false); }

	void OnCarButtonClicked(int index);
	// What the player does with the car that they look at: drives it away, or buys it first.
	void SelectCar();
	engine::Button* BuyButton() const { return buyButton; }

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	void ClearView();
	void DrawButtons();
	void DestroyButtons();
	void ShowPrice(int index);
	void UpdateBuyButton(int index);
	void HighlightButton(int index, bool on);
	void ShowLevel(int index);
	void LoadPreview(const std::string& car);
	void PreviewCar(const engine::Template& car);
	engine::Routine Buy(int index);
	void TakeCar(int index);

	engine::Ref<CarShop> carsShop;
	engine::AssetHandle<engine::Template> loadCarOps;  // the preview asked for last
	engine::Asset<engine::Template> cell_;
	engine::Ref<engine::Object> container;
	engine::Ref<engine::LocalizedText> buyButtonTxt;
	engine::Ref<engine::Button> buyButton;
	engine::Ref<RotateObject> turning_;
	CellList<CarShopCell> buttons;
	int currentSelected = 0;
	int equipped = 0;
	engine::Ref<engine::Object> previewCar;
	std::vector<engine::Ref<engine::MeshRenderer>> hidden_;  // while the player looks at cars
	engine::Ref<engine::Object> levelRequirement;
	engine::Ref<engine::LocalizedText> levelRequiremntTxt;
	int deleteButtonsDelay = 5;  // seconds that the cells stay for whoever comes back
	engine::Colour ownedColor;
	engine::Colour ownedTextColor;
	BOOST_DESCRIBE_CLASS(CarShopUI, (engine::Component), (OpenMenu, Leave, SelectCar), (),
						 (cell_, container, buyButtonTxt, buyButton, turning_, levelRequirement, levelRequiremntTxt,
						  deleteButtonsDelay, ownedColor, ownedTextColor))
};

}  // namespace game
