#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "game/core/INotification.h"
#include "game/core/OneAtATime.h"
#include "game/core/kinds/ShopItems.h"

namespace engine {
class Button;
class LocalizedText;
class RectTransform;
}  // namespace engine

namespace game {

class AvatarManager;
class CustomizationShop;
class ItemTypeUI;
class RotateObject;
class ShopGrid;
class TabController;
struct EventData;

// The avatar shop: the player's figure on a turntable, and grids with everything that it can wear. What is tapped is
// tried on; what is the player's is worn at once, the rest can be bought. Closing it makes the new look the player's.
class ShopMenuV2 : public engine::Component, public INotification {
public:
	void SetupShop(CustomizationShop& customizationShop, AvatarManager& avatarManager);
	void OpenShopMenu();
	// With `updatePlayFab` the backend learns of the new outfit.
	void CloseMenu(bool updatePlayFab = true);
	// That the player should put on; none when nothing is asked for, or they wear it.
	engine::Object* WantedCell() const { return _specifyArrow->IsActive() ? _specifyArrow->Parent() : nullptr; }
	engine::Button* ExitButton() const { return exitButton; }

	// --- what the grids and the buttons call
	void ItemSelected(const std::shared_ptr<ShopItem>& item, bool isForce);
	void BuyButtonPressed();
	void RevertChanges();
	// Only the last tap counts; there is no way out until it has been answered.
	void StartClickItem(engine::Routine routine);

	// --- for newcomers: everything is theirs, and they are led from tab to tab
	void SetTutorial();
	void EndTutorial();  // closing the shop does it, too
	void OnClickNext();
	engine::Event<> OnTutorialCustomizationDone;
	void HideCustomizationCanvas();  // only the figure is left

	// --- badges
	std::string GetName() const override;
	void CheckNotifications() override;
	void SetNotifications();

protected:
	void Created() override;
	void Enabled() override;

private:
	using Slot = rules::Customization;

	void Initialize();
	void InitializeShopGrid();
	void SpawnAvatar();
	engine::Task<> Close(bool updatePlayFab);
	void LogOutfit() const;

	void ShowItem(const ShopItem& item);
	void ShowBuyButton(const ShopItem& item);
	void ShowEquipped();
	void EquipItemFlow(const ShopItem& item);
	void BuySelected();
	engine::Routine Buy(std::shared_ptr<ShopItem> item);
	void ReHighlight();
	void PutOnWhatIsWorn();
	void HideItemData();
	void HideNotices();

	engine::Routine PointAt(std::shared_ptr<ShopItem> item);
	void UnSpecifytItem();
	void OnEquipped(const ShopItem& item);
	void OnShardsChanged(const EventData& data);
	void OnTabClicked();
	void Lead(bool on);

	ShopGrid* GridOf(Slot slot) const;
	static int GetTabIndex(Slot slot);

	engine::Ref<CustomizationShop> shop;
	engine::Ref<AvatarManager> _avatarManager;
	std::vector<engine::Ref<ShopGrid>> grids_;
	std::shared_ptr<ShopItem> _lastSelectedItem;
	engine::RoutineHandle click_;
	bool _initialized = false;
	OneAtATime buying_;
	int guidedTo_ = 0;  // the tab that a newcomer shall open next

	engine::Ref<TabController> _tabController;
	engine::Ref<engine::LocalizedText> _shopTxt;
	engine::Ref<engine::Object> wallet_;  // money and gems
	engine::Ref<engine::LocalizedText> _notEnoughMoneyTxt;
	engine::Ref<engine::LocalizedText> _levelRequiremntTxt;
	engine::Ref<engine::Button> _buyButton;
	engine::Ref<engine::LocalizedText> _buyButtonTxt;
	engine::Ref<engine::Button> nextButton;
	engine::Ref<engine::Button> exitButton;
	engine::Ref<engine::LocalizedText> _clothName;
	engine::Ref<ItemTypeUI> _itemTypeUI;
	engine::Ref<engine::Object> _lootBoxUI;
	engine::Ref<RotateObject> _rotator;
	engine::Ref<engine::RectTransform> _avatarPosition;  // where on the screen the figure stands
	engine::Ref<engine::Object> _specifyArrow;
	engine::Ref<engine::Object> highlight;
	std::vector<engine::Ref<engine::Object>> customizationCanvas;  // all but the figure

	BOOST_DESCRIBE_CLASS(ShopMenuV2, (engine::Component), (CloseMenu, BuyButtonPressed, RevertChanges), (),
						 (_tabController, _shopTxt, wallet_, _notEnoughMoneyTxt, _levelRequiremntTxt, _buyButton,
						  _buyButtonTxt, nextButton, exitButton, _clothName, _itemTypeUI, _lootBoxUI, _rotator,
						  _avatarPosition, _specifyArrow, highlight, customizationCanvas))
};

}  // namespace game
