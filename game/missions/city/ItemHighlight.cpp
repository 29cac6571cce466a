/*
 * Switches a thing between ordinary physics and a floating display. Frame adds up the time it lies
 * still and starts the display after a second; a state change resets that time, and being held
 * ends the display. The tweens and the kinematic body belong together and are set and undone as a
 * pair.
 */
#include "game/missions/city/ItemHighlight.h"

#include "engine/base/Clock.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "game/player/HighlightEffect.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(ItemHighlight);

namespace {

constexpr float HoverSeconds = 1.5f;
constexpr float HoverHeight = 0.5f;  // metres
constexpr float RestSeconds = 1;

}  // namespace

void ItemHighlight::Init(Throwable& item) {
	_throwable = &item;
	// From here on, changes of the item's state drive UpdateVisuals.
	item.OnThrowableStateChanged.Add(this, &ItemHighlight::UpdateVisuals);
}

void ItemHighlight::UpdateVisuals() {
	restsFor_ = 0;
	if (_throwable->throwableState == ThrowableState::Holding) Disable();
}

void ItemHighlight::Frame() {
	// positionTween doubles as the sign that the display is on, so it isn't started twice.
	if (!_throwable || positionTween || _throwable->throwableState != ThrowableState::OnGround) return;
	const auto* body = Get<engine::RigidBody>();
	const bool rests = !body || glm::length(body->Velocity()) < 0.05f;
	// One frame of movement starts the count again, so a slow moment while rolling isn't enough. A
	// thing without a body counts as resting.
	restsFor_ = rests ? restsFor_ + engine::Clock::Delta() : 0;
	if (restsFor_ >= RestSeconds) Enable();
}

void ItemHighlight::Enable() {
	if (auto* body = Get<engine::RigidBody>()) body->SetKinematic(true);
	Owner().SetRotation({1, 0, 0, 0});
	// Height is measured from where it came to rest, so it swings between 0.1 and 0.5 metres above
	// that.
	const glm::vec3 place = Owner().Position();
	positionTween = engine::Tween::Between(this, 0.1f, HoverHeight, HoverSeconds, [this, place](float height) {
						Owner().SetPosition(place + glm::vec3(0, height, 0));
					}).Repeat(engine::Tween::Endless, engine::Loop::Yoyo);
	rotationTween = engine::Tween::Between(this, 0.f, 360.f, HoverSeconds,
										   [this](float angle) {
											   Owner().SetRotation(engine::FromEuler({0, angle, 0}));
										   })
						.With(engine::Ease::Linear)
						.Repeat(engine::Tween::Endless);
	if (auto* outline = Get<HighlightEffect>()) outline->SetEnabled(true);
}

void ItemHighlight::Disable() {
	// Without a display there is nothing to undo, and the body is left alone.
	if (!positionTween) return;
	positionTween.Kill();
	rotationTween.Kill();
	// Emptied so that Frame can start the display again after the next rest.
	positionTween = rotationTween = {};
	if (auto* body = Get<engine::RigidBody>()) body->SetKinematic(false);
	if (auto* outline = Get<HighlightEffect>()) outline->SetEnabled(false);
}

}  // namespace game
