#pragma once

#include "engine/scene/Component.h"

namespace game {

class Icon;

// What happens when an icon of the map is tapped; the icons' templates choose from these.
class IconFunctions : public engine::Component {
public:
	// The way to it is shown, or no longer.
	void OnGenericIconPressed();
	// The mission becomes the one that the player follows.
	void ActivateMission();

	void ActivateNavigation();
	void RemoveCustomMarker();
	void ChangeCustomButtonTitle();
	void HideCustomMarkerUI();

private:
	Icon& Mine() const;
	BOOST_DESCRIBE_CLASS(IconFunctions, (engine::Component),
						 (OnGenericIconPressed, ActivateMission, ActivateNavigation, RemoveCustomMarker,
						  ChangeCustomButtonTitle, HideCustomMarkerUI),
						 (), ())
};

}  // namespace game
