/*
 * Sets or animates the fill of one star. Both ways first end a running tween, which would
 * otherwise go on writing its own fill over the new one.
 */
#include "game/career/video/StarElement.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Picture.h"
#include "game/core/Functions.h"

namespace game {

REGISTER_COMPONENT(StarElement);

bool StarElement::Shows(float part) const {
	// Compared with a tolerance, as a tweened fill need not be exact: 0.595 passes for 0.6.
	return Functions::FastApproximately(activeStarImage->FillAmount(), part, 0.01f);
}

void StarElement::Set(float part) {
	engine::Tween::KillAll(activeStarImage.Get());
	activeStarImage->SetFillAmount(part);
}

void StarElement::FillTo(float part) {
	engine::Tween::KillAll(activeStarImage.Get());
	engine::FillTo(*activeStarImage, part, Seconds).With(engine::Ease::Linear);
}

}  // namespace game
