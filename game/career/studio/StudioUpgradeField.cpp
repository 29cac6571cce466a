/*
 * Fills the widgets of one upgrade card: an icon, a title given by key or as plain text, an
 * optional level note and a list of values. Each value is spawned from a template and shows either
 * a change or a single number.
 */
#include "game/career/studio/StudioUpgradeField.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"

namespace game {

REGISTER_COMPONENT(StudioUpgradeFieldValue);
REGISTER_COMPONENT(StudioUpgradeField);

void StudioUpgradeFieldValue::Show(const std::string& oldValue, const std::string& newValue) {
	oldValueText->SetText(oldValue);
	// An empty old value hides the arrow too, leaving just the new number.
	oldValueText->Owner().SetActive(!oldValue.empty());
	arrow->SetActive(!oldValue.empty());
	newValueText->SetText(newValue);
}

void StudioUpgradeField::SetTitle(std::string_view key) {
	titleText->SetKey(key);
}

void StudioUpgradeField::SetPlainTitle(const std::string& text) {
	// Drops the localization key before the Label on the same object receives plain text.
	titleText->Clear();
	titleText->Get<engine::Label>()->SetText(text);
}

void StudioUpgradeField::SetTitleExtra(const std::string& text) {
	titleExtra->SetText(text);
	titleExtra->Owner().SetActive(true);
}

void StudioUpgradeField::SetIcon(std::string_view sprite) {
	// Coins and stars bring their own colours.
	if (sprite == "money" || sprite == "levelStar") icon->SetColour(engine::Colour::White());
	icon->SetSprite(sprite);
	icon->Owner().SetActive(true);
}

// Adds a line beneath those already there; nothing is replaced.
void StudioUpgradeField::AddValue(const std::string& oldValue, const std::string& newValue) {
	valuePrefab->Spawn<StudioUpgradeFieldValue>(values_).Show(oldValue, newValue);
}

}  // namespace game
