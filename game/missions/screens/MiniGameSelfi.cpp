/*
 * Runs a round of the selfie game, from the swinging marker to the picture shown. SetupUI starts
 * it, Frame moves the marker and turns a new key press into Tap, and ShowResult judges, flashes,
 * takes the picture and closes. Acive gates both Frame and Tap, so neither does anything once the
 * result is under way. OnClick comes at the tap, OnFinish once the screen is hidden.
 */
#include "game/missions/screens/MiniGameSelfi.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "game/core/kinds/IPhotographer.h"
#include "game/core/kinds/Sounds.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/ui/UIMaster.h"
#include "game/ui/navigation/NavigationArrow.h"

namespace game {

REGISTER_COMPONENT(MiniGameSelfi);

namespace {

bool IsKeyPressed() {
	static constexpr std::string_view Keys[]{"<Keyboard>/space", "<Keyboard>/enter", "<Gamepad>/buttonSouth"};
	return std::ranges::any_of(Keys, [](std::string_view key) { return engine::Input::Current().IsPressed(key); });
}

void AddShown(std::vector<engine::MeshRenderer*>& parts, const engine::Object& thing) {
	for (engine::MeshRenderer* part : thing.GetAllInChildren<engine::MeshRenderer>()) {
		// Only parts that are on are listed, so switching them back on after the photo doesn't
		// reveal what was hidden before.
		if (part->IsEnabled()) parts.push_back(part);
	}
}

// What leads the player, and their own fan, who follows them everywhere, when that is between them and the camera.
std::vector<engine::MeshRenderer*> InTheWay(const glm::vec3& camera) {
	std::vector<engine::MeshRenderer*> parts;
	for (const auto* arrow : engine::World::Current().FindAll<NavigationArrow>()) AddShown(parts, arrow->Owner());
	const auto* fan = engine::World::Current().Find<NpcFollower>();
	const PlayerControllor* player = CityPlayer::Character();
	const auto away = [&](const engine::Object& who) { return glm::distance(who.Position(), camera); };
	if (fan && player && away(fan->Owner()) <= away(player->Owner())) AddShown(parts, fan->Owner());
	return parts;
}

}  // namespace

void MiniGameSelfi::SetupUI(engine::Object& target, engine::Object& cameraPoint) {
	obj = &target;
	camPos = &cameraPoint;
	time = 0;
	isPressed_ = true;  // what was held before doesn't count
	// Half the width on either side keeps the whole target on the bar: at 0.2 wide, its centre
	// lies between 0.1 and 0.9.
	const float margin = circleWidth_ / 2;
	circlePlace_ = engine::Random::Range(margin, 1 - margin);
	circule->SetAnchors({circlePlace_ - margin, 0}, {circlePlace_ + margin, 1});
	for (const auto& shown : {successText, failText, takePhotoEffect, showPhotoUI}) shown->SetActive(false);
	game_->SetActive(true);
	Owner().SetActive(true);
	Acive = true;
}

void MiniGameSelfi::Frame() {
	if (!Acive) return;
	time += speed * engine::Clock::Delta();
	// The sine from -1 to 1 becomes 0 to 1, so the marker starts in the middle; at speed 2 it
	// swings there and back in about 3.1 seconds.
	slider->SetPart((std::sin(time) + 1) / 2);
	const bool wasPressed = std::exchange(isPressed_, IsKeyPressed());
	if (isPressed_ && !wasPressed) Tap();
}

bool MiniGameSelfi::IsCorrect() const {
	return std::abs(slider->Part() - circlePlace_) < circleWidth_ / 2;
}

void MiniGameSelfi::Tap() {
	if (Acive) Run(ShowResult());
}

engine::Routine MiniGameSelfi::ShowResult() {
	// Stops the marker where it was tapped and keeps a second tap from starting another result.
	Acive = false;
	const bool correct = IsCorrect();
	UIMaster::Instance().PlaySound(Sounds::CameraShot);
	OnClick(obj, correct);
	takePhotoEffect->SetActive(true);
	co_await engine::Seconds(0.2);
	takePhotoEffect->SetActive(false);
	co_await engine::Seconds(1);
	CapturePhoto();
	game_->SetActive(false);
	(correct ? successText : failText)->SetActive(true);
	co_await engine::Seconds(2);
	// Hidden before OnFinish, so a listener that calls SetupUI again doesn't have its new round
	// hidden.
	Owner().SetActive(false);
	OnFinish(obj, correct);
}

// From in front of the group, looking down at it.
void MiniGameSelfi::CapturePhoto() {
	auto* photographer = engine::World::Current().Find<IPhotographer>();
	if (!photographer || !camPos) return;
	const glm::vec3 place = camPos->Position() + camPos->Forward() * offsetCamera + glm::vec3(0, offsetCameraY, 0);
	// Turns the camera back towards the point: for a forward of (0, 0, 1) this is half a turn, for
	// (0, 0, -1) none.
	const float turned = glm::degrees(std::atan2(-camPos->Forward().x, -camPos->Forward().z));
	const auto hidden = InTheWay(place);
	for (engine::MeshRenderer* part : hidden) part->SetEnabled(false);
	const auto photo = photographer->Photograph(place, engine::FromEuler({angleCameraX, turned, 0}));
	for (engine::MeshRenderer* part : hidden) part->SetEnabled(true);
	if (!photo) return;
	imageInFrame->SetSprite(photo);
	showPhotoUI->SetActive(true);
}

}  // namespace game
