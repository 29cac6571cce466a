/*
 * Keeps a hand on a control or a point of the screen, and an arrow on an object or a point of the
 * world. Requests only store a parent, an offset and a swing; LateFrame works out the place from
 * them anew, after things have moved. Offsets are in canvas units and screen places in pixels,
 * with Pixels() converting between them. PointAt joins the steps in a fixed order: parent,
 * position, turn, swing. PauseAnimation takes all of it back, and hides the hand as well.
 */
#include "game/ui/guide/TutorialIndicator.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"
#include "engine/text/Localization.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Selectable.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(TutorialIndicator);

namespace {

constexpr float Hand = 112;              // units of the canvas
constexpr glm::vec2 Fingertip{-50, 40};  // from the hand's middle, in units of the canvas
// Turned so that it comes from the left.
constexpr glm::vec2 TurnedFingertip{40, 50};

glm::vec2 MiddleOf(const engine::Object& control) {
	const engine::RectTransform* rect = engine::RectTransform::Of(control);
	return rect ? rect->ToScreen(rect->Size() * 0.5f) : glm::vec2(0);
}

// Its name stands below its picture.
bool HasCaption(const engine::Object& control, const engine::RectTransform& rect) {
	// The line is at 40% of the control's height. A label counts as a caption when its upper edge
	// lies below that: in a control 100 high, under 40.
	const float low = rect.ToScreen(rect.Size() * 0.4f).y;
	return std::ranges::any_of(control.GetAllInChildren<engine::Label>(), [low](const engine::Label* label) {
		const auto* line = engine::RectTransform::Of(label->Owner());
		return line && line->ToScreen(line->Size()).y < low;
	});
}

// Beside the last word, if there is room for a finger.
float BesideTheWords(const engine::Object& control, const engine::RectTransform& rect) {
	float end = 0;
	for (const engine::Label* label : control.GetAllInChildren<engine::Label>()) {
		const auto* line = engine::RectTransform::Of(label->Owner());
		if (line) end = std::max(end, rect.FromScreen(line->ToScreen(line->Size())).x);
	}
	constexpr float finger = 20;
	// A control 300 wide with words up to 180 is touched at 200, since 180 + 40 fits. With words
	// up to 270 it doesn't, and the middle, 150, is taken.
	return end > 0 && end + 2 * finger < rect.Size().x ? end + finger : rect.Size().x * 0.5f;
}

// An edge, so that the hand hides nothing that is written there: the lower one, or the right one close to the ground.
glm::vec2 PlaceToTouch(const engine::Object& control, float pixels) {
	const engine::RectTransform* rect = engine::RectTransform::Of(control);
	if (!rect) return glm::vec2(0);
	const glm::vec2 size = rect->Size();
	// A pressed button shrinks by a tenth; the finger is still on it then.
	const float inside = HasCaption(control, *rect) ? size.y * 0.06f : 16;
	// Never above the middle of a low control: one 20 high without a caption is touched at 10, not
	// at 16.
	const glm::vec2 below = rect->ToScreen({BesideTheWords(control, *rect), std::min(inside, size.y * 0.5f)});
	// The hand hangs below its fingertip, so it needs its own height down to the screen's edge:
	// 224 pixels at a scale of 2.
	if (below.y > Hand * pixels) return below;
	constexpr float Corner = 24;
	// 24 units in from the right edge, or the middle if the control is narrower than 48. The next
	// line also keeps a hand's width free at the right of the screen.
	const glm::vec2 beside = rect->ToScreen({std::max(size.x - Corner, size.x * 0.5f), size.y * 0.3f});
	return {std::min(beside.x, engine::Interface::Current().Screen().x - Hand * pixels), beside.y};
}

// Close to a side of the screen other controls stand above and below, and the hand would hide one.
enum class Side { None, Left, Right };
Side SideOf(const engine::Object& control, float pixels) {
	const float middle = MiddleOf(control).x;
	if (middle < Hand * pixels) return Side::Left;
	return middle > engine::Interface::Current().Screen().x - Hand * pixels ? Side::Right : Side::None;
}

// Whoever is asked something answers that first.
bool IsUnderPopup(const engine::Object& control) {
	const auto* popups = DialogMenuMaster::Instance.Get();
	return popups && popups->IsDialogActive && !control.IsWithin(popups->Owner());
}

}  // namespace

void TutorialIndicator::Created() {
	arrowIndicator = &arrow->Spawn();
	// The arrow is an object of its own that outlives scenes, which is why Destroyed has to remove
	// it.
	arrowIndicator->KeepAcrossScenes();
	arrowIndicator->SetActive(false);
	engine::Localization::Get().OnChanged.Add(this, &TutorialIndicator::PointAnew);
}

void TutorialIndicator::LateFrame() {
	const glm::vec2 screen = engine::Interface::Current().Screen();
	// screen_ starts at zero, so the first frame counts as a change too; that does nothing unless
	// a control is pointed at.
	if (std::exchange(screen_, screen) != screen) PointAnew();
	PlaceHand();
	PlaceArrow();
}

void TutorialIndicator::Disabled() {
	PauseAnimation();
	// arrowOn_ stays set, so the arrow returns with the next LateFrame. The hand doesn't; it has
	// to be asked for again.
	if (arrowIndicator) arrowIndicator->SetActive(false);
}

void TutorialIndicator::Destroyed() {
	if (arrowIndicator) arrowIndicator->Destroy();
}

// --- the hand

TutorialIndicator& TutorialIndicator::PointAt(engine::Object& control) {
	if (isAtControl_ && parent_.Get() == &control) return *this;  // and whoever went elsewhere isn't called back
	SetParent(&control);
	// The parent has to be set by now, since the offset is measured from its middle. SetPosition
	// also clears the turn, the swing and isAtControl_, so those follow after it.
	SetPosition(PlaceToTouch(control, Pixels()));
	const Side side = SideOf(control, Pixels());
	if (side != Side::None) ComeFromTheMiddle(control, side == Side::Right);
	AnimateIndicator();
	isAtControl_ = true;
	// Who plays with keys needn't look for the way there.
	engine::Focus::Current().Suggest(control.Get<engine::Selectable>());
	return *this;
}

// Some languages and screens have the controls elsewhere, and they stand there a frame later.
void TutorialIndicator::PointAnew() {
	Later(0, [this] {
		// The flag is cleared first, or PointAt would take the control for settled and return at
		// once. If the hand was paused in the meantime, it is already false and nothing happens.
		if (std::exchange(isAtControl_, false) && parent_) PointAt(*parent_);
	});
}

void TutorialIndicator::ComeFromTheMiddle(const engine::Object& control, bool fromTheLeft) {
	const engine::RectTransform* rect = engine::RectTransform::Of(control);
	const float half = std::abs(rect->ToScreen(rect->Size()).x - rect->ToScreen({0, 0}).x) * 0.5f;
	if (fromTheLeft) fingertip_ = TurnedFingertip;
	// The finger lands 70% of the way from the middle to the side that faces the screen's middle.
	// For a control 200 pixels wide at a scale of 2 that is 0.7 * 100 / 2 = 35 units.
	offset_ = glm::vec2(fromTheLeft ? -0.7f : 0.7f, 0) * half / Pixels() - fingertip_;
	// A turn by -90 degrees takes (x, y) to (y, -x), so the fingertip goes from (-50, 40) to (40,
	// 50). Change one constant and the other must follow.
	if (fromTheLeft) SetRotation(engine::FromEuler({0, 0, -90}));
	PlaceHand();
}

TutorialIndicator& TutorialIndicator::SetPosition(const glm::vec2& targetPosition) {
	PauseAnimation();
	fingertip_ = Fingertip;
	// The hand's middle is stored, not its fingertip. Without a parent, at a scale of 2, the
	// target (500, 300) is (250, 150) in units, and less the fingertip that makes (300, 110).
	offset_ = (targetPosition - (parent_ ? MiddleOf(*parent_) : glm::vec2(0))) / Pixels() - fingertip_;
	ShowHand();
	return *this;
}

TutorialIndicator& TutorialIndicator::SetParent(engine::Object* parent) {
	const glm::vec2 before = parent_ ? MiddleOf(*parent_) : glm::vec2(0);
	SetRotation({1, 0, 0, 0});
	// SetRotation has just set this, even for the upright pose.
	isRotated = false;
	parent_ = parent;
	// Remembered apart from the Ref, so that PlaceHand can tell a parent that was destroyed from
	// none at all.
	hasParent_ = parent;
	// Makes up for the new origin, so the hand stays where it is on the screen. Callers that want
	// it elsewhere set the position afterwards.
	offset_ += (before - (parent ? MiddleOf(*parent) : glm::vec2(0))) / Pixels();
	return *this;
}

TutorialIndicator& TutorialIndicator::SetRotation(const glm::quat& rotation) {
	indicatorRect->Owner().SetLocalRotation(rotation);
	isRotated = true;
	return *this;
}

void TutorialIndicator::AnimateIndicator() {
	// Away from the fingertip and back: to the left when turned, down and to the right otherwise.
	const glm::vec2 way = isRotated ? glm::vec2(-20, 0) : glm::vec2(10, -20);
	activeTween.Kill();
	activeTween = engine::Tween::Between(this, glm::vec2(0), way, 1, [this](const glm::vec2& swing) {
					  swing_ = swing;
				  }).Repeat(engine::Tween::Endless, engine::Loop::Yoyo);
}

void TutorialIndicator::AnimateIndicatorThrow() {
	PauseAnimation();
	// Set after PauseAnimation, which clears the swing, and before ShowHand, which places the hand
	// by it.
	offset_ = glm::vec2(39.9f, -43.32f);
	ShowHand();
	throwIndicatorSequence = engine::Tween::Between(this, 0.0f, xAxisMoveOffset, moveDuration,
													[this](float x) {
														swing_ = {x, 0};
													})
								 .With(xAxisCurve)
								 .Repeat(engine::Tween::Endless, engine::Loop::Yoyo);
}

void TutorialIndicator::EndThrowAnimation() {
	throwIndicatorSequence.Kill();
	// The hand isn't hidden; its middle goes to the middle of its parent with the next LateFrame.
	swing_ = offset_ = glm::vec2(0);
}

void TutorialIndicator::PauseAnimation() {
	activeTween.Kill();
	throwIndicatorSequence.Kill();
	swing_ = glm::vec2(0);
	isAtControl_ = false;
	// Only if the hand was pointing, so that a suggestion made by others isn't taken away.
	if (std::exchange(points_, false)) engine::Focus::Current().Suggest(nullptr);
	if (!indicatorRect) return;
	if (isRotated) indicatorRect->Owner().SetLocalRotation({1, 0, 0, 0});
	isRotated = false;
	indicatorRect->Owner().SetActive(false);
}

void TutorialIndicator::ShowHand() {
	points_ = true;
	PlaceHand();
}

void TutorialIndicator::PlaceHand() {
	if (!points_) return;
	if (hasParent_ && !parent_) {  // it went with its screen
		PauseAnimation();
		SetParent(nullptr);
		return;
	}
	indicatorRect->Owner().SetActive(!parent_ || (parent_->IsActive() && !IsUnderPopup(*parent_)));
	indicatorRect->SetScreenPosition((parent_ ? MiddleOf(*parent_) : glm::vec2(0)) + (offset_ + swing_) * Pixels());
}

glm::vec2 TutorialIndicator::Target() const {
	// Leaves out the swing, so the answer holds still while the hand moves.
	return (parent_ ? MiddleOf(*parent_) : glm::vec2(0)) + (offset_ + fingertip_) * Pixels();
}

float TutorialIndicator::Pixels() const {
	const engine::Canvas* canvas = indicatorRect->GetCanvas();
	return canvas ? canvas->ScaleFactor() : 1;
}

// --- the arrow

TutorialIndicator& TutorialIndicator::SetArrowLocal(engine::Object& target, const glm::vec3& localPosition) {
	arrowTarget_ = &target;
	// Kept apart from the target, so that the arrow hides when the target is destroyed. Otherwise
	// its local place would be read as one in the world.
	arrowFollows_ = true;
	arrowPlace_ = localPosition;
	ShowArrow();
	return *this;
}

TutorialIndicator& TutorialIndicator::SetArrowPosition(const glm::vec3& position) {
	arrowTarget_ = nullptr;
	arrowFollows_ = false;
	arrowPlace_ = position;
	ShowArrow();
	return *this;
}

void TutorialIndicator::ShowArrow() {
	arrowOn_ = true;
	PlaceArrow();
}

void TutorialIndicator::HideArrow() {
	arrowOn_ = false;
	PlaceArrow();
}

void TutorialIndicator::EndArrow() {
	// HideArrow alone keeps the target, and ShowArrow can bring the arrow back to it; here it is
	// forgotten.
	arrowTarget_ = nullptr;
	arrowFollows_ = false;
	HideArrow();
}

const engine::Object* TutorialIndicator::Arrow() const {
	return arrowIndicator && arrowIndicator->IsActive() ? arrowIndicator.Get() : nullptr;
}

void TutorialIndicator::PlaceArrow() {
	if (!arrowIndicator) return;
	const bool isThere = arrowFollows_ ? arrowTarget_ && arrowTarget_->IsActive() : true;
	arrowIndicator->SetActive(arrowOn_ && isThere && IsActive());
	if (!arrowIndicator->IsActive()) return;
	const auto time = static_cast<float>(engine::Clock::Now());
	const glm::vec3 place = arrowFollows_ ? arrowTarget_->ToWorld(arrowPlace_) : arrowPlace_;
	// Bobs 0.2 up and down about every 1.26 seconds (2π / 5) and makes a full turn in four.
	arrowIndicator->SetPose(place + engine::Up * (0.2f * std::sin(time * 5)),
							engine::FromEuler(glm::vec3(0, time * 90, 0)));
}

}  // namespace game
