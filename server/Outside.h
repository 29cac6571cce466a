#pragma once

#include "engine/base/Json.h"
#include "server/Limits.h"

#include <map>
#include <optional>
#include <string_view>
#include <vector>

namespace server {

// Texts and records that somebody else wrote. Read like this they can't exhaust the server, nor bring a number that
// their enumeration doesn't have. Whatever can't be read is refused: it is the caller's fault, and nothing else is.
struct Outside {
	static engine::Json Parse(std::string_view text, const Limits& limits);

	template <class T>
	static T Read(const engine::Json& json) {
		T value{};
		try {
			engine::ReadJson(json, value);
		} catch (const std::exception& error) {
			Refuse(error.what());
		}
		RequireNames(value);
		return value;
	}
	template <class T>
	static T Read(std::string_view text, const Limits& limits) {
		return Read<T>(Parse(text, limits));
	}

private:
	template <class T>
	static void RequireNames(const T& value) {
		if constexpr (engine::DescribedEnum<T>) {
			if (engine::EnumName(value).empty()) RefuseNumber(engine::TypeName<T>(), static_cast<int64_t>(value));
		} else if constexpr (engine::Described<T>) {
			boost::mp11::mp_for_each<engine::MembersOf<T>>([&](auto member) { RequireNames(value.*member.pointer); });
		}
	}
	template <class T>
	static void RequireNames(const std::vector<T>& values) {
		for (const T& value : values) RequireNames(value);
	}
	template <class T>
	static void RequireNames(const std::optional<T>& value) {
		if (value) RequireNames(*value);
	}
	template <class K, class T>
	static void RequireNames(const std::map<K, T>& values) {
		for (const auto& [key, value] : values) {
			RequireNames(key);
			RequireNames(value);
		}
	}
	[[noreturn]] static void RefuseNumber(std::string_view enumeration, int64_t number);
	[[noreturn]] static void Refuse(const std::string& why);
};

}  // namespace server
