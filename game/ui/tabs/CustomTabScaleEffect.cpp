/*
 * Enlarges the open tab's button with a tween and puts the last one back to scale 1 without its
 * text.
 */
#include "game/ui/tabs/CustomTabScaleEffect.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/tabs/TabController.h"

namespace game {

REGISTER_COMPONENT(CustomTabScaleEffect);

namespace {

void ShowText(const engine::Object& button, bool on) {
	if (auto* text = button.GetInChildren<engine::Label>(true)) text->Owner().SetActive(on);
}

}  // namespace

void CustomTabScaleEffect::Created() {
	_tabController->OnTabChanged.Add(this, &CustomTabScaleEffect::OnTabChange);
}

void CustomTabScaleEffect::OnTabChange(int id) {
	// Otherwise a running tween would go on scaling the button that is reset below.
	popping_.Kill();
	if (_currentSelected) {
		_currentSelected->SetLocalScale(glm::vec3(1));
		ShowText(*_currentSelected, false);
	}
	engine::Object& button = _tabController->ButtonOf(id)->Owner();
	// The amount is added, not multiplied: 1 and 0.25 give 1.25. Thanks to the reset, reopening
	// the same tab doesn't take it to 1.5.
	popping_ = ScaleTo(button, button.LocalScale() + _scaleMultiplayer, _duration).With(engine::Ease::OutBack);
	ShowText(button, true);
	_currentSelected = &button;
}

}  // namespace game
