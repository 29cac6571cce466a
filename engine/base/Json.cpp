/*
 * Parses and writes JSON and moves it into and out of records, each described by a table of
 * members with their names, offsets and type functions. ReadMembers finds a value with Member,
 * hands it to the member's type and lets Rethrow put the member's name before an error. The
 * readers of single values end in Mismatch, which always throws, so they need no return after it.
 */
#include "engine/base/Json.h"

#include <charconv>

template class nlohmann::basic_json<nlohmann::ordered_map>;

namespace engine {

Json ParseJsonText(std::string_view text) {
	try {
		// The last two arguments make it throw on bad text and skip comments in it.
		return Json::parse(text, nullptr, true, true);
	} catch (const nlohmann::json::exception& error) {
		throw JsonError(error.what());
	}
}

std::string JsonText(const Json& json) {
	// Everything on one line. Bytes that aren't valid UTF-8 are replaced, where the default would
	// throw.
	return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

namespace json_detail {

void Mismatch(std::string_view wanted, const Json& got) {
	std::string shown = JsonText(got);
	// 57 characters and the three dots make 60 again.
	if (shown.size() > 60) shown = shown.substr(0, 57) + "...";
	throw JsonError(fmt::format("wants {}, not {}", wanted, shown));
}

void Rethrow(std::string_view place, const std::exception& error) {
	const std::string_view rest = error.what();
	// "car.wheels.2: wants a number, ..." grows from the inside out.
	const bool hasPlace =
		dynamic_cast<const JsonError*>(&error) && !rest.starts_with("wants ") && !rest.starts_with("unknown ");
	// The beginning of the message decides the separator: "wants a number" at place 2 becomes "2:
	// wants a number", and one level up "wheels.2: wants a number". A new message without a place
	// must begin with "wants " or "unknown " to get its colon.
	throw JsonError(fmt::format("{}{}{}", place, hasPlace ? "." : ": ", rest));
}

void RefuseUnknown(const Json& object, std::span<const std::string_view> known) {
	for (const auto& member : object.items()) {
		const std::string& name = member.key();
		const bool found = std::any_of(known.begin(), known.end(), [&](auto k) { return SameWithoutCase(k, name); });
		if (!found) throw JsonError(fmt::format("unknown member \"{}\"", name));
	}
}

// An exact name wins over one that differs in case, hence two passes. The pointer leads into the
// object and lasts only as long as that stays unchanged.
const Json* Member(const Json& object, std::string_view name) {
	for (auto it = object.begin(); it != object.end(); ++it) {
		if (it.key() == name) return &*it;
	}
	for (auto it = object.begin(); it != object.end(); ++it) {
		if (SameWithoutCase(it.key(), name)) return &*it;
	}
	return nullptr;
}

Json WriteMembers(const void* record, std::span<const JsonMember> members, const JsonStyle& style) {
	Json object = Json::object();
	for (const JsonMember& member : members) {
		object[std::string(member.name)] =
			member.type->write(static_cast<const std::byte*>(record) + member.place, style);
	}
	return object;
}

void ReadMembers(const Json& json, void* record, std::string_view type, std::span<const JsonMember> members,
				 const JsonStyle& style) {
	if (!json.is_object()) Mismatch(type, json);
	for (const JsonMember& member : members) {
		void* field = static_cast<std::byte*>(record) + member.place;
		const Json* found = Member(json, member.name);
		if (!found) {
			// Otherwise a missing member keeps what the field held before, such as a default.
			if (style.zeroMissing) member.type->clear(field);
			continue;
		}
		try {
			member.type->read(*found, field, style);
		} catch (const std::exception& error) {
			Rethrow(member.name, error);
		}
	}
	// Comes last, so a wrong value is reported before an unknown member. Members are already
	// written to the record when this throws.
	if (!style.strict) return;
	std::vector<std::string_view> known;
	for (const JsonMember& member : members) known.push_back(member.name);
	RefuseUnknown(json, known);
}

double Number(const Json& json) {
	if (json.is_number()) return json.get<double>();
	if (json.is_boolean()) return json.get<bool>();
	if (json.is_string()) {
		const std::string& text = json.get_ref<const std::string&>();
		double value = 0;
		const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
		// The whole text must be a number: "12" passes, "12px" doesn't.
		if (error == std::errc() && end == text.data() + text.size()) return value;
	}
	Mismatch("a number", json);
}

int64_t Integer(const Json& json, int64_t lowest, uint64_t highest) {
	// Asked first, as is_number_integer is true for unsigned values, too, and those above the
	// int64_t range would not survive the branch below. Here they pass bit for bit:
	// 18446744073709551615, if allowed, comes back as -1 for the caller to cast.
	if (json.is_number_unsigned()) {
		const auto value = json.get<uint64_t>();
		if (value <= highest) return static_cast<int64_t>(value);
	} else if (json.is_number_integer()) {
		const auto value = json.get<int64_t>();
		// A negative value is held against the lower bound alone; cast to unsigned, -1 would
		// exceed any smaller upper bound.
		if (value >= lowest && (value < 0 || static_cast<uint64_t>(value) <= highest)) return value;
	} else {
		const double value = Number(json);
		// NaN fails these comparisons. The last one stays below 2^63, about 9.22e18, beyond which
		// the cast is undefined.
		if (value >= static_cast<double>(lowest) && value <= static_cast<double>(highest) && value < 9.2e18) {
			return static_cast<int64_t>(value);
		}
	}
	Mismatch("a whole number within its range", json);
}

void ReadFloats(const Json& json, float* values, int count) {
	// One number stands for all: 2 with a count of 3 gives 2, 2, 2.
	if (json.is_number()) return void(std::fill_n(values, count, json.get<float>()));
	if (!json.is_array() || json.size() != static_cast<std::size_t>(count)) {
		Mismatch(fmt::format("{} numbers", count), json);
	}
	for (int i = 0; i < count; ++i) values[i] = static_cast<float>(Number(json[static_cast<std::size_t>(i)]));
}

}  // namespace json_detail

void JsonForm<std::string>::Read(const Json& json, std::string& value, const JsonStyle& style) {
	if (json.is_null()) return value.clear();
	if (json.is_string()) return void(value = json.get_ref<const std::string&>());
	// Unless strict, numbers and booleans become their JSON text: 5 is read as "5". Arrays and
	// objects are refused either way.
	if (style.strict || json.is_structured()) json_detail::Mismatch("a text", json);
	value = JsonText(json);
}

void JsonForm<Utc>::Read(const Json& json, Utc& value, const JsonStyle&) {
	// Null gives the clock's zero, the start of 1970.
	if (json.is_null()) return void(value = {});
	const auto time = json.is_string() ? FromIso(json.get_ref<const std::string&>()) : std::nullopt;
	if (!time) json_detail::Mismatch("a date and time", json);
	value = *time;
}

}  // namespace engine
