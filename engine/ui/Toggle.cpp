/*
 * Switches between on and off, tells listeners, and slides the knob over several frames. A click
 * goes through Press, which respects locks and the group, to SetOn; Frame then brings what is
 * shown up to the state.
 */
#include "engine/ui/Toggle.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"

namespace engine {

REGISTER_COMPONENT(Toggle);
REGISTER_COMPONENT(ToggleGroup);

void Toggle::Enabled() {
	Show(on ? 1 : 0);
}

void Toggle::Press() {
	// In a group that needs a choice, the one that is on can't be pressed off, only replaced by
	// another.
	if (!IsInteractable() || (on && group && !group->allowNone)) return;
	SetOn(!on);
}

void Toggle::SetOn(bool value) {
	if (on == value) return;
	SetWithoutNotify(value);
	if (on && group) {
		for (Toggle* other : group->Owner().Root().GetAllInChildren<Toggle>(true)) {
			// The others go off and notify first, before this one's own calls below.
			if (other != this && other->group == group) other->SetOn(false);
		}
	}
	// Filled in on a copy, so an empty value in the authored calls stays empty and takes the new
	// state next time too.
	Calls calls = changed;
	for (AuthoredCall& call : calls) {
		if (call.value.is_null()) call.value = on;
	}
	OnChanged(on);
	engine::Run(calls);
}

void Toggle::SetWithoutNotify(bool value) {
	on = value;
	// While inactive it is shown at once; otherwise Frame moves it there.
	if (!IsActive()) Show(on ? 1 : 0);
}

void Toggle::Frame() {
	Selectable::Frame();
	const float target = on ? 1 : 0;
	if (shown_ == target) return;
	constexpr float Seconds = 0.12f;
	const float step = Clock::RealDelta() / Seconds;
	Show(std::clamp(shown_ + (on ? step : -step), 0.0f, 1.0f));
}

void Toggle::Show(float part) {
	shown_ = part;
	if (mark && mark->IsSwitchedOn() != on) mark->SetActive(on);
	if (knob) {
		// Starts and ends gently: a part of 0.25 becomes about 0.16.
		const float eased = part * part * (3 - 2 * part);
		knob->SetAnchors({eased, 0.5f}, {eased, 0.5f});
		// The pivot moves along with the anchor, so the knob's edge, not its middle, meets each
		// end.
		knob->SetPivot({eased, 0.5f});
	}
	const StyleChoice<ShapeStyle>& style = on ? styleOn : styleOff;
	Picture* picture = style.IsSet() ? Get<Picture>() : nullptr;
	if (picture) picture->SetStyle(style.name);
}

}  // namespace engine
