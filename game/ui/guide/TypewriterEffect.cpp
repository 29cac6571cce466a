/*
 * Reveals a label letter by letter on real time, so it also runs while the game's clock stands
 * still. AnimateText arms it, LateFrame counts wait_ down and RevealNext shows a letter and adds
 * the next wait. After the last letter one more delay passes before Finish reports the end.
 */
#include "game/ui/guide/TypewriterEffect.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"

namespace game {

REGISTER_COMPONENT(TypewriterEffect);

void TypewriterEffect::Created() {
	text_ = Get<engine::Label>();
}

int TypewriterEffect::LetterCount() const {
	return text_->LetterCount();
}

char32_t TypewriterEffect::Letter(int index) const {
	return text_->Layout().Text().letters[static_cast<std::size_t>(index)];
}

void TypewriterEffect::AnimateText() {
	FinishedEffect = CurrentlySkipping = false;
	HideText();
	typing_ = fresh_ = true;
	wait_ = 0;
}

void TypewriterEffect::HideText() {
	typing_ = false;
	visible_ = 0;
	if (text_) text_->Reveal(0);
}

void TypewriterEffect::LateFrame() {
	if (!typing_) return;
	// The frame that starts a text doesn't count. Later, time left over carries on: with 0.05
	// seconds to a letter, a frame of 0.12 can show two.
	if (!std::exchange(fresh_, false)) wait_ -= engine::Clock::RealDelta();
	while (typing_ && wait_ < 0.0001f) RevealNext();
	if (visible_ == LetterCount() - 1) CurrentlySkipping = false;
}

void TypewriterEffect::RevealNext() {
	const int count = LetterCount();
	// At least one step even for an empty text, so that it too waits out sendDoneDelay before it
	// finishes.
	if (visible_ >= std::max(count, 1)) return Finish();
	if (visible_ > 0) CharacterRevealed(Letter(visible_ - 1));
	text_->Reveal(++visible_);
	wait_ += visible_ >= count ? sendDoneDelay : WaitAfter(Letter(visible_ - 1));
}

float TypewriterEffect::WaitAfter(char32_t letter) const {
	if (CurrentlySkipping) return 1 / (charactersPerSecond * static_cast<float>(skipSpeedup));
	const bool breathes = std::u32string_view(U"!,-.:;?،؛؟").find(letter) != std::u32string_view::npos;
	return breathes ? interpunctuationDelay : 1 / charactersPerSecond;
}

void TypewriterEffect::Finish() {
	typing_ = false;
	FinishedEffect = true;
	CompleteTextRevealed();
}

void TypewriterEffect::TrySkip() {
	if (typing_ && visible_ != LetterCount() - 1) Skip(true);
}

void TypewriterEffect::Skip(bool quickSkipNeeded) {
	if (CurrentlySkipping) return;
	CurrentlySkipping = true;
	// Follows the flag, so WaitAfter gives the fast pace: 1 / (20 * 5) = 0.01 seconds by default,
	// in place of up to 0.5.
	wait_ = std::min(wait_, WaitAfter(U' '));  // no breath is waited out
	if (!quickSkip || !quickSkipNeeded) return;
	visible_ = LetterCount();
	text_->Reveal(visible_);
	Finish();
}

}  // namespace game
