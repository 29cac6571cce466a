/*
 * Shows a separate figure of the player, places its camera and limits how often its picture is
 * uploaded. Open, Close and ActiveForScreenShot switch the figure and the view through Show.
 * StandIn starts MoveAside, and Frame starts it again whenever the screen's size differs from the
 * one in screen_. UploadAvatarSprite compares the clock with a stored time, which SaveNextAllowed
 * moves on after each upload.
 */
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
#include "game/career/board/PlayerAvatarHandler.h"
#include "game/customization/AvatarCustomizationController.h"

namespace game {

REGISTER_COMPONENT(AvatarManager);

namespace {

// What is stored is the time from which the next upload is allowed, as decimal text.
constexpr const char* k_uploadDateKey = "AUP";

// Metres from below the figure's feet to above its hat.
constexpr float RoomForFigure = 2.2f;
constexpr float FreeBelow = 0.2f;

// In steps of 100 nanoseconds since 1601.
using FileTime = int64_t;
constexpr FileTime Second = 10'000'000;

FileTime Now() {
	constexpr int64_t SecondsTo1970 = 11'644'473'600;
	const auto time = engine::Clock::UtcNow().time_since_epoch();
	return (std::chrono::duration_cast<std::chrono::seconds>(time).count() + SecondsTo1970) * Second;
}

// Each upload doubles the wait for the next one.
FileTime WaitAfter(int uploads) {
	// One upload gives 60 << 1 = 120 seconds, ten give 61,440.
	return (FileTime{60} << uploads) * Second;
}
constexpr int MostDoublings = 10;  // 17 hours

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
	standsIn_ = &place;
	// Noted before the camera moves, so that Frame doesn't start another move in each frame until
	// then.
	screen_ = engine::Interface::Current().Screen();
	Run(MoveAside(&place));
}

void AvatarManager::Frame() {
	if (standsIn_ && screen_ != engine::Interface::Current().Screen()) StandIn(*standsIn_);
}

engine::Routine AvatarManager::MoveAside(engine::Ref<const engine::RectTransform> place) {
	// Until the screen's parts have settled; a tap comes before the frame in which they do.
	co_await engine::NextFrame();
	co_await engine::NextFrame();
	// The place may have gone during the two frames.
	if (!place) co_return;
	const glm::vec2 screen = engine::Interface::Current().Screen();
	const glm::vec2 middle = place->ToScreen(place->Size() / 2.f) / screen * 2.f - 1.f;  // -1 to 1, from the lower left
	// Half the height that is seen at a distance of 1: about 0.577 for a field of view of 60
	// degrees.
	const float slope = std::tan(glm::radians(vCamera->fieldOfView) / 2);
	engine::Object& view = vCamera->Owner();
	// Each move starts from the authored position, so repeated ones don't add up.
	if (!viewedFrom_) viewedFrom_ = view.LocalPosition();
	glm::vec3 from = *viewedFrom_;
	float down = 0;
	if (engine::Interface::Current().IsUpright()) {
		// The place is only a part of the height, too: it looks past the figure, at the floor.
		const float share = (place->ToScreen(place->Size()).y - place->ToScreen({0, 0}).y) / screen.y;
		// Far enough back for the figure's room to fill just the place. With a share of 0.5 the
		// whole screen must show 4.4 metres, half of it 2.2, and 2.2 / 0.577 is about 3.8 metres.
		from.z = RoomForFigure / share / 2 / slope;
		from.y = RoomForFigure / 2 - FreeBelow;
		down = std::atan(middle.y * slope);
	}
	// Needs the final distance, since the visible width grows with it. A place centred at three
	// quarters of the width has middle.x 0.5, so the camera shifts by half of half that width.
	from.x = middle.x * from.z * slope * screen.x / screen.y;
	view.SetLocalPosition(from);
	view.SetLocalRotation(glm::angleAxis(glm::pi<float>(), glm::vec3(0, 1, 0)) *
						  glm::angleAxis(down, glm::vec3(1, 0, 0)));
	vCamera->Snap();
}

void AvatarManager::UploadAvatarSprite(const std::shared_ptr<const engine::Sprite>& sprite) {
	if (!sprite) return;
	const std::string stored = engine::StoredSettings::GetText(k_uploadDateKey, "0");
	FileTime allowed = 0;
	std::from_chars(stored.data(), stored.data() + stored.size(), allowed);
	const FileTime wait = allowed - Now();  // longer than any only for those whose clock was ahead
	// A missing or unreadable time counts as 0, long past, so the upload goes ahead. A wait above
	// the longest possible one can't be genuine and doesn't block either.
	if (wait >= 0 && wait <= WaitAfter(MostDoublings)) return;
	PlayerAvatarHandler::UploadAvatar(sprite->texture->Picture());
	SaveNextAllowed();
}

void AvatarManager::SaveNextAllowed() {
	// The count isn't stored, so a new manager starts again at two minutes, though the time
	// already stored still holds. The cap keeps each wait within what UploadAvatarSprite accepts.
	uploadPhototries = std::min(uploadPhototries + 1, MostDoublings);
	engine::StoredSettings::SetText(k_uploadDateKey, std::to_string(Now() + WaitAfter(uploadPhototries)));
}

}  // namespace game
