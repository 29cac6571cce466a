#pragma once

#include <glm/glm.hpp>

#include <string>
#include <vector>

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
class Mission;
class MissionCard;
class MissionCardInMap;

enum class ActiveMissionMenu { Expanded, Minimized };

// The map's screen: the city from above, the running missions, and the place that the player wants to go to.
class WorldMapMenu : public engine::Component, public IApplication, public INotifier {
public:
	static inline engine::Ref<WorldMapMenu> instance;
	static constexpr int MISSION_INDEX = 101;  // an id that no icon of a mission or thing may take

	// Gives the map its screen; icons that were waiting for it are drawn.
	void ConnectToMap();
	void Close();
	// Of the part of the city where the player is.
	void ShowLocationName();
	bool HasNotifcation() override;

	// --- what is to be seen
	void FocusOnPlayer();
	void FocusPosition(const glm::vec2& screenPoint);
	void FocusOnCustomPoint();
	void ShowNavigationTarget();

	// --- missions
	void Initialize();
	void CreateMissionButton(Mission* mission);
	void RemoveMissionCard(MissionCard* card);
	int GetMissionIndex(const Mission* mission) const;
	int CardOfMission(int missionID) const;
	void OnMissionClicked(MissionCardInMap* card);
	void OnMissionIconClicked(int index);
	void UpdateSelectedMisionUI(MissionCardInMap* card);
	void CheckNavigationTarget();
	void ChangeMissionIconHighlight(int id);
	void ToggleSelectedMissions();
	void SetToExpandedState();
	void SetToMinimizedState() { activeMissionMenu = ActiveMissionMenu::Minimized; }
	void RefreshUI();

	// --- check-ins
	void SetCheckInCount(const std::string& text);
	void DisableCheckInCount();
	void SetCheckInManager(INotifier* manager) { checkin_ = manager; }

	// --- the place that the player chose
	void ActivateCustomIconButton(const std::string& entry);
	void HideCustomButton();
	void OnCustomIconClicked(const glm::vec3& worldPoint);
	void RemoveCustomMapMarker();
	void SetCustomPosition(const glm::vec3& point);
	void EnableCustomTrack();
	// Developers get there at once.
	void CallTeleportPlayer(const glm::vec3& point);
	void ToggleShouldTeleportPlayer(bool on);

	std::vector<engine::Ref<MissionCardInMap>> missionCards;
	engine::Ref<engine::Button> currentSelectedMission;
	int currentSelectedMissionIndex = 0;
	ActiveMissionMenu activeMissionMenu = ActiveMissionMenu::Minimized;
	engine::Ref<engine::Button> exit;
	engine::Ref<engine::RectTransform> map;

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Destroyed() override;

private:
	engine::Routine FindPlayer();
	void LeadTo(const glm::vec3& point);
	MissionCardInMap* SelectedCard() const;

	engine::Asset<engine::Template> cityGuide;  // the places and arrows, for a scene that doesn't bring its own
	engine::Ref<engine::Object> guide_;
	engine::Ref<MapUIFunctions> _mapFunctions;
	engine::Ref<engine::LocalizedText> _locationText;
	engine::Asset<engine::Template> missionCard;
	engine::Ref<engine::Object> missionContainer;
	engine::Ref<engine::Object> customMarkerButton;
	engine::Ref<engine::LocalizedText> customMarkerText;
	engine::Ref<engine::Object> checkInText;
	engine::Ref<engine::Label> checkInCount;
	engine::Ref<INotifier> checkin_;

	BOOST_DESCRIBE_CLASS(WorldMapMenu, (engine::Component),
						 (exit, map, Close, FocusOnPlayer, FocusOnCustomPoint, RemoveCustomMapMarker, EnableCustomTrack,
						  ToggleSelectedMissions, Initialize, RefreshUI, ToggleShouldTeleportPlayer),
						 (),
						 (cityGuide, _locationText, missionCard, missionContainer, customMarkerButton, customMarkerText,
						  checkInText, checkInCount))
};

}  // namespace game
