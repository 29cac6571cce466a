/*
 * Looks up texts by table and key in the selected language and puts values in place of their
 * {variables}. Find chooses the table: one handed in by SetTable goes before the one from Content.
 * Text passes the entry to Fill, which has Split take it apart and Shown write each value in its
 * format. Select changes the language for later lookups and raises OnChanged; strings returned
 * earlier stay as they are.
 */
#include "engine/text/Localization.h"

#include <fmt/format.h>

#include <charconv>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/content/Content.h"

namespace engine {

// The file GameStrings.ar.json is the table GameStrings in the first locale.
template <int Locale>
struct TextsIn {
	Localization::Table entries;
};
// Each locale has a type of its own because Content is asked by type. The numbers follow the order
// of `locales_`: 0 is Arabic.
template <int Locale>
struct AssetKind<TextsIn<Locale>> {
	static constexpr const char* Name = Locale == 0 ? "ar" : "en";
	static void Read(const Json& json, TextsIn<Locale>& texts) { ReadJson(json, texts.entries); }
};
using ArabicTexts = TextsIn<0>;
using EnglishTexts = TextsIn<1>;
REGISTER_ASSET(ArabicTexts);
REGISTER_ASSET(EnglishTexts);

namespace {

// Null when there is no such table, so that Find can answer "missing" without loading anything.
template <class Texts>
const Localization::Table* Authored(std::string_view table) {
	const std::string address = fmt::format("text/{}", table);
	return Content::Has<Texts>(address) ? &Content::Load<Texts>(address).entries : nullptr;
}

std::string Number(double value, std::string_view format) {
	if (format.starts_with("N")) {
		// A plain "N" means two decimals: from_chars leaves `digits` alone when no number follows.
		int digits = 2;
		std::from_chars(format.data() + 1, format.data() + format.size(), digits);
		std::string text = fmt::format("{:.{}f}", value, std::clamp(digits, 0, 9));
		const std::size_t point = std::min(text.find('.'), text.size());
		// Goes from the point to the left, so an insertion doesn't move the places still to come:
		// 1234567 gets its commas at 4, then at 1, and becomes 1,234,567. The sign counts as one
		// more place, so that -123 doesn't become -,123.
		for (std::size_t i = point; i > 3 + (text[0] == '-' ? 1u : 0u);) text.insert(i -= 3, ",");
		return text;
	}
	if (!format.empty() && format.find_first_not_of("0.") == std::string_view::npos) {
		const std::size_t point = std::min(format.find('.'), format.size());
		const std::size_t decimals = point < format.size() ? format.size() - point - 1 : 0;
		// The width covers the zeros before the point, the point, the decimals and a sign: "00"
		// shows 7 as 07 and -7 as -07, "0.0" has a width of 3.
		return fmt::format("{:0{}.{}f}", value, point + (decimals > 0 ? decimals + 1 : 0) + (value < 0 ? 1 : 0),
						   decimals);
	}
	return fmt::format("{}", value);
}

std::string Shown(const TextVariable& variable, std::string_view format) {
	if (const auto* text = std::get_if<std::string>(&variable)) return *text;
	if (const auto* whole = std::get_if<int64_t>(&variable)) {
		return format.empty() ? std::to_string(*whole) : Number(static_cast<double>(*whole), format);
	}
	const double value = std::get<double>(variable);
	// As a float the value needs fewer digits to be told apart, so 0.30000000000000004 shows as
	// 0.3.
	return format.empty() ? fmt::format("{}", static_cast<float>(value)) : Number(value, format);
}

// Calls `with` for the text between the variables, and for each of them with its name and format.
template <class Plain, class Variable>
void Split(std::string_view text, Plain plain, Variable variable) {
	for (std::size_t i = 0; i < text.size();) {
		const std::size_t open = std::min(text.find('{', i), text.size());
		plain(text.substr(i, open - i));
		const std::size_t close = text.find('}', open);
		if (open == text.size()) return;
		// A brace that is never closed is text and is shown with all that follows it.
		if (close == std::string_view::npos) return plain(text.substr(open));
		const std::string_view inside = text.substr(open + 1, close - open - 1);
		const std::size_t colon = std::min(inside.find(':'), inside.size());
		// Without a colon the format is empty: in {LV} both minima stop at 2, the end of the name.
		variable(inside.substr(0, colon), inside.substr(std::min(colon + 1, inside.size())));
		i = close + 1;
	}
}

}  // namespace

Localization& Localization::Get() {
	static Localization localization;
	return localization;
}

// The index is set before OnChanged, so that listeners who ask for texts get the new language.
// Choosing the present one again tells nobody.
void Localization::Select(int index) {
	if (index == selected_ || index < 0 || index >= static_cast<int>(locales_.size())) return;
	selected_ = index;
	OnChanged();
}

std::string Localization::Text(std::string_view table, std::string_view key, const TextVariables& variables) {
	const std::string* entry = Find(table, key);
	return entry ? Fill(*entry, variables) : std::string(key);
}

bool Localization::Has(std::string_view table, std::string_view key) {
	return Find(table, key);
}

// Runs through the entry with the same Split as Fill, so {price:N0} counts as speaking of "price".
bool Localization::Mentions(std::string_view table, std::string_view key, std::string_view variable) {
	const std::string* entry = Find(table, key);
	bool found = false;
	if (entry)
		Split(
			*entry, [](auto) {}, [&](auto name, auto) { found |= name == variable; });
	return found;
}

std::string Localization::Fill(std::string_view text, const TextVariables& variables) {
	std::string filled;
	Split(
		text, [&](std::string_view plain) { filled += plain; },
		[&](std::string_view name, std::string_view format) {
			const auto it = variables.find(name);
			if (it != variables.end()) filled += Shown(it->second, format);
		});
	return filled;
}

// A table that was handed in replaces the authored one as a whole: a key it lacks is missing, even
// if the authored table has it. The result points into the table, so it mustn't be kept across a
// SetTable or Forget.
const std::string* Localization::Find(std::string_view table, std::string_view key) {
	const auto given = given_.find(fmt::format("{}.{}", table, Selected().code));
	const Table* entries = given != given_.end() ? &given->second
						   : selected_ == 0      ? Authored<ArabicTexts>(table)
												 : Authored<EnglishTexts>(table);
	if (!entries) return nullptr;
	const auto it = entries->find(key);
	return it == entries->end() ? nullptr : &it->second;
}

void Localization::SetTable(std::string_view table, std::string_view locale, Table entries) {
	given_.insert_or_assign(fmt::format("{}.{}", table, locale), std::move(entries));
}

// Goes back to English, the language at the start, without raising OnChanged.
void Localization::Forget() {
	given_.clear();
	selected_ = 1;
}

}  // namespace engine
