#pragma once

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

#include <array>
#include <cstdint>
#include <cstring>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

// What a record or component says of itself with BOOST_DESCRIBE_STRUCT, _CLASS or _ENUM, and what is made of it.
namespace engine {

template <class T>
concept DescribedEnum = std::is_enum_v<T> && boost::describe::has_describe_enumerators<T>::value;

template <class T>
concept Described = std::is_class_v<T> && boost::describe::has_describe_members<T>::value;

// All data members, those of the bases first, in the order of their description.
template <class T>
using MembersOf =
	boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_inherited>;

template <class Descriptor>
struct MemberTypeOf;
template <class D>
requires std::is_member_object_pointer_v<decltype(D::pointer)>
struct MemberTypeOf<D> {
	template <class M, class B>
	static M Of(M B::*);
	using Type = decltype(Of(D::pointer));
};
template <class Descriptor>
using MemberType = typename MemberTypeOf<Descriptor>::Type;

// How many bytes a member stands behind the start of a T. Compilers here keep just that in a pointer to a member.
template <class T, class M, class B>
std::size_t PlaceOf(M B::*member) {
	M T::*own = member;
	std::size_t place = 0;
	static_assert(sizeof(own) == sizeof(place));
	std::memcpy(&place, &own, sizeof(place));
	return place;
}

// The bare name of a type: TypeName<game::CallCar>() is "CallCar".
template <class T>
constexpr std::string_view TypeName() {
	std::string_view name = __PRETTY_FUNCTION__;
	name = name.substr(name.find("T = ") + 4);
	name = name.substr(0, name.find_first_of(";]"));
	const auto colon = name.substr(0, name.find('<')).rfind(':');
	return colon == std::string_view::npos ? name : name.substr(colon + 1);
}

// Our own private members end in an underscore, which files and messages leave out.
constexpr std::string_view PlainName(std::string_view member) {
	if (member.size() > 1 && member.back() == '_') member.remove_suffix(1);
	return member;
}

bool SameWithoutCase(std::string_view a, std::string_view b);

struct EnumEntry {
	std::string_view name;
	int64_t value;
};
// The names and values of an enumeration, in order.
template <DescribedEnum E>
inline constexpr auto EnumEntries = []<class... D>(boost::mp11::mp_list<D...>) {
	return std::array<EnumEntry, sizeof...(D)>{EnumEntry{D::name, static_cast<int64_t>(D::value)}...};
}(boost::mp11::mp_rename<boost::describe::describe_enumerators<E>, boost::mp11::mp_list>());

std::optional<int64_t> EnumValueOf(std::span<const EnumEntry> entries, std::string_view name);

template <DescribedEnum E>
constexpr std::string_view EnumName(E value) {
	for (const EnumEntry& entry : EnumEntries<E>) {
		if (entry.value == static_cast<int64_t>(value)) return entry.name;
	}
	return {};
}

template <DescribedEnum E>
std::optional<E> EnumFromName(std::string_view text) {
	const auto value = EnumValueOf(EnumEntries<E>, text);
	return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

// Every value of an enumeration, in order: for (Genre genre : EnumValues<Genre>()) ...
template <DescribedEnum E>
constexpr auto EnumValues() {
	using Descriptors = boost::describe::describe_enumerators<E>;
	return []<class... D>(boost::mp11::mp_list<D...>) {
		return std::array<E, sizeof...(D)>{D::value...};
	}(boost::mp11::mp_rename<Descriptors, boost::mp11::mp_list>());
}

}  // namespace engine
