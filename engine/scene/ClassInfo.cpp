#include "engine/scene/ClassInfo.h"

#include <deque>

#include "engine/scene/Object.h"

namespace engine {
namespace {

struct Registry {
	std::deque<ClassInfo> classes;  // never moves them
	std::unordered_map<std::string_view, ClassInfo*> byName;
	std::unordered_map<std::type_index, ClassInfo*> byType;
};
Registry& All() {
	static Registry registry;
	return registry;
}

}  // namespace

void ClassInfo::Add(ClassInfo info) {
	Registry& all = All();
	ClassInfo& added = all.classes.emplace_back(info);
	all.byName[added.name] = &added;
	all.byType[added.type] = &added;
}

ClassInfo* ClassInfo::Find(std::string_view name) {
	const auto found = All().byName.find(name);
	return found == All().byName.end() ? nullptr : found->second;
}

ClassInfo& ClassInfo::Of(const Component& component) {
	const std::type_index type = typeid(component);
	if (const auto found = All().byType.find(type); found != All().byType.end()) return *found->second;
	// A class that no file names: it works, but can't be copied or reached by name.
	Registry& all = All();
	ClassInfo& added =
		all.classes.emplace_back(ClassInfo{"Component", type, nullptr, nullptr, nullptr, nullptr, nullptr, nullptr});
	all.byType[type] = &added;
	return added;
}

Referable* class_detail::CopyOf(Referable* original) {
	if (auto* object = dynamic_cast<Object*>(original)) return object->copy_;
	if (auto* component = dynamic_cast<Component*>(original)) return component->copy_;
	return nullptr;
}

}  // namespace engine
