/*
 * Fills a shop section with one card for each box in StoreSystem's lootBoxStore and sells the box
 * whose card is clicked. Enabled builds the cards once; each card's button remembers its row, and
 * OnBuyClick passes that row to the store.
 */
#include "game/economy/rewards/LootBoxUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/core/StringUtilities.h"
#include "game/economy/StoreSystem.h"
#include "game/economy/rewards/LootBoxURL.h"
#include "game/economy/rewards/RewardPicture.h"

namespace game {

REGISTER_COMPONENT(LootBoxUI);

void LootBoxUI::Enabled() {
	// Later calls stop here, or enabling the section again would add the same cards a second time.
	if (std::exchange(_isInitialized, true)) return;
	const std::vector<StoreItemData>& boxes = StoreSystem::Instance->lootBoxStore;
	for (int row = 0; row < static_cast<int>(boxes.size()); ++row) {
		const StoreItemData& box = boxes[static_cast<std::size_t>(row)];
		engine::Object& offer = card->Spawn(&Owner());
		RewardPicture::Show(*offer.FindDeep("picture")->Get<engine::Picture>(), box.storeItemId);
		offer.FindDeep("price")->Get<engine::Label>()->SetText(std::to_string(box.storeItemPrice) +
															   StringUtilities::GetSpriteHTML(HtmlSprites::gems));
		offer.FindDeep("name")->Get<engine::LocalizedText>()->SetKey(box.storeItemId + "Box");
		offer.Get<LootBoxURL>()->SetupLootBoxURL(box);
		offer.Get<engine::Button>()->OnClick.Add(this, [this, row] { OnBuyClick(row); });
	}
}

engine::Task<> LootBoxUI::OnBuyClick(int row) {
	if (!ConnectionValidator::Require(this, &LootBoxUI::OnBuyClick, row)) co_return;
	// Taken after the connection check, so a refused click holds no turn. The turn lives until the
	// purchase has been awaited, and further clicks meanwhile end on the next line.
	const OneAtATime::Turn turn = buying_.Take();
	if (!turn) co_return;
	co_await StoreSystem::Instance->PurchaseLootboxItem(row);
}

}  // namespace game
