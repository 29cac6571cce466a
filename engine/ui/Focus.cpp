#include "engine/ui/Focus.h"

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FocusWay.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/TabRow.h"

namespace engine {

REGISTER_COMPONENT(FocusArea);
REGISTER_COMPONENT(FocusWay);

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
constexpr std::string_view Stick = "<Gamepad>/leftStick";
constexpr double FirstRepeat = 0.4, NextRepeats = 0.12;  // seconds
constexpr std::string_view NextKeys[] = {"<Keyboard>/tab", "<Gamepad>/select"};
constexpr std::string_view PressKeys[] = {"<Keyboard>/enter", "<Keyboard>/space", "<Gamepad>/buttonSouth"};
// Games use them all the time, so they answer no sudden question.
constexpr std::string_view BusyKeys[] = {"<Keyboard>/space", "<Gamepad>/buttonEast"};
constexpr std::string_view BackKeys[] = {"<Keyboard>/escape", "<Gamepad>/start", "<Gamepad>/buttonEast"};
constexpr std::string_view LeftKeys[] = {"<Keyboard>/pageUp", "<Gamepad>/leftShoulder"};
constexpr std::string_view RightKeys[] = {"<Keyboard>/pageDown", "<Gamepad>/rightShoulder"};
constexpr double Noticed = 0.6;  // seconds until somebody in the middle of a game sees what has opened
constexpr double Opened = 0.3;   // and until what another key has opened can be meant by the next one
constexpr std::string_view MenuKeys[] = {"<Keyboard>/escape", "<Gamepad>/start"};

Box PlaceOf(const Selectable& control) {
	const RectTransform* rect = RectTransform::Of(control.Owner());
	return rect ? Box{rect->ToScreen({0, 0}), rect->ToScreen(rect->Size())} : Box{};
}

int OrderOf(const Component& part) {
	const Canvas* canvas = part.Owner().GetInParents<Canvas>();
	while (canvas && !canvas->IsRoot() && !canvas->OverridesSorting())
		canvas = canvas->Owner().Parent()->GetInParents<Canvas>();
	return canvas ? canvas->SortOrder() : 0;
}

}  // namespace

Focus::Focus() {
	Input::Current();
}

FocusArea* Focus::Area() const {
	FocusArea* top = nullptr;
	for (const Ref<FocusArea>& area : areas_) {
		if (area && area->IsActive() && (!top || OrderOf(*area) >= OrderOf(*top))) top = area;
	}
	return top;
}

void Focus::BeginFrame() {
	FocusArea* area = Area();
	NoteKeys();
	EnterPage();
	ArriveAt(area);
	FollowWay(area);
	if (!area) {
		if (shown_) Select(nullptr);
		shown_ = false;
		if (IsNew(MenuKeys)) MenuAsked();
		return;
	}
	if (shown_ && !waits_ && selected_ && selected_->Owner().IsWithin(area->Owner())) NotePlace(*area);
	if (IsNew(NextKeys)) Next();
	const bool types = selected_ && selected_->TakesText();
	const bool typing = std::exchange(typed_, types) || types;  // the key that ends it means nothing else
	const double now = Clock::RealNow();
	const bool seen = now >= seenAt_ || Input::Current().InHand() != Device::Gamepad;
	const bool hammers = IsNew(BusyKeys) && area->asks && openedInGame_ && tapsSince_ <= area->openedAt_;
	if (seen && now >= pressesAt_ && !typing && !hammers && IsNew(PressKeys)) Press(!IsNew(BusyKeys));
	if (!typing && IsNew(LeftKeys)) TurnPage(-1);
	if (!typing && IsNew(RightKeys)) TurnPage(1);
	if (seen && !hammers && IsNew(BackKeys)) Back();
}

// Whoever comes by keys, or has nothing else in hand, sees at once where they are.
void Focus::ArriveAt(FocusArea* area) {
	const bool isNew = area_.Get() != area;
	area_ = area;
	const bool fromAnother = std::exchange(wasOpen_, area != nullptr);  // which may be gone by now
	if (isNew) openedInGame_ = !fromAnother;
	if (!area) return;
	if (isNew && fromAnother && shown_) pressesAt_ = Clock::RealNow() + Opened;
	const bool isHere = selected_ && selected_->IsActive() && selected_->Owner().IsWithin(area->Owner());
	if (shown_ && (!isHere || HasMoreNow(*area))) return Move({0, 0});
	if (!isNew || shown_ || Input::Current().InHand() != Device::Gamepad) return;
	Move({0, 0});
	seenAt_ = Clock::RealNow() + Noticed;
}

// A screen that is still loading has nothing but its way out.
bool Focus::HasMoreNow(const FocusArea& area) {
	if (!waits_ || selected_ != area.back) return waits_ = false;
	if (Reachable().size() < 2) return false;
	waits_ = false;
	selected_ = nullptr;
	return true;
}

void Focus::TurnPage(int right) {
	if (!Area()) return;
	for (const TabRow* row : Area()->Owner().GetAllInChildren<TabRow>()) {
		const RectTransform* rect = RectTransform::Of(dynamic_cast<const Component*>(row)->Owner());
		Selectable* tab = row->Neighbour(rect && rect->IsMirrored() ? -right : right);
		if (!tab) return;
		shown_ = true;
		pressesAt_ = 0;
		Select(tab);
		page_ = row->PageOf(*tab);
		return tab->Press();
	}
}

void Focus::FollowTab(Selectable& opened) {
	if (selected_ && selected_->Owner().Parent() == opened.Owner().Parent()) Select(&opened);
}

// Once it is there.
void Focus::EnterPage() {
	const Ref<Object> page = std::exchange(page_, {});
	if (!page || !shown_ || (suggested_ && suggested_ == selected_)) return;
	std::vector<Selectable*> controls = Reachable();
	std::erase_if(controls, [&](Selectable* each) { return !each->Owner().IsWithin(*page) || OpenTabBeside(*each); });
	if (controls.empty()) return;
	const auto first = std::ranges::find(controls, Area()->first.Get());
	Show(first == controls.end() ? controls.front() : *first);
}

// Whoever holds it as a screen opens was on their way through the city.
void Focus::FollowWay(FocusArea* area) {
	const glm::vec2 way = HeldWay();
	const glm::vec2 before = std::exchange(way_, way);
	if (before == glm::vec2(0)) movesIn_ = area;
	if (way == glm::vec2(0) || !area || movesIn_.Get() != area) return;
	const double now = Clock::RealNow();
	if (way == before && now < moveAgainAt_) return;
	moveAgainAt_ = now + (way == before ? NextRepeats : FirstRepeat);
	seenAt_ = pressesAt_ = 0;  // whoever looks around has seen it
	Move(way);
}

glm::vec2 Focus::HeldWay() const {
	const Input& input = Input::Current();
	glm::vec2 held = input.Value(Control(Stick));
	if (glm::length(held) < 0.5f) held = {0, 0};
	for (const Way& way : Ways) {
		if (input.IsPressed(way.control)) held += way.direction;
	}
	if (held == glm::vec2(0)) return held;
	return std::abs(held.x) > std::abs(held.y) ? glm::vec2(glm::sign(held.x), 0) : glm::vec2(0, glm::sign(held.y));
}

// Also where no screen is open: what is held as one opens was meant for the city.
void Focus::NoteKeys() {
	const auto held = std::exchange(held_, {});
	new_.clear();
	for (const auto keys :
		 std::initializer_list<std::span<const std::string_view>>{NextKeys, PressKeys, LeftKeys, RightKeys, BackKeys}) {
		for (const std::string_view key : keys) {
			if (!Input::Current().IsPressed(key)) continue;
			held_.push_back(key);
			if (std::ranges::find(held, key) == held.end()) new_.push_back(key);
		}
	}
	if (!IsNew(BusyKeys)) return;
	const double now = Clock::RealNow();
	if (now > std::exchange(tappedAt_, now) + Noticed) tapsSince_ = now;
}

bool Focus::IsNew(std::span<const std::string_view> keys) const {
	return std::ranges::find_first_of(new_, keys) != new_.end();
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
	if (!isReachable && (!isHere || direction == glm::vec2(0))) {
		Show(Beginning(controls));
		waits_ = controls.size() == 1;
		return;
	}
	if (isReachable && selected_->TakesMove(direction)) return;

	Selectable* next = Authored(direction);
	if (std::ranges::find(controls, next) == controls.end()) next = Nearest(controls, direction);
	if (!next && !isReachable) next = Beginning(controls);
	if (next)
		Show(next);
	else if (direction.y != 0)
		Scroll(direction.y);
}

// What lies aside counts as further away. Long ones are as near as their nearest part.
Selectable* Focus::Nearest(const std::vector<Selectable*>& controls, const glm::vec2& direction) const {
	const Box from = PlaceOf(*selected_);
	const glm::vec2 along = glm::abs(direction), across = 1.f - along;
	Selectable* best = nullptr;
	float bestCost = 0;
	for (Selectable* control : controls) {
		const Box to = PlaceOf(*control);
		const float ahead = glm::dot(to.Middle() - from.Middle(), direction);
		const glm::vec2 nearest = glm::clamp(from.Middle(), to.from, to.to);
		const float aside = glm::dot(glm::abs(nearest - from.Middle()), across);
		if (control == selected_.Get() || ahead < 1 || aside > ahead * 3) continue;
		const bool isInRow = control->Owner().Parent() == selected_->Owner().Parent() && aside < 1;
		const float gap = ahead - glm::dot(from.Size() + to.Size(), along) * 0.5f;
		const float cost = isInRow ? std::max(gap, 0.f) : ahead + aside * 2;
		if (!best || cost < bestCost) best = control, bestCost = cost;
	}
	return best;
}

Selectable* Focus::Authored(const glm::vec2& direction) const {
	const auto* way = selected_->Get<FocusWay>();
	const RectTransform* rect = RectTransform::Of(selected_->Owner());
	const float onwards = rect && rect->IsMirrored() ? -1.f : 1.f;
	return way && direction.x == onwards ? way->onwards.Get() : nullptr;
}

// Where no control leads further, the text does.
void Focus::Scroll(float up) const {
	constexpr float Step = 120;  // units
	for (ScrollView* view : Area()->Owner().GetAllInChildren<ScrollView>()) {
		const glm::vec2 before = view->Offset();
		const float after = std::clamp(before.y - up * Step, 0.0f, view->Range().y);
		if (view->IsActive() && after != before.y) return view->SetOffset({before.x, after});
	}
}

void Focus::Next() {
	pressesAt_ = 0;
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
	Selectable* before = area->asks ? nullptr : WhereOneWas(controls);
	if (before) return before;
	if (area->first && area->first->IsInteractable()) return area->first;
	const auto find = [&](auto&& holds) {
		const auto found = std::ranges::find_if(controls, holds);
		return found == controls.end() ? nullptr : *found;
	};
	Selectable* best =
		find([&](Selectable* control) { return area->start && control->Owner().IsWithin(*area->start); });
	if (!best) best = find([&](Selectable* control) { return control != area->back.Get(); });
	if (!best) best = controls.front();
	Selectable* open = OpenTabBeside(area->first && area->first->IsActive() ? *area->first : *best);
	return open ? open : best;
}

// The page that is open can't be opened, so its neighbour would come first.
Selectable* Focus::OpenTabBeside(const Selectable& tab) const {
	for (const TabRow* row : Area()->Owner().GetAllInChildren<TabRow>()) {
		Selectable* open = row->Open();
		if (open->IsActive() && open->Owner().Parent() == tab.Owner().Parent()) return open;
	}
	return nullptr;
}

// Back from another screen, or in a list that was filled anew: what is called the same and stands in the same place.
Selectable* Focus::WhereOneWas(const std::vector<Selectable*>& controls) const {
	const FocusArea::Place& left = Area()->left_;
	Selectable* found = nullptr;
	int number = 0;
	for (Selectable* control : controls) {
		if (control->Owner().Name() == left.control && number++ <= left.number) found = control;
	}
	return found;
}

void Focus::NotePlace(FocusArea& area) const {
	area.left_ = {selected_->Owner().Name(), 0};
	for (const Selectable* control : Reachable()) {
		if (control == selected_.Get()) return;
		if (control->Owner().Name() == area.left_.control) ++area.left_.number;
	}
}

void Focus::Press(bool mayAnswer) {
	const bool ready = shown_ && selected_ && selected_->IsInteractable();
	if (!ready && IsOpenTab()) return;
	mayAnswer &= !IsShown();   // or the key was for what is locked
	if (!ready) Move({0, 0});  // first it shows where it is
	if (!ready && !(mayAnswer && selected_ && IsPlainAnswer(*selected_))) return;
	if (!selected_->IsQuick()) pressesAt_ = Clock::RealNow() + Selectable::Accident;
	selected_->Press();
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
	const FocusArea* area = Area();
	const std::vector<Selectable*> controls = Reachable();  // none while a reward is still being revealed
	return area->asks && Clock::RealNow() - area->openedAt_ > Noticed && !control.TakesText() && !controls.empty() &&
		   &control == Beginning(controls);
}

void Focus::Back() {
	const FocusArea* area = Area();
	if (!area) return;
	if (area->back && area->back->IsActive() && area->back->IsInteractable()) return area->back->Press();
	// A message that can only be answered in one way.
	const std::vector<Selectable*> controls = Reachable();
	if (controls.size() == 1) controls.front()->Press();
}

void Focus::TouchedAt(Object* object) {
	shown_ = false;
	seenAt_ = pressesAt_ = 0;
	Select(object ? object->GetInParents<Selectable>() : nullptr);
}

void FocusArea::Enabled() {
	openedAt_ = Clock::RealNow();
	left_ = {};
	Focus::Current().areas_.emplace_back(this);
}

void FocusArea::Disabled() {
	auto& areas = Focus::Current().areas_;
	std::erase_if(areas, [this](const Ref<FocusArea>& area) { return !area || area.Get() == this; });
}

}  // namespace engine
