/*
 * Keeps the seat and the list of holders, from which the header's AreFree is answered along with
 * the open screen. Holders are watched, not owned.
 */
#include "game/player/controls/Controls.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/ui/Focus.h"
#include "game/account/profile/GameManager.h"

namespace game {

void Controls::Sit(Seat seat) {
	hasJustSatDown_ = seat != seat_;
	seat_ = seat;
}

void Controls::Hold(const engine::Referable& holder) {
	// Removing it first keeps one entry for each holder, so a single LetGo is enough.
	LetGo(holder);
	holders_.emplace_back(&holder);
}

void Controls::LetGo(const engine::Referable& holder) {
	std::erase_if(holders_, [&](const engine::LifeWatch& h) { return h.IsGone() || h.Get() == &holder; });
}

// Holders that are gone stay listed until the next Hold or LetGo, so they are skipped here.
bool Controls::IsHeld() const {
	return std::ranges::any_of(holders_, [](const engine::LifeWatch& h) { return !h.IsGone(); });
}

// A screen is whatever takes the keys.
bool Controls::IsScreenOpen() {
	return engine::Focus::Current().Area();
}

bool Controls::ByTouch() {
	const bool always = GameManager::Instance && GameManager::Instance->TestingUI;
	return always || engine::Input::Current().InHand() == engine::Device::Touch;
}

void Controls::SetByTouch(bool on) {
	if (GameManager::Instance) GameManager::Instance->TestingUI = on;
}

}  // namespace game
