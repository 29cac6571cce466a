/*
 * Keeps how far the content has moved as an offset in units, counted from the corner where reading
 * begins, and places the content by it in Arrange. A drag runs through WantsDrag, DragBegan,
 * Dragged and DragEnded; the last hands over to Frame, which glides on or pulls back from beyond
 * an end until both axes rest. SetOffset stops a glide, so a jump isn't carried further by old
 * speed. Pager shares the offset and the drag, but steers the offset towards a whole page.
 */
#include "engine/ui/ScrollView.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace engine {

REGISTER_COMPONENT(ScrollView);
REGISTER_COMPONENT(Pager);

namespace {

constexpr float Give = 0.45f;      // of a finger's way beyond the end
constexpr float WheelStep = 120;   // units
constexpr float SlowDown = 0.08f;  // of the speed that is left after a second
constexpr float ReturnRate = 12;   // a second, from beyond the end
constexpr float LeastSpeed = 8;
constexpr float NoticedSpeed = 100;  // so slow, what was aimed at is still there

}  // namespace

// Zero on an axis that is switched off or whose content fits, so callers check before dividing by
// it. Content 1000 high in a view of 400 gives 600.
glm::vec2 ScrollView::Range() const {
	const RectTransform* view = RectTransform::Of(Owner());
	if (!content || !view) return glm::vec2(0);
	const glm::vec2 range = glm::max(content->Size() - view->Size(), 0.0f);
	return {horizontal ? range.x : 0, vertical ? range.y : 0};
}

glm::vec2 ScrollView::Position() const {
	const glm::vec2 range = Range();
	// The vertical part is turned round, as the offset counts from the top: 150 of 600 gives 0.75.
	// With nothing to scroll, it stands at the left and the top.
	return {range.x > 0 ? offset_.x / range.x : 0, range.y > 0 ? 1 - offset_.y / range.y : 1};
}

void ScrollView::SetPosition(const glm::vec2& position) {
	// The content may have changed since the last frame.
	if (RectTransform* view = RectTransform::Of(Owner()); view && IsActive()) view->Rebuild();
	SetOffset(glm::vec2(position.x, 1 - position.y) * Range());
}

void ScrollView::SetOffset(const glm::vec2& offset) {
	Stop();
	offset_ = offset;
}

bool ScrollView::Catch() {
	// The speed has to be read before Stop clears it. returning_ stays set, so content beyond an
	// end still finds its way back.
	const bool glides = !dragged_ && glm::length(speed_) > NoticedSpeed;
	Stop();
	return glides;
}

void ScrollView::Reveal(RectTransform& element) {
	RectTransform* view = RectTransform::Of(Owner());
	if (!content || !view) return;
	if (IsActive()) view->Rebuild();  // the content may have changed since the last frame
	const glm::vec2 low = content->FromScreen(element.ToScreen({0, 0}));
	const glm::vec2 high = low + element.Size();
	const glm::vec2 size = content->Size();
	// With a view 400 long at 0, an element from 500 to 560 gives 160, so that its end just shows.
	// One that begins before the view is aligned by its start instead.
	const auto shift = [](float from, float to, float at, float length) {
		return from < at ? from : to > at + length ? to - length : at;
	};
	const float left = content->IsMirrored() ? size.x - high.x : low.x;
	SetOffset(glm::clamp(glm::vec2(horizontal ? shift(left, left + element.Size().x, offset_.x, view->Size().x) : 0,
								   vertical ? shift(size.y - high.y, size.y - low.y, offset_.y, view->Size().y) : 0),
						 glm::vec2(0), Range()));
}

// The content hangs from the corner where reading begins.
void ScrollView::Arrange(RectTransform& rect) {
	if (!content) return;
	glm::vec2 size;
	// The width comes first because the wanted height depends on it.
	size.x = horizontal ? std::max(content->WantedWidth(), rect.Size().x) : rect.Size().x;
	size.y = vertical ? std::max(content->WantedHeight(size.x), rect.Size().y) : rect.Size().y;
	const glm::vec2 range = glm::max(size - rect.Size(), 0.0f);
	// Clamped only at rest. During a drag or a return the offset may lie beyond an end, and
	// clamping would take away the give and the way back. At rest this brings it back when the
	// content has shrunk.
	if (!dragged_ && speed_ == glm::vec2(0) && !returning_) offset_ = glm::clamp(offset_, glm::vec2(0), range);
	// Offset 0 puts the two top edges together: a view of 400 and content of 1000 start it at
	// -600. At offset 600 it starts at 0 and the bottom shows.
	const glm::vec2 from(-offset_.x, rect.Size().y - size.y + offset_.y);
	content->PlaceAt({from, from + size});
}

glm::vec2 ScrollView::Units(const glm::vec2& pixels) const {
	const RectTransform* view = RectTransform::Of(Owner());
	// The length of the matrix's second column is the scale from units to pixels; the lower limit
	// keeps a view scaled to nothing from dividing by zero.
	const float scale = std::max(glm::length(view->Matrix()[1]), 1e-4f);
	return glm::vec2(view->IsMirrored() ? -pixels.x : pixels.x, pixels.y) / scale;
}

bool ScrollView::WantsDrag(const PointerEvent& event) {
	const glm::bvec2 moves = glm::greaterThan(Range(), glm::vec2(1));  // unit
	const bool across = std::abs(event.moved.x) > std::abs(event.moved.y);
	// With one axis, the drag must go mainly along it: a vertical list declines a sideways drag,
	// since its horizontal range is 0.
	return horizontal && vertical ? glm::any(moves) : across ? moves.x : moves.y;
}

void ScrollView::DragBegan(const PointerEvent&) {
	dragged_ = true;
	Stop();
}

void ScrollView::Dragged(const PointerEvent& event) {
	const glm::vec2 moved = Units(event.moved);
	const glm::vec2 range = Range();
	glm::vec2 way(horizontal ? -moved.x : 0, vertical ? moved.y : 0);
	for (int i = 0; i < 2; ++i) {
		// Only movement further out is damped: 100 units outward from an end move it 45, while the
		// way back counts in full.
		const bool beyond = (offset_[i] <= 0 && way[i] < 0) || (offset_[i] >= range[i] && way[i] > 0);
		if (beyond) way[i] *= Give;
	}
	offset_ += way;
	// The lower limit keeps a very short frame from turning a small movement into a huge speed;
	// the mix below evens out jumps between frames.
	const float seconds = std::max(Clock::RealDelta(), 0.004f);
	speed_ = glm::mix(speed_, way / seconds, 0.5f);
}

void ScrollView::DragEnded(const PointerEvent&) {
	dragged_ = false;
	returning_ = true;
}

void ScrollView::WheelTurned(const PointerEvent& event) {
	const glm::vec2 steps(event.wheel.x, vertical ? event.wheel.y : 0);
	// When only the horizontal axis scrolls, the ordinary wheel moves it too: a wheel.y of -1 goes
	// 120 units on.
	const float across = horizontal ? (vertical ? steps.x : steps.x - event.wheel.y) : 0;
	SetOffset(glm::clamp(offset_ + glm::vec2(across, -steps.y) * WheelStep, glm::vec2(0), Range()));
}

void ScrollView::Frame() {
	const float seconds = Clock::RealDelta();
	if (dragged_) {
		speed_ *= std::pow(0.01f, seconds);  // a finger that rests lets go without a push
	} else if (returning_) {
		const glm::vec2 range = Range();
		// Set again below by an axis that still moves. Once neither does, it stays false and
		// Arrange clamps again.
		returning_ = false;
		for (int i = 0; i < 2; ++i) {
			const float end = std::clamp(offset_[i], 0.0f, range[i]);
			if (offset_[i] != end) {
				speed_[i] = 0;
				// Within half a unit it snaps, as the mix alone would only creep closer. At a
				// sixtieth of a second a fifth of the way is covered, 100 beyond becoming 80; the
				// limit of 1 prevents overshooting in a long frame.
				offset_[i] = std::abs(offset_[i] - end) < 0.5f
								 ? end
								 : glm::mix(offset_[i], end, std::min(1.0f, seconds * ReturnRate));
				returning_ |= offset_[i] != end;
			} else if (std::abs(speed_[i]) > LeastSpeed) {
				offset_[i] += speed_[i] * seconds;
				speed_[i] *= std::pow(SlowDown, seconds);
				returning_ = true;
			} else {
				speed_[i] = 0;
			}
		}
	}
}

// --- pages

int Pager::PageCount() const {
	int count = 0;
	for (const auto& child : content ? content->Owner().Children() : Owner().Children()) count += child->IsSwitchedOn();
	return content ? count : 0;
}

void Pager::GoTo(int number, bool atOnce) {
	const int before = page;
	page = std::clamp(number, 0, std::max(PageCount() - 1, 0));
	// Makes the next Arrange jump to the page; otherwise Frame glides there.
	if (atOnce) placed_ = false;
	if (page != before) OnPageChanged(page);
}

void Pager::Reveal(RectTransform& element) {
	int number = 0;
	for (const auto& child : content->Owner().Children()) {
		if (element.Owner().IsWithin(*child)) return GoTo(number);
		// Counts only children that are switched on, as PageCount and Arrange do, so the number
		// matches the page's place.
		number += child->IsSwitchedOn();
	}
}

void Pager::Arrange(RectTransform& rect) {
	if (!content) return;
	const glm::vec2 size = rect.Size();
	// The first arrangement starts at the page without gliding. Later ones leave the offset alone,
	// and Frame corrects it if the width has changed.
	if (!placed_) SetOffset({static_cast<float>(page) * size.x, 0});
	placed_ = true;
	const glm::vec2 from(-Offset().x, 0);
	content->PlaceAt({from, from + glm::vec2(size.x * static_cast<float>(std::max(PageCount(), 1)), size.y)});
	float left = 0;
	for (const auto& child : content->Owner().Children()) {
		RectTransform* each = child->IsSwitchedOn() ? RectTransform::Of(*child) : nullptr;
		if (!each) continue;
		each->SetAnchors({0, 0}, {0, 1});
		each->SetPivot({0, 0.5f});
		each->SetOffsets({left, 0}, {left + size.x, 0});
		left += size.x;
	}
}

void Pager::DragEnded(const PointerEvent& event) {
	ScrollView::DragEnded(event);
	const RectTransform* view = RectTransform::Of(Owner());
	const float width = std::max(view->Size().x, 1.0f);
	const float way = Offset().x / width - static_cast<float>(page);
	constexpr float Enough = 0.15f;
	// Past 0.15 of a width at least one page is turned, though rounding alone would give 0: on
	// page 1 with a width of 1000, offset 1200 is 0.2 on and leads to page 2. A way of 1.6 turns
	// two.
	GoTo(page + (way > Enough    ? std::max(1, static_cast<int>(std::lround(way)))
				 : way < -Enough ? std::min(-1, static_cast<int>(std::lround(way)))
								 : 0));
}

void Pager::Frame() {
	if (!IsDragged()) {
		const RectTransform* view = RectTransform::Of(Owner());
		const float goal = static_cast<float>(page) * view->Size().x;
		const float way = goal - Offset().x;
		if (way != 0) {
			// The exponential makes the pace independent of the frame rate, about a fifth of the
			// way in a sixtieth of a second. SetOffset also drops the speed left by the finger, so
			// the base's Frame doesn't glide against it.
			const float part = 1 - std::exp(-Clock::RealDelta() * 14);
			SetOffset({std::abs(way) < 0.5f ? goal : Offset().x + way * part, 0});
		}
	}
	ScrollView::Frame();
}

}  // namespace engine
