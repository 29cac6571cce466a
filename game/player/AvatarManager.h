#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace engine {
class Animator;
class Canvas;
class VirtualCamera;
}  // namespace engine

namespace game {

// A second figure of the player with a camera of its own: for trying things on, and for having its picture taken.
class AvatarManager : public engine::Component {
public:
	void Initilize();
	AvatarManager& Open();
	AvatarManager& Close();
	// Only the figure; whoever takes the picture has a camera.
	AvatarManager& ActiveForScreenShot(bool active);
	AvatarManager& ActiveCamera(bool active);
	AvatarManager& SetPosition(const glm::vec3& position);
	AvatarManager& SetEulerAngles(const glm::vec3& eulerAngles);

	engine::Object* Avatar() const { return avatar_; }
	engine::Animator* AvatarAnimator() const;
	engine::VirtualCamera* Camera() const { return vCamera; }

	bool IsReady = true;  // nobody uses it

private:
	void Show(bool rig, bool view);

	engine::Ref<engine::Object> avatar_;
	engine::Ref<engine::VirtualCamera> vCamera;
	engine::Ref<engine::Canvas> canvas;
	BOOST_DESCRIBE_CLASS(AvatarManager, (engine::Component), (), (), (avatar_, vCamera, canvas))
};

}  // namespace game
