#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/core/kinds/CustomizationProprty.h"
#include "game/core/kinds/IWardrobe.h"
#include "game/core/kinds/ShopItems.h"
#include "game/customization/AvatarCustomizationController.h"
#include "game/customization/IShop.h"

namespace game {

class AvatarCustomizationLoad;
class PlayerData;

// The rules of dressing up: what can be worn with what, what the player owns, and what is bought.
// It keeps two outfits: what the figure in the shop tries on, and what the player has chosen in this visit. The player
// wears the second one once it is saved.
class CustomizationShop : public engine::Component, public IShop<rules::Customization, ShopItem>, public IWardrobe {
public:
	using Slot = rules::Customization;
	using Outfit = std::map<Slot, std::string>;

	// --- setting it up
	void AddCustomization(Slot cType, const std::vector<std::shared_ptr<ShopItem>>& items);
	// An id may have one row only.
	void AddSuitProperties(const std::string& id, const CustomizationProprty& properties);
	void AddHatProperties(const std::string& id, const HatProperties& properties);
	void AddHairLength(const std::string& id, bool isLong);
	void SetPlayerDataProxy(PlayerData& playerData);

	std::map<Slot, std::vector<std::shared_ptr<ShopItem>>> Items;
	engine::Ref<game::AvatarCustomizationLoad> AvatarCustomizationLoad;
	engine::Ref<AvatarCustomizationController> CustomizationController;  // the figure in the shop

	// --- an item
	bool CheckIfItemOwned(const ShopItem& item) const override;
	bool CheckIfCanAfford(const ShopItem& item) const override;
	// What keeps it from being bought now; a level that the player has reached doesn't.
	rules::CustomizationLockedCriteria CheckIfItemLocked(const ShopItem& item) const override;
	bool CheckIfItemEquipped(const ShopItem& item) const override;
	bool CheckIfItemEquipped(Slot slot, std::string_view id) const override;
	bool CheckIfCustomSelected(Slot slot, std::string_view id) const;
	bool CheckIfItemSelected(std::string_view id) const;
	std::string GetSelectedItemId(Slot slot) const;
	// Null when the catalogue has none.
	const ShopItem* FindItem(Slot slot, std::string_view id) const;

	// --- dressing up
	void PreviewItem(const ShopItem& item) override;
	void EquipItem(const ShopItem& item) override;
	engine::Task<bool> PurchaceItem(const ShopItem& item) override;
	// A sum of the slots that can't stay as they are in the selected outfit.
	Slot ReturnCustomizationClash(const ShopItem& item) const override;
	Slot LastClash() const { return lastClash; }
	void ResetSelectedItems();
	// The player wears the chosen outfit from now on; with `updatePlayFab` the backend learns of it.
	void SaveCustomData(bool updatePlayFab);
	const Outfit& EquippedItems() const { return equippedItems; }

	engine::Event<> BoughtCustomization;
	engine::Event<const ShopItem&> EquipNewItem;
	engine::Event<> SelectionChange;  // what was tried on is on, and the rest has made room

	// --- what suits and hats do to the rest; nothing for an empty slot
	std::optional<CustomizationProprty> GetSuitProperties(const std::string& id) const;
	HatProperties GetHatProperties(const std::string& id) const;
	AvatarCustomizationController::Masks GetEquippedMask(const Outfit& outfit) const;

	// --- dressing a figure, in an outfit or as the player is dressed
	void LoadAvatarCurrentCustomization(game::AvatarCustomizationLoad& loader,
										AvatarCustomizationController& controller, const Outfit& outfit,
										const std::string& suffix = {}) const;
	void LoadAvatarCurrentCustomization(AvatarCustomizationController& controller,
										const std::string& suffix = {}) const;
	void LoadAvatarCurrentCustomization(game::AvatarCustomizationLoad& loader,
										AvatarCustomizationController& controller,
										const std::string& suffix = {}) const;
	void ResetCustomizations(AvatarCustomizationController& controller) const {
		LoadAvatarCurrentCustomization(controller);
	}

	// --- an item that the screen shall point at, when it opens
	// Rewards and missions set it in the inventory.
	static void SetSpecifyItem(std::shared_ptr<ShopItem> item);
	static const std::shared_ptr<ShopItem>& SpecifytItem();
	void PointAt(std::vector<std::string> itemIds) override;
	void PointAtNext();

	bool isTutorial = false;  // everything is the player's, and what is chosen is worn at once

protected:
	void Created() override;

private:
	static bool Has(Slot clash, Slot slot) { return static_cast<int>(clash) & static_cast<int>(slot); }
	static bool IsFilled(const Outfit& outfit, Slot slot);
	static bool TakesSuitOff(const ShopItem& item);
	Slot ReturnCustomizationClash(const Outfit& outfit, const ShopItem& item) const;
	Slot SuitClash(const Outfit& outfit, const ShopItem& suit) const;
	std::string ReturnEquipItemId(Slot slot) const;
	void PutOn(Outfit& outfit, const ShopItem& item, Slot clash);
	void Restore(Outfit& outfit, Slot slot, const ShopItem& item) const;

	void ResolveItemPreviewClash(const ShopItem& item, Slot clash);
	void Refresh(Slot slot, const ShopItem& item, std::function<void()> completion = {});
	void OnSuitStep();
	void PrepareFor(const ShopItem& item) const;  // what the figure must know before it puts the piece on

	std::vector<std::string> askedFor_;
	Outfit selectedItems;
	Outfit equippedItems;
	std::map<std::string, CustomizationProprty> _suitsProperty;
	std::map<std::string, HatProperties> _hatsProperties;
	std::map<std::string, bool> _hairIslong;
	engine::Ref<PlayerData> playerdataProxy;
	Slot lastClash{};
	// A suit comes off once all pieces below it are on.
	int progressForSuitClash = 0;
	int maProgressForSuitClash = 6;

	BOOST_DESCRIBE_CLASS(CustomizationShop, (engine::Component), (AvatarCustomizationLoad), (), ())
};

}  // namespace game
