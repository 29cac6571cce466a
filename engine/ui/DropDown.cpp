/*
 * Lets one of several texts be chosen from rows copied out of a sample. Open builds the rows and
 * takes the focus, a row's button leads through Choose to SetValue, and Close destroys the rows
 * again. The list also closes once the focus leaves this object or the control is disabled.
 */
#include "engine/ui/DropDown.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"

namespace engine {

REGISTER_COMPONENT(DropDown);

void DropDown::Created() {
	if (list) list->SetActive(false);
	if (sample) sample->SetActive(false);
	Localization::Get().OnChanged.Add(this, &DropDown::Show);
}

void DropDown::SetValue(int index) {
	const int before = value;
	SetWithoutNotify(index);
	// Compared after clamping: with three options, going from 2 to 7 stays at 2 and tells nobody.
	if (value != before) OnChanged(value);
}

void DropDown::SetWithoutNotify(int index) {
	// With no options the upper bound is 0, not -1, since std::clamp needs its limits in order.
	value = std::clamp(index, 0, std::max(static_cast<int>(options.size()) - 1, 0));
	Show();
}

void DropDown::Show() {
	if (label && value < static_cast<int>(options.size())) {
		label->SetText(Localization::Get().Text(table, options[static_cast<std::size_t>(value)]));
	}
}

void DropDown::Open() {
	if (open_ || !IsInteractable() || !list || !sample) return;
	open_ = true;
	for (int i = 0; i < static_cast<int>(options.size()); ++i) {
		Object& row = sample->Copy();
		row.SetName(options[static_cast<std::size_t>(i)]);
		row.SetActive(true);
		if (Label* text = row.GetInChildren<Label>(true))
			text->SetText(Localization::Get().Text(table, options[static_cast<std::size_t>(i)]));
		if (Button* button = row.GetInChildren<Button>(true)) button->OnClick.Add(this, [this, i] { Choose(i); });
		rows_.emplace_back(&row);
	}
	list->SetActive(true);
	// Without this, Frame could close the list again at once.
	Focus::Current().Select(this);
}

void DropDown::Choose(int index) {
	// Closed first, so that listeners to OnChanged find the list already shut.
	Close();
	SetValue(index);
}

void DropDown::Close() {
	if (!std::exchange(open_, false)) return;
	if (list) list->SetActive(false);
	for (const Ref<Object>& row : std::exchange(rows_, {})) {
		if (row) row->Destroy();
	}
}

void DropDown::Disabled() {
	Selectable::Disabled();
	Close();
}

void DropDown::Frame() {
	Selectable::Frame();
	const Selectable* selected = Focus::Current().Selected();
	if (open_ && !(selected && selected->Owner().IsWithin(Owner()))) Close();
}

}  // namespace engine
