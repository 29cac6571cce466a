#pragma once

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

#include <optional>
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

template <DescribedEnum E>
constexpr std::string_view EnumName(E value) {
	std::string_view name;
	boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto d) {
		if (name.empty() && d.value == value) name = d.name;
	});
	return name;
}

template <DescribedEnum E>
std::optional<E> EnumFromName(std::string_view text) {
	std::optional<E> found;
	boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto d) {
		if (!found && SameWithoutCase(d.name, text)) found = d.value;
	});
	return found;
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
