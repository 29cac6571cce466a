/*
 * Renders photos on demand with two hidden cameras and turns them into sprites. A caller first
 * sets the pose and the angle, which go to both cameras alike, and then captures; the capture puts
 * both back at once, so each photo has to be set up afresh. CaptureClip and SaveTexture do that
 * setup themselves, from the walking player's view and from the eye of the running game. The
 * cameras draw into targets of their own, made in Created.
 */
#include "game/career/ScreenShot.h"

#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/Files.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/Sprite.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"

namespace game {

REGISTER_COMPONENT(ScreenShot);

void ScreenShot::Created() {
	Instance = this;
	// The small camera's angle is kept as the resting one for both.
	mainFOV = _captureCamera->fieldOfView;
	const glm::ivec2 size(captureWidth, captureHeight);
	_captureCamera->target = std::make_shared<engine::RenderTarget>(size);
	// With the default 256 by 256 the large target is 512 by 512.
	_highCaptureCamera->target = std::make_shared<engine::RenderTarget>(size * 2);
	engine::Console::Add("SavePhoto", "Keeps a photo of what is seen in the player's folder", this,
						 &ScreenShot::SaveTexture);
}

void ScreenShot::SetCameraPositionAndRotation(const glm::vec3& position, const glm::quat& rotation) {
	_captureCamera->Owner().SetPose(position, rotation);
	_highCaptureCamera->Owner().SetPose(position, rotation);
}

void ScreenShot::SetCameraFieldOfView(float fieldOfView) {
	_captureCamera->fieldOfView = _highCaptureCamera->fieldOfView = fieldOfView;
}

std::shared_ptr<const engine::Sprite> ScreenShot::CapturePhotoSprite() {
	return HandleCapturePhotoSprite(*_highCaptureCamera);
}

std::shared_ptr<const engine::Sprite> ScreenShot::CapturePlayerPhotoSprite() {
	return HandleCapturePhotoSprite(*_captureCamera);
}

std::shared_ptr<const engine::Sprite> ScreenShot::Photograph(const glm::vec3& position, const glm::quat& rotation) {
	SetCameraPositionAndRotation(position, rotation);
	return CapturePhotoSprite();
}

// Shared end of both captures. The picture is drawn before the reset, since the reset moves the
// camera away, and the reset comes before the check for an empty picture, so a failed photo leaves
// no odd angle or pose behind.
std::shared_ptr<const engine::Sprite> ScreenShot::HandleCapturePhotoSprite(engine::Camera& camera) {
	engine::Image photo = camera.RenderNow();
	SetCameraFieldOfView(mainFOV);
	// Only the position goes back; the rotation of the camera just used stays and is given to
	// both.
	SetCameraPositionAndRotation(initCameraPos, camera.Owner().Rotation());
	if (photo.IsEmpty()) return nullptr;
	return engine::Sprite::Of(std::move(photo), {0, 0});
}

// Static, so callers need not know whether a photographer exists: without one, or without the
// player's outdoor view, the answer is null.
std::shared_ptr<const engine::Sprite> ScreenShot::CaptureClip() {
	constexpr float ClipFieldOfView = 10;  // degrees
	const auto* view = CameraManager::Instance() ? CameraManager::Instance()->GetCam(CameraIDs::PlayerOut) : nullptr;
	if (!Instance || !view) return nullptr;
	// While the player drives, the view of whoever walks waits where they got in.
	const glm::vec3 place =
		CityPlayer::IsInCar() ? CityPlayer::Place()->Position() + view->Offset() : view->Owner().Position();
	Instance->SetCameraPositionAndRotation(place, view->Owner().Rotation());
	// A narrow angle, for a close cut from the middle of the view. It holds for this one photo, as
	// the capture sets mainFOV again.
	Instance->SetCameraFieldOfView(ClipFieldOfView);
	return Instance->CapturePhotoSprite();
}

void ScreenShot::SaveTexture() {
	const CameraManager* cameras = CameraManager::Instance();
	if (!cameras) return;
	const engine::Camera& eye = *cameras->Eye();
	// Set before Photograph, which takes only a pose and resets the angle once it is done.
	SetCameraFieldOfView(eye.fieldOfView);
	const auto photo = Photograph(eye.Owner().Position(), eye.Owner().Rotation());
	if (!photo) return;
	// Cut to whole seconds, then split into the day and the time since midnight.
	const auto now = std::chrono::floor<std::chrono::seconds>(engine::Clock::LocalNow());
	const std::chrono::year_month_day day(std::chrono::floor<std::chrono::days>(now));
	const std::chrono::hh_mm_ss time(now - std::chrono::floor<std::chrono::days>(now));
	const auto file = PlayFabLogin::OwnFile("ScreenShot") /
					  fmt::format("{:02}_{:02}_{}_{:02}_{:02}_{:02}.png", static_cast<unsigned>(day.day()),
								  static_cast<unsigned>(day.month()), static_cast<int>(day.year()),
								  time.hours().count(), time.minutes().count(), time.seconds().count());
	std::error_code failed;
	// With the error code handed in, a failure here does not throw.
	std::filesystem::create_directories(file.parent_path(), failed);
	const auto bytes = photo->texture->Picture().ToPng();
	engine::Files::Write(file, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

}  // namespace game
