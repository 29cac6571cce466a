/*
 * Places the player's own marker and lets the map glide to a point. A click puts one marker on the
 * map's picture and another in the city, then has the map drop its highlight. For gliding,
 * MoveToTargetPosition sets a clamped target and Frame moves _parent towards it until it arrives,
 * a press lands, or a drag or zoom takes over.
 */
#include "game/ui/map/MapUIFunctions.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "game/core/LocalizationKeys.h"
#include "game/ui/map/MapView.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/map/WorldMapMenu.h"

namespace game {

REGISTER_COMPONENT(MapUIFunctions);

void MapUIFunctions::Created() {
	_inUImarker = &_markerUI->Spawn(&Owner());
	_inUImarker->SetActive(false);
	// This marker is kept across scenes, so Destroyed has to remove it.
	_inWorldMarker = &_markerWorld->Spawn();
	_inWorldMarker->KeepAcrossScenes();
	_inWorldMarker->SetActive(false);
}

void MapUIFunctions::Destroyed() {
	if (_inWorldMarker) _inWorldMarker->Destroy();
}

float MapUIFunctions::Zoom() const {
	return _zoomImage->Zoom();
}

// --- the player's own marker

void MapUIFunctions::PointerClick(const engine::PointerEvent& event) {
	PlaceUIMarker(event.place);
	PlaceWordMarker(event.place - engine::RectTransform::Of(Owner())->ScreenPosition());
	WorldMap::Instance->UnHighlightCurrent();
}

void MapUIFunctions::PlaceUIMarker(const glm::vec2& point) {
	_inUImarker->SetActive(false);  // so that it drops again
	engine::RectTransform::Of(*_inUImarker)->SetScreenPosition(point);
	_inUImarker->SetActive(true);
	WorldMapMenu::instance->ActivateCustomIconButton(LocalizationKeys::Instance().Custom);
}

void MapUIFunctions::PlaceWordMarker(const glm::vec2& fromMiddle) {
	const WorldMap& map = *WorldMap::Instance;
	const float scale = engine::RectTransform::Of(Owner())->GetCanvas()->Root().ScaleFactor();
	// Takes zoom and canvas scale out again: at a target zoom of 2 and a scale factor of 1.5, 300
	// pixels from the middle become 100.
	_inWorldMarker->SetPosition(map.UIToWorldPosition(fromMiddle / _zoomImage->TargetZoom() / scale));
	_inWorldMarker->SetActive(true);
	customMarkerPlaced(_inWorldMarker->Position());
}

void MapUIFunctions::RemoveCustomMarkerIndicator() {
	HideCustomMarkerInUI();
	if (_inWorldMarker) _inWorldMarker->SetActive(false);
}

// Nothing is marked before the map was opened for the first time.
void MapUIFunctions::HideCustomMarkerInUI() {
	if (_inUImarker) _inUImarker->SetActive(false);
}

// --- the way to a point

void MapUIFunctions::MoveToTargetPosition(const glm::vec2& point) {
	const glm::vec2 half = glm::floor(engine::Interface::Current().Screen() * 0.5f);
	const glm::vec2 way = point - half;
	// The content moves against the way: on a screen 1000 wide, a point at x = 700 is 200 right of
	// the middle, so the content goes 200 to the left.
	_targetPosition = _parent->ScreenPosition() - way;
	engine::Log::Debug("The map moves to {}, {}", point.x, point.y);
	engine::Log::Debug("{}, {} from the middle", way.x, way.y);
	engine::Log::Debug("so its own place becomes {}, {}", _targetPosition.x, _targetPosition.y);
	CheckTargetWithinBound();
	_followTarget = true;
}

void MapUIFunctions::FocusOnCustomPoint() {
	MoveToTargetPosition(engine::RectTransform::Of(*_inUImarker)->ScreenPosition());
}

void MapUIFunctions::CheckTargetWithinBound() {
	_targetPosition = scrollRect->WithinBounds(_targetPosition);
}

void MapUIFunctions::Frame() {
	// Undoes the map's zoom, so the marker keeps its size: at zoom 2 its own scale is 0.5.
	_inUImarker->SetLocalScale(glm::vec3(1 / Zoom()));
	// The target was clamped for the zoom of that moment, so it is dropped once the zoom changes.
	if (scrollRect->IsDragged() || scrollRect->Zoom() != scrollRect->TargetZoom()) _followTarget = false;
	if (!_followTarget) return;
	const float most = _moveSpeed * engine::Clock::Delta();
	const glm::vec2 place = engine::MoveTowards(_parent->ScreenPosition(), _targetPosition, most);
	_parent->SetScreenPosition(place);
	_followTarget = place != _targetPosition;
}

}  // namespace game
