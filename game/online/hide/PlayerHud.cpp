/*
 * Redraws the signs, words and rest covers of the two skills in each frame. Without a hunter of
 * the player's own it shows the hider's pair, with no rest at all.
 */
#include "game/online/hide/PlayerHud.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/online/hide/HunterController.h"

namespace game::PropHunt {

REGISTER_COMPONENT(PlayerHud);

void PlayerHud::Frame() {
	const HunterController* hunter = HunterController::Own();
	firstSign->SetSprite(hunter ? "hand" : "clothes");
	secondSign->SetSprite(hunter ? "eye" : "refresh");
	firstText->SetKey(hunter ? "HideCatch" : "HideChange");
	secondText->SetKey(hunter ? "HideListen" : "HideTurn");
	Update(*firstAbility, *firstAbilityNum, hunter ? hunter->AttackPart() : 0, hunter ? hunter->AttackSkill : 0);
	Update(*secondAbility, *secondAbilityNum, hunter ? hunter->RadarPart() : 0, hunter ? hunter->RadarSkill : 0);
}

void PlayerHud::Update(engine::Picture& rest, engine::Label& number, float part, float seconds) {
	rest.Owner().SetActive(part > 0);
	rest.SetFillAmount(part);
	// Under half a second it stays blank, so a 0 is never written: 0.5 gives 1, 0.4 nothing.
	number.SetText(seconds >= 0.5f ? std::to_string(std::lround(seconds)) : "");
}

}  // namespace game::PropHunt
