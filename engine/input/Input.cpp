/*
 * Gathers what is told as closures and carries them out in BeginFrame, in the order in which they
 * came. Values from Set go through Take, which may hold them back a frame, and on to Apply, which
 * weighs the sources against each other and tells the enabled maps. Touches live in touches_ and
 * fingers_, which match place by place and must grow and shrink together.
 */
#include "engine/input/Input.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/input/ActionMap.h"

namespace engine {

namespace {
constexpr float TapPixels = 20;
}  // namespace

glm::vec2 Input::Value(const Control& control) const {
	const auto number = static_cast<std::size_t>(control.Number());
	// A control that was never told of has no state yet and reads as zero.
	return number < states_.size() ? states_[number].value : glm::vec2(0);
}

const std::vector<Touch>& Input::Touches() const {
	static const std::vector<Touch> none;
	return touchFollowers_ > 0 ? touches_ : none;
}

// --- what is told

void Input::Set(const Control& control, const glm::vec2& value, int source) {
	Later([this, control, value, source] {
		NoteHand(control, value, source);
		Take({control.Number(), value, source});
	});
}

void Input::ReleaseAll(int source) {
	Later([this, source] {
		constexpr int FirstGamepad = 0;
		if (source >= FirstGamepad && inHand_ == Device::Gamepad) inHand_ = Device::Keyboard;
		// A press still waiting from this source would otherwise come after the release and stay
		// down.
		std::erase_if(late_, [source](const Told& told) { return told.source == source; });
		// Zero takes away only this source's part; what another source holds stays held.
		for (std::size_t control = 0; control < states_.size(); ++control) {
			Apply(static_cast<int>(control), {0, 0}, source);
		}
	});
}

void Input::MoveMouse(const glm::vec2& position) {
	Later([this, position] { mouse_ = position; });
	Set(Control("<Mouse>/position"), position);
}

void Input::TurnWheel(const glm::vec2& steps) {
	Later([this, steps] {
		// Apply replaces a source's part, so the sum of this frame's turns is passed, not the last
		// step.
		wheel_ += steps;
		Apply(Control("<Mouse>/scroll").Number(), wheel_, Virtual);
	});
}

void Input::TouchBegan(int64_t key, const glm::vec2& position) {
	Later([this, key, position] {
		// The lowest free number: with 0 and 2 down the new finger gets 1.
		int id = 0;
		while (std::ranges::any_of(fingers_, [id](const Finger& finger) { return finger.id == id; })) ++id;
		fingers_.push_back({key, id});
		touches_.push_back({.id = id, .position = position, .start = position, .startTime = Clock::RealNow()});
	});
}

void Input::TouchMoved(int64_t key, const glm::vec2& position) {
	Later([this, key, position] {
		Touch* touch = FindTouch(key);
		if (!touch) return;
		touch->delta += position - touch->position;
		touch->position = position;
		if (touch->phase != Touch::Phase::Began) touch->phase = Touch::Phase::Moved;
	});
}

void Input::TouchEnded(int64_t key, const glm::vec2& position, bool cancelled) {
	// Queued first, so that the touch ends at its last place, from which isTap is measured.
	TouchMoved(key, position);
	Later([this, key, cancelled] {
		Touch* touch = FindTouch(key);
		if (!touch) return;
		Finger& finger = fingers_[static_cast<std::size_t>(touch - touches_.data())];
		finger.isOver = true;
		finger.cancelled = cancelled;
		// One that came and went between two frames is first seen to begin.
		if (touch->phase != Touch::Phase::Began) AgeTouches();
	});
}

void Input::Type(TextEntry entry) {
	Later([this, entry = std::move(entry)] { OnText(entry); });
}

// --- the frame

void Input::BeginFrame() {
	for (const auto& map : maps_) {
		if (map) map->BeginFrame();
	}
	if (wheel_ != glm::vec2(0)) {
		wheel_ = {0, 0};
		Apply(Control("<Mouse>/scroll").Number(), wheel_, Virtual);
	}
	// Backwards, as erasing shifts those behind. A touch that began last frame becomes Stationary
	// here, which lets AgeTouches end it if its finger has already left.
	for (std::size_t i = touches_.size(); i-- > 0;) {
		Touch& touch = touches_[i];
		if (touch.phase == Touch::Phase::Ended || touch.phase == Touch::Phase::Cancelled) {
			touches_.erase(touches_.begin() + static_cast<std::ptrdiff_t>(i));
			fingers_.erase(fingers_.begin() + static_cast<std::ptrdiff_t>(i));
		} else {
			touch.phase = Touch::Phase::Stationary;
			touch.delta = {0, 0};
		}
	}
	AgeTouches();
	// With begun_ empty, releases held back last frame now pass. late_ is emptied before the walk
	// because Take may fill it again: after press, release, press, release in one frame, the last
	// release waits for a further frame.
	begun_.clear();
	for (const Told& told : std::exchange(late_, {})) Take(told);
	// Taken out first, so that what a change tells in its turn waits for the next frame.
	const auto changes = std::exchange(changes_, {});
	for (const auto& change : changes) change();
}

void Input::AgeTouches() {
	for (std::size_t i = 0; i < touches_.size(); ++i) {
		Touch& touch = touches_[i];
		if (!fingers_[i].isOver || touch.phase == Touch::Phase::Began) continue;
		touch.phase = fingers_[i].cancelled ? Touch::Phase::Cancelled : Touch::Phase::Ended;
		touch.isTap = !fingers_[i].cancelled && glm::distance(touch.position, touch.start) <= TapPixels;
	}
}

Touch* Input::FindTouch(int64_t key) {
	for (std::size_t i = 0; i < touches_.size(); ++i) {
		if (fingers_[i].key == key && !fingers_[i].isOver) return &touches_[i];
	}
	return nullptr;
}

// A key that came and went between two frames is held for one, or those who look once a frame would miss it.
void Input::Take(const Told& told) {
	const auto isSame = [&](const Told& other) { return other.control == told.control && other.source == told.source; };
	const bool ends = told.value == glm::vec2(0);
	// Once one change of a control and source waits, those after it wait too, which keeps their
	// order.
	if ((ends && std::ranges::any_of(begun_, isSame)) || std::ranges::any_of(late_, isSame))
		return late_.push_back(told);
	const auto number = static_cast<std::size_t>(told.control);
	const bool rested = number >= states_.size() || states_[number].value == glm::vec2(0);
	if (rested && !ends) begun_.push_back(told);
	Apply(told.control, told.value, told.source);
}

// A mouse that is pushed aside, or a stick that trembles, isn't taken into the hand.
void Input::NoteHand(const Control& control, const glm::vec2& value, int source) {
	if (source <= OnScreen || glm::length(value) < 0.5f) return;
	const std::string& path = control.Path();
	if (path != "<Mouse>/position" && path != "<Mouse>/scroll") inHand_ = control.On();
}

// Each source has at most one part here, and none at rest. With a stick at 0.3 and a key at 1 the
// value is 1; when the key is let go it falls back to 0.3.
void Input::Apply(int control, const glm::vec2& value, int source) {
	const auto number = static_cast<std::size_t>(control);
	if (number >= states_.size()) states_.resize(number + 1);
	State& state = states_[number];
	std::erase_if(state.parts, [source](const State::Part& part) { return part.source == source; });
	if (value != glm::vec2(0)) state.parts.push_back({source, value});

	glm::vec2 furthest{0};
	for (const State::Part& part : state.parts) {
		if (glm::length(part.value) > glm::length(furthest)) furthest = part.value;
	}
	if (furthest == state.value) return;
	state.value = furthest;
	// A copy, so that maps added or removed during Update don't upset the walk.
	const auto maps = maps_;
	for (const auto& map : maps) {
		if (map && map->IsEnabled()) map->Update(*this);
	}
}

void Input::Add(ActionMap& map) {
	maps_.push_back(&map);
}
void Input::Remove(ActionMap& map) {
	std::erase_if(maps_, [&](const Ref<ActionMap>& one) { return !one || one.Get() == &map; });
}

}  // namespace engine
