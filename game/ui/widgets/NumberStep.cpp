/*
 * Reads the field's number on a click, moves it a step and writes it back within limits.
 */
#include "game/ui/widgets/NumberStep.h"

#include <charconv>

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"

namespace game {

REGISTER_COMPONENT(NumberStep);

void NumberStep::Created() {
	Get<engine::Button>()->OnClick.Add(this, &NumberStep::Step);
}

void NumberStep::Step() {
	const std::string& text = field->Text();
	int number = 0;
	// Text that doesn't begin with a number, or one too big for an int, leaves the 0; 12a reads as
	// 12.
	std::from_chars(text.data(), text.data() + text.size(), number);
	field->SetText(std::to_string(std::clamp(number + by, least, most)));
}

}  // namespace game
