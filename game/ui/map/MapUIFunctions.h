#pragma once

#include <glm/glm.hpp>

#include "engine/base/Event.h"
#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {
class RectTransform;
class Template;
}  // namespace engine

namespace game {

class MapView;

// The picture of the city on the map's screen: a tap sets the player's own marker, on the map and in the city.
// It can also travel to a point by itself, until a finger stops it.
class MapUIFunctions : public engine::Component, public engine::PressHandler, public engine::ClickHandler {
public:
	// Where in the city.
	engine::Event<const glm::vec3&> customMarkerPlaced;

	// Points of the screen, in pixels.
	void PlaceUIMarker(const glm::vec2& point);
	void PlaceWordMarker(const glm::vec2& fromMiddle);
	void RemoveCustomMarkerIndicator();
	void HideCustomMarkerInUI();

	void MoveToTargetPosition(const glm::vec2& point);
	void FocusOnCustomPoint();
	bool IsFollowTarget() const { return _followTarget; }
	void CheckTargetWithinBound();

	float Zoom() const;

	void PointerDown(const engine::PointerEvent&) override { _followTarget = false; }
	void PointerClick(const engine::PointerEvent& event) override;

protected:
	void Created() override;
	void Destroyed() override;
	void Frame() override;

private:
	engine::Ref<engine::RectTransform> _parent;
	engine::Ref<MapView> _zoomImage;
	engine::Asset<engine::Template> _markerUI;
	engine::Asset<engine::Template> _markerWorld;
	engine::Ref<engine::Object> _inUImarker;
	engine::Ref<engine::Object> _inWorldMarker;
	glm::vec2 _targetPosition{0};
	float _moveSpeed = 700;  // pixels a second
	bool _followTarget = false;
	engine::Ref<MapView> scrollRect;

	BOOST_DESCRIBE_CLASS(MapUIFunctions, (engine::Component), (FocusOnCustomPoint), (),
						 (_parent, _zoomImage, _markerUI, _markerWorld, _moveSpeed, scrollRect))
};

}  // namespace game
