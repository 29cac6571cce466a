#pragma once

#include <map>

#include "game/online/OnlineWalker.h"
#include "game/online/hide/PlayerInputHNS.h"

namespace game {

// Moves a character of hide-and-seek as its player wants. The host's machine decides; the player's own does the same at
// once, and corrects itself when the host has seen it otherwise.
class PlayerController : public OnlineWalker {
public:
	bool CanMove = false;
	engine::Json WriteState() const override;
	void ReadState(const engine::Json& state) override;

	int Player() const;
	void Rotate45();
	// Each thing that the player wants, once: on the host's machine and on the player's own.
	engine::Event<const HideNSeekInput&> Wants;

protected:
	void Spawned() override;
	void StateChanged() override;
	void Frame() override;

private:
	bool IsPredicted() const { return own_ && !HasStateAuthority(); }
	void Play(float seconds);
	bool Begin();
	void Finish();
	void Correct(float seconds);

	bool own_ = false;
	HideNSeekInput input_;
	int number_ = 0;                 // of that input
	float left_ = 0;                 // seconds of it
	bool hungry_ = true;             // until two inputs have come, so that the figure doesn't stutter
	float starves_ = 0;              // seconds without one
	float missed_ = 0;               // of which so many may be made up for
	int done_ = 0;                   // the last input that moved the figure, as the host saw it
	glm::vec3 at_{0};                // where it was then
	std::map<int, glm::vec3> seen_;  // the same on the player's own machine
	glm::vec3 error_{0};

	BOOST_DESCRIBE_CLASS(PlayerController, (OnlineWalker), (), (), ())
};

}  // namespace game
