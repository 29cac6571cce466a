#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Object;

// The ear of the game: where its target stands, turned as its own object is, which is usually the camera.
// The one that was enabled last hears.
class AudioListener : public Component {
public:
	void SetTarget(Object* newTarget) { target = newTarget; }
	glm::vec3 Position() const;
	// What lies to the right, above and in front of the ear.
	glm::vec3 Hear(const glm::vec3& place) const;

protected:
	void Enabled() override;

private:
	Ref<Object> target;  // none: it stands where its own object is

	BOOST_DESCRIBE_CLASS(AudioListener, (Component), (), (), (target))
};

}  // namespace engine
