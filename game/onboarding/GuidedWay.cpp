/*
 * Keeps the hand on the furthest control of a list that can be pressed right now. Lead stores the
 * list, Frame looks at it at intervals, and Follow moves the hand when the answer changes. The
 * indicator is shared, so pointing_ records which way holds it, and only the holder may take it
 * away. Disabling the component ends the way.
 */
#include "game/onboarding/GuidedWay.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Selectable.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIManager.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/guide/TutorialIndicatorBackGround.h"

namespace game {

REGISTER_COMPONENT(GuidedWay);

void GuidedWay::Lead(std::vector<Control> way) {
	Lead(std::move(way), {});
}

void GuidedWay::Lead(std::vector<Control> way, Control bright) {
	End();
	way_ = std::move(way);
	bright_ = std::move(bright);
	// Zero makes the very next frame look, without waiting out the interval.
	untilNextLook_ = 0;
}

void GuidedWay::End() {
	way_.clear();
	TakeHandAway();
}

void GuidedWay::TakeHandAway() {
	pointedAt_ = nullptr;
	// Another way may have taken the hand since; ending it here would wipe out that one's pointer.
	if (pointing_.Get() != this) return;
	pointing_ = nullptr;
	IndicatorSystem::Instance().End();
}

void GuidedWay::Disabled() {
	End();
}

// Screens open and close in their own time, so it looks a few times a second.
void GuidedWay::Frame() {
	if (way_.empty() || (untilNextLook_ -= engine::Clock::Delta()) > 0) return;
	untilNextLook_ = 0.1f;
	Follow();
}

void GuidedWay::Follow() {
	engine::Object* next = nullptr;
	for (const Control& control : way_) {
		// No break, because the last match wins: with the phone closed only its button qualifies,
		// and once it is open the app icon further on takes over.
		if (engine::Object* there = control(); CanBePressed(there)) next = there;
	}
	if (!next) return TakeHandAway();
	// Both must hold: the same control still needs pointing at again if another way has had the
	// hand meanwhile.
	if (next == pointedAt_.Get() && pointing_.Get() == this) return;
	IndicatorSystem& pointers = IndicatorSystem::Instance();
	pointers.End();
	pointedAt_ = next;
	pointing_ = this;
	if (bright_ && next == way_.back()()) {
		pointers.SetBackgroundImageAsParent(*bright_());
		pointers.EnableBackgroundImage(true);
	}
	pointers.PointAt(*next);
}

bool GuidedWay::CanBePressed(const engine::Object* control) {
	if (!control || !control->IsActive() || !engine::Interface::IsInteractable(*control)) return false;
	const auto* button = control->Get<engine::Selectable>();
	if (button && !button->IsInteractable()) return false;
	const engine::RectTransform* rect = engine::RectTransform::Of(*control);
	if (!rect) return false;
	// Tests what lies on top at the control's centre. The control itself or one of its descendants
	// will do, but a window covering it makes it unpressable.
	const auto under = engine::Interface::Current().Under(rect->ToScreen(rect->Size() * 0.5f));
	if (under.empty()) return false;
	const engine::Object* top = &under.front()->Owner();
	while (top && top != control) top = top->Parent();
	return top;
}

// --- controls

GuidedWay::Control GuidedWay::To(engine::Component* control) {
	return [control = engine::Ref(control)] { return control ? &control->Owner() : nullptr; };
}

GuidedWay::Control GuidedWay::ToPhone() {
	return To(UIManager::Instance->PlayerHUD->b_Phone);
}

}  // namespace game
