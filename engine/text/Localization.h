#pragma once

#include <map>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/base/Event.h"

namespace engine {

// What stands for a {name} or {0} in a text.
using TextVariable = std::variant<std::string, int64_t, double>;
using TextVariables = std::map<std::string, TextVariable, std::less<>>;

struct Locale {
	std::string code;
	std::string name;  // in its own language
	bool readsFromRight = false;
};

// The game's texts in its languages, from content/text/<table>.<locale>.json.
class Localization {
public:
	static Localization& Get();

	const std::vector<Locale>& Locales() const { return locales_; }
	int SelectedIndex() const { return selected_; }
	const Locale& Selected() const { return locales_[static_cast<std::size_t>(selected_)]; }
	bool ReadsFromRight() const { return Selected().readsFromRight; }
	// Nothing happens for an index that is none.
	void Select(int index);
	Event<> OnChanged;

	// An entry that is missing shows its key.
	// Variables may have a format: {LV}, {price:N0} with groups of digits, {time:00} with leading zeros, {rate:0.0}.
	// One without a value shows nothing.
	std::string Text(std::string_view table, std::string_view key, const TextVariables& variables = {});
	bool Has(std::string_view table, std::string_view key);
	// Does the entry speak of a variable?
	bool Mentions(std::string_view table, std::string_view key, std::string_view variable);

	// For tests, and for texts that come from elsewhere.
	using Table = std::map<std::string, std::string, std::less<>>;
	void SetTable(std::string_view table, std::string_view locale, Table entries);
	void Forget();

	static std::string Fill(std::string_view text, const TextVariables& variables);

private:
	const std::string* Find(std::string_view table, std::string_view key);

	std::vector<Locale> locales_{{"ar", "العربية", true}, {"en", "English", false}};
	int selected_ = 1;
	std::map<std::string, Table, std::less<>> given_;  // "GameStrings.en"
};

}  // namespace engine
