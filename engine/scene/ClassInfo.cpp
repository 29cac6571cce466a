/*
 * Holds the registry of component classes, and finds, copies and calls through it. Static
 * registrations fill it through Add, and Of makes an entry on the spot for a type that has none.
 * Others keep pointers to the entries, so these must stay where they are.
 */
#include "engine/scene/ClassInfo.h"

#include <boost/core/demangle.hpp>

#include <deque>

#include "engine/scene/Object.h"

namespace engine {
namespace {

struct Registry {
	std::deque<ClassInfo> classes;  // never moves them
	// ClassInfo::name and the keys of byName are views into these strings. A vector would move
	// short ones, text and all, when it grows.
	std::deque<std::string> longNames;
	std::unordered_map<std::string_view, std::vector<ClassInfo*>> namesakes;  // by the bare name
	std::unordered_map<std::string_view, ClassInfo*> byName;
	std::unordered_map<std::type_index, ClassInfo*> byType;
};
Registry& All() {
	// Made on first use, so it is ready whichever .cpp registers first.
	static Registry registry;
	return registry;
}

// game::PropHunt::UIManager is "PropHunt.UIManager", and game::UIManager is just "UIManager".
std::string LongName(const std::type_index& type) {
	std::string name = boost::core::demangle(type.name());
	// Cuts off the outermost namespace, so the type has to be in one.
	name.erase(0, name.find("::") + 2);
	for (std::size_t colons; (colons = name.find("::")) != name.npos;) name.replace(colons, 2, ".");
	return name;
}

void Rename(ClassInfo& info) {
	Registry& all = All();
	// The bare name may belong to a namesake by now. When game::PropHunt::UIManager comes second,
	// game::UIManager has just taken "UIManager" again and must keep it.
	if (const auto known = all.byName.find(info.name); known != all.byName.end() && known->second == &info)
		all.byName.erase(known);
	info.name = all.longNames.emplace_back(LongName(info.type));
	all.byName[info.name] = &info;
}

}  // namespace

// A class is known by its bare name; namesakes are known by their namespaces, too.
void ClassInfo::Add(const ClassInfo& info) {
	Registry& all = All();
	ClassInfo& added = all.classes.emplace_back(info);
	all.byType[added.type] = &added;
	auto& namesakes = all.namesakes[info.name];
	namesakes.push_back(&added);
	if (namesakes.size() == 1) return void(all.byName[added.name] = &added);
	for (ClassInfo* each : namesakes) Rename(*each);
}

ClassInfo* ClassInfo::Find(std::string_view name) {
	const auto found = All().byName.find(name);
	return found == All().byName.end() ? nullptr : found->second;
}

// Goes by the real type of the object, not by Component. A class that wasn't registered gets its
// own entry, with its own hook flags, but can't be found by name.
ClassInfo& ClassInfo::Of(const Component& component) {
	const std::type_index type = typeid(component);
	if (const auto found = All().byType.find(type); found != All().byType.end()) return *found->second;
	Registry& all = All();
	ClassInfo& added = all.classes.emplace_back(ClassInfo{"Component", type});
	all.byType[type] = &added;
	return added;
}

// Both must be of this class, and it must be registered, since self and members are null
// otherwise. Places count from where self points, which needn't be where the Component begins.
void ClassInfo::Copy(Component& from, Component& to) const {
	const auto* source = static_cast<const std::byte*>(self(from));
	auto* target = static_cast<std::byte*>(self(to));
	for (const auto& member : members()) member.type->copy(source + member.place, target + member.place);
}

// Comes after copying: the originals must know their copies by then. A Ref to something that
// wasn't copied along keeps its target.
void ClassInfo::Retarget(Component& component) const {
	if (!members) return;
	auto* target = static_cast<std::byte*>(self(component));
	for (const auto& member : members()) {
		if (member.type->retarget) member.type->retarget(target + member.place);
	}
}

bool ClassInfo::Call(Component& component, std::string_view method, const Json& value) const {
	if (!methods) return false;
	for (const auto& named : methods()) {
		if (named.name != method) continue;
		named.call(self(component), value);
		return true;
	}
	return false;
}

// Null for whatever has no copy, which tells Retarget to leave the Ref alone.
Referable* class_detail::CopyOf(Referable* original) {
	if (auto* object = dynamic_cast<Object*>(original)) return object->copy_;
	if (auto* component = dynamic_cast<Component*>(original)) return component->copy_;
	return nullptr;
}

}  // namespace engine
