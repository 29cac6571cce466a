#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeindex>

#include "engine/scene/RefForm.h"

namespace engine {

// The named values of one behaviour tree, which its tasks and the game's code share.
class TreeVariables {
public:
	// A value keeps its type from the first use on; another one throws std::logic_error.
	template <class T>
	T& Get(std::string_view name) {
		const auto found = slots_.find(name);
		if (found != slots_.end() && found->second->value) {
			if (found->second->type != typeid(T))
				throw std::logic_error(fmt::format("the tree's variable \"{}\" is no {}", name, TypeName<T>()));
			return *std::static_pointer_cast<T>(found->second->value);
		}
		Slot& slot =
			found != slots_.end() ? *found->second : *slots_.emplace(name, std::make_unique<Slot>()).first->second;
		auto value = std::make_shared<T>();
		if (!slot.written.is_null()) ReadJson(slot.written, *value, {.scope = scope_});
		slot.type = typeid(T);
		slot.value = value;
		return *value;
	}

	// As a tree's file gives it; read when its type is known. What code has set before holds.
	void SetWritten(const std::string& name, const Json& value) {
		auto& slot = slots_[name];
		if (!slot) slot = std::make_unique<Slot>();
		slot->written = value;
	}
	void SetScope(JsonScope* scope) { scope_ = scope; }

private:
	struct Slot {
		std::type_index type = typeid(void);
		std::shared_ptr<void> value;
		Json written;
	};
	std::map<std::string, std::unique_ptr<Slot>, std::less<>> slots_;
	JsonScope* scope_ = nullptr;
};

// A task's parameter: a value of its own, or the tree's variable "$attackRange".
// One for a component that is neither given nor bound is the component on the tree's own object.
template <class T>
class Shared {
public:
	Shared(T value = {}) : own_(std::move(value)) {}

	const T& Get() const { return variable_ ? *variable_ : own_; }
	void Set(T value) { (variable_ ? *variable_ : own_) = std::move(value); }
	operator const T&() const { return Get(); }

	// --- for the tree
	void Bind(TreeVariables& variables, Object& object) {
		variable_ = name_.empty() ? nullptr : &variables.Get<T>(name_);
		if constexpr (requires { object.Get<std::remove_reference_t<decltype(*own_.Get())>>(); }) {
			using Target = std::remove_reference_t<decltype(*own_.Get())>;
			if constexpr (!std::is_same_v<Target, Object>) {
				if (!variable_ && !own_) own_ = object.Get<Target>();
			}
		}
	}
	const std::string& VariableName() const { return name_; }
	void SetVariableName(std::string name) { name_ = std::move(name); }

private:
	T own_;
	std::string name_;
	T* variable_ = nullptr;
};

template <class T>
struct JsonForm<Shared<T>> {
	static Json Write(const Shared<T>& value, const JsonStyle& style) {
		return value.VariableName().empty() ? ToJson(value.Get(), style) : Json("$" + value.VariableName());
	}
	static void Read(const Json& json, Shared<T>& value, const JsonStyle& style) {
		if (json.is_string() && json.get_ref<const std::string&>().starts_with('$'))
			return value.SetVariableName(json.get_ref<const std::string&>().substr(1));
		T own{};
		ReadJson(json, own, style);
		value = Shared<T>(std::move(own));
	}
};

}  // namespace engine
