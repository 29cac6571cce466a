#pragma once

#include <memory>
#include <vector>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/ShopItems.h"
#include "game/ui/widgets/CellList.h"

namespace engine {
class ScrollView;
}

namespace game {

class HouseCustomizationShop;
class HouseShopCell;
class HouseShopMenu;

// What the house shop offers for one place: the unlocked items and the next one, cheapest first.
class HouseShop : public engine::Component {
public:
	rules::HouseCustomization Place() const { return _houseType; }
	void InitializeHouse(HouseCustomizationShop& shop, HouseShopMenu& menu,
						 std::vector<std::shared_ptr<ShopHouseItem>> items);

	void DrawButtons();
	void ClearButtons();
	const CellList<HouseShopCell>& Buttons() const { return _buttons; }
	bool HasEquipped() const { return _currentEquipped >= 0; }  // something of it stands in the house

	// --- what the buttons of a cell do, by its place in the list
	void PreviewPressed(int index);
	void OnPreviewButtonPressed(int index);
	void PreviewButtonHighlight(int index);
	void OnSelectButtonPressed(int index);
	engine::Task<> UpgradeButtonPressed(int index);

	void PreviewAndEquiped(int index);
	void OnItemEquiped(int index);
	void UnequipCurrent();
	void HighlightEquipped();
	void UnHighlightCurrent();
	// The house shows what the player has, not what they looked at last.
	void ResetToCurrent();

	void SetUpgradeAvailable();
	void OnLevelUpgrade(int houseLevel);

protected:
	void Enabled() override;
	void Disabled() override;

private:
	const ShopHouseItem& Item(int index) const { return *_shopHouseItems.at(static_cast<std::size_t>(index)); }
	engine::Routine RevealNext();
	void ShowWhatIsNext();
	void Animate(int unlocked);
	engine::Routine UnlockVisibly(int unlocked);

	engine::Ref<engine::Object> container;
	engine::Ref<engine::ScrollView> scroll_;
	engine::Asset<engine::Template> _shopButton;
	CellList<HouseShopCell> _buttons;
	std::vector<std::shared_ptr<ShopHouseItem>> _shopHouseItems;
	engine::Ref<HouseCustomizationShop> _shopHouse;
	engine::Ref<HouseShopMenu> _houseShopMenu;
	rules::HouseCustomization _houseType = rules::HouseCustomization::PC;
	int _currentEquipped = -1;
	int _currentPreview = -1;
	int _currentLevel = 0;
	float _delayShowMainItem = 0.15f;  // seconds, all three
	float _durationShowmainItem = 0.3f;
	float _delaySound = 0.1f;
	bool isInitialized = false;
	bool buttonsDrawn = false;
	bool levelUpgrade = false;  // with the last purchase the house has reached a level
	BOOST_DESCRIBE_CLASS(HouseShop, (engine::Component), (), (), (container, scroll_, _shopButton, _houseType))
};

}  // namespace game
