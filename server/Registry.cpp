/*
 * Keeps two separate tables of handlers by name, one for calls and one for cloud functions, which
 * are filled through the Add methods and searched through the Find methods.
 */
#include "server/Registry.h"

#include <cassert>
#include <map>

namespace server {

namespace {

using Entries = std::map<std::string_view, Registry::Entry>;

// Built on first use, so static objects in other files can register before this file's own statics
// are set up.
Entries& Calls() {
	static Entries calls;
	return calls;
}

Entries& Functions() {
	static Entries functions;
	return functions;
}

const Registry::Entry* Find(const Entries& entries, std::string_view name) {
	const auto found = entries.find(name);
	return found == entries.end() ? nullptr : &found->second;
}

void Add(Entries& entries, std::string_view name, Registry::Entry entry) {
	// A second entry of the same name is not stored: the assert stops debug builds, and elsewhere
	// the first one stays.
	[[maybe_unused]] const bool added = entries.emplace(name, std::move(entry)).second;
	assert(added);
}

}  // namespace

const Registry::Entry* Registry::FindCall(std::string_view name) {
	return Find(Calls(), name);
}
const Registry::Entry* Registry::FindFunction(std::string_view name) {
	return Find(Functions(), name);
}
void Registry::AddCall(std::string_view name, Entry entry) {
	Add(Calls(), name, std::move(entry));
}
void Registry::AddFunction(std::string_view name, Entry entry) {
	Add(Functions(), name, std::move(entry));
}

}  // namespace server
