#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/Ref.h"

namespace engine {

// The list behind every event. It knows nothing of what an event tells, so it is compiled once.
class HandlerList {
public:
	using Id = std::array<std::byte, 2 * sizeof(void*)>;
	using Call = std::function<void(void* const* arguments)>;

	template <class M>
	static Id MethodId(M method) {
		static_assert(sizeof(M) <= sizeof(Id));
		Id id{};
		std::memcpy(id.data(), &method, sizeof(M));
		return id;
	}

	void Append(const Referable* owner, const Id& method, Call call);
	void RemoveLast(const Referable* owner, const Id& method);
	void RemoveAll(const Referable* owner);
	void Clear() { handlers_.reset(); }
	void Raise(void* const* arguments) const;
	int Count() const;

private:
	struct Handler {
		LifeWatch life;
		const Referable* owner;
		Id method;
		Call call;
	};
	using Handlers = std::vector<Handler>;

	Handlers& Own();

	std::shared_ptr<Handlers> handlers_;
};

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
		static_assert(sizeof...(Params) == sizeof...(Args) || sizeof...(Params) == 0,
					  "takes all of the event's arguments or none");
		Append(owner, HandlerList::MethodId(method), [owner, method](Value<Args>&... args) {
			if constexpr (sizeof...(Params) == sizeof...(Args))
				(owner->*method)(static_cast<Passed<Args>>(args)...);
			else
				(owner->*method)();
		});
	}
	template <class T>
	requires(!std::is_member_function_pointer_v<T>) void Add(const Referable* owner, T function) {
		Append(owner, {}, [function = std::move(function)](Value<Args>&... args) mutable {
			if constexpr (std::is_invocable_v<T&, Args...>)
				function(static_cast<Passed<Args>>(args)...);
			else
				function();
		});
	}
	void Add(void (*function)(Args...)) {
		Append(nullptr, HandlerList::MethodId(function),
			   [function](Value<Args>&... args) { function(static_cast<Passed<Args>>(args)...); });
	}

	template <class T, class Base, class... Params>
	void Remove(T* owner, void (Base::*method)(Params...)) {
		handlers_.RemoveLast(static_cast<const Referable*>(owner), HandlerList::MethodId(method));
	}
	void Remove(void (*function)(Args...)) { handlers_.RemoveLast(nullptr, HandlerList::MethodId(function)); }
	void RemoveAll(const Referable* owner) { handlers_.RemoveAll(owner); }
	void Clear() { handlers_.Clear(); }

	void operator()(Args... args) const {
		void* const arguments[] = {const_cast<void*>(static_cast<const void*>(&args))..., nullptr};
		handlers_.Raise(arguments);
	}

	bool IsEmpty() const { return Count() == 0; }
	int Count() const { return handlers_.Count(); }

private:
	template <class A>
	using Value = std::remove_reference_t<A>;
	// Each handler gets a value of its own, or the reference that was given.
	template <class A>
	using Passed = std::conditional_t<std::is_reference_v<A>, A, const Value<A>&>;

	template <class F>
	void Append(const Referable* owner, const HandlerList::Id& id, F call) {
		handlers_.Append(owner, id, [call = std::move(call)](void* const* arguments) mutable {
			[&]<std::size_t... I>(std::index_sequence<I...>) {
				(void)arguments;
				call(*static_cast<Value<Args>*>(arguments[I])...);
			}
			(std::index_sequence_for<Args...>());
		});
	}

	HandlerList handlers_;
};

}  // namespace engine
