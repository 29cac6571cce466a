#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Ref.h"

namespace engine {

// The developers' console: commands by name with typed values, added and removed at run time.
//   Console::Add("FinishDaily", "Finishes an objective", this, &DailyObjectives::Finish);   then: FinishDaily 2
// Commands go with their owner. Two owners may use one name: the later one answers until it is removed.
class Console {
public:
	struct Command {
		std::string name;
		std::string description;
		LifeWatch owner;
		std::function<void(const std::vector<std::string>& values)> run;
	};

	template <class T, class B, class R, class... P>
	static void Add(std::string_view name, std::string_view description, T* owner, R (B::*method)(P...)) {
		Add({std::string(name), std::string(description), LifeWatch(owner), [owner, method](const auto& values) {
				 [&]<std::size_t... I>(std::index_sequence<I...>) {
					 (owner->*method)(Value<std::remove_cvref_t<P>>(values, I)...);
				 }
				 (std::index_sequence_for<P...>());
			 }});
	}
	static void Add(std::string_view name, std::string_view description, const Referable* owner,
					std::function<void()> call) {
		Add({std::string(name), std::string(description), LifeWatch(owner),
			 [call = std::move(call)](const auto&) { call(); }});
	}
	static void Add(Command command);
	// The last one added under the name.
	static void Remove(std::string_view name);

	// Runs a line as typed; gives what to show as its answer. "help" tells which commands there are.
	static std::string Run(std::string_view line);

	// Off unless a setting or a developer's build allows it; then Run refuses everything.
	static bool IsAllowed();
	static void Allow(bool allowed);

private:
	template <class T>
	static T Value(const std::vector<std::string>& values, std::size_t index) {
		if (index >= values.size()) throw JsonError(fmt::format("wants more than {} values", values.size()));
		T value{};
		const std::string& text = values[index];
		const bool isWord = std::is_same_v<T, bool> && (text == "true" || text == "false");
		ReadJson(isWord ? Json(text == "true") : Json(text), value, {.strict = true});
		return value;
	}
};

}  // namespace engine
