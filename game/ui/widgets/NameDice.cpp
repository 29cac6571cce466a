/*
 * Makes up a name from two random words, on a click or, with atOnce, at the start if the field is
 * empty.
 */
#include "game/ui/widgets/NameDice.h"

#include <sstream>

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"

namespace game {

REGISTER_COMPONENT(NameDice);

namespace {

std::string AnyOf(std::string_view words) {
	// The words are one localized text split at white space, so no word can hold a space.
	std::istringstream text(engine::Localization::Get().Text("GameStrings", words));
	std::vector<std::string> all;
	for (std::string word; text >> word;) all.push_back(word);
	return engine::Random::Pick(all);
}

}  // namespace

void NameDice::Created() {
	Get<engine::Button>()->OnClick.Add(this, &NameDice::Roll);
}

void NameDice::Started() {
	if (atOnce && field->Text().empty()) Roll();
}

void NameDice::Roll() {
	const std::string before = field->Text();
	std::string name;
	// Rolls until the name is new, so the lists must allow at least two: from Red or Blue and Fox,
	// Red Fox can only become Blue Fox.
	do {
		name = AnyOf("NameIdeas_First") + ' ' + AnyOf("NameIdeas_Second");
	} while (name == before);
	field->SetText(name);
	field->SelectAll();  // whoever types one of their own needn't erase this
}

}  // namespace game
