#pragma once

#include "engine/tween/Tween.h"

namespace engine {

// Tweens one after another or side by side, handled as one.
//   Sequence(this).Append(MoveTo(card, up, 0.3f)).Join(ScaleTo(card, 1.2f, 0.3f)).Wait(1).Call([this] { Turn(); });
// What is added no longer runs by itself; its delay and passes count as its length. Calls happen on the way forward.
class Sequence : public Tween {
public:
	explicit Sequence(const Referable* owner);

	Sequence& Append(Tween tween);
	// Begins together with what was appended last.
	Sequence& Join(Tween tween);
	Sequence& Insert(float at, Tween tween);
	Sequence& Wait(float seconds);
	Sequence& Call(std::function<void()> call);
	Sequence& CallAt(float at, std::function<void()> call);

private:
	double lastStart_ = 0;
};

}  // namespace engine
