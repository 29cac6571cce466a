/*
 * Shows one advertisement card and counts the real seconds it has been seen, while the game clock
 * stands at zero. Begin fills the card, Frame moves the bar on and raises OnWatched once at the
 * end, and Close raises OnClosed before it removes the card.
 */
#include "game/account/services/AdCard.h"

#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"

namespace game {

REGISTER_COMPONENT(AdCard);

void AdCard::Begin(bool rewarding) {
	rewarding_ = rewarding;
	Owner().KeepAcrossScenes();
	ShowNext();
	ShowTime();
}

// All of them have been seen before one comes again.
void AdCard::ShowNext() {
	// Shared by the cards, so the round goes on from one to the next: with 3 advertisements and a
	// start at 2 the order is 2, 0, 1.
	static auto turn = static_cast<std::size_t>(engine::Random::Below(static_cast<int>(ads.size())));
	const Advertisement& next = ads[turn++ % ads.size()];
	icon->SetSprite(*next.icon);
	icon->SetColour(next.colour);
	title->SetKey(next.title);
	text->SetKey(next.text);
}

void AdCard::Enabled() {
	// Remembered because the game may already run at another speed than 1.
	gameSpeed_ = engine::Clock::Scale();
	engine::Clock::SetScale(0);
}

void AdCard::Disabled() {
	engine::Clock::SetScale(gameSpeed_);
}

void AdCard::Frame() {
	if (watched_ >= seconds) return;
	watched_ = std::min(watched_ + engine::Clock::RealDelta(), seconds);
	ShowTime();
	if (watched_ >= seconds) OnWatched();
}

void AdCard::ShowTime() {
	bar->SetPart(watched_ / seconds);
	const bool over = watched_ >= seconds;
	notice->SetVariable("seconds", static_cast<int>(std::ceil(seconds - watched_)));
	notice->SetKey(rewarding_ ? (over ? "RewardEarned" : "RewardIn") : (over ? "AdOver" : "AdEndsIn"));
}

void AdCard::Close() {
	OnClosed();
	Owner().Destroy();
}

}  // namespace game
