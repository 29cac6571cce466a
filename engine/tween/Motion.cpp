/*
 * Puts a motion at a given time, forwards or backwards. Seek turns the time into a pass and the
 * seconds within it, calls Begin before the first Show, and reports completion at the end. A value
 * motion sets its value from that; a sequence seeks or resets its parts, which have delays and
 * passes of their own.
 */
#include "engine/tween/Motion.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace engine {

namespace {
constexpr double Rounding = 1e-6;  // of added frame times

void CallAll(const std::vector<std::function<void()>>& calls) {
	// Goes through a copy, since a call may change the list it came from.
	for (const auto& call : std::vector(calls)) call();
}
}  // namespace

double Motion::Length() const {
	if (passes == Tween::Endless) return seconds > 0 ? std::numeric_limits<double>::infinity() : delay;
	return delay + seconds * passes;
}

void Motion::Seek(double time) {
	const double length = Length();
	// Summed frame times may fall just short: with length 1, 0.9999995 counts as the end.
	time = time >= length - Rounding ? length : std::max(time, 0.0);
	if (killed || LostItsOwner() || (begun_ && !atStart_ && time == time_)) return;
	time_ = time;
	if (time < delay) {
		complete_ = false;
		if (!std::exchange(atStart_, true)) ShowStart();
		return;
	}

	if (!std::exchange(begun_, true)) Begin();
	atStart_ = false;
	const double played = time - delay;
	if (time >= length) {
		// The end belongs to the last pass at its full length: three passes end in pass 2, not at
		// the start of pass 3.
		Show(std::max(passes, 1) - 1, seconds);
		if (!std::exchange(complete_, true)) Finish();
	} else {
		complete_ = false;
		// seconds is not 0 here, since length would then equal delay. With delay 1 and seconds 2,
		// time 6 is pass 2, 1 second in.
		const double pass = std::floor(played / seconds);
		Show(static_cast<int>(pass), played - pass * seconds);
	}
}

void Motion::Reset() {
	if (killed || LostItsOwner()) return;
	time_ = 0;
	complete_ = false;
	if (!std::exchange(atStart_, true)) ShowStart();
}

void Motion::Kill() {
	if (std::exchange(killed, true)) return;
	if (!complete_) CallAll(ended);
	if (done) done->Succeed();
}

void Motion::Finish() {
	// Keeps the motion alive when a callback lets go of its last other owner.
	const auto self = shared_from_this();
	CallAll(completed);
	CallAll(ended);
	if (done) done->Succeed();
}

// --- one value

void ValueMotion::Begin() {
	// Read when the motion first plays, so it sets out from the value of that moment.
	from_ = get();
	way_ = relative ? to : to - from_;
}

void ValueMotion::Show(int pass, double within) {
	float part = seconds > 0 ? static_cast<float>(within / seconds) : 1.f;
	if (IsBackwards(pass)) part = 1 - part;
	part = shape ? shape(part) : ease.At(part);
	// From 0 to 10, halfway through pass 2, the part is 2.5 and the value 25.
	if (loop == Loop::Incremental) part += static_cast<float>(pass);
	set(from_ + way_ * part);
}

void ValueMotion::ShowStart() {
	set(from_);
}

// --- a sequence

void SequenceMotion::Insert(double start, std::shared_ptr<Motion> part) {
	Insert(Item{start, std::move(part), {}});
}
void SequenceMotion::Insert(double start, std::function<void()> call) {
	Insert(Item{start, {}, std::move(call)});
}
void SequenceMotion::Insert(Item item) {
	seconds = std::max(seconds, item.start + (item.part ? item.part->Length() : 0));
	// Items with the same start keep the order in which they were inserted.
	const auto later = std::upper_bound(items_.begin(), items_.end(), item,
										[](const Item& a, const Item& b) { return a.start < b.start; });
	items_.insert(later, std::move(item));
}

void SequenceMotion::Show(int pass, double within) {
	// Passes that were jumped over are played to their end one by one, so that their calls still
	// happen.
	while (pass_ < pass && !killed) {
		MoveTo(IsBackwards(pass_) ? 0 : seconds);
		++pass_;
		if (loop != Loop::Yoyo) ShowStart();
	}
	pass_ = pass;
	MoveTo(IsBackwards(pass) ? seconds - within : within);
}

void SequenceMotion::ShowStart() {
	// Last to first, so where parts share a value, the start of the earliest remains.
	for (std::size_t i = items_.size(); i-- > 0;) {
		if (items_[i].part) items_[i].part->Reset();
	}
	place_ = Before;
	if (Time() <= delay) pass_ = 0;
}

// Going from 1 to 3 makes the calls at 2 and 3 but not the one at 1. Going back makes none and
// takes the parts in reverse order.
void SequenceMotion::MoveTo(double place) {
	const double last = std::exchange(place_, place);
	if (place >= last) {
		for (std::size_t i = 0; i < items_.size() && items_[i].start <= place && !killed; ++i) {
			// Copied, since a call may insert items and so move this one.
			const auto [start, part, call] = items_[i];
			if (part)
				part->Seek(place - start);
			else if (start > last)
				call();
		}
	} else {
		for (std::size_t i = items_.size(); i-- > 0 && !killed;) {
			const auto [start, part, call] = items_[i];
			if (!part) continue;
			if (start >= place)
				part->Reset();
			else
				part->Seek(place - start);
		}
	}
}

}  // namespace engine
