#pragma once

#include "engine/text/TextLayout.h"
#include "engine/ui/Box.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Theme.h"

namespace engine {

// A text in a style of the theme. It may hold tags for colours, weight and sprites (see Markup.h).
class Label : public Graphic {
public:
	const std::string& Text() const { return text; }
	void SetText(std::string_view value);
	void SetStyle(std::string_view name) { style = StyleChoice<TextStyle>(name); }
	// In the canvas's units; 0 for that of the style.
	float Size() const;
	void SetSize(float value) { size = value; }
	void SetStruck(bool on) { struck = on; }  // a line through it: done with
	bool IsStruck() const { return struck; }
	Anchor Alignment() const { return alignment; }
	void SetAlignment(Anchor value) { alignment = value; }
	// The direction of texts that no letter gives one, and of whole texts in the player's language.
	void SetDirection(TextDirection value) { direction = value; }

	// Shows tags as they stand: for what people type.
	void SetPlain() { tags = false; }

	// How many letters are to be seen; all of them when less than 0.
	int LetterCount() const;
	void Reveal(int letters) { revealed = letters; }
	int Revealed() const { return revealed; }

	// With its lines as they stand in a rectangle of the label's present size, in ems of ShownSize.
	const TextLayout& Layout() const;
	float ShownSize() const { return Layout(), shownSize_; }
	// Where the text begins: the left end of a line's baseline, from the rectangle's lower left corner.
	glm::vec2 LineStart(std::size_t line) const;

	void Paint(Painter& painter, RectTransform& rect) override;
	float Overhang() override;
	float ContentWidth() override;
	float ContentHeight(float width) override;

protected:
	Colour StyleColour() const override;

private:
	const TextStyle& Style() const;
	const TextLayout& Shaped() const;
	void Fit(const glm::vec2& room) const;
	void PaintMarks(Painter& painter, float alpha) const;
	void PaintGlyphs(Painter& painter, const Colour& colour, float outline, bool mirrored) const;

	std::string text;
	StyleChoice<TextStyle> style{"body"};
	float size = 0;
	std::optional<bool> bold;
	bool struck = false;
	Anchor alignment = Anchor::Left;
	bool wrap = true;
	int mostLines = 0;       // what doesn't fit ends in an ellipsis; 0 for as many as it takes
	float smallestSize = 0;  // shrinks down to this to fit its rectangle, then ends in an ellipsis; 0: never
	bool tags = true;
	int revealed = -1;
	TextDirection direction = TextDirection::Auto;

	mutable TextLayout layout_;
	mutable std::string layoutOf_;
	mutable bool layoutBold_ = false;
	mutable TextDirection layoutDirection_ = TextDirection::Auto;
	mutable bool shaped_ = false;
	mutable float shownSize_ = 0;
	mutable glm::vec2 fittedTo_{-1, -1};
	mutable float fittedSize_ = 0;

	BOOST_DESCRIBE_CLASS(Label, (Graphic), (), (),
						 (text, style, size, bold, struck, alignment, wrap, mostLines, smallestSize, tags, revealed,
						  direction))
};

}  // namespace engine
