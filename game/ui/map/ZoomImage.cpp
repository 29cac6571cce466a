/*
 * Turns the wheel or a pinch into a target scale and position, and glides the picture towards them
 * in Frame. Both inputs end in ZoomStep, which clamps the scale and lets MoveTowardCursor choose
 * the position. Created must first have stored the starting size and position, from which shifts
 * are measured. A press stops the gliding of the position, but not of the scale.
 */
#include "game/ui/map/ZoomImage.h"

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"

namespace game {

REGISTER_COMPONENT(ZoomImage);

void ZoomImage::Created() {
	_transform = &Owner();
	_rectTransform = engine::RectTransform::Of(Owner());
	_rectTransform->Rebuild();
	_initialSize = _rectTransform->Size();
	_initialScale = _transform->LocalScale();
	_initialPosition = _transform->Position();
	_oldScale = _initialScale;
	engine::Input::Current().FollowTouches();
}

void ZoomImage::Destroyed() {
	engine::Input::Current().UnfollowTouches();
}

void ZoomImage::Enabled() {
	// With a root scale of 1.5 the least zoom is 1.5 times _minZoom; a root below 1 doesn't lower
	// it.
	modifiedMinZoom = _minZoom * std::max(Owner().Root().LocalScale().x, 1.0f);
	_targetScale = glm::vec3(modifiedMinZoom);
}

void ZoomImage::Frame() {
	if (_touchZoom) TouchInput();
	// At a speed of 5, a frame of 0.02 seconds covers a tenth of the way left; the clamp keeps a
	// long frame from overshooting.
	const float part = glm::clamp(engine::Clock::Delta() * _followCursorSpeed, 0.0f, 1.0f);
	if (_followCusror) _transform->SetPosition(glm::mix(_transform->Position(), _targetPosition, part));
	_transform->SetLocalScale(glm::mix(_transform->LocalScale(), _targetScale, part));
}

void ZoomImage::TouchInput() {
	const std::vector<engine::Touch>& touches = engine::Input::Current().Touches();
	const bool two = touches.size() >= 2;
	if (_scrollRect) _scrollRect->SetEnabled(!two);
	// Fixed when the second finger lands, so the point doesn't wander during the pinch.
	if (!std::exchange(_zooming, two) && two) _zoomTarget = (touches[0].position + touches[1].position) * 0.5f;
	if (!two) return;
	const glm::vec2 apart = touches[0].position - touches[1].position;
	// Fingers at 300 and 100 that moved by 10 and -10 are 200 apart and were 180, which gives 20.
	const glm::vec2 before = apart - touches[0].delta + touches[1].delta;
	ZoomMobile(glm::length(apart) - glm::length(before));
}

void ZoomImage::Zoom(float delta) {
	ZoomStep(delta, _scrollSpeed, engine::Input::Current().MousePosition());
}

void ZoomImage::ZoomMobile(float delta) {
	ZoomStep(delta, _zoomSpeed, _zoomTarget);
}

void ZoomImage::ZoomStep(float delta, float speed, const glm::vec2& point) {
	const float scale = _transform->LocalScale().x;
	_targetScale = ClampedScale(_transform->LocalScale() + delta * speed);
	// Gliding only nears its limit, so within lerpfix of it counts as having arrived.
	if (delta > 0 && scale < _maxZoom - lerpfix) {
		MoveTowardCursor(point);
	} else if (delta < 0 && scale > _initialScale.x + lerpfix) {
		const glm::vec2 middle = engine::Interface::Current().Screen() * 0.5f;
		const glm::vec2 way = glm::vec2(_transform->Position()) - middle;
		constexpr float Aside = 15;
		MoveTowardCursor(middle + glm::vec2(way.x > 0 ? Aside : -Aside, way.y > 0 ? Aside : -Aside));
	}
	// Only now, since MoveTowardCursor divides by the former target scale.
	_oldScale = _targetScale;
	_followCusror = true;
}

// The upper bound wins where they cross.
glm::vec3 ZoomImage::ClampedScale(const glm::vec3& scale) const {
	return glm::min(glm::max(scale, modifiedMinZoom), _maxZoom);
}

void ZoomImage::MoveTowardCursor(const glm::vec2& point) {
	const float scale = _targetScale.x;
	if (scale == 1) {
		_targetPosition = _initialPosition;
		return;
	}
	const glm::vec2 start(_initialPosition);
	// A point 100 away from the picture at scale 1 lies 200 away at scale 2, so the picture goes
	// 200 the other way from its start. The limit is half the growth: 200 for a width of 400.
	const glm::vec2 to = start - (point - _rectTransform->ScreenPosition()) / _oldScale.x * scale;
	const glm::vec2 half = _initialSize * (scale - 1) * 0.5f;
	_targetPosition = glm::vec3(glm::min(glm::max(to, start - half), start + half), _initialPosition.z);
}

void ZoomImage::JumpTo(float scale) {
	_transform->SetLocalScale(glm::vec3(scale));
	_transform->SetPosition(_initialPosition + glm::vec3(-121, -197, 0) * scale);
}

}  // namespace game
