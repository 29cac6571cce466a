/*
 * Edits one line of text. Press starts editing and Deselected ends it; in between, text entries
 * from Input pass through Typed and Enter to Insert, Remove or MoveTo. The letters are held as
 * code points in letters_, and text is the encoded copy that listeners get, so both have to change
 * together. The selection runs between anchor_ and caret_, in either order, and is empty where
 * they are equal. Text still being composed stays in composing_ and only joins the label, at the
 * caret.
 */
#include "engine/ui/InputField.h"

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/Painter.h"
#include "engine/ui/RectTransform.h"
#include "engine/window/Clipboard.h"

namespace engine {

// The blinking line where the next letter goes, and the ground of what is selected. Lies on the label's object.
class Caret : public Graphic {
public:
	Ref<InputField> field;
	void Paint(Painter& painter, RectTransform& rect) override;
	BOOST_DESCRIBE_CLASS(Caret, (Graphic), (field), (), ())
};

namespace {

// Digits as an Arabic or Persian keyboard has them, and small letters, mean the same in numbers and codes.
char32_t WithoutScript(char32_t letter) {
	// Each is the zero of ten digits in a row, so U+0663 is three past U+0660 and becomes '3'.
	for (const char32_t zero : {U'\u0660', U'\u06F0'}) {
		if (letter >= zero && letter <= zero + 9) return U'0' + (letter - zero);
	}
	return letter >= U'a' && letter <= U'z' ? letter - U'a' + U'A' : letter;
}

}  // namespace

REGISTER_COMPONENT(InputField);
REGISTER_COMPONENT(Caret);

void Caret::Paint(Painter& painter, RectTransform& rect) {
	if (!field || !field->edited_) return;
	const Label& label = *field->label;
	const TextLayout& layout = label.Layout();
	const float size = label.ShownSize();
	const glm::vec2 corner = rect.Rect().from;
	const glm::vec2 start = corner + label.LineStart(0);
	// The layout is measured at size 1, so its places are scaled to the size shown.
	const auto at = [&](std::size_t letter) { return start.x + layout.PlaceOf(letter) * size; };
	const float low = start.y - 0.25f * size, high = start.y + 0.95f * size;
	const Colour colour = label.GetColour();
	if (field->caret_ != field->anchor_) {
		const float a = at(field->caret_), b = at(field->anchor_);
		painter.DrawBox({{std::min(a, b), low}, {std::max(a, b), high}}, colour.WithAlpha(0.2f), 4);
	}
	// Visible for the first 0.55 of each second since caretSince_. Typing and moving reset that
	// time, so the caret shows at once where it has gone.
	if (std::fmod(Clock::RealNow() - field->caretSince_, 1.0) < 0.55) {
		// Show puts the composed text in at caret_, so the line stands behind it.
		const float x = at(field->caret_ + field->composing_.size());
		painter.DrawBox({{x - 1.5f, low}, {x + 1.5f, high}}, colour, 1.5f);
	}
}

void InputField::Created() {
	// Every field hears all the text; Typed lets through only what comes while this one is edited.
	Input::Current().OnText.Add(this, &InputField::Typed);
	if (label) {
		label->SetPlain();
		label->Owner().Add<Caret>().field = this;
	}
	// Brings the initial text within mostLetters and onto the label, without OnChanged.
	SetWithoutNotify(text);
}

void InputField::SetText(std::string_view value) {
	const std::string before = text;
	SetWithoutNotify(value);
	if (text != before) OnChanged(text);
}

void InputField::SetWithoutNotify(std::string_view value) {
	// Read before text is overwritten, since Created passes text itself.
	letters_ = ToLetters(value);
	// Counted in code points, not bytes; 0 means no limit.
	if (mostLetters > 0 && letters_.size() > static_cast<std::size_t>(mostLetters))
		letters_.resize(static_cast<std::size_t>(mostLetters));
	caret_ = anchor_ = letters_.size();
	text = FromLetters(letters_);
	Show();
}

void InputField::SelectAll() {
	anchor_ = 0;
	caret_ = letters_.size();
}

void InputField::Press() {
	if (!IsInteractable()) return;
	// Selecting comes first: it deselects the field that was edited before, which ends its
	// editing.
	Focus::Current().Select(this);
	const bool begins = !std::exchange(edited_, true);
	caretSince_ = Clock::RealNow();
	Show();
	if (begins) Begun(*this);
}

void InputField::Deselected() {
	composing_.clear();
	if (!std::exchange(edited_, false)) return;
	// Drops the selection but leaves the caret where it was.
	anchor_ = caret_;
	Show();
}

void InputField::Disabled() {
	Selectable::Disabled();
	Deselected();
}

void InputField::PointerClick(const PointerEvent& event) {
	// Asked before Press sets edited_. If SelectAll was called beforehand, the first tap keeps the
	// selection, and the next letter typed replaces it all.
	const bool replaces = !edited_ && HasSelection();
	Press();
	if (edited_ && !replaces) MoveTo(LetterAt(event.place), false);
}

void InputField::Dragged(const PointerEvent& event) {
	if (!edited_) Press();
	if (edited_) MoveTo(LetterAt(event.place), true);
}

std::size_t InputField::LetterAt(const glm::vec2& place) const {
	if (!label) return letters_.size();
	const TextLayout& layout = label->Layout();
	const float size = label->ShownSize(), before = label->LineStart(0).x;
	const float x = (label->Rect().FromScreen(place).x - before) / size;
	// Whoever taps where the field is empty wants to write on, on whichever side that is.
	const float after = RectTransform::Of(label->Owner())->Size().x - before - layout.NaturalWidth() * size;
	if (before > after ? x < 0 : x > layout.NaturalWidth()) return letters_.size();
	// The layout may also hold composed letters, which letters_ doesn't have.
	return std::min(layout.LetterAt(x, 0), letters_.size());
}

void InputField::Typed(const TextEntry& entry) {
	if (edited_) Enter(entry);
}

void InputField::Enter(const TextEntry& entry) {
	caretSince_ = Clock::RealNow();
	switch (entry.kind) {
		case TextEntry::Kind::Text:
			// Emptied before Insert, or the label would show the composed text beside the final
			// one.
			composing_.clear();
			Insert(ToLetters(entry.text));
			break;
		case TextEntry::Kind::Composing:
			composing_ = ToLetters(entry.text);
			Show();
			break;
		case TextEntry::Kind::Key: Key(entry); break;
	}
}

void InputField::Key(const TextEntry& entry) {
	const std::string& key = entry.text;
	const std::size_t low = std::min(caret_, anchor_), high = std::max(caret_, anchor_);
	const bool fromRight = label && label->Layout().ReadsFromRight();
	const bool forward = key == (fromRight ? "leftArrow" : "rightArrow");
	if (key == "backspace") {
		// Without a selection it takes the letter before the caret. At the very start both ends
		// are 0 and Remove does nothing.
		Remove(low < high ? low : low - (low > 0), high);
	} else if (key == "delete") {
		Remove(low, low < high ? high : std::min(high + 1, letters_.size()));
	} else if (key == "leftArrow" || key == "rightArrow") {
		const std::size_t next = forward ? std::min(caret_ + 1, letters_.size()) : caret_ - (caret_ > 0);
		// Without shift, an arrow leaves a selection at its edge instead of taking a step: from 2
		// to 5, forward goes to 5 and back to 2.
		MoveTo(low < high && !entry.shift ? (forward ? high : low) : next, entry.shift);
	} else if (key == "home") {
		MoveTo(0, entry.shift);
	} else if (key == "end") {
		MoveTo(letters_.size(), entry.shift);
	} else if (key == "enter" || key == "numpadEnter") {
		Deselected();  // first: whoever refuses the text lets the player type on
		OnSubmitted(text);
	} else if (entry.control && key == "a") {
		SelectAll();
	} else if (entry.control && (key == "c" || key == "x")) {
		// A password is neither copied nor cut.
		if (content != Content::Password && low < high) {
			Clipboard::Set(FromLetters(std::u32string_view(letters_).substr(low, high - low)));
			if (key == "x") Remove(low, high);
		}
	} else if (entry.control && key == "v") {
		// Pasted text goes through the same filter and limit as typed text.
		Insert(ToLetters(Clipboard::Text()));
	}
}

void InputField::MoveTo(std::size_t place, bool selecting) {
	caret_ = place;
	if (!selecting) anchor_ = place;
	caretSince_ = Clock::RealNow();
	KeepCaretInSight();
}

// A long text moves under its window.
void InputField::KeepCaretInSight() {
	RectTransform* line = label ? RectTransform::Of(label->Owner()) : nullptr;
	if (!line) return;
	const TextLayout& layout = label->Layout();
	const float size = label->ShownSize(), room = line->Size().x;
	const float caret = label->LineStart(0).x + layout.PlaceOf(caret_ + composing_.size()) * size;
	float shift = 0;
	if (room > 0 && layout.NaturalWidth() * size > room) {  // it has no room before it is laid out
		const float before = line->AnchoredPosition().x * (line->IsMirrored() ? -1 : 1);
		// Moves no further than it must. With room 100 and the caret at 130, a shift of 0 becomes
		// -30; back at 50 it stays -30, and at 20 it becomes -20.
		shift = std::clamp(before, -caret, room - caret);
	}
	// A mirrored line counts its position the other way, so the sign turned on reading is turned
	// back here.
	line->SetAnchoredPosition({line->IsMirrored() ? -shift : shift, line->AnchoredPosition().y});
}

void InputField::Insert(std::u32string_view typed) {
	std::u32string fitting;
	const bool isExact = content == Content::WholeNumber || content == Content::Code;
	for (char32_t letter : typed) {
		if (isExact) letter = WithoutScript(letter);
		const bool digit = letter >= U'0' && letter <= U'9';
		if (letter < U' ' || letter == 0x7F) continue;
		if (content == Content::WholeNumber && !digit) continue;
		if (content == Content::Code && !digit && (letter < U'A' || letter > U'Z')) continue;
		// Beyond ASCII every letter passes. The check for 0x80 also keeps std::isalpha within the
		// range it accepts.
		if (content == Content::Letters && letter < 0x80 && !digit && !std::isalpha(static_cast<int>(letter))) continue;
		fitting.push_back(letter);
	}
	// Nothing fits, so the selection stays; Show still takes composed text off the label.
	if (fitting.empty()) return Show();
	const std::size_t low = std::min(caret_, anchor_);
	// The selection goes before the limit is applied, so that its room can be used again.
	letters_.erase(low, std::max(caret_, anchor_) - low);
	// With a limit of 8 and 6 letters left, only the first 2 of 5 typed ones go in. The inner
	// minimum keeps the unsigned subtraction from wrapping.
	if (mostLetters > 0)
		fitting.resize(std::min(fitting.size(), static_cast<std::size_t>(mostLetters) -
													std::min(letters_.size(), static_cast<std::size_t>(mostLetters))));
	letters_.insert(low, fitting);
	caret_ = anchor_ = low + fitting.size();
	Changed();
}

void InputField::Remove(std::size_t from, std::size_t to) {
	// So a key at either end of the text doesn't raise OnChanged.
	if (from == to) return;
	letters_.erase(from, to - from);
	caret_ = anchor_ = from;
	Changed();
}

void InputField::Changed() {
	// Set before OnChanged, so that listeners reading the field find the new text.
	text = FromLetters(letters_);
	Show();
	OnChanged(text);
}

void InputField::Show() {
	if (placeholder) placeholder->Owner().SetActive(letters_.empty() && composing_.empty());
	if (!label) return;
	// One dot for each letter, so places in the label still match those in letters_.
	std::u32string shown = content == Content::Password ? std::u32string(letters_.size(), U'•') : letters_;
	shown.insert(caret_, composing_);
	label->SetText(FromLetters(shown));
	// Only after SetText, because it measures the label's new layout.
	KeepCaretInSight();
}

}  // namespace engine
