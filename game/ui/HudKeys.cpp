/*
 * Watches Tab and the gamepad's select button each frame and switches a focus area over the HUD on
 * or off. Entering enables the area and selects a first button; leaving disables it. A change of
 * the focused area ends it as well.
 */
#include "game/ui/HudKeys.h"

#include "engine/camera/Onlookers.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Selectable.h"
#include "game/ui/guide/TutorialIndicator.h"

namespace game {

REGISTER_COMPONENT(HudKeys);

void HudKeys::Frame() {
	const engine::Input& input = engine::Input::Current();
	const bool held = input.IsPressed("<Keyboard>/tab") || input.IsPressed("<Gamepad>/select");
	// True only on the frame the key goes down, so holding it for ten frames toggles once.
	const bool asked = held && !held_;
	held_ = held;

	const engine::FocusArea* open = engine::Focus::Current().Area();
	// Leaving is tested first, so one press cannot leave and enter in the same frame.
	if (inside_ && (asked || open != area_.Get()))
		Leave();
	else if (asked && !open && !engine::Onlookers::AreCovered())
		Enter();
}

void HudKeys::Enter() {
	inside_ = true;
	area_->SetEnabled(true);
	engine::Focus& focus = engine::Focus::Current();
	focus.Move({0, 0});  // shows where it begins
	focus.Select(Beginning());
}

// A control the hand points at counts only if it is selectable and lies within this area.
engine::Selectable* HudKeys::Beginning() const {
	const auto* hand = engine::World::Current().Find<TutorialIndicator>();
	if (const engine::Object* control = hand ? hand->Control() : nullptr) {
		auto* button = control->Get<engine::Selectable>();
		if (button && control->IsWithin(area_->Owner())) return button;
	}
	for (const auto& control : urgent_) {
		if (control && control->IsActive() && control->IsReachedByKeys()) return control;
	}
	return usual_;
}

void HudKeys::Leave() {
	if (!inside_) return;
	inside_ = false;
	if (area_) area_->SetEnabled(false);
}

}  // namespace game
