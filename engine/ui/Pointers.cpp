#include "engine/ui/Pointers.h"

#include <glm/gtc/constants.hpp>

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selectable.h"

namespace engine {

namespace {

// Calls all active handlers of one kind on an object. A handler may destroy whatever it likes.
template <class Handler, class Call>
void Tell(Object* object, Call call) {
	if (!object) return;
	std::vector<Ref<Component>> handlers;
	for (const auto& component : object->Components()) {
		if (dynamic_cast<Handler*>(component.get())) handlers.push_back(component.get());
	}
	for (const Ref<Component>& component : handlers) {
		if (component && component->IsActive()) call(*dynamic_cast<Handler*>(component.Get()));
	}
}

template <class Handler>
bool Answers(const Object& object) {
	for (const auto& component : object.Components()) {
		if (component->IsActive() && dynamic_cast<Handler*>(component.get())) return true;
	}
	return false;
}

template <class Handler>
Object* NearestWith(Object* object) {
	while (object && !Answers<Handler>(*object)) object = object->Parent();
	return object;
}

Object* TopmostAt(const glm::vec2& place) {
	const auto under = Interface::Current().Under(place);
	return under.empty() ? nullptr : &under.front()->Owner();
}

// What is pressed at a place, as against the ground on which it lies: a backdrop, a panel, a list, a map.
Object* ControlAt(const glm::vec2& place) {
	Object* object = TopmostAt(place);
	while (object && !Answers<ClickHandler>(*object) && !Answers<PressHandler>(*object) &&
		   !Answers<WheelHandler>(*object))
		object = object->Parent();
	if (!object) return nullptr;
	const auto* control = object->Get<Selectable>();
	const bool isGround = control ? control->IsInteractable() && !control->IsReachedByKeys()
								  : Answers<ClickHandler>(*object) || Answers<WheelHandler>(*object);
	return isGround ? nullptr : object;
}

// Every control is at least as large as a thumb.
bool IsWithinReach(const Object& control, const glm::vec2& place) {
	const RectTransform* rect = RectTransform::Of(control);
	if (!rect) return false;
	const glm::vec2 middle = rect->ToScreen(rect->Size() * 0.5f);
	const glm::vec2 half = glm::max(glm::abs(rect->ToScreen(rect->Size()) - middle), Pointers::Thumb() / 2);
	const glm::vec2 away = glm::abs(place - middle);
	return away.x <= half.x && away.y <= half.y;
}

// So many points, of which a phone is 375 wide, in pixels.
float Points(float count) {
	const glm::vec2 screen = Interface::Current().Screen();
	return std::min(screen.x, screen.y) * count / 375;
}

// Whoever touches a list that glides on wants it to stand still, and means nothing that passes there.
bool StopsList(Object* under) {
	bool stops = false;
	for (Object* above = under; above; above = above->Parent()) {
		if (auto* list = above->Get<ScrollView>()) stops |= list->Catch();
	}
	return stops;
}

}  // namespace

Pointers::Pointers() {
	Input::Current();  // made before, so that it has its news before this asks for them
}

void Pointers::BeginFrame() {
	Input& input = Input::Current();
	const std::vector<Touch> touches = input.Fingers();
	for (const Touch& touch : touches) {
		if (touch.phase == Touch::Phase::Began) {
			Down(touch.id, touch.position);
		} else if (Finger* finger = Find(touch.id)) {
			if (touch.position != finger->event.place) Move(*finger, touch.position);
			const bool cancelled = touch.phase == Touch::Phase::Cancelled;
			if (cancelled || touch.phase == Touch::Phase::Ended) Up(touch.id, touch.position, cancelled);
		}
	}
	if (input.MousePosition() != mouse_) {
		mouse_ = input.MousePosition();
		Hover(mouse_);
	}
	if (input.Wheel() != glm::vec2(0)) Turn(mouse_, input.Wheel());
}

Pointers::Finger* Pointers::Find(int id) {
	const auto it =
		std::find_if(fingers_.begin(), fingers_.end(), [&](const Finger& finger) { return finger.id == id; });
	return it == fingers_.end() ? nullptr : &*it;
}

bool Pointers::IsOverInterface(const glm::vec2& place) const {
	return TopmostAt(place);
}

bool Pointers::IsOnInterface(int id) const {
	return std::any_of(fingers_.begin(), fingers_.end(),
					   [&](const Finger& finger) { return finger.id == id && finger.under; });
}

float Pointers::Thumb() {
	return Points(44);
}

// How far a finger may move before it drags. A thumb that presses something rolls a little.
float Pointers::Slack(const Finger& finger) {
	return Points(finger.clickable && Input::Current().InHand() == Device::Touch ? 10 : 4);
}

Object* Pointers::Meant(const glm::vec2& place) const {
	Object* under = TopmostAt(place);
	const Object* hit = ControlAt(place);
	constexpr int Rings = 6, Directions = 12;
	const float farthest = Thumb() / 2;
	for (int step = 0; step < Rings * Directions; ++step) {
		const float distance = farthest * static_cast<float>(step / Directions + 1) / Rings;
		const float angle = glm::two_pi<float>() * static_cast<float>(step % Directions) / Directions;
		Object* near = ControlAt(place + distance * glm::vec2(std::cos(angle), std::sin(angle)));
		// A small one that lies on a large one has the better claim to what is round it.
		const bool isFree = near && near != hit && (!hit || near->IsWithin(*hit));
		if (isFree && IsWithinReach(*near, place)) return near;
	}
	return under;
}

// A mouse points at what it means.
Object* Pointers::UnderFinger(const glm::vec2& place) const {
	return Input::Current().InHand() == Device::Touch ? Meant(place) : TopmostAt(place);
}

void Pointers::Down(int id, const glm::vec2& place) {
	std::erase_if(fingers_, [&](const Finger& finger) { return finger.id == id; });
	std::erase_if(taps_, [](const Tapped& tap) { return Clock::RealNow() - tap.at > Selectable::Accident; });
	Object* under = UnderFinger(place);
	Finger& finger = fingers_.emplace_back();
	finger.id = id;
	finger.event.finger = id;
	finger.event.place = finger.event.start = place;
	finger.under = under;
	if (!StopsList(under)) {
		finger.pressed = NearestWith<PressHandler>(under);
		finger.clickable = NearestWith<ClickHandler>(under);
		finger.isAccident = finger.clickable && IsAccident(finger);  // before what it presses gives way under it
	}
	const PointerEvent event = finger.event;
	const Ref<Object> pressed = finger.pressed;
	Focus::Current().TouchedAt(under);
	Tell<PressHandler>(pressed, [&](PressHandler& handler) { handler.PointerDown(event); });
}

void Pointers::Move(Finger& finger, const glm::vec2& place) {
	finger.event.moved = place - finger.event.place;
	finger.event.place = place;
	if (!finger.dragging) {
		if (glm::distance(place, finger.event.start) < Slack(finger) || !finger.under) return;
		finger.dragging = true;
		PointerEvent whole = finger.event;
		whole.moved = place - finger.event.start;
		Object* object = NearestWith<DragHandler>(finger.under);
		while (object) {
			bool wanted = false;
			Tell<DragHandler>(object, [&](DragHandler& handler) { wanted |= handler.WantsDrag(whole); });
			if (wanted) break;
			object = NearestWith<DragHandler>(object->Parent());
		}
		finger.dragged = object;
		// A button that is taken along with its list isn't clicked.
		if (object && object != finger.clickable.Get()) finger.clickable = nullptr;
		const Ref<Object> dragged = object;
		const int id = finger.id;
		Tell<DragHandler>(object, [&](DragHandler& handler) { handler.DragBegan(whole); });
		Finger* still = Find(id);
		if (still) Tell<DragHandler>(dragged, [&](DragHandler& handler) { handler.Dragged(whole); });
		return;
	}
	const PointerEvent event = finger.event;
	const Ref<Object> dragged = finger.dragged;
	Tell<DragHandler>(dragged, [&](DragHandler& handler) { handler.Dragged(event); });
}

// A pressed button shrinks, also from under a finger at its edge.
bool Pointers::IsStillOn(Object& pressed, const Finger& finger) const {
	if (NearestWith<ClickHandler>(UnderFinger(finger.event.place)) == &pressed) return true;
	return glm::distance(finger.event.place, finger.event.start) < Slack(finger) && PlaceOf(pressed);
}

// Nobody has seen yet what the tap before has done. Whoever taps beside it may well mean what lies there, as long as
// nothing has changed.
bool Pointers::IsAccident(const Finger& finger) const {
	const auto* control = finger.clickable->Get<Selectable>();
	// The buttons of a list lie a thumb apart, and no thumb hits their middle.
	const float near = Thumb() / (Input::Current().InHand() == Device::Touch ? 2 : 4);
	return std::ranges::any_of(taps_, [&](const Tapped& tap) {
		if (control && tap.on == finger.pressed) return &tap == &taps_.back() && !control->IsQuick();
		return glm::distance(finger.event.start, tap.place) < near && !IsAsBefore(tap);
	});
}

bool Pointers::IsAsBefore(const Tapped& tap) const {
	Object* under = UnderFinger(tap.place);
	return tap.onWorld ? !under : tap.on && NearestWith<PressHandler>(under) == tap.on.Get();
}

void Pointers::Up(int id, const glm::vec2& place, bool cancelled) {
	Finger* found = Find(id);
	if (!found) return;
	Finger finger = *found;
	std::erase_if(fingers_, [&](const Finger& f) { return f.id == id; });
	finger.event.place = place;
	const bool clicked = !cancelled && finger.clickable && IsStillOn(*finger.clickable, finger) && !finger.isAccident &&
						 !IsAccident(finger);
	const bool tapped = finger.clickable ? clicked : !finger.dragged && (finger.pressed || !finger.under);
	if (tapped) taps_.push_back({finger.event.start, Clock::RealNow(), finger.pressed, !finger.under});
	Tell<PressHandler>(finger.pressed, [&](PressHandler& handler) { handler.PointerUp(finger.event); });
	if (finger.dragging)
		Tell<DragHandler>(finger.dragged, [&](DragHandler& handler) { handler.DragEnded(finger.event); });
	if (clicked)
		Tell<ClickHandler>(finger.clickable, [&](ClickHandler& handler) { handler.PointerClick(finger.event); });
}

void Pointers::Hover(const glm::vec2& place) {
	std::vector<Ref<Object>> now;
	for (Object* object = TopmostAt(place); object; object = object->Parent()) now.emplace_back(object);
	const std::vector<Ref<Object>> before = std::exchange(hovered_, now);
	for (const auto& object : before) {
		if (std::find(now.begin(), now.end(), object) == now.end()) {
			Tell<HoverHandler>(object, [](HoverHandler& handler) { handler.PointerLeft(); });
		}
	}
	for (const auto& object : now) {
		if (std::find(before.begin(), before.end(), object) == before.end()) {
			Tell<HoverHandler>(object, [](HoverHandler& handler) { handler.PointerEntered(); });
		}
	}
}

void Pointers::Turn(const glm::vec2& place, const glm::vec2& steps) {
	PointerEvent event;
	event.place = event.start = place;
	event.wheel = steps;
	Tell<WheelHandler>(NearestWith<WheelHandler>(TopmostAt(place)),
					   [&](WheelHandler& handler) { handler.WheelTurned(event); });
}

std::optional<glm::vec2> Pointers::PlaceOf(Object& element) const {
	RectTransform* rect = RectTransform::Of(element);
	if (!rect || !element.IsActive()) return {};
	const glm::vec2 middle = rect->ToScreen(rect->Size() * 0.5f);
	const bool isOnScreen = Box{{0, 0}, Interface::Current().Screen()}.Has(middle);
	const Object* top = isOnScreen ? TopmostAt(middle) : nullptr;
	const bool isSeen = top && (top == &element || top->IsWithin(element));
	return isSeen && Interface::IsInteractable(element) ? std::optional(middle) : std::nullopt;
}

bool Pointers::Tap(Object& element) {
	const auto place = PlaceOf(element);
	if (place) TapAt(*place);
	return place.has_value();
}

void Pointers::TapAt(const glm::vec2& place) {
	constexpr int Id = -1;
	taps_.clear();
	Down(Id, place);
	Up(Id, place, false);
}

}  // namespace engine
