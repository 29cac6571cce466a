/*
 * Keeps a table from class names to makers, which the registration objects fill and Make reads.
 */
#include "engine/animation/StateBehaviour.h"

#include <map>

namespace engine {

// Made on first use, because registrations in other source files may run before the statics of
// this one.
static std::map<std::string_view, StateBehaviour::Maker>& Makers() {
	static std::map<std::string_view, StateBehaviour::Maker> makers;
	return makers;
}

// The table keeps only a view of the name, so its characters must outlive the table. A second
// maker of the same name replaces the first.
void StateBehaviour::Add(std::string_view name, Maker maker) {
	Makers()[name] = maker;
}

std::shared_ptr<const StateBehaviour> StateBehaviour::Make(std::string_view name, const Json& fields) {
	const auto found = Makers().find(name);
	if (found == Makers().end()) throw JsonError(fmt::format("there is no state behaviour \"{}\"", name));
	return found->second(fields);
}

}  // namespace engine
