#include "game/core/developer/DebugConsole.h"

#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"

namespace game {

REGISTER_COMPONENT(DebugConsole);

void DebugConsole::Created() {
	input->OnSubmitted.Add(this, &DebugConsole::Submit);
}

void DebugConsole::Submit(const std::string& typed) {
	const std::string line = typed;  // which is the field's own text
	input->SetWithoutNotify("");
	Show(fmt::format("> {}\n{}", line, engine::Console::Run(line)));
}

void DebugConsole::Show(const std::string& text) {
	constexpr std::size_t Most = 8000;  // letters
	shown_ += text + '\n';
	if (shown_.size() > Most) shown_.erase(0, shown_.find('\n', shown_.size() - Most) + 1);
	answers->SetText(shown_);
	Later(0, [this] { scroll->SetVerticalPosition(0); });  // to the latest, once it has its place
}

}  // namespace game
