#include "game/ui/widgets/ScreenKeyboard.h"

#include <algorithm>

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

void ScreenKeyboard::Created() {
	engine::InputField::Begun.Add(this, &ScreenKeyboard::Open);
}

void ScreenKeyboard::Open(engine::InputField& field) {
	if (engine::Input::Current().InHand() == engine::Device::Keyboard) return;
	field_ = &field;
	alphabet_ = static_cast<std::size_t>(engine::Localization::Get().SelectedIndex());
	if (field.TakesCodes())
		alphabet_ =
			static_cast<std::size_t>(std::ranges::find_if(alphabets_, &Alphabet::hasCapitals) - alphabets_.begin());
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
		const engine::Ref<engine::InputField> field = field_;
		Close();
		return field->Press();
	}
	typed_->SetText(field_->Text());
	typed_->SetStyle(replaces_ ? "link" : "strong");
}

// --- the keys

void ScreenKeyboard::ShowKeys() {
	keys_.Clear();
	const Alphabet& alphabet = alphabets_[alphabet_];
	std::vector<std::string> rows{digits_};
	if (!field_->TakesNumbers()) rows.insert(rows.end(), alphabet.rows.begin(), alphabet.rows.end());
	for (std::size_t row = 0; row < rows_->Children().size(); ++row) {
		engine::Object& line = *rows_->Children()[row];
		line.SetActive(row < rows.size());
		if (row >= rows.size()) continue;
		for (const char32_t letter : engine::ToLetters(rows[row])) {
			const bool isCapital = (capitals_ || field_->TakesCodes()) && letter >= U'a' && letter <= U'z';
			const char32_t typed = isCapital ? letter - U'a' + U'A' : letter;
			const std::string shown = engine::FromLetters({&typed, 1});
			engine::Button& key = keys_.Add(*key_, &line);
			key.Owner().GetInChildren<engine::Label>()->SetText(shown);
			key.OnClick.Add(this, [this, shown] { Type(shown); });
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
	if (std::exchange(capitals_, false)) ShowKeys();
}

void ScreenKeyboard::Enter(const engine::TextEntry& entry) {
	if (!field_) return;
	if (std::exchange(replaces_, false)) field_->SelectAll();
	field_->Enter(entry);
}

void ScreenKeyboard::Space() {
	Type(" ");
}

void ScreenKeyboard::Erase() {
	Enter({engine::TextEntry::Kind::Key, "backspace"});
}

void ScreenKeyboard::Finish() {
	const engine::Ref<engine::InputField> field = field_;
	Close();
	if (field) field->Enter({engine::TextEntry::Kind::Key, "enter"});
}

}  // namespace game
