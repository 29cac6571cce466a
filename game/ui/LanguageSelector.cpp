/*
 * Redraws its element for the current language, once when created and again on each language
 * event. The type decides how: Image picks a sprite, while the other types move the label's text,
 * and only when changeAlignment is set.
 */
#include "game/ui/LanguageSelector.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/SpriteAsset.h"
#include "game/core/GameSettings.h"

namespace game {

REGISTER_COMPONENT(LanguageSelector);

void LanguageSelector::Created() {
	if (!GameSettings::Instance) return;
	GameSettings::Instance->OnLanguageUpdated.Add(this, &LanguageSelector::UpdateLanguage);
	UpdateLanguage();
}

void LanguageSelector::UpdateLanguage() {
	if (type == Type::Image)
		ChooseSprite();
	else if (changeAlignment)
		ChooseSide();
}

void LanguageSelector::ChooseSprite() {
	const int index = GameSettings::Instance->SettingsData.LanguageIndex;  // -1 before the first choice
	engine::Picture* picture = Get<engine::Picture>();
	if (picture && index >= 0 && index < static_cast<int>(sprites.size()))
		picture->SetSprite(*sprites[static_cast<std::size_t>(index)]);
}

void LanguageSelector::ChooseSide() {
	engine::Label* label = Get<engine::Label>();
	if (!label) return;
	const bool english = GameSettings::Instance->GetCurrentLanguage() == Language::English;
	// Anchors are taken as three to a row, so the division keeps the row. Anchor 4 becomes 1 * 3 +
	// 0 = 3 in English, or 5 in another language; invertAlignment swaps the two.
	const int row = static_cast<int>(label->Alignment()) / 3;
	label->SetAlignment(static_cast<engine::Anchor>(row * 3 + (english != invertAlignment ? 0 : 2)));
}

}  // namespace game
