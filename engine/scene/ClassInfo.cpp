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

void ClassInfo::Add(const ClassInfo& info) {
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
	Registry& all = All();
	ClassInfo& added = all.classes.emplace_back(ClassInfo{"Component", type});
	all.byType[type] = &added;
	return added;
}

void ClassInfo::Copy(Component& from, Component& to) const {
	const auto* source = static_cast<const std::byte*>(self(from));
	auto* target = static_cast<std::byte*>(self(to));
	for (const auto& member : members()) member.type->copy(source + member.place, target + member.place);
}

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

Referable* class_detail::CopyOf(Referable* original) {
	if (auto* object = dynamic_cast<Object*>(original)) return object->copy_;
	if (auto* component = dynamic_cast<Component*>(original)) return component->copy_;
	return nullptr;
}

}  // namespace engine
