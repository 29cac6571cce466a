#pragma once

#include <glm/glm.hpp>

#include <memory>

#include "engine/scene/Component.h"
#include "game/core/kinds/IPhotographer.h"

namespace engine {
class Camera;
struct Sprite;
}  // namespace engine

namespace game {

// Takes photos in the running game, with two cameras that nobody else looks through: a small one for the player's
// picture, a large one for clips, selfies and other people.
class ScreenShot : public engine::Component, public IPhotographer {
public:
	static inline engine::Ref<ScreenShot> Instance;

	void SetCameraPositionAndRotation(const glm::vec3& position, const glm::quat& rotation);
	// Degrees; for the next photo only.
	void SetCameraFieldOfView(float fieldOfView);

	// Afterwards the cameras go back to where nothing is. Without a screen to draw with there is no photo.
	std::shared_ptr<const engine::Sprite> CapturePhotoSprite();
	std::shared_ptr<const engine::Sprite> CapturePlayerPhotoSprite();
	// What a clip shows: the middle of the player's view, when it was filmed. None where there is no city.
	static std::shared_ptr<const engine::Sprite> CaptureClip();
	std::shared_ptr<const engine::Sprite> Photograph(const glm::vec3& position, const glm::quat& rotation) override;

	// For developers: keeps a photo of what is seen in the player's folder, named after the moment.
	void SaveTexture();

protected:
	void Created() override;

private:
	std::shared_ptr<const engine::Sprite> HandleCapturePhotoSprite(engine::Camera& camera);

	engine::Ref<engine::Camera> _captureCamera;
	engine::Ref<engine::Camera> _highCaptureCamera;
	int captureWidth = 256;  // pixels, of the small one; the large one's pictures are twice as wide and high
	int captureHeight = 256;
	float mainFOV = 0;
	glm::vec3 initCameraPos{2500, 1.5f, 2500};

	BOOST_DESCRIBE_CLASS(ScreenShot, (engine::Component), (), (),
						 (_captureCamera, _highCaptureCamera, captureWidth, captureHeight, initCameraPos))
};

}  // namespace game
