#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {
class RectTransform;
}

namespace game {

// The window onto the map: drag it with a finger, come nearer with the wheel, with two fingers or with its buttons.
// It goes along with keys from place to place, and never shows what lies beyond the map's edge.
class MapView : public engine::Component, public engine::DragHandler, public engine::WheelHandler {
public:
	float Zoom() const { return zoom_; }
	// Where the zoom is on its way to.
	float TargetZoom() const { return targetZoom_; }
	void ZoomBy(float factor, const glm::vec2& screenPoint);
	void ZoomIn() { ZoomBy(Step, Middle()); }
	void ZoomOut() { ZoomBy(1 / Step, Middle()); }

	bool IsDragged() const { return dragged_; }
	// The nearest place on the screen that the content's middle may have.
	glm::vec2 WithinBounds(const glm::vec2& contentMiddle) const;

	void DragBegan(const engine::PointerEvent&) override { dragged_ = true; }
	void Dragged(const engine::PointerEvent& event) override;
	void DragEnded(const engine::PointerEvent&) override { dragged_ = false; }
	void WheelTurned(const engine::PointerEvent& event) override;

protected:
	void Frame() override;
	void Disabled() override { dragged_ = false; }

private:
	static constexpr float Step = 1.5f;
	glm::vec2 Middle() const;
	float Allowed(float zoom) const;
	bool Pinch();
	void FollowFocus();
	void SetZoom(float zoom, const glm::vec2& screenPoint);

	engine::Ref<engine::RectTransform> content;
	float minZoom = 1;
	float maxZoom = 3;
	float zoom_ = 1;
	float targetZoom_ = 1;
	glm::vec2 around_{0};  // the point of the screen that stays where it is
	bool dragged_ = false;

	BOOST_DESCRIBE_CLASS(MapView, (engine::Component), (ZoomIn, ZoomOut), (), (content, minZoom, maxZoom))
};

}  // namespace game
