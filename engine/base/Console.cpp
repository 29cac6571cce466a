/*
 * Keeps the commands in one static list and runs a typed line against it: the first word is the
 * name, the rest are its values. Access goes through All(), which first drops the commands whose
 * owner is gone.
 */
#include "engine/base/Console.h"

#include <sstream>

namespace engine {
namespace {

bool allowed = false;

std::vector<Console::Command>& All() {
	static std::vector<Console::Command> commands;
	std::erase_if(commands, [](const auto& command) { return command.owner.IsGone(); });
	return commands;
}

// In the order in which they were added.
std::string Help() {
	std::string text;
	for (const auto& command : All()) text += fmt::format("{}: {}\n", command.name, command.description);
	if (!text.empty()) text.pop_back();
	return text;
}

}  // namespace

void Console::Add(Command command) {
	All().push_back(std::move(command));
}

void Console::Remove(std::string_view name) {
	auto& all = All();
	const auto last = std::find_if(all.rbegin(), all.rend(), [&](const Command& c) { return c.name == name; });
	// A reverse iterator's base() lies one element further on, so the next one's base() is the
	// found command itself.
	if (last != all.rend()) all.erase(std::next(last).base());
}

std::string Console::Run(std::string_view line) {
	if (!allowed) return "The console is off";
	std::istringstream words{std::string(line)};
	std::string name;
	words >> name;
	std::vector<std::string> values;
	for (std::string value; words >> value;) values.push_back(value);

	// A copy, as the command may add or remove commands, itself included, while it runs.
	const auto all = All();
	const auto command =
		std::find_if(all.rbegin(), all.rend(), [&](const Command& c) { return SameWithoutCase(c.name, name); });
	// "help" is answered here only when no command has that name.
	if (command == all.rend()) return name == "help" ? Help() : fmt::format("There is no command \"{}\"", name);
	try {
		command->run(values);
	} catch (const std::exception& error) {
		return fmt::format("{}: {}", command->name, error.what());
	}
	return "Done";
}

bool Console::IsAllowed() {
	return allowed;
}
void Console::Allow(bool allow) {
	allowed = allow;
}

}  // namespace engine
