#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"

namespace engine {

class Image;
class RenderTarget;

struct Ray {
	glm::vec3 origin{0};
	glm::vec3 direction{0, 0, 1};
};

// An eye of the game. The active ones draw in the order of their priority, each followed by its overlays.
// Points of the screen are in pixels from the lower left; their z is the distance along the view, in metres.
class Camera : public Component {
public:
	enum class Background { Sky, Colour, Keep };
	BOOST_DESCRIBE_NESTED_ENUM(Background, Sky, Colour, Keep)

	float fieldOfView = 60;  // degrees from the lower edge to the upper
	float flatHeight = 0;    // if set, things don't shrink with distance and this many metres are seen
	float nearest = 0.1f;
	float farthest = 600;
	LayerMask layers;
	int priority = 0;
	Background background = Background::Sky;
	Colour colour = Colour::Clear();  // where nothing is, with that background
	// Drawn over this one's picture in this order, whatever their priority.
	std::vector<Ref<Camera>> overlays;
	// Draws there instead of on the screen.
	std::shared_ptr<RenderTarget> target;

	glm::mat4 View() const;
	glm::mat4 Projection() const { return Projection(farthest); }
	glm::mat4 Projection(float upTo) const;  // metres
	glm::ivec2 PictureSize() const;

	// Behind the camera z is negative.
	glm::vec3 WorldToScreen(const glm::vec3& point) const;
	glm::vec3 ScreenToWorld(const glm::vec3& point) const;
	Ray ScreenToRay(const glm::vec2& point) const;

	// Draws into the target now, even while disabled, and gives the picture; empty when there is no window to draw
	// with.
	Image RenderNow();

protected:
	void Enabled() override;
	void Disabled() override;

private:
	BOOST_DESCRIBE_CLASS(Camera, (Component),
						 (fieldOfView, flatHeight, nearest, farthest, layers, priority, background, colour, overlays),
						 (), ())
};

}  // namespace engine
