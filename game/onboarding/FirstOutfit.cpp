/*
 * Makes the clothes a newcomer wears their property and then saves the look. TryToSave gathers
 * what is worn but not owned and has the backend grant it in one call; SaveCustomization repeats
 * that until it succeeds, and waits for the player's answer to an error message between attempts.
 */
#include "game/onboarding/FirstOutfit.h"

#include "engine/scene/World.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/LocalizationKeys.h"
#include "game/customization/CustomizationShop.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

namespace {

// Done once the player has left the question, or nobody has clothes to keep any more.
engine::Task<> TellOfTrouble() {
	const engine::TaskSource<> answer;
	const auto& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogSingleOption(
		keys.Error, keys.RetriveDataFailed,
		{engine::World::Current().Find<CustomizationShop>(true), [answer] { answer.Succeed(); }});
	return answer.GetTask();
}

}  // namespace

engine::Task<> FirstOutfit::SaveCustomization() {
	for (;;) {
		const engine::Task<bool> attempt = TryToSave();
		const bool saved = co_await attempt;
		DataContainer::Inventory.RemovePlayerPrefs();
		if (saved) co_return;
		const engine::Task<> answer = TellOfTrouble();
		const engine::Wait answered = engine::Until([answer] { return answer.IsDone(); });
		co_await answered;
	}
}

engine::Task<bool> FirstOutfit::TryToSave() {
	const engine::Ref<CustomizationShop> shop = engine::World::Current().Find<CustomizationShop>(true);
	// Counts as saved, since a failure would bring the question back with nothing to save.
	if (!shop) co_return true;
	std::vector<const ShopItem*> shopItems;
	std::vector<std::string> itemsId;
	for (const auto& [slot, id] : PlayerData::Current().equippedCustomization) {
		const ShopItem* item = shop->FindItem(slot, id);
		const bool isColour = slot == rules::Customization::Skin || slot == rules::Customization::HairColor;
		// Colours are left out of the purchase but are still part of the look saved below.
		if (!item || isColour || shop->CheckIfItemOwned(*item)) continue;
		shopItems.push_back(item);
		itemsId.push_back(id);
	}
	if (!itemsId.empty()) {
		const auto grant =
			AskBackend(PlayFabController::BuyTutorialInventoryItem(itemsId), "The first outfit was not granted");
		const bool granted = co_await grant;
		// Leaves before any shards are counted, so the next attempt starts from the same state.
		if (!granted) co_return false;
		// Fills up what is missing: with 10 required and 3 there, 7 are added.
		for (const ShopItem* item : shopItems)
			DataContainer::IncrementCustomizationShards(item->id, item->shardsRequired - item->shards);
	}
	// Asked again because the shop may have gone while the backend was answering.
	if (shop) shop->SaveCustomData(true);
	co_return true;
}

}  // namespace game
