/*
 * Keeps the hand on the furthest control of a way that can be pressed now. Frame looks about ten
 * times a second, and Follow asks each Control anew, since screens and their buttons come and go.
 * All guides share pointing_, which names the one that holds the hand: only that one may take it
 * away, and one that lost it points again at its next look.
 */
#include "game/onboarding/guide/GuidedWay.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Selectable.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/guide/TutorialIndicatorBackGround.h"

namespace game {

REGISTER_COMPONENT(GuidedWay);

namespace {

// An object counts as within itself. The climb stops at `whole`, or at null when the top is passed
// without meeting it.
bool IsWithin(const engine::Object& object, const engine::Object& whole) {
	const engine::Object* above = &object;
	while (above && above != &whole) above = above->Parent();
	return above;
}

// What is lifted above the dark isn't cut off by its page any more.
bool IsScrolledAway(const engine::Object& control, const glm::vec2& middle) {
	for (const engine::Object* above = control.Parent(); above; above = above->Parent()) {
		if (above->Get<engine::Mask>() && !engine::RectTransform::Of(*above)->Contains(middle)) return true;
	}
	return false;
}

void TellKeyOf(engine::Object* control) {
	if (auto* controls = PlayerOnScreenControls::Instance.Get()) controls->TellKeyOf(control);
}

}  // namespace

void GuidedWay::Lead(std::vector<Control> way) {
	Lead(std::move(way), {});
}

void GuidedWay::Lead(std::vector<Control> way, Control bright) {
	End();
	way_ = std::move(way);
	bright_ = std::move(bright);
	// Makes the very next Frame look, without waiting for the rest of the last pause.
	untilNextLook_ = 0;
}

void GuidedWay::End() {
	way_.clear();
	TakeHandAway();
}

void GuidedWay::TakeHandAway() {
	pointedAt_ = lifted_ = nullptr;
	// Another guide may have the hand by now; then only this one's own notes are cleared.
	if (pointing_.Get() != this) return;
	pointing_ = nullptr;
	IndicatorSystem::Instance().End();
	TellKeyOf(nullptr);
}

void GuidedWay::Disabled() {
	End();
}

// Screens open and close in their own time, so it looks a few times a second.
void GuidedWay::Frame() {
	if (way_.empty() || (untilNextLook_ -= engine::Clock::RealDelta()) > 0) return;
	untilNextLook_ = 0.1f;
	Follow();
}

void GuidedWay::Follow() {
	engine::Object* next = nullptr;
	for (const Control& control : way_) {
		// No break here, as the last match wins: if the first and second of three can be pressed,
		// the second is taken.
		if (engine::Object* there = control(); CanBePressed(there)) next = there;
	}
	if (!next) next = WayOutOfPhone();
	if (!next) return TakeHandAway();
	// Starting the pointer again on every look is avoided, unless another guide has taken the hand
	// meanwhile.
	if (next == pointedAt_.Get() && pointing_.Get() == this) return;
	IndicatorSystem& pointers = IndicatorSystem::Instance();
	pointers.End();
	pointedAt_ = next;
	lifted_ = nullptr;
	pointing_ = this;
	if (bright_ && next == way_.back()()) {
		lifted_ = bright_();
		pointers.SetBackgroundImageAsParent(*lifted_);
		pointers.EnableBackgroundImage(true);
	}
	pointers.PointAt(*next);
	TellKeyOf(next);
}

// It may lie over what comes next.
engine::Object* GuidedWay::WayOutOfPhone() const {
	engine::Object* out = PlayerHUD::Current()->Phone()->Owner().FindDeep("homeBar");
	return CanBePressed(out) ? out : nullptr;
}

bool GuidedWay::CanBePressed(const engine::Object* control) const {
	if (!control || !control->IsActive() || !engine::Interface::IsInteractable(*control)) return false;
	const auto* button = control->Get<engine::Selectable>();
	// A control without a Selectable will do too, as long as the interface lets it be used.
	return (!button || button->IsInteractable()) && IsOnTop(*control);
}

// Lifted above the dark it also lies above what covers its screen: then what is below it tells.
bool GuidedWay::IsOnTop(const engine::Object& control) const {
	const engine::RectTransform* rect = engine::RectTransform::Of(control);
	if (!rect) return false;
	// Only the centre is tested: for a control of 100 by 40 that is its point (50, 20). If
	// something covers just that point, the control counts as covered.
	const glm::vec2 middle = rect->ToScreen(rect->Size() * 0.5f);
	if (IsScrolledAway(control, middle)) return false;
	const engine::Object& pointers = IndicatorSystem::Instance().Owner();
	bool isThere = false;
	// Relies on the topmost graphic coming first. The pointers' own graphics are skipped, or the
	// hand would hide what it points at.
	for (const engine::Graphic* graphic : engine::Interface::Current().Under(middle)) {
		const engine::Object& seen = graphic->Owner();
		if (IsWithin(seen, pointers)) continue;
		if (IsWithin(seen, control)) {
			if (!lifted_) return true;
			isThere = true;
		} else if (!lifted_ || !IsWithin(seen, *lifted_)) {
			// With nothing lifted, isThere is still false here, so the answer is no and lifted_
			// isn't touched. With something lifted, the first graphic beneath it must belong to an
			// object that contains it; anything else is a screen that covers its page.
			return isThere && IsWithin(*lifted_, seen);
		}
	}
	return isThere;
}

// --- controls

GuidedWay::Control GuidedWay::To(engine::Component* control) {
	return [control = engine::Ref(control)] { return control ? &control->Owner() : nullptr; };
}

GuidedWay::Control GuidedWay::ToPhone() {
	return To(PlayerHUD::Current()->b_Phone);
}

}  // namespace game
