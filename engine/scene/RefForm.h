#pragma once

#include "engine/base/Json.h"
#include "engine/scene/Object.h"

namespace engine {

// Where references in a scene or template file are looked up. They are paths from the object that holds them:
// "." itself, "Arm/Hand" down, "../Lamp" up and down, "/Door" from the file's root, "#Door" anywhere in the file.
class TreeScope : public JsonScope {
public:
	// Throws JsonError when there is none.
	virtual Object& Find(const std::string& path) = 0;
};

template <class T>
struct JsonForm<Ref<T>> {
	static Json Write(const Ref<T>& value, const JsonStyle&) {
		if (!value) return nullptr;
		if constexpr (std::is_same_v<T, Object>)
			return value->Name();
		else if (auto* component = dynamic_cast<Component*>(value.Watched()))
			return component->Owner().Name();
		else
			return nullptr;
	}
	static void Read(const Json& json, Ref<T>& value, const JsonStyle& style) {
		if (json.is_null()) return void(value = nullptr);
		auto* scope = dynamic_cast<TreeScope*>(style.scope);
		if (!json.is_string() || !scope) json_detail::Mismatch("a path to another object", json);
		Object& object = scope->Find(json.get_ref<const std::string&>());
		if constexpr (std::is_same_v<T, Object>) {
			value = &object;
		} else {
			value = object.Get<T>();
			if (!value)
				throw JsonError(fmt::format("wants {}, which \"{}\" doesn't have", TypeName<T>(), object.Name()));
		}
	}
};

}  // namespace engine
