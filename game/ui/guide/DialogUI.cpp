/*
 * Types one spoken line into the box through the typewriter that sits with the label, and reads
 * from it whether the line is done. ChangeText starts a line, SkipDialog hurries it until IsSaid
 * holds, and ShowText goes around the typing.
 */
#include "game/ui/guide/DialogUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/ui/guide/TypewriterEffect.h"

namespace game {

REGISTER_COMPONENT(DialogUI);

void DialogUI::Created() {
	typewriter_ = text->Owner().GetInChildren<TypewriterEffect>(true);
}

bool DialogUI::IsSaid() const {
	return typewriter_->FinishedEffect;
}

bool DialogUI::SkipDialog() {
	if (IsSaid()) return true;
	typewriter_->TrySkip();
	return false;
}

void DialogUI::ChanegSpeakerImage(const engine::Sprite* sprite) {
	if (sprite)
		speaker->SetSprite(*sprite);
	else
		speaker->Owner().SetActive(false);
}

void DialogUI::ChangeText(const std::string& dialog) {
	typewriter_->TrySkip();
	typewriter_->HideText();
	text->SetKey(dialog);
	if (text->HasVariable("Name") && GameManager::Instance)
		text->SetVariable("Name", PlayFabLogin::GetPlayerName(PlayerData::Current().playerName));
	typewriter_->AnimateText();
}

void DialogUI::ShowText(const std::string& dialog) {
	// Typing has to stop first, or the next letter would cut the line short again. FinishedEffect
	// stays as it was, so IsSaid still answers for the last typed line.
	typewriter_->HideText();
	text->SetKey(dialog);
	text->Get<engine::Label>()->Reveal(-1);
}

}  // namespace game
