/*
 * Keeps an event's handlers in a shared list that is copied only when it changes during a raise.
 * Raise holds a second pointer to the list, and Own sees that in the use count. Changes must
 * therefore go through Own.
 */
#include "engine/base/Event.h"

namespace engine {

void HandlerList::Append(const Referable* owner, const Id& method, Call call) {
	Handlers& handlers = Own();
	// Raise and Count merely skip the handlers of gone owners; here they leave the list.
	std::erase_if(handlers, [](const Handler& h) { return h.life.IsGone(); });
	handlers.push_back({LifeWatch(owner), owner, method, std::move(call)});
}

void HandlerList::RemoveLast(const Referable* owner, const Id& method) {
	Handlers& handlers = Own();
	for (auto it = handlers.rbegin(); it != handlers.rend(); ++it) {
		if (it->owner == owner && it->method == method) return void(handlers.erase(std::next(it).base()));
	}
}

void HandlerList::RemoveAll(const Referable* owner) {
	std::erase_if(Own(), [&](const Handler& h) { return h.owner == owner; });
}

void HandlerList::Raise(void* const* arguments) const {
	const auto handlers = handlers_;
	if (!handlers) return;
	for (const Handler& handler : *handlers) {
		// Asked right before the call, as an earlier handler may have destroyed this one's owner.
		// A handler removed during the raise is still called.
		if (!handler.life.IsGone()) handler.call(arguments);
	}
}

int HandlerList::Count() const {
	if (!handlers_) return 0;
	return static_cast<int>(
		std::count_if(handlers_->begin(), handlers_->end(), [](const Handler& h) { return !h.life.IsGone(); }));
}

// A raise that is under way keeps the list that it began with.
HandlerList::Handlers& HandlerList::Own() {
	if (!handlers_)
		handlers_ = std::make_shared<Handlers>();
	else if (handlers_.use_count() > 1)
		handlers_ = std::make_shared<Handlers>(*handlers_);
	return *handlers_;
}

}  // namespace engine
