#pragma once

#include <glm/glm.hpp>

#include <memory>

#include "engine/scene/Component.h"

namespace engine {
class Animator;
class Canvas;
class RectTransform;
class VirtualCamera;
struct Sprite;
}  // namespace engine

namespace game {

class AvatarCustomizationController;

// A second figure of the player with a camera of its own: for trying things on, and for having its picture taken.
// The picture goes to the backend, so that others know the player by it, but not more often than it is worth.
class AvatarManager : public engine::Component {
public:
	void Initilize();
	AvatarManager& Open();
	AvatarManager& Close();
	// Only the figure; whoever takes the picture has a camera.
	AvatarManager& ActiveForScreenShot(bool active);
	AvatarManager& SetPosition(const glm::vec3& position);
	AvatarManager& SetEulerAngles(const glm::vec3& eulerAngles);
	// Facing the camera again.
	AvatarManager& TurnToFront();
	// The camera moves aside until the figure stands in this part of the screen, on whichever side that is, also when
	// the screen is turned later.
	void StandIn(const engine::RectTransform& place);

	AvatarCustomizationController* Avatar() const { return avatarCustomizationController; }
	engine::Animator* AvatarAnimator() const { return avatarAnimator; }
	engine::VirtualCamera* Camera() const { return vCamera; }

	bool IsReady = true;  // nobody uses it

	// Nothing happens before the time that the last upload set: first two minutes, then twice as long each time.
	void UploadAvatarSprite(const std::shared_ptr<const engine::Sprite>& sprite);

protected:
	void Frame() override;

private:
	void Show(bool rig, bool view);
	void SaveNextAllowed();
	engine::Routine MoveAside(engine::Ref<const engine::RectTransform> place);

	engine::Ref<AvatarCustomizationController> avatarCustomizationController;
	engine::Ref<engine::Animator> avatarAnimator;
	engine::Ref<engine::VirtualCamera> vCamera;
	engine::Ref<engine::Canvas> canvas;
	std::optional<glm::vec3> viewedFrom_;  // as authored
	engine::Ref<const engine::RectTransform> standsIn_;
	glm::vec2 screen_{0};  // that the camera moved aside for
	int uploadPhototries = 0;
	BOOST_DESCRIBE_CLASS(AvatarManager, (engine::Component), (), (),
						 (avatarCustomizationController, avatarAnimator, vCamera, canvas))
};

}  // namespace game
