#include "game/customization/AvatarManager.h"

#include <charconv>

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/base/StoredSettings.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/render/Sprite.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "game/career/PlayerAvatarHandler.h"
#include "game/customization/AvatarCustomizationController.h"

namespace game {

REGISTER_COMPONENT(AvatarManager);

namespace {

constexpr const char* k_uploadDateKey = "AUP";

// In steps of 100 nanoseconds since 1601.
using FileTime = int64_t;
constexpr FileTime Second = 10'000'000;

FileTime Now() {
	constexpr int64_t SecondsTo1970 = 11'644'473'600;
	const auto time = engine::Clock::UtcNow().time_since_epoch();
	return (std::chrono::duration_cast<std::chrono::seconds>(time).count() + SecondsTo1970) * Second;
}

}  // namespace

void AvatarManager::Initilize() {
	Show(false, true);
}

AvatarManager& AvatarManager::Open() {
	Show(true, true);
	IsReady = false;
	return *this;
}

AvatarManager& AvatarManager::Close() {
	Show(false, false);
	IsReady = true;
	return *this;
}

AvatarManager& AvatarManager::ActiveForScreenShot(bool active) {
	Show(active, false);
	return *this;
}

void AvatarManager::Show(bool rig, bool view) {
	vCamera->Owner().SetActive(view);
	canvas->Owner().SetActive(view);
	Owner().SetActive(rig);
}

AvatarManager& AvatarManager::ActiveCamera(bool active) {
	vCamera->Owner().SetActive(active);
	return *this;
}

AvatarManager& AvatarManager::SetPosition(const glm::vec3& position) {
	avatarCustomizationController->Owner().SetPosition(position);
	return *this;
}

AvatarManager& AvatarManager::SetEulerAngles(const glm::vec3& eulerAngles) {
	avatarCustomizationController->Owner().SetRotation(engine::FromEuler(eulerAngles));
	return *this;
}

AvatarManager& AvatarManager::TurnToFront() {
	avatarCustomizationController->Owner().SetLocalRotation({1, 0, 0, 0});
	return *this;
}

void AvatarManager::StandIn(const engine::RectTransform& place) {
	Run(MoveAside(&place));
}

engine::Routine AvatarManager::MoveAside(engine::Ref<const engine::RectTransform> place) {
	// Until the screen's parts have settled; a tap comes before the frame in which they do.
	co_await engine::NextFrame();
	co_await engine::NextFrame();
	if (!place) co_return;
	const glm::vec2 screen = engine::Interface::Current().Screen();
	const float aside =
		place->ToScreen(place->Size() / 2.f).x / screen.x * 2 - 1;  // -1 at the left edge, 1 at the right
	engine::Object& view = vCamera->Owner();
	const glm::vec3 from = view.LocalPosition();
	const float halfWidth = from.z * std::tan(glm::radians(vCamera->fieldOfView) / 2) * screen.x / screen.y;
	view.SetLocalPosition({aside * halfWidth, from.y, from.z});
	vCamera->Snap();
}

void AvatarManager::UploadAvatarSprite(const std::shared_ptr<const engine::Sprite>& sprite) {
	if (!sprite) return;
	const std::string stored = engine::StoredSettings::GetText(k_uploadDateKey, "0");
	FileTime allowed = 0;
	std::from_chars(stored.data(), stored.data() + stored.size(), allowed);
	if (allowed >= Now()) return;
	PlayerAvatarHandler::UploadAvatar(sprite->texture->Picture());
	SaveNextAllowed();
}

void AvatarManager::SaveNextAllowed() {
	const int minutes = 1 << std::min(++uploadPhototries, 20);
	engine::StoredSettings::SetText(k_uploadDateKey, std::to_string(Now() + minutes * 60 * Second));
}

}  // namespace game
