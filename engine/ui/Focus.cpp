#include "engine/ui/Focus.h"

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selectable.h"

namespace engine {

REGISTER_COMPONENT(FocusArea);

namespace {

struct Way {
	std::string_view control;
	glm::vec2 direction;
};
constexpr Way Ways[] = {
	{"<Keyboard>/upArrow", {0, 1}},    {"<Keyboard>/downArrow", {0, -1}}, {"<Keyboard>/leftArrow", {-1, 0}},
	{"<Keyboard>/rightArrow", {1, 0}}, {"<Gamepad>/dpad/up", {0, 1}},     {"<Gamepad>/dpad/down", {0, -1}},
	{"<Gamepad>/dpad/left", {-1, 0}},  {"<Gamepad>/dpad/right", {1, 0}},
};
constexpr std::string_view NextKeys[] = {"<Keyboard>/tab", "<Gamepad>/select"};
constexpr std::string_view PressKeys[] = {"<Keyboard>/enter", "<Keyboard>/space", "<Gamepad>/buttonSouth"};
constexpr std::string_view BusyKey = "<Keyboard>/space";  // games use it all the time, so it answers no sudden question
constexpr std::string_view BackKeys[] = {"<Keyboard>/escape", "<Gamepad>/start", "<Gamepad>/buttonEast"};
constexpr std::string_view MenuKeys[] = {"<Keyboard>/escape", "<Gamepad>/start"};

glm::vec2 MiddleOf(const Selectable& control) {
	const RectTransform* rect = RectTransform::Of(control.Owner());
	return rect ? rect->ToScreen(rect->Size() * 0.5f) : glm::vec2(0);
}

}  // namespace

Focus::Focus() {
	Input::Current();
}

FocusArea* Focus::Area() const {
	for (auto it = areas_.rbegin(); it != areas_.rend(); ++it) {
		if (*it && (*it)->IsActive()) return *it;
	}
	return nullptr;
}

void Focus::BeginFrame() {
	const FocusArea* area = Area();
	bool next = false;  // the press that leads here isn't one more
	for (const std::string_view key : NextKeys) next |= IsNew(key);
	// Whoever came here by keys sees at once where they are.
	if (shown_ && area && (!selected_ || !selected_->Owner().IsWithin(area->Owner()))) Move({0, 0});
	if (!area) {
		if (shown_) Select(nullptr);
		shown_ = false;
		bool asked = false;
		for (const std::string_view key : MenuKeys) asked |= IsNew(key);
		if (asked) MenuAsked();
		return;
	}
	for (const Way& way : Ways) {
		if (IsNew(way.control)) Move(way.direction);
	}
	if (next) Next();
	const bool typing = selected_ && selected_->TakesText();
	for (const std::string_view key : PressKeys) {
		if (IsNew(key) && !typing) Press(key != BusyKey);
	}
	for (const std::string_view key : BackKeys) {
		if (IsNew(key)) Back();
	}
}

bool Focus::IsNew(std::string_view control) {
	const bool held = Input::Current().IsPressed(control);
	const auto it = std::find(held_.begin(), held_.end(), control);
	const bool before = it != held_.end();
	if (held && !before) held_.push_back(control);
	if (!held && before) held_.erase(it);
	return held && !before;
}

std::vector<Selectable*> Focus::Reachable() const {
	std::vector<Selectable*> controls;
	if (const FocusArea* area = Area()) {
		for (Selectable* control : area->Owner().GetAllInChildren<Selectable>()) {
			if (control->IsReachedByKeys()) controls.push_back(control);
		}
	}
	return controls;
}

void Focus::Select(Selectable* control) {
	if (selected_.Get() == control) return;
	const Ref<Selectable> before = std::exchange(selected_, Ref<Selectable>(control));
	if (before) before->Deselected();
	if (selected_) selected_->Selected();
}

void Focus::Suggest(Selectable* control) {
	suggested_ = control;
	const bool isTyping = selected_ && selected_->TakesText();
	if (control && !isTyping && Area() && control->Owner().IsWithin(Area()->Owner())) Select(control);
}

void Focus::Move(const glm::vec2& direction) {
	const std::vector<Selectable*> controls = Reachable();
	if (controls.empty()) return Select(nullptr);  // or its frame would lie over what has opened
	shown_ = true;
	// One that was locked by being chosen is still where the player is.
	const bool isReachable = std::ranges::find(controls, selected_.Get()) != controls.end();
	const bool isHere = selected_ && selected_->IsActive() && selected_->Owner().IsWithin(Area()->Owner());
	if (!isReachable && (!isHere || direction == glm::vec2(0))) return Show(Beginning(controls));
	if (isReachable && selected_->TakesMove(direction)) return;

	// The nearest one that way; what lies aside counts as further away.
	const glm::vec2 from = MiddleOf(*selected_);
	Selectable* best = nullptr;
	float bestCost = 0;
	for (Selectable* control : controls) {
		const glm::vec2 way = MiddleOf(*control) - from;
		const float ahead = glm::dot(way, direction);
		const float aside = std::abs(way.x * direction.y) + std::abs(way.y * direction.x);
		if (control == selected_.Get() || ahead < 1 || aside > ahead * 3) continue;
		const float cost = ahead + aside * 2;
		if (!best || cost < bestCost) best = control, bestCost = cost;
	}
	if (!best && !isReachable) best = Beginning(controls);
	if (best) Show(best);
}

void Focus::Next() {
	const std::vector<Selectable*> controls = Reachable();
	const auto here = std::ranges::find(controls, selected_.Get());
	if (!shown_ || here == controls.end()) return Move({0, 0});
	Show(std::next(here) == controls.end() ? controls.front() : *std::next(here));
}

// Whatever scrolls goes along.
void Focus::Show(Selectable* control) {
	Select(control);
	RectTransform* rect = RectTransform::Of(control->Owner());
	for (Object* above = control->Owner().Parent(); rect && above; above = above->Parent()) {
		if (auto* view = above->Get<ScrollView>()) view->Reveal(*rect);
	}
}

// What a screen is for comes before the way out of it.
Selectable* Focus::Beginning(const std::vector<Selectable*>& controls) const {
	if (std::ranges::find(controls, suggested_.Get()) != controls.end()) return suggested_;
	const FocusArea* area = Area();
	if (area->first && area->first->IsInteractable()) return area->first;
	const auto find = [&](auto&& holds) {
		const auto found = std::ranges::find_if(controls, holds);
		return found == controls.end() ? nullptr : *found;
	};
	Selectable* best =
		find([&](Selectable* control) { return area->start && control->Owner().IsWithin(*area->start); });
	if (!best) best = find([&](Selectable* control) { return control != area->back.Get(); });
	return best ? best : controls.front();
}

void Focus::Press(bool mayAnswer) {
	const bool ready = shown_ && selected_ && selected_->IsInteractable();
	if (!ready && IsOpenTab()) return;
	if (!ready) Move({0, 0});  // first it shows where it is
	if (ready || (mayAnswer && selected_ && IsPlainAnswer(*selected_))) selected_->Press();
}

// One that was locked by being chosen, where a key would only go to its neighbour, and back with the next.
bool Focus::IsOpenTab() const {
	const std::vector<Selectable*> controls = Reachable();
	if (!shown_ || !selected_ || !selected_->IsActive() || controls.empty()) return false;
	const Selectable* next = Beginning(controls);
	return next != suggested_.Get() && next->Owner().Parent() == selected_->Owner().Parent();
}

// Whoever pressed a key for something else just as the question appeared hasn't answered it.
bool Focus::IsPlainAnswer(const Selectable& control) const {
	constexpr double Noticed = 0.6;  // seconds
	const FocusArea* area = Area();
	const std::vector<Selectable*> controls = Reachable();  // none while a reward is still being revealed
	return area->asks && Clock::RealNow() - area->openedAt_ > Noticed && !control.TakesText() && !controls.empty() &&
		   &control == Beginning(controls);
}

void Focus::Back() {
	const FocusArea* area = Area();
	if (!area || !area->back) return;
	if (area->back->IsActive() && area->back->IsInteractable()) return area->back->Press();
	// A message that can only be answered in one way.
	const std::vector<Selectable*> controls = Reachable();
	if (controls.size() == 1) controls.front()->Press();
}

void Focus::TouchedAt(Object* object) {
	shown_ = false;
	Select(object ? object->GetInParents<Selectable>() : nullptr);
}

void FocusArea::Enabled() {
	openedAt_ = Clock::RealNow();
	Focus::Current().areas_.emplace_back(this);
}

void FocusArea::Disabled() {
	auto& areas = Focus::Current().areas_;
	std::erase_if(areas, [this](const Ref<FocusArea>& area) { return !area || area.Get() == this; });
}

}  // namespace engine
