/*
 * Turns actions and control paths into the names a player finds on the device in hand, and writes
 * them into the label or the localized text beside it. NamesOf picks the first way that yields a
 * name on that device, and NameOf spells each control. Show runs on enabling, on a change of
 * language and when Frame sees another device in hand, so the text is not rebuilt in every frame.
 */
#include "game/player/controls/ControlSign.h"

#include <span>
#include <sstream>

#include "engine/input/Devices.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/text/Localization.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"

namespace game {

REGISTER_COMPONENT(ControlSign);

namespace {

struct Sign {
	std::string_view control;
	const char* name;  // as it is printed, or an entry of the string table
};
// These names are shown as they stand in every language, while those in Told are entries that go
// through the string table.
constexpr Sign Printed[] = {
	{"<Keyboard>/escape", "Esc"},       {"<Keyboard>/pageUp", "PgUp"},       {"<Keyboard>/pageDown", "PgDn"},
	{"<Keyboard>/leftShift", "Shift"},  {"<Gamepad>/buttonSouth", "A"},      {"<Gamepad>/buttonEast", "B"},
	{"<Gamepad>/buttonWest", "X"},      {"<Gamepad>/buttonNorth", "Y"},      {"<Gamepad>/leftShoulder", "LB"},
	{"<Gamepad>/rightShoulder", "RB"},  {"<Gamepad>/leftTrigger", "LT"},     {"<Gamepad>/rightTrigger", "RT"},
	{"<Gamepad>/leftStickPress", "L3"}, {"<Gamepad>/rightStickPress", "R3"}, {"<Gamepad>/select", "Select"},
	{"<Gamepad>/start", "Start"},
};
constexpr Sign Told[] = {
	{"<Keyboard>/space", "Hint_Space"},
	{"<Mouse>/leftButton", "Hint_Mouse"},
	{"<Gamepad>/leftStick", "Hint_LeftStick"},
	{"<Gamepad>/rightStick", "Hint_RightStick"},
};

// The result points into the static table and so stays valid; null means that the table has no
// such control.
const Sign* Find(std::span<const Sign> signs, std::string_view control) {
	const auto found = std::ranges::find(signs, control, &Sign::control);
	return found == signs.end() ? nullptr : &*found;
}

}  // namespace

// The tables come first, as their names can't be derived from the path. What is in neither takes
// the part behind the slash with a capital: "<Keyboard>/enter" becomes "Enter".
std::string ControlSign::NameOf(const engine::Control& control) {
	const std::string& path = control.Path();
	if (const Sign* told = Find(Told, path)) return engine::Localization::Get().Text("GameStrings", told->name);
	if (const Sign* printed = Find(Printed, path)) return printed->name;
	std::string key = path.substr(path.find('/') + 1);
	const bool isLetter = key.size() == 1 && std::isalpha(static_cast<unsigned char>(key[0]));
	// A path names a letter key independently of the layout, so the letter is swapped for the one
	// printed there. Longer names such as "enter" are left alone.
	if (control.On() == engine::Device::Keyboard && isLetter) key[0] = engine::Devices::PrintedOn(key[0]);
	key[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(key[0])));
	return key;
}

std::string ControlSign::NamesOf(const Ways& ways) {
	const engine::Device inHand = engine::Input::Current().InHand();
	for (const std::string& way : ways) {
		// Without a leading '<' it is an action such as "Player/Pick". One that has no control on
		// this device gives way to the next entry.
		if (!way.starts_with('<')) {
			if (const auto control = InputManager::GInputMap().Find(way).ControlOn(inHand)) return NameOf(*control);
			continue;
		}
		// One entry may list several controls, parted by spaces. Those of other devices drop out
		// and the rest are joined: "<Keyboard>/a <Keyboard>/d" gives "A D" where the keys print
		// these letters.
		std::istringstream paths(way);
		std::string names;
		for (std::string path; paths >> path;) {
			const engine::Control control(path);
			if (control.On() == inHand) names += (names.empty() ? "" : " ") + NameOf(control);
		}
		if (!names.empty()) return names;
	}
	return {};
}

// No name on the device in hand leads to the text for a finger.
std::string ControlSign::ToldToPress(const Ways& ways) {
	const std::string names = NamesOf(ways);
	engine::Localization& texts = engine::Localization::Get();
	return names.empty() ? texts.Text("GameStrings", "Press_Finger")
						 : texts.Text("GameStrings", "Press_Key", {{"key", names}});
}

void ControlSign::Created() {
	engine::Localization::Get().OnChanged.Add(this, &ControlSign::Show);
}

void ControlSign::Frame() {
	if (shownFor_ != engine::Input::Current().InHand()) Show();
}

// Fingers press what they see, so there is nothing else to tell them.
void ControlSign::Show() {
	shownFor_ = engine::Input::Current().InHand();
	// Without a name the label keeps its text.
	if (std::string names = NamesOf(controls); !names.empty()) {
		names[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(names[0])));  // alone, not in a sentence
		Get<engine::Label>()->SetText(names);
	}
	// Needed as soon as there is a press or a variable to fill in; a sign with controls alone can
	// do without it.
	auto* text = Get<engine::LocalizedText>();
	if (!press.empty()) text->SetVariable("press", ToldToPress(press).c_str());
	for (const auto& [name, ways] : variables) {
		if (const std::string names = NamesOf(ways); !names.empty()) text->SetVariable(name, names.c_str());
	}
}

}  // namespace game
