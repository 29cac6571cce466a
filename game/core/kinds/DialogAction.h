#pragma once

#include <functional>
#include <optional>
#include <utility>

#include "engine/base/Ref.h"

namespace game {

// What follows an answer of the player. It belongs to whoever the question is about: once they have gone it does
// nothing any more, and a popup that keeps it closes.
//   Ask("LeaveGame", "LeaveGameDescription", {game, [game] { game->Shutdown(); }});
//   Ask("Confirm purchase", "1000 for 20 gems", {this, &Store::CallBuyMoney, id});
// A plain function belongs to the program itself. There is no way to give a closure that names nobody.
class DialogAction {
public:
	DialogAction() = default;
	DialogAction(void (*function)()) : act_(function) {}
	DialogAction(const engine::Referable* owner, std::function<void()> act) : owner_(owner), act_(std::move(act)) {}
	template <class T, class Result, class Base, class... Parameters, class... Values>
	DialogAction(T* owner, Result (Base::*method)(Parameters...), Values... values)
		: DialogAction(owner, [owner, method, values...] { (owner->*method)(values...); }) {}
	// Belongs to whoever the other one does.
	DialogAction(const DialogAction& other, std::function<void()> act) : owner_(other.owner_), act_(std::move(act)) {}

	void operator()() const {
		if (act_ && !IsOver()) act_();
	}
	explicit operator bool() const { return static_cast<bool>(act_); }
	// Nobody is left whom it could matter to.
	bool IsOver() const { return owner_ && !owner_->Get(); }

private:
	std::optional<engine::LifeWatch> owner_;
	std::function<void()> act_;
};

}  // namespace game
