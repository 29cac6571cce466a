#pragma once

#include <fmt/core.h>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <nlohmann/json.hpp>

#include <limits>
#include <map>
#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Maths.h"
#include "engine/base/Reflect.h"

// Records to JSON and back, from their one description.
//   std::string text = ToJsonText(record);          Json value = ToJson(record, {.enumNames = true});
//   auto record = ParseJson<PlayerProfile>(text);   ReadJson(value, record, {.strict = true});
// A type with a form of its own specialises JsonForm.
namespace engine {

// Keeps members in the order in which they were written.
using Json = nlohmann::ordered_json;

}  // namespace engine

// Compiled once, in Json.cpp.
extern template class nlohmann::basic_json<nlohmann::ordered_map>;

namespace engine {

// A text that is no JSON, or a value that doesn't fit its member. The message names the place.
class JsonError : public std::runtime_error {
public:
	using std::runtime_error::runtime_error;
};

// What references inside a record are looked up in while it is read; the reader of scenes gives one.
class JsonScope {
public:
	virtual ~JsonScope() = default;
};

struct JsonStyle {
	bool enumNames = false;      // writing: enumerations by name; reading takes names and numbers alike
	bool zeroMissing = false;    // reading: a missing member becomes zero or empty instead of keeping its value
	bool strict = false;         // reading: an unknown member or enumeration name is an error
	JsonScope* scope = nullptr;  // reading: see above
};

template <class T>
struct JsonForm;  // static Json Write(const T&, const JsonStyle&); static void Read(const Json&, T&, const JsonStyle&);

// The closed list of records that may stand behind a pointer to Base; their name is written as "$type".
//   template <> struct engine::JsonKinds<MissionTask> { using List = boost::mp11::mp_list<HitTask, ThrowTask>; };
template <class Base>
struct JsonKinds;

template <class T>
Json ToJson(const T& value, const JsonStyle& style = {}) {
	return JsonForm<T>::Write(value, style);
}

template <class T>
void ReadJson(const Json& json, T& value, const JsonStyle& style = {}) {
	JsonForm<T>::Read(json, value, style);
}

// Throws JsonError. Comments are allowed, since people write some of our files.
Json ParseJsonText(std::string_view text);
// Compact; a byte that is no UTF-8 is replaced, never thrown at the caller.
std::string JsonText(const Json& json);

template <class T>
T ParseJson(std::string_view text, const JsonStyle& style = {}) {
	T value{};
	ReadJson(ParseJsonText(text), value, style);
	return value;
}

template <class T>
std::string ToJsonText(const T& value, const JsonStyle& style = {}) {
	return JsonText(ToJson(value, style));
}

namespace json_detail {

[[noreturn]] void Mismatch(std::string_view wanted, const Json& got);
[[noreturn]] void Rethrow(std::string_view place, const std::exception& error);
void RefuseUnknown(const Json& object, std::span<const std::string_view> known);
const Json* Member(const Json& object, std::string_view name);
double Number(const Json& json);
int64_t Integer(const Json& json, int64_t lowest, uint64_t highest);
void ReadFloats(const Json& json, float* values, int count);

template <class K>
std::string KeyText(const K& key) {
	if constexpr (DescribedEnum<K>)
		return std::string(EnumName(key));
	else if constexpr (std::is_arithmetic_v<K> || std::is_enum_v<K>)
		return std::to_string(static_cast<int64_t>(key));
	else
		return std::string(key);
}

template <class K>
K KeyFrom(const std::string& text) {
	if constexpr (DescribedEnum<K>) {
		if (auto named = EnumFromName<K>(text)) return *named;
	}
	if constexpr (std::is_arithmetic_v<K> || std::is_enum_v<K>) {
		std::size_t used = 0;
		int64_t number = 0;
		try {
			number = std::stoll(text, &used);
		} catch (const std::exception&) {
			used = 0;
		}
		if (used == 0 || used != text.size()) Mismatch(TypeName<K>(), Json(text));
		return static_cast<K>(number);
	} else {
		return K(text);
	}
}

}  // namespace json_detail

template <class T>
requires std::is_arithmetic_v<T>
struct JsonForm<T> {
	static Json Write(T value, const JsonStyle&) {
		// The shortest digits that give the same float back, not those of its double.
		if constexpr (std::is_same_v<T, float>)
			return std::isfinite(value) ? std::stod(fmt::format("{}", value)) : 0.0;
		else
			return value;
	}
	static void Read(const Json& json, T& value, const JsonStyle&) {
		if (json.is_null()) return void(value = {});
		if constexpr (std::is_same_v<T, bool>) {
			if (json.is_boolean())
				value = json.get<bool>();
			else
				value = json_detail::Number(json) != 0;
		} else if constexpr (std::is_floating_point_v<T>) {
			value = static_cast<T>(json_detail::Number(json));
		} else {
			value = static_cast<T>(
				json_detail::Integer(json, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
		}
	}
};

template <class T>
requires std::is_enum_v<T>
struct JsonForm<T> {
	static Json Write(T value, const JsonStyle& style) {
		if constexpr (DescribedEnum<T>) {
			if (style.enumNames) {
				if (auto name = EnumName(value); !name.empty()) return std::string(name);
			}
		}
		return static_cast<int64_t>(value);
	}
	static void Read(const Json& json, T& value, const JsonStyle& style) {
		if constexpr (DescribedEnum<T>) {
			if (json.is_string()) {
				if (auto named = EnumFromName<T>(json.get_ref<const std::string&>())) return void(value = *named);
				if (style.strict) json_detail::Mismatch(TypeName<T>(), json);
			}
		}
		std::underlying_type_t<T> number{};
		ReadJson(json, number, style);
		value = static_cast<T>(number);
	}
};

template <>
struct JsonForm<std::string> {
	static Json Write(const std::string& value, const JsonStyle&) { return value; }
	static void Read(const Json& json, std::string& value, const JsonStyle&);
};

template <>
struct JsonForm<Json> {
	static Json Write(const Json& value, const JsonStyle&) { return value; }
	static void Read(const Json& json, Json& value, const JsonStyle&) { value = json; }
};

template <>
struct JsonForm<Utc> {
	static Json Write(const Utc& value, const JsonStyle&) { return ToIso(value); }
	static void Read(const Json& json, Utc& value, const JsonStyle&);
};

template <glm::length_t N, class F, glm::qualifier Q>
struct JsonForm<glm::vec<N, F, Q>> {
	static Json Write(const glm::vec<N, F, Q>& value, const JsonStyle& style) {
		Json array = Json::array();
		for (int i = 0; i < N; ++i) array.push_back(ToJson(value[i], style));
		return array;
	}
	// One number fills the whole vector.
	static void Read(const Json& json, glm::vec<N, F, Q>& value, const JsonStyle&) {
		float numbers[N];
		json_detail::ReadFloats(json, numbers, N);
		for (int i = 0; i < N; ++i) value[i] = static_cast<F>(numbers[i]);
	}
};

// Written as Euler angles in degrees, as people think of them.
template <>
struct JsonForm<glm::quat> {
	static Json Write(const glm::quat& value, const JsonStyle& style) { return ToJson(ToEuler(value), style); }
	static void Read(const Json& json, glm::quat& value, const JsonStyle& style) {
		glm::vec3 degrees{};
		ReadJson(json, degrees, style);
		value = FromEuler(degrees);
	}
};

template <class T>
struct JsonForm<std::optional<T>> {
	static Json Write(const std::optional<T>& value, const JsonStyle& style) {
		return value ? ToJson(*value, style) : Json(nullptr);
	}
	static void Read(const Json& json, std::optional<T>& value, const JsonStyle& style) {
		if (json.is_null()) return value.reset();
		if (!value) value.emplace();
		ReadJson(json, *value, style);
	}
};

template <class T>
struct JsonForm<std::vector<T>> {
	static Json Write(const std::vector<T>& value, const JsonStyle& style) {
		Json array = Json::array();
		for (const auto& item : value) array.push_back(ToJson<T>(item, style));
		return array;
	}
	static void Read(const Json& json, std::vector<T>& value, const JsonStyle& style) {
		value.clear();
		if (json.is_null()) return;
		if (!json.is_array()) json_detail::Mismatch("a list", json);
		for (std::size_t i = 0; i < json.size(); ++i) {
			T item{};
			try {
				ReadJson(json[i], item, style);
			} catch (const std::exception& error) {
				json_detail::Rethrow(std::to_string(i), error);
			}
			value.push_back(std::move(item));
		}
	}
};

template <class T, std::size_t N>
struct JsonForm<std::array<T, N>> {
	static Json Write(const std::array<T, N>& value, const JsonStyle& style) {
		Json array = Json::array();
		for (const T& item : value) array.push_back(ToJson(item, style));
		return array;
	}
	static void Read(const Json& json, std::array<T, N>& value, const JsonStyle& style) {
		if (!json.is_array() || json.size() != N) json_detail::Mismatch("a list of " + std::to_string(N), json);
		for (std::size_t i = 0; i < N; ++i) ReadJson(json[i], value[i], style);
	}
};

template <class Map>
struct JsonMapForm {
	static Json Write(const Map& value, const JsonStyle& style) {
		Json object = Json::object();
		for (const auto& [key, item] : value) object[json_detail::KeyText(key)] = ToJson(item, style);
		return object;
	}
	static void Read(const Json& json, Map& value, const JsonStyle& style) {
		value.clear();
		if (json.is_null()) return;
		if (!json.is_object()) json_detail::Mismatch("an object", json);
		for (const auto& [key, item] : json.items()) {
			typename Map::mapped_type read{};
			try {
				ReadJson(item, read, style);
				value.insert_or_assign(json_detail::KeyFrom<typename Map::key_type>(key), std::move(read));
			} catch (const std::exception& error) {
				json_detail::Rethrow(key, error);
			}
		}
	}
};
template <class K, class V, class C>
struct JsonForm<std::map<K, V, C>> : JsonMapForm<std::map<K, V, C>> {};
template <class K, class V>
struct JsonForm<std::unordered_map<K, V>> : JsonMapForm<std::unordered_map<K, V>> {};

// What reading and writing need to know of one type, without naming it.
struct JsonType {
	Json (*write)(const void* value, const JsonStyle& style);
	void (*read)(const Json& json, void* value, const JsonStyle& style);
	void (*clear)(void* value);
};
template <class T>
inline constexpr JsonType JsonTypeOf = {
	[](const void* value, const JsonStyle& style) { return ToJson(*static_cast<const T*>(value), style); },
	[](const Json& json, void* value, const JsonStyle& style) { ReadJson(json, *static_cast<T*>(value), style); },
	[](void* value) {
		if constexpr (std::is_move_assignable_v<T>) *static_cast<T*>(value) = T{};
	},
};

// A described record is a table of its members, which one function walks for all.
struct JsonMember {
	std::string_view name;
	std::size_t place;  // bytes from the record's start
	const JsonType* type;
};

namespace json_detail {

Json WriteMembers(const void* record, std::span<const JsonMember> members, const JsonStyle& style);
void ReadMembers(const Json& json, void* record, std::string_view type, std::span<const JsonMember> members,
				 const JsonStyle& style);

}  // namespace json_detail

template <Described T>
struct JsonForm<T> {
	static Json Write(const T& value, const JsonStyle& style) {
		return json_detail::WriteMembers(&value, Members(), style);
	}
	static void Read(const Json& json, T& value, const JsonStyle& style) {
		json_detail::ReadMembers(json, &value, TypeName<T>(), Members(), style);
	}

private:
	static std::span<const JsonMember> Members() {
		static const auto members = []<class... D>(boost::mp11::mp_list<D...>) {
			return std::array<JsonMember, sizeof...(D)>{
				JsonMember{PlainName(D::name), PlaceOf<T>(D::pointer), &JsonTypeOf<MemberType<D>>}...};
		}(boost::mp11::mp_rename<MembersOf<T>, boost::mp11::mp_list>());
		return members;
	}
};

namespace json_detail {

template <class Base>
concept HasKinds = requires {
	typename JsonKinds<Base>::List;
};

// Both owning pointers: null, one record, or one of a closed list of kinds.
template <class Pointer>
struct PointerForm {
	using T = std::remove_const_t<typename Pointer::element_type>;

	static Json Write(const Pointer& value, const JsonStyle& style) {
		if (!value) return nullptr;
		if constexpr (HasKinds<T>) {
			Json object = Json::object();
			boost::mp11::mp_for_each<boost::mp11::mp_transform<std::type_identity, typename JsonKinds<T>::List>>(
				[&]<class Kind>(std::type_identity<Kind>) {
					if (typeid(*value) != typeid(Kind)) return;
					object["$type"] = std::string(TypeName<Kind>());
					object.update(ToJson(static_cast<const Kind&>(*value), style));
				});
			return object;
		} else {
			return ToJson(*value, style);
		}
	}

	static void Read(const Json& json, Pointer& value, const JsonStyle& style) {
		if (json.is_null()) return value.reset();
		if constexpr (HasKinds<T>) {
			const Json* type = Member(json, "$type");
			if (!type || !type->is_string()) Mismatch("a record with a \"$type\"", json);
			const std::string& name = type->get_ref<const std::string&>();
			bool known = false;
			boost::mp11::mp_for_each<boost::mp11::mp_transform<std::type_identity, typename JsonKinds<T>::List>>(
				[&]<class Kind>(std::type_identity<Kind>) {
					if (known || TypeName<Kind>() != name) return;
					known = true;
					auto made = std::make_unique<Kind>();
					Json members = json;
					members.erase("$type");
					ReadJson(members, *made, style);
					value = std::move(made);
				});
			if (!known) Mismatch("a known \"$type\"", *type);
		} else {
			auto made = std::make_unique<T>();
			ReadJson(json, *made, style);
			value = std::move(made);
		}
	}
};

}  // namespace json_detail

template <class T>
struct JsonForm<std::unique_ptr<T>> : json_detail::PointerForm<std::unique_ptr<T>> {};
template <class T>
struct JsonForm<std::shared_ptr<T>> : json_detail::PointerForm<std::shared_ptr<T>> {};

}  // namespace engine
