#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

class HouseCustomizationShop;
class HouseShopMenu;
class INotifier;
class ToolsShopUI;
class VideoEditorUI;

// What lies over the city, and the screens that its places open: the tools store, the editing computer, and the house's
// furniture.
class CityScreens : public engine::Component {
public:
	// --- steps of the city's start
	void SetupPlayerUI();
	void FurnishHouse();
	void SpawnHouseCustomizationShopUI();
	void LoadToolsShopUI();
	void SetupVideoEditor();
	void ConnectHud();  // its buttons, and what they tell of
	void OpenDailyLogin();

	void OpenToolsShopUI(engine::Object& spawnLocation);  // what is bought appears there
	void OpenVideoEditor();
	void OpenHouseCustomizationShop();

	// --- what lies over the city
	void EnableOnScreenControls();
	void ActivateUIControls();
	void ActivateKeyboardControl();
	void ShowUI();
	void HideUI();

protected:
	void Started() override;

private:
	engine::Routine OfferGift();

	engine::Ref<HouseCustomizationShop> _houseCustomizationShop;
	engine::Asset<engine::Template> houseCustomizationShopUI;
	engine::Ref<HouseShopMenu> houseCustomizationShopUI_;
	engine::Ref<ToolsShopUI> _toolsShopUI;
	engine::Ref<VideoEditorUI> _videoEditorUI;

	BOOST_DESCRIBE_CLASS(CityScreens, (engine::Component), (), (), (houseCustomizationShopUI))
};

}  // namespace game
