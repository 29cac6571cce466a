/*
 * Holds a pointer within the edges of the screen, turned by the direction between target and
 * player. SetIndicator takes a target and starts the countdown; Frame then measures the screen,
 * places the pointer and hides it through SetActive once the time is up or the player is near.
 * Without a target, camera or player Frame leaves early, and the countdown stands still.
 */
#include "game/ui/navigation/IndicatorSystemUI.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SpriteAsset.h"
#include "game/ui/navigation/IndicatorUI.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(IndicatorUI);
REGISTER_COMPONENT(IndicatorSystemUI);

void IndicatorSystemUI::Created() {
	instance = this;
}

// Known once it is shown; and the screen may be turned.
void IndicatorSystemUI::MeasureScreen() {
	const glm::vec2 screen = engine::Interface::Current().Screen();
	const engine::RectTransform& whole = *engine::RectTransform::Of(Owner());
	const float pixels = glm::distance(whole.ToScreen({1, 0}), whole.ToScreen({0, 0}));
	const glm::vec2 size = indicator->Size() * pixels;
	// A pointer 50 pixels wide on a screen of 1000 gets 25 + 25 = 50 as its least x and 900 - 50 =
	// 850 as its greatest.
	xMin = edgeRadius + size.x / 2;
	xMax = screen.x * (1 - hud.x) - xMin;
	yMin = edgeRadius + size.y / 2;
	yMax = screen.y * (1 - hud.y) - yMin;
}

void IndicatorSystemUI::SetIndicator(IndicatorUI* indicatorUI) {
	currentTime = duration;
	// A target without a sprite keeps the one shown before.
	if (indicatorUI->icon) icon->SetSprite(*indicatorUI->icon);
	target = &indicatorUI->Owner();
	SetActive(true);
}

void IndicatorSystemUI::SetPlayer(engine::Object* player) {
	player_ = player;
}

void IndicatorSystemUI::SetActive(bool flag) {
	active = flag;
	indicator->Owner().SetActive(flag);
}

engine::Object* IndicatorSystemUI::Player() const {
	// A player given to SetPlayer comes before the one that NavigationManager knows.
	if (player_) return player_;
	return NavigationManager::Instance ? NavigationManager::Instance->_player.Get() : nullptr;
}

void IndicatorSystemUI::Frame() {
	if (!active || !target) return;
	if (!camera_ || !camera_->IsActive()) camera_ = engine::World::Current().Find<engine::Camera>();
	const engine::Object* player = Player();
	if (!camera_ || !player) return;
	MeasureScreen();
	glm::vec3 point = camera_->WorldToScreen(target->Position());
	// The projection is mirrored there, so x is flipped: 300 of 1000 becomes 700. The y of 0 is
	// then raised to yMin, which keeps the pointer at the bottom.
	if (point.z < 0) point = {engine::Interface::Current().Screen().x - point.x, 0, point.z};  // behind the viewer
	positionScreen = {std::max(std::min(point.x, xMax), xMin), std::max(std::min(point.y, yMax), yMin), point.z};
	rotationY = engine::SignedAngle(player->Position() - target->Position(), engine::Forward, engine::Up);
	indicator->Owner().SetRotation(engine::FromEuler({0, 0, rotationY}));
	indicator->Owner().SetPosition(positionScreen);
	icon->Owner().SetRotation({1, 0, 0, 0});  // only the tip turns

	currentTime -= engine::Clock::Delta();
	const bool isThere = glm::distance(target->Position(), player->Position()) < minDistance;
	if (currentTime < 0 || isThere) SetActive(false);
}

}  // namespace game
