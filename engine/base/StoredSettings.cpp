/*
 * Keeps all settings as one JSON object in memory, which the first access reads from the file.
 * Getters look into that object alone, while a change alters it and then writes the whole of it
 * out again. Setting a value that is already there, or deleting a missing key, writes nothing.
 */
#include "engine/base/StoredSettings.h"

#include "engine/base/CopiedFile.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"

namespace engine {
namespace {

CopiedFile File() {
	return CopiedFile(Files::DataFolder() / "settings.json");
}

// The copy is as they were at the last start.
Json ReadAll() {
	Json values = File().Read().value_or(Json::object());
	File().Copy(JsonText(values));
	return values;
}

// Empty before the first access and again after Reload(); either way the next All() reads the
// file.
std::optional<Json> all;

Json& All() {
	if (!all) all = ReadAll();
	return *all;
}

void Save() {
	File().Keep(JsonText(All()));
}

template <class T>
void Set(std::string_view key, T value) {
	Json& place = All()[std::string(key)];
	// For a new key, All()[...] has just put in a null, which equals no number or text, so a first
	// value is saved even if it is 0.
	if (place == Json(value)) return;
	place = value;
	Save();
}

const Json* Find(std::string_view key) {
	const auto found = All().find(std::string(key));
	return found == All().end() ? nullptr : &*found;
}

}  // namespace

bool StoredSettings::Has(std::string_view key) {
	return Find(key);
}

int StoredSettings::GetInt(std::string_view key, int otherwise) {
	const Json* value = Find(key);
	// A value of another kind counts as missing, so the caller's default comes back instead of a
	// conversion error.
	return value && value->is_number_integer() ? value->get<int>() : otherwise;
}

std::string StoredSettings::GetText(std::string_view key, std::string_view otherwise) {
	const Json* value = Find(key);
	return value && value->is_string() ? value->get<std::string>() : std::string(otherwise);
}

void StoredSettings::SetInt(std::string_view key, int value) {
	Set(key, value);
}
void StoredSettings::SetText(std::string_view key, std::string_view value) {
	Set(key, std::string(value));
}

void StoredSettings::Delete(std::string_view key) {
	if (All().erase(std::string(key))) Save();
}

void StoredSettings::DeleteAll(std::initializer_list<std::string_view> except) {
	Json kept = Json::object();
	for (const std::string_view key : except) {
		if (const Json* value = Find(key)) kept[std::string(key)] = *value;
	}
	All() = std::move(kept);
	Save();
}

// Going from A to B with Volume common, {Volume: 5, Level: 3, Person: A} becomes {Volume: 5,
// Person: B, Others: {A: {Level: 3}}}. When A returns, Level moves from Others back to the top.
void StoredSettings::BelongTo(const std::string& person, std::initializer_list<std::string_view> common) {
	constexpr const char* Person = "Person";
	constexpr const char* Others = "Others";
	const std::string last = GetText(Person);
	if (last == person) return;
	// From here until the new object is assigned below, All() holds nothing of use, so no getter
	// or setter may be called in between.
	Json values = std::move(All());
	Json others = values.value(Others, Json::object());
	values.erase(Person);
	values.erase(Others);

	Json kept = Json::object();
	for (const std::string_view key : common) {
		const std::string name(key);
		if (!values.contains(name)) continue;
		kept[name] = values[name];
		values.erase(name);
	}
	// Nobody's yet: they are the first one's.
	Json own = last.empty() ? values : others.value(person, Json::object());
	if (!last.empty()) others[last] = std::move(values);
	others.erase(person);
	for (const auto& [key, value] : own.items()) kept[key] = value;
	kept[Person] = person;
	if (!others.empty()) kept[Others] = std::move(others);
	All() = std::move(kept);
	Save();
}

void StoredSettings::Reload() {
	all.reset();
}

}  // namespace engine
