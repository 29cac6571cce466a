/*
 * Keeps a map icon's look in step with its highlighted flag and passes its button's click on as
 * PointerDown, while the map itself is told separately, through RegisterToWorldMap, which icon is
 * chosen.
 */
#include "game/ui/map/Icon.h"

#include "engine/scene/ClassInfo.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/core/LocalizationKeys.h"
#include "game/ui/map/WorldMap.h"

namespace game {

REGISTER_COMPONENT(Icon);

// A finger that only starts to drag the map here hasn't chosen the icon.
void Icon::Created() {
	if (engine::Button* button = Get<engine::Button>()) button->OnClick.Add(this, [this] { PointerDown(); });
}

// The flag changes before the event is raised, so listeners that ask IsHighlighted get the new
// answer.
void Icon::HighlightIcon() {
	_isHighlighted = true;
	if (iconColor) iconColor->SetColour(_highlightColor);
	if (ring) ring->SetActive(true);
	OnIconHighlighted();
}

void Icon::UnHighlight() {
	_isHighlighted = false;
	if (iconColor) iconColor->SetColour(engine::Colour::White());
	if (ring) ring->SetActive(false);
	OnIconUnHighlighted();
}

void Icon::SetTitle(const std::string& title) {
	if (!titleText || title.empty()) return;
	titleText->Owner().SetActive(true);
	titleText->SetEntry(TableOf(title), title);
}

const std::string& Icon::TableOf(const std::string& title) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	// The missions' table wins if both have the key; a key in neither goes to the game's table.
	return engine::Localization::Get().Has(keys.MissionsTable, title) ? keys.MissionsTable : keys.GameStringsTable;
}

void Icon::RegisterToWorldMap() {
	if (WorldMap::Instance) WorldMap::Instance->SetActiveIcon(this);
}

}  // namespace game
