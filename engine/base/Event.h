#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Ref.h"

namespace engine {

// Calls its handlers in the order in which they were added.
//   health.OnChanged.Add(this, &Hud::ShowHealth);       health.OnChanged.Remove(this, &Hud::ShowHealth);
//   shop.Closed.Add(this, [this] { Unfreeze(); });      ends with `this`, or with RemoveAll(this)
// A handler is known by its object and method: adding it twice calls it twice, removing takes the last one away.
// The handlers of a destroyed object are gone by themselves. A raise works on the list as it was when it began, so
// handlers may add and remove at will; an exception ends the raise.
template <class... Args>
class Event {
public:
	using Function = std::function<void(Args...)>;

	template <class T, class Base, class... Params>
	void Add(T* owner, void (Base::*method)(Params...)) {
		Append({LifeWatch(owner), static_cast<const Referable*>(owner), MethodId(method), Bind(owner, method)});
	}
	template <class T>
	requires(!std::is_member_function_pointer_v<T>) void Add(const Referable* owner, T function) {
		if constexpr (std::is_invocable_v<T&, Args...>)
			Append({LifeWatch(owner), owner, {}, std::move(function)});
		else
			Append({LifeWatch(owner), owner, {}, [function = std::move(function)](const Args&...) mutable {
						function();
					}});
	}
	void Add(void (*function)(Args...)) { Append({{}, nullptr, MethodId(function), function}); }

	template <class T, class Base, class... Params>
	void Remove(T* owner, void (Base::*method)(Params...)) {
		RemoveLast(static_cast<const Referable*>(owner), MethodId(method));
	}
	void Remove(void (*function)(Args...)) { RemoveLast(nullptr, MethodId(function)); }
	void RemoveAll(const Referable* owner) {
		Change(
			[&](Handlers& handlers) { std::erase_if(handlers, [&](const Handler& h) { return h.owner == owner; }); });
	}
	void Clear() { handlers_.reset(); }

	void operator()(Args... args) const {
		const auto handlers = handlers_;
		if (!handlers) return;
		for (const Handler& handler : *handlers) {
			if (!handler.life.IsGone()) handler.call(args...);
		}
	}

	bool IsEmpty() const { return Count() == 0; }
	int Count() const {
		int count = 0;
		if (handlers_) {
			for (const Handler& handler : *handlers_) count += !handler.life.IsGone();
		}
		return count;
	}

private:
	using Id = std::array<std::byte, 2 * sizeof(void*)>;
	struct Handler {
		LifeWatch life;
		const Referable* owner;
		Id method;
		Function call;
	};
	using Handlers = std::vector<Handler>;

	template <class M>
	static Id MethodId(M method) {
		static_assert(sizeof(M) <= sizeof(Id));
		Id id{};
		std::memcpy(id.data(), &method, sizeof(M));
		return id;
	}

	// A method may take fewer arguments than the event gives.
	template <class T, class Base, class... Params>
	static Function Bind(T* owner, void (Base::*method)(Params...)) {
		return [owner, method](Args... args) {
			if constexpr (sizeof...(Params) == sizeof...(Args)) {
				(owner->*method)(std::forward<Args>(args)...);
			} else {
				static_assert(sizeof...(Params) == 0, "takes all of the event's arguments or none");
				(owner->*method)();
			}
		};
	}

	void Append(Handler handler) {
		Change([&](Handlers& handlers) {
			std::erase_if(handlers, [](const Handler& h) { return h.life.IsGone(); });
			handlers.push_back(std::move(handler));
		});
	}
	void RemoveLast(const Referable* owner, const Id& method) {
		Change([&](Handlers& handlers) {
			for (auto it = handlers.rbegin(); it != handlers.rend(); ++it) {
				if (it->owner == owner && it->method == method) return void(handlers.erase(std::next(it).base()));
			}
		});
	}

	// A raise that is under way keeps the list that it began with.
	template <class Edit>
	void Change(Edit edit) {
		if (!handlers_)
			handlers_ = std::make_shared<Handlers>();
		else if (handlers_.use_count() > 1)
			handlers_ = std::make_shared<Handlers>(*handlers_);
		edit(*handlers_);
	}

	std::shared_ptr<Handlers> handlers_;
};

}  // namespace engine
