#include "game/ui/map/IconFunctions.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/MapUIFunctions.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/map/WorldMapMenu.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(IconFunctions);

Icon& IconFunctions::Mine() const {
	return *Get<Icon>();
}

void IconFunctions::OnGenericIconPressed() {
	Icon& icon = Mine();
	if (icon.IsHighlighted()) return WorldMap::Instance->ForgetChosen();
	icon.RegisterToWorldMap();
	WorldMap::Instance->mapFunctions->RemoveCustomMarkerIndicator();
	ChangeCustomButtonTitle();
	ActivateNavigation();
	icon.HighlightIcon();
}

void IconFunctions::ActivateNavigation() {
	const glm::vec2 place = engine::RectTransform::Of(Owner())->AnchoredPosition();
	const glm::vec3 target = WorldMap::Instance->UIToWorldPosition(place);
	WorldMapMenu::instance->OnCustomIconClicked(target);
	if (!NavigationManager::Instance) return;
	NavigationManager::Instance->Guide(NavigationManager::Goal::Chosen, target + Mine().offsetInWorld);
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
