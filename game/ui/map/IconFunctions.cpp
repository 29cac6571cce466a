/*
 * Forwards taps on an icon to the map and its menu, through their global instances, with the data
 * of the Icon on the same object.
 */
#include "game/ui/map/IconFunctions.h"

#include "engine/scene/ClassInfo.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/MapUIFunctions.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/map/WorldMapMenu.h"

namespace game {

REGISTER_COMPONENT(IconFunctions);

// The pointer is dereferenced unchecked, so the object has to carry an Icon too.
Icon& IconFunctions::Mine() const {
	return *Get<Icon>();
}

void IconFunctions::OnGenericIconPressed() {
	Icon& icon = Mine();
	// A second tap on the highlighted icon takes the choice back and does nothing more.
	if (icon.IsHighlighted()) return WorldMap::Instance->ForgetChosen();
	icon.RegisterToWorldMap();
	// The player's own marker goes from map and city before the way to this icon is asked for.
	WorldMap::Instance->mapFunctions->RemoveCustomMarkerIndicator();
	ChangeCustomButtonTitle();
	ActivateNavigation();
	icon.HighlightIcon();
}

void IconFunctions::ActivateNavigation() {
	WorldMapMenu::instance->OnCustomIconClicked(WorldMap::Instance->PlaceOf(Mine()));
}

void IconFunctions::ActivateMission() {
	WorldMapMenu::instance->OnMissionIconClicked(Mine().id);
}

void IconFunctions::RemoveCustomMarker() {
	WorldMap::Instance->RemoveCustomMarker();
}

void IconFunctions::ChangeCustomButtonTitle() {
	WorldMapMenu::instance->ActivateCustomIconButton(Mine()._iconName);
}

void IconFunctions::HideCustomMarkerUI() {
	WorldMap::Instance->mapFunctions->HideCustomMarkerInUI();
}

}  // namespace game
