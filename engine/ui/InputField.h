#pragma once

#include "engine/ui/Selectable.h"

namespace engine {

class Label;
struct TextEntry;

// A line that the player types into.
class InputField : public Selectable, public ClickHandler, public DragHandler {
public:
	// A code has capital letters and digits.
	enum class Content { Anything, WholeNumber, Code, Letters, Password };
	static inline Event<InputField&> Begun;  // somebody wants to type here
	Event<const std::string&> OnChanged;
	Event<const std::string&> OnSubmitted;  // with Enter

	InputField() { quick = true; }  // a tap may only lead to another letter

	const std::string& Text() const { return text; }
	void SetText(std::string_view value);
	void SetWithoutNotify(std::string_view value);
	bool TakesNumbers() const { return content == Content::WholeNumber; }
	bool TakesCodes() const { return content == Content::Code; }  // capital Latin letters and digits
	// What is typed next takes the place of all that stands here.
	void SelectAll();
	bool HasSelection() const { return caret_ != anchor_; }
	// As if it had been typed here.
	void Enter(const TextEntry& entry);

	void Press() override;
	bool TakesText() const override { return edited_; }
	bool TakesMove(const glm::vec2& direction) override { return edited_ && direction.x != 0; }
	void Deselected() override;
	void PointerClick(const PointerEvent& event) override;
	void Dragged(const PointerEvent& event) override;

protected:
	void Created() override;
	void Disabled() override;

private:
	void Typed(const TextEntry& entry);
	void Key(const TextEntry& entry);
	void Insert(std::u32string_view letters);
	void Remove(std::size_t from, std::size_t to);
	void MoveTo(std::size_t place, bool selecting);
	void KeepCaretInSight();
	void Changed();
	void Show();
	std::size_t LetterAt(const glm::vec2& place) const;

	std::string text;
	Content content = Content::Anything;
	int mostLetters = 0;
	Ref<Label> label;
	Ref<Label> placeholder;  // to be seen while there is nothing else

	bool edited_ = false;
	std::u32string letters_;
	std::u32string composing_;
	std::size_t caret_ = 0;
	std::size_t anchor_ = 0;  // the other end of what is selected
	double caretSince_ = 0;

	friend class Caret;
	BOOST_DESCRIBE_CLASS(InputField, (Selectable), (), (), (text, content, mostLetters, label, placeholder))
};
BOOST_DESCRIBE_ENUM(InputField::Content, Anything, WholeNumber, Code, Letters, Password)

}  // namespace engine
