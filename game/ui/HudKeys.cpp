#include "game/ui/HudKeys.h"

#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Selectable.h"

namespace game {

REGISTER_COMPONENT(HudKeys);

void HudKeys::Frame() {
	const engine::Input& input = engine::Input::Current();
	const bool held = input.IsPressed("<Keyboard>/tab") || input.IsPressed("<Gamepad>/select");
	const bool asked = held && !held_;
	held_ = held;

	const engine::FocusArea* open = engine::Focus::Current().Area();
	if (inside_ && (asked || open != area_.Get()))
		Leave();
	else if (asked && !open)
		Enter();
}

void HudKeys::Enter() {
	inside_ = true;
	area_->SetEnabled(true);
	engine::Focus& focus = engine::Focus::Current();
	focus.Move({0, 0});  // shows where it begins
	const auto shown = std::ranges::find_if(
		urgent_, [](const auto& control) { return control && control->IsActive() && control->IsReachedByKeys(); });
	focus.Select(shown == urgent_.end() ? usual_.Get() : shown->Get());
}

void HudKeys::Leave() {
	if (!inside_) return;
	inside_ = false;
	if (area_) area_->SetEnabled(false);
}

}  // namespace game
