/*
 * Scatters icons at one place and flies them to another. Collect spawns them under a temporary
 * holder, gives each a random offset, size and turn and a delay by its index, and starts a single
 * tween. That tween hands the elapsed time to Move, which works out each icon's place and look
 * from it. The state lives in a Burst that the tween's callback keeps alive, so several flights
 * can overlap.
 */
#include "game/economy/counters/CurrenciesCollector.h"

#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(CurrenciesCollector);

namespace {

// In pixels, as elements of the interface stand.
glm::vec2 OnScreen(const engine::Object& place, const engine::Camera* camera) {
	return camera ? glm::vec2(camera->WorldToScreen(place.Position())) : glm::vec2(place.Position());
}

}  // namespace

struct CurrenciesCollector::Burst {
	engine::Ref<engine::Object> holder;
	engine::Ref<engine::Object> target;
	// A plain pointer, unlike the two above, so the camera has to outlive the flight.
	const engine::Camera* targetCamera = nullptr;
	glm::vec2 start{0};
	glm::vec2 end{0};
	std::vector<CurrencyElement> icons;
	std::function<void()> onFirstReached;
};

void CurrenciesCollector::Collect(engine::Object& start, const engine::Camera* startWorldCamera, engine::Object& target,
								  const engine::Camera* targetWorldCamera, std::function<void()> onComplete,
								  std::function<void()> onFirstReached) {
	const auto burst = std::make_shared<Burst>();
	burst->start = OnScreen(start, startWorldCamera);
	burst->target = &target;
	burst->targetCamera = targetWorldCamera;
	burst->onFirstReached = std::move(onFirstReached);
	engine::Object& holder = engine::World::Current().Create("Burst", &Owner());
	holder.Add<engine::RectTransform>();
	burst->holder = &holder;

	// At least two, because the spacing below divides by count - 1.
	const int count = std::max(config.defaultCount, 2);
	for (int i = 0; i < count; ++i) {
		const float part = static_cast<float>(i) / static_cast<float>(count - 1) - 0.5f;
		auto& image = config.icon->Spawn<engine::Graphic>(&holder);
		image.SetAlpha(0);
		const glm::vec2 offset(engine::Random::Range(-config.maxOffset.x, config.maxOffset.x),
							   engine::Random::Range(-config.maxOffset.y, config.maxOffset.y));
		// The cube bunches the icons around the middle: part runs from -0.5 to 0.5, so the factor
		// runs from 0 to 1. With eight icons and a maxDelay of 0.4, the first starts at 0 s, the
		// second at about 0.13 s and the last at 0.4 s.
		burst->icons.push_back({&image, offset, engine::Random::Range(0.9f, 1.25f),
								static_cast<float>(engine::Random::Below(360)),
								(part * part * part * 4 + 0.5f) * config.maxDelay});
	}
	// Long enough for the last icon to land, 0.8 + 0.4 = 1.2 s by default. The tween has to be
	// linear, since Move reads its value as seconds.
	const float all = config.duration + config.maxDelay;
	engine::Tween::Between(this, 0.0f, all, all, [this, burst](float time) { Move(*burst, time); })
		.With(engine::Ease::Linear)
		.Then([onComplete = std::move(onComplete)] {
			if (onComplete) onComplete();
		})
		.Finally([holder = engine::Ref(&holder)] {
			if (holder) holder->Destroy();
		});
}

void CurrenciesCollector::Move(Burst& burst, float time) const {
	// The end follows a target that moves. Once the target is gone, the icons fly on to where it
	// was last.
	if (burst.target) burst.end = OnScreen(*burst.target, burst.targetCamera);
	const engine::Canvas* canvas = Owner().GetInParents<engine::Canvas>();
	const float unit = canvas ? canvas->ScaleFactor() : 1;
	for (std::size_t i = 0; i < burst.icons.size(); ++i) {
		CurrencyElement& icon = burst.icons[i];
		if (icon.elementFinished || !icon.image) continue;
		// Stays 0 until the icon's own delay is over and reaches 1 after duration more seconds.
		const float part = std::max(time - icon.delay, 0.0f) / config.duration;
		const glm::vec2 way = (burst.end - burst.start) * config.moveCurve.At(part);
		engine::Object& object = icon.image->Owner();
		// Start and end are in pixels, but the offset is in canvas units: 90 of them at a scale
		// factor of 2 spread over 180 pixels.
		object.SetPosition(glm::vec3(burst.start + way + icon.offset * unit * config.offsetCurve.At(part), 0));
		object.SetLocalScale(glm::vec3(icon.targetScale * config.scaleCurve.At(part)));
		const float turn = glm::radians(icon.targetRotation * config.rotationCurve.At(part));
		object.SetLocalRotation(glm::angleAxis(turn, glm::vec3(0, 0, 1)));
		icon.image->SetAlpha(config.fadeCurve.At(part));
		if (part < 1) continue;
		icon.image->SetAlpha(0);
		icon.elementFinished = true;
		// The first icon has no delay and so lands before the others, and elementFinished keeps
		// this from being called again.
		if (i == 0 && burst.onFirstReached) burst.onFirstReached();
	}
}

}  // namespace game
