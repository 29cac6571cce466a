/*
 * Keeps two lists: the trigger callbacks fill one with matching things inside the circle, and each
 * frame picks from it those that lie on the ground. When that count changes, global events tell of
 * it.
 */
#include "game/missions/ThrowableDetector.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(ThrowableDetector);

void ThrowableDetector::Started() {
	engine::ScaleTo(*circle, glm::vec3(1.15f, 1, 1.15f), 1.2f)
		.With(engine::Ease::InOutSine)
		.Repeat(engine::Tween::Endless, engine::Loop::Yoyo);
}

void ThrowableDetector::TriggerEntered(engine::Collider& other) {
	auto* item = other.Owner().GetInParents<Throwable>();
	if (item && item->throwableType == throwableType) inside_.emplace_back(item);
}

void ThrowableDetector::TriggerLeft(engine::Collider& other) {
	// No check of the kind is needed, as erasing what isn't listed does nothing.
	if (auto* item = other.Owner().GetInParents<Throwable>()) std::erase(inside_, item);
}

// What is carried through or flies past doesn't count; what is picked up again counts no longer.
void ThrowableDetector::Frame() {
	std::vector<engine::Ref<Throwable>> lying;
	std::ranges::copy_if(inside_, std::back_inserter(lying), [](const auto& item) {
		return item && !item->isPicked && item->throwableState == ThrowableState::OnGround;
	});
	// Copied rather than moved, since its size is compared below. Just the counts matter: from 2
	// to 3 raises one event, from 3 to 1 raises two of the other kind, and an exchange within one
	// frame raises none.
	const auto before = std::exchange(throwablesInArea, lying);
	for (std::size_t i = before.size(); i < lying.size(); ++i)
		GlobalEventSystem::Instance->CallEvent(GEvent::ThrowPickableAtPosition);
	for (std::size_t i = lying.size(); i < before.size(); ++i)
		GlobalEventSystem::Instance->CallEvent(GEvent::ThrowableOffMissionArea);
}

void ThrowableDetector::EndAnimation() {
	// The endless pulse would otherwise keep setting the scale while the circle shrinks.
	engine::Tween::KillAll(circle);
	engine::ScaleTo(*circle, glm::vec3(0, 1, 0), 0.6f).With(engine::Ease::InBack).Then([this] { Owner().Destroy(); });
}

}  // namespace game
