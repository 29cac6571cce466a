#include "game/player/controls/Controls.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/ui/Focus.h"
#include "game/account/profile/GameManager.h"

namespace game {
namespace {

// On-screen controls press some of them, too, and let go a moment after the finger.
constexpr int FramesToLetGo = 3;
constexpr std::string_view WayKeys[] = {"<Keyboard>/w",         "<Keyboard>/a",         "<Keyboard>/s",
										"<Keyboard>/d",         "<Keyboard>/upArrow",   "<Keyboard>/downArrow",
										"<Keyboard>/leftArrow", "<Keyboard>/rightArrow"};

}  // namespace

void Controls::Sit(Seat seat) {
	hasJustSatDown_ = seat != seat_;
	seat_ = seat;
}

void Controls::Hold(const engine::Referable& holder) {
	LetGo(holder);
	holders_.emplace_back(&holder);
}

void Controls::LetGo(const engine::Referable& holder) {
	std::erase_if(holders_, [&](const engine::LifeWatch& h) { return h.IsGone() || h.Get() == &holder; });
}

bool Controls::IsHeld() const {
	return std::ranges::any_of(holders_, [](const engine::LifeWatch& h) { return !h.IsGone(); });
}

// A screen is whatever takes the keys.
bool Controls::IsScreenOpen() {
	return engine::Focus::Current().Area();
}

bool Controls::ByTouch() {
	return GameManager::Instance && GameManager::Instance->TestingUI;
}

void Controls::SetByTouch(bool on) {
	if (GameManager::Instance) GameManager::Instance->TestingUI = on;
}

void Controls::BeginFrame() {
	hasJustSatDown_ = false;
	const engine::Input& input = engine::Input::Current();
	// Whoever taps through the first screens finds the stick when they reach the city.
	framesSinceTouch_ = input.IsPressed("<Touchscreen>/press") ? 0 : std::min(framesSinceTouch_ + 1, FramesToLetGo);
	if (framesSinceTouch_ == 0)
		SetByTouch(true);
	else if (framesSinceTouch_ == FramesToLetGo && AreFree() &&
			 std::ranges::any_of(WayKeys, [&](std::string_view key) { return input.IsPressed(key); }))
		SetByTouch(false);
}

}  // namespace game
