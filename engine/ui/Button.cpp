#include "engine/ui/Button.h"

#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(Button);

void Button::Click() {
	if (!IsInteractable()) return;
	const Calls calls = clicked;  // a listener may destroy the button
	AnyClicked(*this);
	OnClick();
	engine::Run(calls);
}

}  // namespace engine
