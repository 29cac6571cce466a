/*
 * Offers a few clothes packages and books the chosen one. Show selects the offers and pops the
 * cards in; a click runs GetPackageReward, which asks the backend while a loading cover is up. On
 * success Take records the item locally and Celebrate plays the choice and calls onEnd_; on a
 * refusal a dialog appears and the buttons work again. A button's place in packageButtons is also
 * its index into offers_.
 */
#include "game/economy/rewards/PackageRewardsUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/LinqUtil.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/kinds/ShopItems.h"
#include "game/economy/rewards/RewardPicture.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(PackageRewardsUI);
REGISTER_ASSET(PackageRewardCustomizationData);

void PackageRewardsUI::Created() {
	Helpers::Linq::LinqUtil::ForEach(packageButtons, [this](const auto& button, int place) {
		button->OnClick.Add(this, [this, place] { GetPackageReward(place); });
	});
}

void PackageRewardsUI::Show(std::function<void()> onEnd) {
	onEnd_ = std::move(onEnd);
	Owner().SetActive(true);
	ChooseOffers();
	for (std::size_t i = 0; i < packageButtons.size(); ++i) {
		engine::Object& card = packageButtons[i]->Owner();
		// Buttons beyond the number of offers are hidden, and offers beyond the number of buttons
		// aren't shown.
		card.SetActive(i < offers_.size());
		if (i >= offers_.size()) continue;
		card.FindDeep("text")->Get<engine::LocalizedText>()->SetKey(offers_[i].name);
		RewardPicture::Show(*card.FindDeep("picture")->Get<engine::Picture>(), offers_[i].spriteAddress);
		card.SetLocalScale(glm::vec3(0));
		ScaleTo(card, 1, 0.4f).With(engine::Ease::OutBack).After(static_cast<float>(i) * 0.1f);
	}
	SetInteractable(true);
}

// Nobody is given what they wear already.
void PackageRewardsUI::ChooseOffers() {
	offers_.clear();
	for (const auto& package : packagesData->packageCustomizations) {
		// Only the first id decides, so every package needs at least one. Items missing from the
		// catalogue or already complete are left out.
		const auto item = DataContainer::GetCustomizationData(package.CustomizationIds.front().id);
		if (item && item->shards < item->shardsRequired) offers_.push_back(package);
	}
}

engine::Task<> PackageRewardsUI::GetPackageReward(std::size_t index) {
	// Locked before the wait, or a second click could send another request.
	SetInteractable(false);
	const PackageCustomizationIds choice = offers_[index].CustomizationIds.front();
	const auto item = std::dynamic_pointer_cast<ShopItem>(
		DataContainer::GetCustomizationData(engine::EnumName(choice.type), choice.id));
	const std::vector<std::string> wanted{item->id};
	const auto grant = AskBackend(PlayFabController::BuyTutorialInventoryItem(wanted), "The package was not granted");
	{
		// The inner block ends the cover's life before the celebration or the dialog shows.
		const InGameLoadingScreen::Cover cover;
		const engine::Wait answered = cover.Until(grant);
		co_await answered;
	}
	// A present: whoever has waited long enough for the answer may have it without.
	if (!grant.IsDone() || grant.Result()) {
		Take(choice.type, item);
		Run(Celebrate(index));
		co_return;
	}
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
	SetInteractable(true);
}

void PackageRewardsUI::Take(rules::Customization type, const std::shared_ptr<ShopItem>& item) {
	PlayerData& player = PlayerData::Current();
	if (!player.CheckIfItemOwned(type, item->id)) player.AddItemToOwned(type, item->id);
	// Tops the item up to exactly what it needs: 4 of 10 adds 6. With 12 of 10 the maximum keeps
	// the amount at 0 instead of -2.
	DataContainer::IncrementCustomizationShards(item->id, std::max(0, item->shardsRequired - item->shards));
	DataContainer::Inventory.AddNewCustomizationsData(item->id);
	DataContainer::Inventory.specifytItem = item;
	AwardSystem::Instance->AddReward({1, item->name, rules::AwardType::Customization, item->spriteId}, false);
}

engine::Routine PackageRewardsUI::Celebrate(std::size_t index) {
	for (std::size_t i = 0; i < packageButtons.size(); ++i) {
		if (i != index) packageButtons[i]->Owner().SetActive(false);
	}
	engine::Object& chosen = packageButtons[index]->Owner();
	auto& rect = *engine::RectTransform::Of(chosen);
	// The card slides away from its place, so that is kept and put back before hiding; Show resets
	// the scale but not the position.
	const glm::vec2 place = rect.AnchoredPosition();
	MoveTo(rect, {0, place.y}, movePackageTime);
	ScaleTo(chosen, scalePackageMultiplayer, movePackageTime);
	co_await engine::Seconds(movePackageTime + 0.1f);
	rect.SetAnchoredPosition(place);
	Owner().SetActive(false);
	// Emptied before the call, so it runs once and the callback may call Show with a new one.
	if (const auto end = std::exchange(onEnd_, {})) end();
}

void PackageRewardsUI::SetInteractable(bool on) const {
	for (const auto& button : packageButtons) button->SetInteractable(on);
}

}  // namespace game
