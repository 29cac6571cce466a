#pragma once

#include "engine/content/Template.h"
#include "engine/tween/Curve.h"
#include "engine/tween/Tween.h"

namespace engine {
class Camera;
class Graphic;
class RectTransform;
}  // namespace engine

namespace game {

// How a burst of icons flies.
struct CurrencyConfig {
	float duration = 0.8f;  // seconds that one icon flies
	engine::Asset<engine::Template> icon;
	int defaultCount = 8;   // at least 2
	float maxDelay = 0.4f;  // seconds from the first icon to the last
	glm::vec2 maxOffset{90, 90};
	engine::Curve moveCurve = engine::Ease::InQuad;
	engine::Curve offsetCurve = engine::Curve::Through({{0, 0}, {0.35f, 1}, {1, 0}});
	engine::Curve scaleCurve = engine::Curve::Through({{0, 0}, {0.25f, 1}, {1, 0.7f}});
	engine::Curve rotationCurve = engine::Ease::OutQuad;
	engine::Curve fadeCurve = engine::Curve::Through({{0, 0}, {0.15f, 1}, {1, 1}});
	BOOST_DESCRIBE_CLASS(CurrencyConfig, (),
						 (duration, icon, defaultCount, maxDelay, maxOffset, moveCurve, offsetCurve, scaleCurve,
						  rotationCurve, fadeCurve),
						 (), ())
};

// Lets a swarm of icons fly from one place on the screen, or in the city, to another.
class CurrenciesCollector : public engine::Component {
public:
	// With a camera a place is one in the world that it sees.
	void Collect(engine::Object& start, const engine::Camera* startWorldCamera, engine::Object& target,
				 const engine::Camera* targetWorldCamera, std::function<void()> onComplete = {},
				 std::function<void()> onFirstReached = {});

private:
	struct CurrencyElement {
		engine::Ref<engine::Graphic> image;
		glm::vec2 offset;
		float targetScale;
		float targetRotation;  // degrees
		float delay;
		bool elementFinished = false;
	};
	struct Burst;
	void Move(Burst& burst, float time) const;

	CurrencyConfig config;
	BOOST_DESCRIBE_CLASS(CurrenciesCollector, (engine::Component), (), (), (config))
};

}  // namespace game
