#pragma once

#include <functional>
#include <memory>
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

template <class C>
bool Call(Component& component, std::string_view name, const Json& value) {
	bool called = false;
	using Methods =
		boost::describe::describe_members<C, boost::describe::mod_any_access | boost::describe::mod_function |
												 boost::describe::mod_inherited>;
	boost::mp11::mp_for_each<Methods>([&](auto method) {
		if (called || method.name != name) return;
		called = true;
		[&]<class R, class B, class... P>(R (B::*call)(P...)) {
			C& self = static_cast<C&>(component);
			if constexpr (sizeof...(P) == 0) {
				(self.*call)();
			} else {
				static_assert(sizeof...(P) == 1, "operations called by name take one value or none");
				std::tuple<std::remove_cvref_t<P>...> argument;
				ReadJson(value, std::get<0>(argument));
				(self.*call)(std::get<0>(argument));
			}
		}(method.pointer);
	});
	return called;
}

}  // namespace class_detail

struct ClassInfo {
	std::string_view name;
	std::type_index type;
	std::unique_ptr<Component> (*make)();
	void (*read)(Component&, const Json&, const JsonStyle&);
	Json (*write)(const Component&);
	void (*copy)(const Component& from, Component& to);
	void (*retarget)(Component&);
	bool (*call)(Component&, std::string_view method, const Json& value);

	// Hooks found to be left out are not called again for the whole class.
	bool hasFrame = true;
	bool hasLateFrame = true;
	bool hasPhysicsStep = true;

	static ClassInfo* Find(std::string_view name);
	static ClassInfo& Of(const Component& component);
	static void Add(ClassInfo info);
};

template <class C>
struct ClassRegistration {
	ClassRegistration() {
		ClassInfo::Add({
			TypeName<C>(),
			typeid(C),
			[]() -> std::unique_ptr<Component> { return std::make_unique<C>(); },
			[](Component& c, const Json& json, const JsonStyle& style) { ReadJson(json, static_cast<C&>(c), style); },
			[](const Component& c) { return ToJson(static_cast<const C&>(c), {.enumNames = true}); },
			[](const Component& from, Component& to) {
				boost::mp11::mp_for_each<MembersOf<C>>([&](auto member) {
					static_cast<C&>(to).*member.pointer = static_cast<const C&>(from).*member.pointer;
				});
			},
			[](Component& c) {
				boost::mp11::mp_for_each<MembersOf<C>>(
					[&](auto member) { class_detail::Retarget(static_cast<C&>(c).*member.pointer); });
			},
			class_detail::Call<C>,
		});
	}
};

}  // namespace engine

// In the class's .cpp, inside its namespace.
#define REGISTER_COMPONENT(Class) static const ::engine::ClassRegistration<Class> registered##Class
