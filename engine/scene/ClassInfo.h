#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <typeindex>

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

// What files and names can do with a class of components, made from its description.
namespace engine {

namespace class_detail {

// Points every Ref inside a value at the copy of what it pointed to, where that was copied along.
template <class T>
void Retarget(T& value);

template <class T>
struct Holds : std::false_type {};
template <class T>
struct Holds<Ref<T>> : std::true_type {};
template <class T>
struct Holds<std::vector<T>> : Holds<T> {};
template <class T>
struct Holds<std::optional<T>> : Holds<T> {};
template <class T, std::size_t N>
struct Holds<std::array<T, N>> : Holds<T> {};
template <class K, class V, class C>
struct Holds<std::map<K, V, C>> : Holds<V> {};
template <Described T>
struct Holds<T> {
	template <class D>
	using MemberHolds = Holds<std::remove_reference_t<decltype(std::declval<T&>().*D::pointer)>>;
	static constexpr bool value = boost::mp11::mp_any_of<MembersOf<T>, MemberHolds>::value;
};

Referable* CopyOf(Referable* original);

template <class T>
void Retarget(Ref<T>& ref) {
	if (Referable* copy = CopyOf(ref.Watched())) {
		ref = dynamic_cast<T*>(copy);
	}
}
template <class T>
void Retarget(T& value) {
	if constexpr (!Holds<T>::value) {
		(void)value;
	} else if constexpr (Described<T>) {
		boost::mp11::mp_for_each<MembersOf<T>>([&](auto member) { Retarget(value.*member.pointer); });
	} else if constexpr (requires { typename T::mapped_type; }) {
		for (auto& [key, item] : value) Retarget(item);
	} else {
		for (auto& item : value) Retarget(item);
	}
}
template <class T>
void Retarget(std::optional<T>& value) {
	if (value) Retarget(*value);
}

// One type of member, as copying a component needs it.
struct CopyType {
	void (*copy)(const void* from, void* to);
	void (*retarget)(void* value);  // null where no Ref can be inside
};
template <class T>
inline constexpr CopyType CopyTypeOf = {
	[](const void* from, void* to) { *static_cast<T*>(to) = *static_cast<const T*>(from); },
	Holds<T>::value ? +[](void* value) { Retarget(*static_cast<T*>(value)); } : nullptr,
};
struct CopiedMember {
	std::size_t place;
	const CopyType* type;
};

template <class C>
std::span<const CopiedMember> CopiedMembers() {
	static const auto members = []<class... D>(boost::mp11::mp_list<D...>) {
		return std::array<CopiedMember, sizeof...(D)>{
			CopiedMember{PlaceOf<C>(D::pointer), &CopyTypeOf<MemberType<D>>}...};
	}(boost::mp11::mp_rename<MembersOf<C>, boost::mp11::mp_list>());
	return members;
}

struct NamedMethod {
	std::string_view name;
	void (*call)(void* self, const Json& value);
};

template <class C, auto Method>
void CallMethod(void* self, const Json& value) {
	[&]<class R, class B, class... P>(R (B::*call)(P...)) {
		if constexpr (sizeof...(P) == 0) {
			(void)value;
			(static_cast<C*>(self)->*call)();
		} else {
			static_assert(sizeof...(P) == 1, "operations called by name take one value or none");
			std::tuple<std::remove_cvref_t<P>...> argument;
			ReadJson(value, std::get<0>(argument));
			(static_cast<C*>(self)->*call)(std::get<0>(argument));
		}
	}(Method);
}

template <class C>
std::span<const NamedMethod> NamedMethods() {
	using Methods =
		boost::describe::describe_members<C, boost::describe::mod_any_access | boost::describe::mod_function |
												 boost::describe::mod_inherited>;
	static constexpr auto methods = []<class... D>(boost::mp11::mp_list<D...>) {
		return std::array<NamedMethod, sizeof...(D)>{NamedMethod{D::name, &CallMethod<C, D::pointer>}...};
	}(boost::mp11::mp_rename<Methods, boost::mp11::mp_list>());
	return methods;
}

}  // namespace class_detail

struct ClassInfo {
	std::string_view name;
	std::type_index type;
	// Null for a class that no file names: it works, but can't be copied or reached by name.
	std::unique_ptr<Component> (*make)() = nullptr;
	void* (*self)(Component&) = nullptr;  // where the class's own part begins
	const JsonType* json = nullptr;
	std::span<const class_detail::CopiedMember> (*members)() = nullptr;
	std::span<const class_detail::NamedMethod> (*methods)() = nullptr;

	// Hooks found to be left out are not called again for the whole class.
	bool hasFrame = true;
	bool hasLateFrame = true;
	bool hasPhysicsStep = true;

	void Copy(Component& from, Component& to) const;
	void Retarget(Component& component) const;
	bool Call(Component& component, std::string_view method, const Json& value) const;

	static ClassInfo* Find(std::string_view name);
	static ClassInfo& Of(const Component& component);
	static void Add(const ClassInfo& info);
};

template <class C>
struct ClassRegistration {
	ClassRegistration() {
		ClassInfo::Add({
			TypeName<C>(),
			typeid(C),
			[]() -> std::unique_ptr<Component> { return std::make_unique<C>(); },
			[](Component& c) -> void* { return static_cast<C*>(&c); },
			&JsonTypeOf<C>,
			&class_detail::CopiedMembers<C>,
			&class_detail::NamedMethods<C>,
		});
	}
};

}  // namespace engine

// In the class's .cpp, inside its namespace.
#define REGISTER_COMPONENT(Class) static const ::engine::ClassRegistration<Class> registered##Class
