#pragma once

#include <vector>

#include "engine/scene/World.h"

namespace game {

// Who has the controls: the character on foot, its car, a figure elsewhere, or nobody while a screen is open or
// somebody holds them. All that steers, and all that lies on the picture for fingers, asks here; nobody else switches
// it.
class Controls : public engine::System {
public:
	enum class Seat { OnFoot, Driving, Away };  // Away: with another figure than the city's, as in the lobby

	static Controls& Current() { return engine::World::Current().Use<Controls>(); }

	Seat Steers() const { return seat_; }
	void Sit(Seat seat);

	// Until the holder lets go or is gone. Holding twice is holding once.
	void Hold(const engine::Referable& holder);
	void LetGo(const engine::Referable& holder);
	bool AreFree() const { return !IsHeld() && !IsScreenOpen(); }
	// From the frame after sitting down on: the press that led there, such as the one on a car's door, does nothing
	// more.
	bool AreFree(Seat seat) const { return seat_ == seat && !hasJustSatDown_ && AreFree(); }

	// The screen shows what thumbs need, until something else is taken into the hand.
	static bool ByTouch();
	static void SetByTouch(bool on);  // always, also beside a keyboard

	void BeginFrame() override { hasJustSatDown_ = false; }

private:
	static bool IsScreenOpen();
	bool IsHeld() const;

	Seat seat_ = Seat::OnFoot;
	bool hasJustSatDown_ = false;
	std::vector<engine::LifeWatch> holders_;
};

}  // namespace game
