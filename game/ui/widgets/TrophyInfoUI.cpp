/*
 * Sets the title first, so it changes even if the sprite isn't in the content; picture and colour
 * then stay as they are.
 */
#include "game/ui/widgets/TrophyInfoUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/SpriteAsset.h"

namespace game {

REGISTER_COMPONENT(TrophyInfoUI);

void TrophyInfoUI::SetData(std::string_view localizationKey, std::string_view sprite) {
	SetData(localizationKey);
	if (!engine::Content::Has<engine::Sprite>(sprite)) return;
	trophyImage->SetSprite(sprite);
	trophyImage->SetColour(engine::Colour::White());
}

}  // namespace game
