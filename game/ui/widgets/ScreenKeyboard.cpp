/*
 * Types into the text field begun last, unless a keyboard is in hand. Open notes the field, picks
 * an alphabet and has ShowKeys lay out the keys; what they type goes through Type and Enter into
 * the field. Each frame the sheet closes if the field is gone or a keyboard is taken up; otherwise
 * a held erase key repeats and the field's text is copied to the sheet.
 */
#include "game/ui/widgets/ScreenKeyboard.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/text/Localization.h"
#include "engine/text/Markup.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"

namespace game {

REGISTER_COMPONENT(ScreenKeyboard);

namespace {

const engine::TextEntry Backspace{engine::TextEntry::Kind::Key, "backspace"};

}  // namespace

void ScreenKeyboard::Created() {
	engine::InputField::Begun.Add(this, &ScreenKeyboard::Open);
}

void ScreenKeyboard::Open(engine::InputField& field) {
	if (engine::Input::Current().InHand() == engine::Device::Keyboard) return;
	field_ = &field;
	alphabet_ = static_cast<std::size_t>(engine::Localization::Get().SelectedIndex());
	// Codes use the first alphabet with capitals, whatever the language. There must be one, or the
	// index lies past the end.
	if (field.TakesCodes())
		alphabet_ =
			static_cast<std::size_t>(std::ranges::find_if(alphabets_, &Alphabet::hasCapitals) - alphabets_.begin());
	// A selection is remembered here and made again at the first entry. Such a field, like an
	// empty one, begins with a capital.
	replaces_ = field.HasSelection();
	capitals_ = field.Text().empty() || replaces_;
	sheet_->SetActive(true);
	ShowKeys();
}

void ScreenKeyboard::Close() {
	sheet_->SetActive(false);
	field_ = nullptr;
}

void ScreenKeyboard::Frame() {
	if (!sheet_->IsSwitchedOn()) return;
	if (!field_ || !field_->IsActive()) return Close();
	if (engine::Input::Current().InHand() == engine::Device::Keyboard) {
		// Close forgets field_, so it is kept here to be pressed afterwards.
		const engine::Ref<engine::InputField> field = field_;
		Close();
		return field->Press();
	}
	RepeatErase();
	typed_->SetText(field_->Text());
	typed_->SetStyle(replaces_ ? "link" : "strong");
}

// --- the keys

// The same keys get other letters: a second thumb may be on one of them already.
void ScreenKeyboard::ShowKeys() {
	const Alphabet& alphabet = alphabets_[alphabet_];
	// Digits are the first row of every layout, and the only one for a field that takes numbers.
	std::vector<std::string> rows{digits_};
	if (!field_->TakesNumbers()) rows.insert(rows.end(), alphabet.rows.begin(), alphabet.rows.end());
	for (std::size_t row = 0; row < rows_->Children().size(); ++row) {
		engine::Object& line = *rows_->Children()[row];
		line.SetActive(row < rows.size());
		if (row >= rows.size()) continue;
		const std::u32string letters = engine::ToLetters(rows[row]);
		// Up to the longer of both, so that lacking keys are spawned and spare ones hidden: 7
		// letters on 10 keys hide the last 3.
		for (std::size_t i = 0; i < std::max(letters.size(), line.Children().size()); ++i) {
			engine::Object& key = KeyOf(line, i).Owner();
			key.SetActive(i < letters.size());
			if (i >= letters.size()) continue;
			// Only a to z are raised; other letters stay as the alphabet lists them.
			const bool isCapital = (capitals_ || field_->TakesCodes()) && letters[i] >= U'a' && letters[i] <= U'z';
			const char32_t typed = isCapital ? letters[i] - U'a' + U'A' : letters[i];
			key.GetInChildren<engine::Label>()->SetText(engine::FromLetters({&typed, 1}));
		}
	}
	const bool hasLetters = !field_->TakesNumbers() && !field_->TakesCodes();
	shift_->SetActive(hasLetters && alphabet.hasCapitals);
	space_->SetActive(hasLetters);
	nextAlphabet_->Owner().SetActive(hasLetters);
	if (!hasLetters) return;
	nextAlphabet_->Owner().GetInChildren<engine::Label>()->SetText(
		alphabets_[(alphabet_ + 1) % alphabets_.size()].name);
}

engine::Button& ScreenKeyboard::KeyOf(engine::Object& row, std::size_t place) {
	// ShowKeys counts places upwards, so a place without a key is the next one after the last.
	if (place < row.Children().size()) return *row.Children()[place]->Get<engine::Button>();
	auto& key = key_->Spawn<engine::Button>(&row);
	// The label is read at the press, not now, so a key that was given another letter types the
	// new one.
	key.OnClick.Add(this, [this, letter = key.Owner().GetInChildren<engine::Label>()] { Type(letter->Text()); });
	return key;
}

void ScreenKeyboard::NextAlphabet() {
	alphabet_ = (alphabet_ + 1) % alphabets_.size();
	ShowKeys();
}

void ScreenKeyboard::Shift() {
	capitals_ = !capitals_;
	ShowKeys();
}

void ScreenKeyboard::Type(const std::string& letters) {
	Enter({engine::TextEntry::Kind::Text, letters});
	// A capital lasts for one entry; the keys are relabelled only if it was on.
	if (std::exchange(capitals_, false)) ShowKeys();
}

void ScreenKeyboard::Enter(const engine::TextEntry& entry) {
	if (!field_) return;
	// Erasing comes through here too, so as the first key it meets the whole text selected.
	if (std::exchange(replaces_, false)) field_->SelectAll();
	field_->Enter(entry);
}

void ScreenKeyboard::Space() {
	Type(" ");
}

void ScreenKeyboard::Erase() {
	// Lifting the finger isn't one more.
	if (!std::exchange(erasesOn_, false)) Enter(Backspace);
}

void ScreenKeyboard::RepeatErase() {
	constexpr double FirstRepeat = 0.45, NextRepeats = 0.07;  // seconds
	const double now = engine::Clock::RealNow();
	// While the key is up, the deadline moves along with the clock. Last seen up at 10.00 s, it
	// erases from 10.45 s on and then at most every 0.07 s.
	if (!erase_->IsPressed()) {
		erasesOn_ = false;
		eraseAgainAt_ = now + FirstRepeat;
	} else if (now >= eraseAgainAt_) {
		erasesOn_ = true;
		eraseAgainAt_ = now + NextRepeats;
		Enter(Backspace);
	}
}

void ScreenKeyboard::Finish() {
	// Kept before Close forgets it: the sheet is away by the time the field gets its enter.
	const engine::Ref<engine::InputField> field = field_;
	Close();
	if (field) field->Enter({engine::TextEntry::Kind::Key, "enter"});
}

}  // namespace game
