/*
 * Looks up an entry of a string table with its variables and puts the text and its reading
 * direction on the label of the same object. New entries, new variables and news from Localization
 * all end in Refresh.
 */
#include "engine/ui/LocalizedText.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"

namespace engine {

REGISTER_COMPONENT(LocalizedText);

void LocalizedText::Created() {
	// A value that was set before this runs stays, as try_emplace doesn't overwrite.
	for (const auto& [name, value] : variables) values_.try_emplace(name, value);
	Localization::Get().OnChanged.Add(this, &LocalizedText::Refresh);
}

void LocalizedText::SetEntry(std::string_view newTable, std::string_view newKey) {
	table = newTable;
	key = newKey;
	Refresh();
}

void LocalizedText::SetVariable(std::string_view name, TextVariable value) {
	values_.insert_or_assign(std::string(name), std::move(value));
	Refresh();
}

bool LocalizedText::HasVariable(std::string_view name) const {
	return values_.contains(name) || Localization::Get().Mentions(table, key, name);
}

void LocalizedText::Refresh() {
	// Enabled() refreshes again, so what is set while switched off shows up later.
	Label* label = IsEnabled() && !key.empty() ? Get<Label>() : nullptr;
	if (!label) return;
	Localization& texts = Localization::Get();
	const std::string text = texts.Text(table, key, values_);
	label->SetText(text);
	label->SetDirection(texts.ReadsFromRight() ? TextDirection::RightToLeft : TextDirection::LeftToRight);
	Updated(text);
}

}  // namespace engine
