/*
 * Leads the player through a Conversation line by line. StartConversation takes hold of the
 * Controls and shows the box, and a short routine says the first line; from then on Tap or other
 * callers of NextDialog move currentDialogIndex forward. Spoken lines go through ApplyDialogData,
 * the player's own through ShowReply, until the index passes the last line and the Controls are
 * let go. Meanwhile Murmur gives the revealed letters a voice.
 */
#include "game/ui/guide/DialogManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Selectable.h"
#include "game/player/controls/Controls.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/SoundManager.h"
#include "game/ui/guide/DialogUI.h"
#include "game/ui/guide/TypewriterEffect.h"

namespace game {

REGISTER_COMPONENT(DialogManager);

namespace {

constexpr float TapPause = 0.25f;  // seconds
constexpr int LettersInSyllable = 3;

}  // namespace

void DialogManager::Created() {
	SoundHandler& sounds = Owner().GetOrAdd<SoundHandler>();
	sounds.Initialize(*this, SoundInitializer::UISounds);
	sounds.AddSounds(SoundInitializer::followerSounds);
	TypewriterEffect::CharacterRevealed.Add(this, &DialogManager::Murmur);
}

void DialogManager::StartConversation(const Conversation& newConversation) {
	// Only the address is kept, so the conversation must outlive its playing.
	played_ = &newConversation;
	touchDelayTimer = TapPause;
	currentDialogIndex = 0;
	dialogBox->ChanegSpeakerImage(played_->GetCurrentSpeakerSprite(0));
	Owner().SetActive(true);
	Controls::Current().Hold(*this);
	OpenDialog();
	if (playerButton) playerButton->SetActive(false);
	Run(SayFirstLine());
	OnSoundEmitted(Sounds::PaperRollUI);
}

engine::Routine DialogManager::SayFirstLine() {
	co_await engine::RealSeconds(0.1);
	// If NextDialog has moved on during the wait, the first line must not overwrite the later one.
	if (currentDialogIndex == 0) ApplyDialogData();
}

bool DialogManager::IsOver() const {
	return !played_ || currentDialogIndex >= played_->LineCount();
}

void DialogManager::ApplyDialogData() {
	if (IsOver()) return;
	dialogBox->ChanegSpeakerImage(played_->GetCurrentSpeakerSprite(currentDialogIndex));
	Sounds sound{};
	if (played_->PlaySound(currentDialogIndex, sound)) OnSoundEmitted(sound);
	// Reset before the text changes, so that the new line's first letter sounds at once.
	lettersToSyllable_ = 0;
	dialogBox->ChangeText(played_->GetCurrentDialogText(currentDialogIndex));
}

void DialogManager::NextDialog() {
	if (IsOver()) return;
	// With three lines the indices are 0 to 2; the third call makes it 3, which ends the
	// conversation. Further calls return at the top, so the end is reported once.
	++currentDialogIndex;
	if (playerButton && playerButton->IsActive()) {
		playerButton->SetActive(false);
		LeadKeysTo(dialogBox->Owner());
	}
	if (IsOver()) {
		// Let go before the end is reported, so that a conversation started from there can hold
		// the Controls anew.
		Controls::Current().LetGo(*this);
		engine::Log::Info("Reached end");
		OnDialogFinished();
		return;
	}
	played_->IsReply(currentDialogIndex) ? ShowReply() : ApplyDialogData();
	OnSoundEmitted(Sounds::PaperRollUI);
}

void DialogManager::ShowReply() {
	if (playerButton) {
		playerButton->SetActive(true);
		LeadKeysTo(*playerButton);
	}
	dialogBox->ShowText(played_->GetCurrentDialogText(currentDialogIndex));
}

// Also after a tap, or the next key would press what was tapped.
void DialogManager::LeadKeysTo(engine::Object& control) {
	auto* keys = Get<engine::FocusArea>();
	if (!keys) return;
	keys->first = control.Get<engine::Selectable>();
	engine::Focus::Current().Select(keys->first);
}

// --- taps

void DialogManager::Frame() {
	// Real time, so taps still work while the game's clock stands still.
	touchDelayTimer = std::max(touchDelayTimer - engine::Clock::RealDelta(), 0.0f);
	const bool leadsOn = !disableTouchSkip && !IsOver() && !played_->IsReply(currentDialogIndex) && dialogBox->IsSaid();
	if (turnsPage) turnsPage->SetActive(leadsOn);
}

void DialogManager::Tap() {
	if (disableTouchSkip || touchDelayTimer > 0) return;
	touchDelayTimer = TapPause;
	if (IsOver()) return engine::Log::Info("Close dialog");
	// A tap never passes a reply; that takes another call of NextDialog. On a spoken line it moves
	// on only if SkipDialog returns true.
	if (!played_->IsReply(currentDialogIndex) && dialogBox->SkipDialog()) NextDialog();
}

// --- the voice

// Nobody speaks a language here: a syllable for every few letters, and a breath where the text takes one.
void DialogManager::Murmur(char32_t) {
	if (!voice || IsOver() || played_->IsReply(currentDialogIndex)) return;
	const DialogSpeaker& speaker = played_->Speaker(currentDialogIndex);
	const bool muted = !SoundManager::Instance || SoundManager::Instance->muteSound;
	// The counter is tested last, so letters without a voice don't count. From 0 the first letter
	// sounds and sets it to 2; the next two find 2 and 1 and stay silent, so letters 1, 4 and 7
	// sound.
	if (speaker.murmur.empty() || muted || lettersToSyllable_-- > 0) return;
	lettersToSyllable_ = LettersInSyllable - 1;
	// A small random shift keeps repeated syllables from sounding alike: a pitch of 1 becomes 0.9
	// to 1.12.
	voice->SetPitch(speaker.pitch * engine::Random::Range(0.9f, 1.12f));
	voice->PlayOneShot(*engine::Random::Pick(speaker.murmur));
}

// --- the box

void DialogManager::OpenDialog() {
	if (engine::Object* parent = dialogBox->Owner().Parent()) parent->SetActive(true);
}

void DialogManager::SetPosition(const glm::vec2& dialogPosition) {
	engine::RectTransform::Of(dialogBox->Owner())->SetAnchoredPosition(dialogPosition);
}

void DialogManager::EnableBackground(bool enabled) {
	// Switched off, the picture stays active and is merely fully transparent.
	if (backgroundImage) backgroundImage->SetColour(engine::Colour{0, 0, 0, enabled ? 0.7f : 0});
}

}  // namespace game
