#pragma once

#include "engine/scene/Calls.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/Theme.h"

namespace engine {

class RectTransform;
class ToggleGroup;

// Something that is on or off.
class Toggle : public Selectable, public ClickHandler {
public:
	Event<bool> OnChanged;

	void SetOn(bool value);
	void SetWithoutNotify(bool value);

	void Press() override;
	void PointerClick(const PointerEvent&) override { Press(); }

protected:
	void Enabled() override;
	void Frame() override;

private:
	void Show(float part);

	bool on = false;
	Ref<Object> mark;         // to be seen while it is on
	Ref<RectTransform> knob;  // slides from one end to the other
	Ref<ToggleGroup> group;   // of which one is on
	StyleChoice<ShapeStyle> styleOn;
	StyleChoice<ShapeStyle> styleOff;
	Calls changed;
	float shown_ = 0;

	BOOST_DESCRIBE_CLASS(Toggle, (Selectable), (), (), (on, mark, knob, group, styleOn, styleOff, changed))
};

// Toggles of which at most one is on.
class ToggleGroup : public Component {
public:
	bool allowNone = false;
	BOOST_DESCRIBE_CLASS(ToggleGroup, (Component), (allowNone), (), ())
};

}  // namespace engine
