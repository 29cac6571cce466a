#pragma once

#include <functional>
#include <vector>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "engine/ui/SpriteAsset.h"

namespace engine {
class Button;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

struct ShopHouseItem;

// A piece of furniture in the house shop: to look at, to buy, or to put back into its place.
class HouseShopCell : public engine::Component {
public:
	struct State {
		bool owned = false;
		bool equipped = false;
		bool unlocked = false;
	};
	struct Callbacks {
		std::function<void()> preview;
		std::function<void()> upgrade;
		std::function<void()> select;
	};
	void SetData(Callbacks callbacks, const ShopHouseItem& item, const State& state);

	// It stands in the house, or another one does.
	void ItemEquipped();
	virtual void ItemUnequipped();
	// It is looked at, or another one is.
	void DisablePreviewButton();
	void EnablePreview();
	void UnLockItem();
	void HideLock();
	void SetUpgradeAvailable(bool available);
	engine::Object* UpgradeButton() const;

protected:
	void LateFrame() override;
	void Destroyed() override;

private:
	void ShowPicture(const std::string& address);

	engine::Ref<engine::Object> mainItem;
	engine::Ref<engine::Object> lockedItem;
	engine::Ref<engine::Object> lockIcon;
	engine::Ref<engine::LocalizedText> nameText_;
	engine::Ref<engine::LocalizedText> levelUnlockText;
	engine::Ref<engine::LocalizedText> priceText;
	std::vector<engine::Ref<engine::Picture>> itemRender;
	engine::Ref<engine::Button> previewButton;
	engine::Ref<engine::Button> selectButton;
	engine::Ref<engine::Button> upgradeButton;
	engine::Ref<engine::Object> usedButton;
	engine::Ref<engine::Object> upgradeAvailable;
	engine::Ref<engine::Object> frame;
	std::vector<engine::AssetHandle<engine::Sprite>> spritesHandle;
	BOOST_DESCRIBE_CLASS(HouseShopCell, (engine::Component), (), (),
						 (mainItem, lockedItem, lockIcon, nameText_, levelUnlockText, priceText, itemRender,
						  previewButton, selectButton, upgradeButton, usedButton, upgradeAvailable, frame))
};

}  // namespace game
