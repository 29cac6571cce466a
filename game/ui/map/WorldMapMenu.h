#pragma once

#include <glm/glm.hpp>

#include <string>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/IApplication.h"
#include "game/core/INotifier.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class RectTransform;
class Template;
}  // namespace engine

namespace game {

class MapUIFunctions;

// The map's screen: the city from above, and the place that the player wants to go to.
class WorldMapMenu : public engine::Component, public IApplication, public INotifier {
public:
	static inline engine::Ref<WorldMapMenu> instance;

	// Gives the map its screen; icons that were waiting for it are drawn.
	void ConnectToMap();
	void Close();
	// Of the part of the city where the player is.
	void ShowLocationName();
	bool HasNotifcation() override;
	static inline engine::Event<> Opened;  // however; it shows the player by then
	static inline engine::Event<> Closed;

	// --- what is to be seen
	void FocusOnPlayer();
	void FocusPosition(const glm::vec2& screenPoint);

	engine::Event<int> OnMissionIconClicked;  // with the mission's id

	// --- check-ins
	void SetCheckInCount(const std::string& text);
	void DisableCheckInCount();
	void SetCheckInManager(INotifier* manager) { checkin_ = manager; }

	// --- the place that the player chose
	void ActivateCustomIconButton(const std::string& entry);
	void HideCustomButton();
	void OnCustomIconClicked(const glm::vec3& worldPoint);
	void RemoveCustomMapMarker();
	// Developers get there at once.
	void ToggleShouldTeleportPlayer(bool on);

	engine::Ref<engine::Button> exit;
	engine::Ref<engine::RectTransform> map;

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override { Closed(); }
	void Destroyed() override;

private:
	engine::Routine FindPlayer();
	void LeadTo(const glm::vec3& point);

	engine::Asset<engine::Template> cityGuide;  // the places and arrows, for a scene that doesn't bring its own
	engine::Ref<engine::Object> guide_;
	engine::Ref<MapUIFunctions> _mapFunctions;
	engine::Ref<engine::LocalizedText> _locationText;
	engine::Ref<engine::Object> customMarkerButton;
	engine::Ref<engine::LocalizedText> customMarkerText;
	engine::Ref<engine::Object> checkInText;
	engine::Ref<engine::Label> checkInCount;
	engine::Ref<INotifier> checkin_;

	BOOST_DESCRIBE_CLASS(WorldMapMenu, (engine::Component),
						 (exit, map, Close, FocusOnPlayer, RemoveCustomMapMarker, ToggleShouldTeleportPlayer), (),
						 (cityGuide, _locationText, customMarkerButton, customMarkerText, checkInText, checkInCount))
};

}  // namespace game
