/*
 * Keeps a list of the things that lie still in a circle, compares it each frame with the one
 * before and sends an event for each thing that came or went. Things that lay there when the kind
 * was set are held apart in before_ and left out. The circle and its arrows are moved by one
 * endless tween, until EndAnimation lets go of the things, shrinks everything and destroys the
 * object.
 */
#include "game/missions/city/ThrowableDetector.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/tween/Sequence.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/city/MissionThing.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(ThrowableDetector);

namespace {

constexpr float AtRest = 0.2f;  // m/s

bool Contains(const std::vector<engine::Ref<Throwable>>& things, const engine::Ref<Throwable>& item) {
	return std::ranges::find(things, item) != things.end();
}

// A thing that is gone, or was never marked, is passed over.
void Forget(Throwable* item) {
	if (auto* lent = item ? item->Get<MissionThing>() : nullptr) lent->SetEnabled(false);
}

}  // namespace

void ThrowableDetector::SetThrowableType(ThrowableType type) {
	throwableType = type;
	// LyingInside asks for things of throwableType, so the type has to be set first.
	before_ = LyingInside();
}

// --- what lies in it

bool ThrowableDetector::IsInside(const Throwable& item) const {
	const glm::vec3 way = item.Owner().Position() - Owner().Position();
	// Height is left out. With the default sizes the radius is 1.8 * 1.25 + 0.5 = 2.75 metres, so
	// a thing 2 metres along x and 1.5 along z, 2.5 away, is inside.
	return glm::length(glm::vec2(way.x, way.z)) <= Radius();
}

// What is carried through or flies past doesn't count.
ThrowableDetector::Things ThrowableDetector::LyingInside() const {
	Things lying;
	for (Throwable* item : MissionSystem::instance->GetThrowables(throwableType)) {
		const auto* body = item->Get<engine::RigidBody>();
		if (!item->isPicked && body && glm::length(body->Velocity()) < AtRest && IsInside(*item))
			lying.emplace_back(item);
	}
	return lying;
}

void ThrowableDetector::Frame() {
	// Once picked up, moved out or destroyed, a thing loses its place here, and counts if it comes
	// to lie in the circle again.
	std::erase_if(before_, [this](const auto& item) { return !item || item->isPicked || !IsInside(*item); });
	Things lying = LyingInside();
	std::erase_if(lying, [this](const auto& item) { return Contains(before_, item); });
	// With A and B known and B and C lying now, C is marked and announced, and A is forgotten. The
	// loops run over local lists, so a listener that calls EndAnimation doesn't change them.
	const Things known = std::exchange(throwablesInArea, lying);
	for (const auto& item : lying) {
		if (Contains(known, item)) continue;
		item->Owner().GetOrAdd<MissionThing>();  // it stays while the player fetches the next one
		GlobalEventSystem::Instance->CallEvent(GEvent::ThrowPickableAtPosition);
	}
	for (const auto& item : known) {
		if (Contains(lying, item)) continue;
		Forget(item);
		GlobalEventSystem::Instance->CallEvent(GEvent::ThrowableOffMissionArea);
	}
}

// --- its look

void ThrowableDetector::Started() {
	// The arrows' places at rest; each step is measured from these, so the moves don't add up.
	for (const auto& arrow : arrows) initialArrowPositions.push_back(arrow->LocalPosition());
	StartAnimation();
}

// It breathes, and the arrows with it.
void ThrowableDetector::StartAnimation() {
	const glm::vec3 size = circle->LocalScale();
	engine::Tween::Between(this, 0.f, 1.f, animationDuration,
						   [this, size](float part) {
							   const float wide = glm::mix(1.f, endCircleScale, part);
							   circle->SetLocalScale(size * glm::vec3(wide, 1, wide));
							   MoveArrows(part);
						   })
		.With(engine::Ease::InOutSine)
		.Repeat(engine::Tween::Endless, engine::Loop::Yoyo);
}

void ThrowableDetector::MoveArrows(float part) {
	for (std::size_t i = 0; i < arrows.size(); ++i) {
		const glm::vec3& place = initialArrowPositions[i];
		const glm::vec3 outwards = glm::normalize(glm::vec3(place.x, 0, place.z));
		arrows[i]->SetLocalPosition(place + outwards * (arrowWay * part));
	}
}

void ThrowableDetector::EndAnimation() {
	for (const auto& item : std::exchange(throwablesInArea, {})) Forget(item);
	// The endless tween would go on setting the scale against the shrinking. It must end before
	// the sequence is made, which belongs to the same owner.
	engine::Tween::KillAll(this);
	SetEnabled(false);
	if (glow) glow->SetActive(false);
	engine::Sequence end(this);
	end.Append(
		engine::ScaleTo(*circle, circle->LocalScale() * glm::vec3(1.3f, 1, 1.3f), 0.3f).With(engine::Ease::OutCirc));
	end.Append(engine::ScaleTo(*circle, glm::vec3(0, 1, 0), 0.6f).With(engine::Ease::OutQuart));
	for (const auto& arrow : arrows) end.Join(engine::ScaleTo(*arrow, glm::vec3(0), 0.6f));
	end.Call([this] { Owner().Destroy(); });
}

}  // namespace game
