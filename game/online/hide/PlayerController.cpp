/*
 * Moves a figure by playing its player's queued inputs, each worth one tick of time. Frame hands
 * the elapsed seconds to Play, which spends them on inputs from Begin, and Finish notes where each
 * one led. The host sends its result as done_ and at_; the player's own machine keeps its places
 * in seen_, and StateChanged compares the two so that Correct can close the gap.
 */
#include "game/online/hide/PlayerController.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/NetworkTransform.h"
#include "engine/session/Session.h"

namespace game {

REGISTER_COMPONENT(PlayerController);

namespace {

constexpr float MostMadeUp = 1;        // seconds
constexpr float SecondsToStop = 0.2f;  // without an input
constexpr int ManyWaiting = 4;         // inputs: the figure hurries
constexpr int TooManyWaiting = 12;     // it leaves out what it can't make up for
constexpr float TooFarOff = 2;         // metres: it jumps
constexpr float CorrectionRate = 8;    // parts a second
constexpr std::size_t Remembered = 90;

}  // namespace

int PlayerController::Player() const {
	return Network().InputAuthority();
}

engine::Json PlayerController::WriteState() const {
	// ReadState must read the same fields in the same order.
	return engine::session_detail::Write(CanMove, done_, at_, gait);
}

void PlayerController::ReadState(const engine::Json& state) {
	// The player's own machine has already worked out its gait, and the host's older one would
	// make it flicker.
	const Gait own = gait;
	engine::session_detail::Read(state, CanMove, done_, at_, gait);
	if (IsPredicted()) gait = own;
}

void PlayerController::Spawned() {
	OnlineWalker::Spawned();
	own_ = HasInputAuthority();
	if (IsPredicted()) Get<engine::NetworkTransform>()->LetGo();
	while (Session().TakeInput(Player())) {  // of the time before
	}
	if (own_) Follow();
}

void PlayerController::Rotate45() {
	Owner().SetRotation(engine::FromEuler({0, 45, 0}) * Owner().Rotation());
}

// --- what the player wants, one after the other

void PlayerController::Frame() {
	UpdateAnimation();
	if (!Network().IsSpawned() || !(own_ || HasStateAuthority())) return;
	const float seconds = engine::Clock::RealDelta();
	const int waiting = Session().InputsWaiting(Player());
	// With 0.5 s missed and four inputs waiting, a frame of 0.02 s plays 0.04 s: twice the speed
	// until it has caught up.
	const float hurry = waiting >= ManyWaiting ? std::min(missed_, seconds) : 0;
	missed_ -= hurry;
	Play(seconds + hurry);
	if (IsPredicted()) Correct(seconds);
}

void PlayerController::Play(float seconds) {
	while (seconds > 1e-4f) {
		if (left_ <= 1e-4f && !Begin()) {
			missed_ = std::min(MostMadeUp, missed_ + seconds);
			starves_ += seconds;
			if (starves_ > SecondsToStop) Walk({0, 0}, false, seconds);
			return;
		}
		const float part = std::min(seconds, left_);
		Walk(CanMove ? input_.direction : glm::vec2(0), input_.thirdAbility, part);
		seconds -= part;
		left_ -= part;
		if (left_ <= 1e-4f) Finish();
	}
}

bool PlayerController::Begin() {
	const int waiting = Session().InputsWaiting(Player());
	// Once the queue has run dry, one input isn't enough to go on; two are.
	hungry_ = !own_ && (waiting == 0 || (hungry_ && waiting < 2));
	if (hungry_) return false;
	// With 14 waiting on the host, three are taken, the last is played and 11 remain. Those left
	// out still go through Wants, so their presses count.
	for (int tooMany = waiting - (own_ ? 2 : TooManyWaiting); tooMany >= 0 || left_ <= 1e-4f; --tooMany) {
		const auto next = Session().TakeInput(Player());
		if (!next) return false;
		number_ = next->number;
		input_ = HideNSeekInput::From(next->record);
		left_ = engine::Session::TickSeconds;
		starves_ = 0;
		Wants(input_);
	}
	return true;
}

void PlayerController::Finish() {
	const glm::vec3 place = Owner().Position();
	if (IsPredicted()) {
		seen_[number_] = place;
		if (seen_.size() > Remembered) seen_.erase(seen_.begin());
	} else if (input_.direction != glm::vec2(0)) {
		done_ = number_;
		at_ = place;
	}
}

// --- on the player's own machine, when that isn't the host's

void PlayerController::StateChanged() {
	const auto then = seen_.find(done_);
	if (!IsPredicted() || then == seen_.end()) return;
	error_ = at_ - then->second;
	if (std::abs(error_.y) > TooFarOff) {  // corrections have pressed it into a thing, and through the ground
		// The remembered places are forgotten with the jump, or states about earlier inputs would
		// correct it again.
		Owner().SetPosition(at_);
		seen_.clear();
		error_ = glm::vec3(0);
	}
	error_.y = 0;
}

void PlayerController::Correct(float seconds) {
	// At 0.02 s a frame, 16 percent of the error goes each time: 0.5 m gives a step of 8 cm.
	const float part = glm::length(error_) > TooFarOff ? 1 : std::min(1.f, seconds * CorrectionRate);
	const glm::vec3 step = error_ * part;
	if (step == glm::vec3(0)) return;
	error_ -= step;
	Owner().SetPosition(Owner().Position() + step);
	// The remembered places move along; otherwise the next state would find the same error again.
	for (auto& [number, place] : seen_) place += step;
}

}  // namespace game
