/*
 * Pans and zooms the content inside the view. Wheel and buttons only change targetZoom_, which
 * Frame approaches smoothly, whereas a pinch sets zoom and place at once and skips the rest of the
 * frame. Dragging, zooming and following the focus all end in WithinBounds, which works with the
 * current zoom_.
 */
#include "game/ui/map/MapView.h"

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Focus.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Selectable.h"

namespace game {

REGISTER_COMPONENT(MapView);

namespace {

constexpr float WheelStep = 1.2f;
constexpr float Haste = 12;  // a second, of the way to the wanted zoom

std::vector<engine::Touch> FingersDown() {
	std::vector<engine::Touch> fingers = engine::Input::Current().Fingers();
	std::erase_if(fingers, [](const engine::Touch& touch) {
		return touch.phase == engine::Touch::Phase::Ended || touch.phase == engine::Touch::Phase::Cancelled;
	});
	return fingers;
}

}  // namespace

glm::vec2 MapView::Middle() const {
	const engine::RectTransform& view = *engine::RectTransform::Of(Owner());
	return view.ToScreen(view.Size() * 0.5f);
}

// The content always fills the view.
float MapView::Allowed(float zoom) const {
	// A view of 800 by 600 on content of 1000 by 500 gives 0.8 and 1.2, so the zoom can't go below
	// 1.2, even with a minZoom of 1.
	const glm::vec2 fill = engine::RectTransform::Of(Owner())->Size() / glm::max(content->Size(), 1.0f);
	return glm::clamp(zoom, std::max({minZoom, fill.x, fill.y}), std::max({maxZoom, fill.x, fill.y}));
}

glm::vec2 MapView::WithinBounds(const glm::vec2& contentMiddle) const {
	const engine::RectTransform& view = *engine::RectTransform::Of(Owner());
	const float pixels = glm::length(view.Matrix()[1]);
	// Half of what sticks out, in pixels: content 1000 wide at zoom 2 in a view of 800 can move
	// 600 units to each side. Smaller content gets no room and stays in the middle.
	const glm::vec2 room = glm::max(content->Size() * zoom_ - view.Size(), 0.0f) * 0.5f * pixels;
	return glm::clamp(contentMiddle, Middle() - room, Middle() + room);
}

void MapView::ZoomBy(float factor, const glm::vec2& screenPoint) {
	// Steps build on the wanted zoom, not the current one, so two quick calls of ZoomIn from 1 aim
	// for 2.25 if the limits allow it.
	targetZoom_ = Allowed(targetZoom_ * factor);
	around_ = screenPoint;
}

void MapView::SetZoom(float zoom, const glm::vec2& screenPoint) {
	// Scales the distance from the fixed point: from zoom 1 to 1.5, a content middle 100 pixels
	// away ends up 150 away. This needs the old zoom_, and WithinBounds below needs the new one.
	const glm::vec2 place = screenPoint + (content->ScreenPosition() - screenPoint) * (zoom / zoom_);
	zoom_ = zoom;
	content->Owner().SetLocalScale(glm::vec3(zoom));
	content->SetScreenPosition(WithinBounds(place));
}

void MapView::WheelTurned(const engine::PointerEvent& event) {
	ZoomBy(std::pow(WheelStep, event.wheel.y), event.place);
}

void MapView::Dragged(const engine::PointerEvent& event) {
	if (FingersDown().size() > 1) return;
	content->SetScreenPosition(WithinBounds(content->ScreenPosition() + event.moved));
}

// Two fingers hold on to the places of the map where they lie.
bool MapView::Pinch() {
	const std::vector<engine::Touch> fingers = dragged_ ? FingersDown() : std::vector<engine::Touch>();
	if (fingers.size() < 2) return false;
	const glm::vec2 a = fingers[0].position, b = fingers[1].position;
	const glm::vec2 a0 = a - fingers[0].delta, b0 = b - fingers[1].delta;
	const float before = std::max(glm::distance(a0, b0), 1.0f);
	content->SetScreenPosition(content->ScreenPosition() + (a + b - a0 - b0) * 0.5f);
	targetZoom_ = Allowed(zoom_ * glm::distance(a, b) / before);
	// Target and current zoom are equal from here, so no glide follows when the fingers lift.
	SetZoom(targetZoom_, (a + b) * 0.5f);
	return true;
}

void MapView::FollowFocus() {
	const engine::Focus& focus = engine::Focus::Current();
	if (dragged_ || !focus.IsShown() || !focus.Selected()->Owner().IsWithin(content->Owner())) return;
	const engine::RectTransform& view = *engine::RectTransform::Of(Owner());
	const engine::RectTransform& control = *engine::RectTransform::Of(focus.Selected()->Owner());
	constexpr float Inner = 0.3f;  // of the view, to each side of its middle
	// A focused control is brought into the middle 60 percent of the view; while it is inside, the
	// map stays still.
	const glm::vec2 room = (view.ToScreen(view.Size()) - view.ToScreen({0, 0})) * Inner;
	const glm::vec2 place = control.ToScreen(control.Size() * 0.5f);
	const glm::vec2 way = glm::clamp(place, Middle() - room, Middle() + room) - place;
	const float part = 1 - std::exp(-engine::Clock::RealDelta() * Haste);
	if (way != glm::vec2(0)) content->SetScreenPosition(WithinBounds(content->ScreenPosition() + way * part));
}

void MapView::Frame() {
	if (Pinch()) return;
	FollowFocus();
	targetZoom_ = Allowed(targetZoom_);
	if (zoom_ == targetZoom_) return;
	const float way = targetZoom_ - zoom_;
	// The pace doesn't depend on the frame rate: at 60 frames a second, one frame covers 1 -
	// exp(-0.2), about 18 percent of what is left.
	const float part = 1 - std::exp(-engine::Clock::RealDelta() * Haste);
	SetZoom(std::abs(way) < 0.002f ? targetZoom_ : zoom_ + way * part, around_);
}

}  // namespace game
