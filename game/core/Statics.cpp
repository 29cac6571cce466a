/*
 * Keeps cleaning functions and runs them in the order they were registered.
 */
#include "game/core/Statics.h"

#include <vector>

namespace game {
namespace {

std::vector<std::function<void()>>& Cleaners() {
	// Made on first use, so static Cleaners in other files can register before main.
	static std::vector<std::function<void()>> cleaners;
	return cleaners;
}

}  // namespace

void Statics::OnNewGame(std::function<void()> clean) {
	Cleaners().push_back(std::move(clean));
}

void Statics::NewGame() {
	for (const auto& clean : Cleaners()) clean();
}

}  // namespace game
