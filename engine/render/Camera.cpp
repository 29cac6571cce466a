/*
 * Turns an object's place and a few lens settings into matrices, and converts between world points
 * and pixels with them. View and Projection are worked out anew on each call, and the conversions
 * build on both. The Renderer knows the camera from Enabled until Disabled.
 */
#include "engine/render/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/render/Image.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/Renderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace engine {

REGISTER_COMPONENT(Camera);

void Camera::Enabled() {
	World::Current().Use<Renderer>().Add(*this);
}

void Camera::Disabled() {
	World::Current().Use<Renderer>().Remove(*this);
}

glm::mat4 Camera::View() const {
	// The size of the object that carries the camera doesn't matter.
	const glm::mat3 turn = glm::mat3_cast(Owner().Rotation());
	glm::mat4 view(glm::transpose(turn));
	// The transpose undoes the turn, and the position has to be turned the same way before it is
	// subtracted.
	view[3] = glm::vec4(glm::transpose(turn) * -Owner().Position(), 1);
	return view;
}

glm::mat4 Camera::Projection(float upTo) const {
	const glm::vec2 size(PictureSize());
	const float aspect = size.x / size.y;
	if (flatHeight > 0) {
		// With flatHeight 10 and a picture twice as wide as high, this is (10, 5).
		const glm::vec2 half = glm::vec2(aspect, 1) * flatHeight * 0.5f;
		return glm::orthoLH_NO(-half.x, half.x, -half.y, half.y, nearest, upTo);
	}
	return glm::perspectiveLH_NO(glm::radians(fieldOfView), aspect, nearest, upTo);
}

glm::ivec2 Camera::PictureSize() const {
	return target ? target->Size() : World::Current().Use<Renderer>().ScreenSize();
}

glm::vec3 Camera::WorldToScreen(const glm::vec3& point) const {
	const glm::vec4 seen = View() * glm::vec4(point, 1);
	const glm::vec4 clip = Projection() * seen;
	// In perspective a point level with the eye has a w of zero, which can't be divided by.
	const float w = std::abs(clip.w) > 1e-6f ? clip.w : 1e-6f;
	return {(glm::vec2(clip) / w * 0.5f + 0.5f) * glm::vec2(PictureSize()), seen.z};
}

glm::vec3 Camera::ScreenToWorld(const glm::vec3& point) const {
	const Ray ray = ScreenToRay(glm::vec2(point));
	// From the eye itself, not from the near plane where the ray begins.
	const glm::vec3 forward = Owner().Forward();
	const float begins = glm::dot(ray.origin - Owner().Position(), forward);
	// Depth counts along the view but the ray may slant: for z 10, a start at 0.1 and a dot
	// product of 0.5, it goes 9.9 / 0.5 = 19.8 metres.
	return ray.origin + ray.direction * ((point.z - begins) / glm::dot(ray.direction, forward));
}

Ray Camera::ScreenToRay(const glm::vec2& point) const {
	const glm::mat4 back = glm::inverse(Projection() * View());
	// Pixels become -1..1: 600 of 800 gives 0.5.
	const glm::vec2 at = point / glm::vec2(PictureSize()) * 2.f - 1.f;
	const auto unproject = [&](float depth) {
		const glm::vec4 p = back * glm::vec4(at, depth, 1);
		return glm::vec3(p) / p.w;
	};
	const glm::vec3 origin = unproject(-1);
	return {origin, Normalised(unproject(1) - origin)};
}

Image Camera::RenderNow() {
	return World::Current().Use<Renderer>().Picture(*this);
}

}  // namespace engine
