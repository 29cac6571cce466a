#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/core/kinds/ThrowableType.h"

namespace game {

class Throwable;

// A marked circle on the ground that counts the things of one kind that lie in it. What was there before doesn't.
class ThrowableDetector : public engine::Component {
public:
	void SetThrowableType(ThrowableType type);
	// Whatever seems to lie in the circle counts: also at its widest, and a thing that floats while it waits.
	float Radius() const { return raduis * endCircleScale + 0.5f; }
	void EndAnimation();  // and it is gone

protected:
	void Started() override;
	void Frame() override;

private:
	using Things = std::vector<engine::Ref<Throwable>>;
	void StartAnimation();
	void MoveArrows(float part);
	bool IsInside(const Throwable& item) const;
	Things LyingInside() const;

	engine::Ref<engine::Object> circle;
	std::vector<engine::Ref<engine::Object>> arrows;
	engine::Ref<engine::Object> glow;
	float raduis = 1.8f;             // metres, of the circle at its smallest
	float animationDuration = 1.2f;  // seconds there, and as long back
	float endCircleScale = 1.25f;
	float arrowWay = 0.6f;  // metres outwards

	ThrowableType throwableType = ThrowableType::Any;
	Things before_;
	Things throwablesInArea;
	std::vector<glm::vec3> initialArrowPositions;

	BOOST_DESCRIBE_CLASS(ThrowableDetector, (engine::Component), (), (),
						 (circle, arrows, glow, raduis, animationDuration, endCircleScale, arrowWay))
};

}  // namespace game
