/*
 * Draws one car in a list, with a picture that loads late and a badge that holds either a text or
 * a price. Label and price share the same text object, so the latest call decides what is seen.
 */
#include "game/economy/cars/CarShopCell.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"

namespace game {

REGISTER_COMPONENT(CarShopCell);

void CarShopCell::Show(int index, const std::string& spriteAddress) {
	_id = index;
	_dataSet = true;
	icon->Owner().SetActive(false);
	// One after the other, as the cells appear: pictures of cars take their time.
	Later(index * 0.05, [this, spriteAddress] { LoadPicture(spriteAddress); });
	Animate();
}

void CarShopCell::LoadPicture(const std::string& spriteAddress) {
	spriteHandle = engine::LoadLater<engine::Sprite>(spriteAddress);
	spriteHandle.WhenDone(this, [this](const engine::Sprite* picture) {
		// If the load fails, the icon stays hidden.
		if (!picture) return;
		icon->SetSprite(*picture);
		icon->Owner().SetActive(true);
	});
}

void CarShopCell::SetLabel(const std::string& key) {
	priceText->SetKey(key);
	lockIcon->SetActive(false);
}

void CarShopCell::SetPrice(int price, bool isLocked) {
	// A free car shows the text for free things, but a locked one keeps its lock and price even at
	// 0.
	if (price <= 0 && !isLocked) return SetLabel(LocalizationKeys::Instance().FreeStore);
	lockIcon->SetActive(isLocked);
	// The key goes first, as the price is written to the same object's label.
	priceText->Clear();
	priceText->Get<engine::Label>()->SetText(StringUtilities::Price(price));
}

void CarShopCell::SetColours(const engine::Colour& badge, const engine::Colour& text) {
	priceImage->SetColour(badge);
	priceText->Get<engine::Label>()->SetColour(text);
}

void CarShopCell::Highlight(bool on) {
	button->SetInteractable(!on);
	border->SetActive(on);
}

}  // namespace game
