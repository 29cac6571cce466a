#pragma once

#include "engine/ui/Label.h"

namespace game {

// Gives a button's text another colour for a while.
class TextUtility : public engine::Component {
public:
	void OverrideColor() { text->SetColour(overrideColor); }
	void ChangeToOriginal() { text->SetColour(originalColor); }

private:
	engine::Ref<engine::Label> text;
	engine::Colour originalColor;
	engine::Colour overrideColor;
	BOOST_DESCRIBE_CLASS(TextUtility, (engine::Component), (OverrideColor, ChangeToOriginal), (),
						 (text, originalColor, overrideColor))
};

}  // namespace game
