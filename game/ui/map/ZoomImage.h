#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {
class RectTransform;
class ScrollView;
}  // namespace engine

namespace game {

// Lets a picture be looked at closely, with two fingers or the wheel. Coming nearer keeps the point under the fingers
// in its place; going away leads back to the middle of the screen. Points are in pixels of the screen.
class ZoomImage : public engine::Component, public engine::PressHandler, public engine::WheelHandler {
public:
	void Zoom(float delta);
	void ZoomMobile(float delta);
	const glm::vec3& TargetScale() const { return _targetScale; }

	void PointerDown(const engine::PointerEvent&) override { _followCusror = false; }
	void WheelTurned(const engine::PointerEvent& event) override { Zoom(event.wheel.y); }

	// For developers: a fixed zoom to compare with.
	void TestCase1() { JumpTo(5); }
	void TestCase2() { JumpTo(2); }

protected:
	void Created() override;
	void Enabled() override;
	void Frame() override;
	void Destroyed() override;

private:
	void TouchInput();
	void ZoomStep(float delta, float speed, const glm::vec2& point);
	glm::vec3 ClampedScale(const glm::vec3& scale) const;
	void MoveTowardCursor(const glm::vec2& point);
	void JumpTo(float scale);

	float _minZoom = 1;
	float modifiedMinZoom = 1;
	glm::vec2 _initialSize{0};
	engine::Ref<engine::Object> _transform;
	glm::vec3 _initialPosition{0};
	glm::vec3 _initialScale{1};
	float _scrollSpeed = 0.1f;
	float _zoomSpeed = 0.005f;  // to a pixel between the fingers
	float _maxZoom = 3;
	engine::Ref<engine::RectTransform> _rectTransform;
	glm::vec3 _oldScale{1};
	glm::vec3 _targetScale{1};
	glm::vec3 _targetPosition{0};
	float _followCursorSpeed = 5;  // a second
	float lerpfix = 0.01f;
	bool _followCusror = false;
	bool _touchZoom = true;
	bool _zooming = false;
	glm::vec2 _zoomTarget{0};
	engine::Ref<engine::ScrollView> _scrollRect;

	BOOST_DESCRIBE_CLASS(ZoomImage, (engine::Component), (TestCase1, TestCase2), (),
						 (_minZoom, _scrollSpeed, _zoomSpeed, _maxZoom, _followCursorSpeed, lerpfix, _touchZoom,
						  _scrollRect))
};

}  // namespace game
