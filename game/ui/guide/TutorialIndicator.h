#pragma once

#include "engine/content/Template.h"
#include "engine/tween/Sequence.h"

namespace engine {
class RectTransform;
}

namespace game {

// The hand that taps where the player should, and the arrow over things of the city.
class TutorialIndicator : public engine::Component {
public:
	// --- the hand
	// A control, wherever it goes, as long as it is to be seen.
	TutorialIndicator& PointAt(engine::Object& control);
	// A point of the screen, in pixels.
	TutorialIndicator& SetPosition(const glm::vec2& targetPosition);
	// From now on it moves and hides with that.
	TutorialIndicator& SetParent(engine::Object* parent);
	TutorialIndicator& SetRotation(const glm::quat& rotation);
	void AnimateIndicator();
	// Shows how to swipe from the middle of its parent.
	void AnimateIndicatorThrow();
	void EndThrowAnimation();
	void PauseAnimation();

	bool IsPointing() const { return points_; }
	// Nothing while it points at none.
	const engine::Object* Control() const { return points_ ? parent_.Get() : nullptr; }
	// Where the player should touch, in pixels.
	glm::vec2 Target() const;

	// --- the arrow
	TutorialIndicator& SetArrowLocal(engine::Object& target, const glm::vec3& localPosition);
	TutorialIndicator& SetArrowPosition(const glm::vec3& position);
	void HideArrow();
	void ShowArrow();
	void EndArrow();
	// Nothing while it points at none.
	const engine::Object* Arrow() const;

protected:
	void Created() override;
	void LateFrame() override;
	void Disabled() override;
	void Destroyed() override;

private:
	void PointAnew();
	void ComeFromTheMiddle(const engine::Object& control, bool fromTheLeft);
	void ShowHand();
	void PlaceHand();
	void PlaceArrow();
	float Pixels() const;  // to a unit of the canvas

	engine::Ref<engine::RectTransform> indicatorRect;
	engine::Asset<engine::Template> arrow;
	engine::Ref<engine::Object> arrowIndicator;
	engine::Tween activeTween;
	bool isRotated = false;
	float xAxisMoveOffset = -120;  // units of the canvas
	engine::Curve xAxisCurve = engine::Ease::InOutQuad;
	float moveDuration = 0.8f;  // seconds
	engine::Tween throwIndicatorSequence;

	// The hand is at its parent, if it has one, and a way off.
	engine::Ref<engine::Object> parent_;
	bool hasParent_ = false;
	bool points_ = false;
	bool isAtControl_ = false;  // not only at a place
	glm::vec2 screen_{0};       // pixels
	// In units of the canvas.
	glm::vec2 offset_{0};
	glm::vec2 swing_{0};      // of its loops
	glm::vec2 fingertip_{0};  // from its middle

	engine::Ref<engine::Object> arrowTarget_;
	bool arrowFollows_ = false;
	bool arrowOn_ = false;
	glm::vec3 arrowPlace_{0};  // at the target, or in the world

	BOOST_DESCRIBE_CLASS(TutorialIndicator, (engine::Component), (AnimateIndicator, PauseAnimation), (),
						 (indicatorRect, arrow, xAxisMoveOffset, xAxisCurve, moveDuration))
};

}  // namespace game
