/*
 * Shows one bundle: its name, its price, a tile for each thing in it and the time it has left.
 * SetOffersData fills the panel, items first and currencies after them, while Frame rewrites the
 * timer about once a second on its own. Tiles are only added, so a second SetOffersData would
 * leave the earlier ones standing.
 */
#include "game/economy/StoreOffersUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/line/CatalogUtil.h"
#include "game/account/line/DataContainer.h"
#include "game/core/StringUtilities.h"
#include "game/core/kinds/ShopItems.h"
#include "game/economy/StoreSystem.h"
#include "game/economy/rewards/RewardPicture.h"
#include "game/ui/ItemTypeUI.h"
#include "rules/Currency.h"
#include "rules/DataKeys.h"

namespace game {

REGISTER_COMPONENT(StoreOffersUI);

namespace {

std::string_view SpriteOf(const std::string& currency) {
	using Codes = rules::CurrencyCodes;
	// A currency that isn't listed here gives an empty address.
	if (currency == Codes::Money) return "money";
	if (currency == Codes::Gems) return "gems";
	if (currency == Codes::SkipIts) return "SkipIts";
	return currency == Codes::Energy ? "energy" : "";
}

}  // namespace

void StoreOffersUI::SetOffersData(const rules::CatalogItem& bundle, std::string_view offerPrice) {
	offerName->SetKey(bundle.DisplayName);
	costText->SetText(offerPrice);
	ShowPrizes(bundle);
}

void StoreOffersUI::ShowPrizes(const rules::CatalogItem& bundle) {
	if (!bundle.Bundle) return;
	// Returns the tile's text object rather than a label, since items are named by key through
	// LocalizedText and currencies get a plain number.
	const auto tile = [this](std::string_view sprite) -> engine::Object& {
		engine::Object& prize = offerPrize->Spawn(prizes);
		RewardPicture::Show(*prize.FindDeep("picture")->Get<engine::Picture>(), sprite);
		return *prize.FindDeep("text");
	};
	for (const std::string& id : bundle.Bundle->Items) {
		const auto item = DataContainer::GetCustomizationData(id);
		const rules::CatalogItem* other = CatalogUtil::GetCatalogItemById(id);
		// The name comes from the customization data, else from the catalogue, and last of all is
		// the bare id.
		tile(item ? item->spriteId : id)
			.Get<engine::LocalizedText>()
			->SetKey(item    ? item->name
					 : other ? other->DisplayName
							 : id);
		// Only the first customization item sets the type badge; once that is active, later items
		// pass it by.
		if (!item || itemTypeUI_Offer->IsActive()) continue;
		itemTypeUI_Offer->Owner().SetActive(true);
		itemTypeUI_Offer->SetData(*item);
	}
	for (const auto& [currency, amount] : bundle.Bundle->Currencies)
		tile(SpriteOf(currency)).Get<engine::Label>()->SetText(StringUtilities::Grouped(amount));
}

void StoreOffersUI::Frame() {
	if (engine::Clock::RealNow() < nextClock_) return;
	nextClock_ = engine::Clock::RealNow() + 1;
	txt_OfferTimer->SetText(StoreSystem::Instance->GetStoreTimer(rules::TitleDataKeys::OfferRotationStore));
}

}  // namespace game
