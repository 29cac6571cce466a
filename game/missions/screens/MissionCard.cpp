/*
 * Opens and closes a card's details with a moving height. ShowNews opens it for a while, but once
 * Toggle has opened it, staysOpen_ keeps the timer from closing it.
 */
#include "game/missions/screens/MissionCard.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/Tween.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(MissionCard);

void MissionCard::Toggle() {
	staysOpen_ = !isOpen;
	isOpen ? Shrink() : Expand();
}

void MissionCard::Expand() {
	if (std::exchange(isOpen, true)) return;
	details_->Owner().SetActive(true);
	Resize(openSize, true);
}

void MissionCard::Shrink() {
	if (!std::exchange(isOpen, false)) return;
	// Measured while still open, since Resize starts the closing movement from it.
	openSize = engine::RectTransform::Of(details_->Owner())->Size().y;
	Resize(0, false);
}

// Open, it is as high as what is in it.
void MissionCard::Resize(float height, bool open) {
	ButtonImage->SetSprite(open ? "up" : "down");
	// A movement still under way would go on writing the height.
	engine::Tween::KillAll(this);
	const float from = open ? 0 : openSize;
	engine::Tween::Between(this, from, height, duration, [this](float size) {
		details_->preferredHeight = size;
	}).Then([this, open] {
		details_->preferredHeight = -1;
		details_->Owner().SetActive(open);
	});
}

void MissionCard::ShowNews() {
	if (staysOpen_) return;
	Expand();
	CallShrink();
}

void MissionCard::CallShrink() {
	// News that comes after 3 seconds starts the 5 seconds anew, so the card closes at 8.
	shrinking_.Stop();
	shrinking_ = Run(ShrinkAfterAWhile());
}

engine::Routine MissionCard::ShrinkAfterAWhile() {
	constexpr double ToRead = 5;  // seconds
	co_await engine::Seconds(ToRead);
	if (!staysOpen_) Shrink();
}

}  // namespace game
