/*
 * Builds the four corners of a sprite from its owner's matrix and hands them to the SpeckList.
 */
#include "engine/render/SpriteRenderer.h"

#include "engine/render/SpeckList.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(SpriteRenderer);

void SpriteRenderer::Show(SpeckList& specks) const {
	if (!sprite || !sprite->texture) return;
	const glm::mat4& place = Owner().Matrix();
	const glm::vec2 pixels = sprite->Size();
	// The height is the measure: a part of 200 by 100 pixels gets twice the x axis as its width.
	// The max avoids dividing by zero.
	glm::vec3 right = glm::vec3(place[0]) * (pixels.x / std::max(pixels.y, 1.f));
	glm::vec3 up(place[1]);
	// Keeps the object's scale but drops its turn.
	if (facesViewer) {
		right = specks.Right() * glm::length(right);
		up = specks.Up() * glm::length(up);
	}
	const glm::vec3 corner = glm::vec3(place[3]) - right * sprite->pivot.x - up * sprite->pivot.y;
	specks.AddPicture({corner, corner + right, corner + right + up, corner + up}, sprite->texture, sprite->from,
					  sprite->to, colour);
}

}  // namespace engine
