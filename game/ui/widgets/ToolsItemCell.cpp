/*
 * Fills a shop cell, which may have shown another tool before. Both containers are therefore set
 * each time, and the old purchase callback goes before a new one is added; a locked cell gets
 * none.
 */
#include "game/ui/widgets/ToolsItemCell.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"

namespace game {

REGISTER_COMPONENT(ToolsItemCell);

void ToolsItemCell::SetData(int id, int price, int level, bool locked, const engine::Sprite& sprite,
							std::function<void()> buyCallBack) {
	_id = id;
	_dataSet = true;
	_image->SetSprite(sprite);
	_bottomContainer->SetActive(!locked);
	_lockedContainer->SetActive(locked);
	_buyButton->OnClick.RemoveAll(this);  // of what the cell showed before
	if (locked) {
		_levelText->SetVariable("LV", level);
	} else {
		ShowPrice(price);
		if (buyCallBack) _buyButton->OnClick.Add(this, std::move(buyCallBack));
	}
	Animate();
}

void ToolsItemCell::ShowPrice(int price) {
	// Zero or less counts as free and shows a localized word instead of a number.
	if (price <= 0) return _priceText->SetKey(LocalizationKeys::Instance().FreeStore);
	// The key is cleared first, so the text isn't tied to it any more when the label gets the
	// price.
	_priceText->Clear();
	_priceText->Get<engine::Label>()->SetText(StringUtilities::Price(price));
}

}  // namespace game
