#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

// Lets the label of its object appear letter by letter, with a breath after a comma.
class TypewriterEffect : public engine::Component {
public:
	// Of all of them, whichever text it was.
	static inline engine::Event<> CompleteTextRevealed;
	static inline engine::Event<char32_t> CharacterRevealed;

	void AnimateText();
	void HideText();
	void TrySkip();
	void Skip(bool quickSkipNeeded);

	bool CurrentlySkipping = false;  // the rest comes faster
	bool FinishedEffect = false;     // all is to be seen, and has been for a moment

protected:
	void Created() override;
	void LateFrame() override;

private:
	void RevealNext();
	void Finish();
	float WaitAfter(char32_t letter) const;
	int LetterCount() const;
	char32_t Letter(int index) const;

	float charactersPerSecond = 20;
	float interpunctuationDelay = 0.5f;  // seconds
	bool quickSkip = false;              // a tap shows the rest at once
	int skipSpeedup = 5;
	float sendDoneDelay = 0.25f;  // seconds

	engine::Ref<engine::Label> text_;
	bool typing_ = false;
	bool fresh_ = false;  // the text was laid out in this frame
	int visible_ = 0;
	float wait_ = 0;  // seconds until the next letter

	BOOST_DESCRIBE_CLASS(TypewriterEffect, (engine::Component), (), (),
						 (charactersPerSecond, interpunctuationDelay, quickSkip, skipSpeedup, sendDoneDelay))
};

}  // namespace game
