#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Button;
class InputField;
class Label;
struct TextEntry;
}  // namespace engine

namespace game {

// Letters on the screen for whoever chooses a text field without a keyboard in hand. Taking one to hand ends it.
class ScreenKeyboard : public engine::Component {
public:
	// The letters of one alphabet, row by row.
	struct Alphabet {
		std::string name;  // on the key that leads to it
		std::vector<std::string> rows;
		bool hasCapitals = false;
		BOOST_DESCRIBE_CLASS(Alphabet, (), (name, rows, hasCapitals), (), ())
	};

	void NextAlphabet();
	void Shift();
	void Space();
	void Erase();
	void Finish();  // as Enter does
	void Close();

protected:
	void Created() override;
	void Frame() override;

private:
	void Open(engine::InputField& field);
	void ShowKeys();
	engine::Button& KeyOf(engine::Object& row, std::size_t place);
	void RepeatErase();
	void Type(const std::string& letters);
	void Enter(const engine::TextEntry& entry);

	engine::Ref<engine::Object> sheet_;
	engine::Ref<engine::Label> typed_;
	engine::Ref<engine::Object> rows_;
	engine::Ref<engine::Object> shift_;
	engine::Ref<engine::Object> space_;
	engine::Ref<engine::Button> nextAlphabet_;
	engine::Ref<engine::Button> erase_;
	engine::Asset<engine::Template> key_;
	std::vector<Alphabet> alphabets_;  // by the order of the languages
	std::string digits_;

	engine::Ref<engine::InputField> field_;
	std::size_t alphabet_ = 0;
	bool capitals_ = false;
	bool replaces_ = false;    // the first key does, what was filled in
	double eraseAgainAt_ = 0;  // real time
	bool erasesOn_ = false;    // for as long as its key is held
	BOOST_DESCRIBE_CLASS(ScreenKeyboard, (engine::Component), (NextAlphabet, Shift, Space, Erase, Finish, Close), (),
						 (sheet_, typed_, rows_, shift_, space_, nextAlphabet_, erase_, key_, alphabets_, digits_))
};

}  // namespace game
