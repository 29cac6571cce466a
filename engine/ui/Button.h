#pragma once

#include "engine/scene/Calls.h"
#include "engine/ui/Selectable.h"

namespace engine {

// Something to click. Code listens to OnClick, files name what it calls:
//   "Button": {"clicked": [{"target": "#Menu", "component": "ShopScreen", "method": "Open"}]}
class Button : public Selectable, public ClickHandler {
public:
	Event<> OnClick;
	static inline Event<Button&> AnyClicked;  // for what all buttons have in common, such as their sound

	// As if it had been clicked; nothing happens while it is locked.
	void Click();

	void Press() override { Click(); }
	void PointerClick(const PointerEvent&) override { Click(); }

private:
	Calls clicked;
	BOOST_DESCRIBE_CLASS(Button, (Selectable), (), (Click), (clicked))
};

}  // namespace engine
