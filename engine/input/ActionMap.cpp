/*
 * Builds named maps of actions from JSON and ties each to the current world's Input while it is
 * enabled. Input_ is the whole record of that state: Enable sets it and adds the map, Disable
 * removes the map and clears it. ActionMaps does the same for all maps of a file at once.
 */
#include "engine/input/ActionMap.h"

#include <algorithm>
#include <stdexcept>

#include "engine/content/Content.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"

namespace engine {

namespace {
template <class T>
T& Named(const std::vector<std::unique_ptr<T>>& items, std::string_view name) {
	const auto found = std::ranges::find_if(items, [&](const auto& item) { return item->Name() == name; });
	if (found == items.end()) throw std::out_of_range(fmt::format("{} \"{}\" not found", TypeName<T>(), name));
	return **found;
}

// Serves both levels of a file: each ActionMap made here calls it again for the actions within.
template <class T>
std::vector<std::unique_ptr<T>> ReadAll(const Json& json) {
	if (!json.is_object()) json_detail::Mismatch("names with what they stand for", json);
	std::vector<std::unique_ptr<T>> items;
	for (const auto& [name, value] : json.items()) {
		try {
			items.push_back(std::make_unique<T>(name, value));
		} catch (const JsonError& error) {
			json_detail::Rethrow(name, error);
		}
	}
	return items;
}
}  // namespace

ActionMap::ActionMap(std::string name, const Json& actions)
	: name_(std::move(name)), actions_(ReadAll<Action>(actions)) {}

ActionMap::~ActionMap() {
	// Input was given this map by reference, so the map must leave before it is gone. Unlike
	// Disable, this fires no Cancelled.
	if (input_) input_->Remove(*this);
}

void ActionMap::Enable() {
	// A second pass would add the map twice and make buttons held by now be ignored until let go.
	if (IsEnabled()) return;
	input_ = &World::Current().Use<Input>();
	input_->Add(*this);
	for (const auto& action : actions_) action->Enable(*input_);
}

void ActionMap::Disable() {
	if (!IsEnabled()) return;
	input_->Remove(*this);
	input_ = nullptr;
	// Comes last, so whoever hears Cancelled finds the map disabled already.
	for (const auto& action : actions_) action->Disable();
}

bool ActionMap::IsEnabled() const {
	return static_cast<bool>(input_);
}

// The reference holds as long as the map does, since actions_ is filled in the constructor and not
// changed later.
Action& ActionMap::operator[](std::string_view action) const {
	return Named(actions_, action);
}

void ActionMap::BeginFrame() {
	for (const auto& action : actions_) action->BeginFrame();
}
void ActionMap::Update(const Input& input) {
	for (const auto& action : actions_) action->Update(input);
}

// Every user of a file gets maps of its own, so the asset is only its checked text.
struct InputFile {
	Json json;
};
template <>
struct AssetKind<InputFile> {
	static constexpr const char* Name = "input";
	static void Read(const Json& json, InputFile& file) {
		// Built to be thrown away: a wrong kind, processor or control fails here, while the file
		// is loading, and not when maps are made from it.
		ActionMaps check(json);
		file.json = json;
	}
};
REGISTER_ASSET(InputFile);

ActionMaps ActionMaps::Load(std::string_view address) {
	return ActionMaps(Content::Load<InputFile>(address).json);
}

ActionMaps::ActionMaps(const Json& json) : maps_(ReadAll<ActionMap>(json)) {}

ActionMap& ActionMaps::operator[](std::string_view map) const {
	return Named(maps_, map);
}
void ActionMaps::Enable() {
	for (const auto& map : maps_) map->Enable();
}
void ActionMaps::Disable() {
	for (const auto& map : maps_) map->Disable();
}

}  // namespace engine
