/*
 * Puts one upgrade track on the screen from the State it is given: level, needs, price and a
 * button whose look says whether the step can be taken now.
 */
#include "game/career/studio/StudioTrack.h"

#include "engine/scene/ClassInfo.h"
#include "engine/text/Localization.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/core/StringUtilities.h"

namespace game {

REGISTER_COMPONENT(StudioTrack);

namespace {

std::string Price(const StudioTrack::State& state, bool possible) {
	auto& texts = engine::Localization::Get();
	// The end is tested first, so a finished track shows no price, whatever cost still says.
	if (state.isComplete) return texts.Text("GameStrings", "MaxLevel");
	if (state.cost == 0) return texts.Text("GameStrings", "Free");
	return fmt::format("{} {}", StringUtilities::GetSpriteHTML(possible ? HtmlSprites::money : HtmlSprites::Gmoney),
					   StringUtilities::Grouped(state.cost));
}

}  // namespace

void StudioTrack::Show(const State& state) {
	const bool possible = state.status == UpgradeStatus::Success;
	// MaxReached also comes from a track that is only capped for now. isComplete is false then, so
	// it keeps its price while its button is locked.
	const bool atTheTop = state.status == UpgradeStatus::MaxReached;
	level_->SetVariable("LV", state.level);
	needs_->SetText(state.needs);
	cost_->SetText(Price(state, possible));
	buyButton->SetStyle(possible ? "button.confirm" : "button.light");
	cost_->SetStyle(possible ? "button" : "button.dark");
	levelupText->Get<engine::Label>()->SetStyle(possible ? "light.small" : "small");
	upgradeSymbol->SetActive(possible);
	// A refusal for money or for what is missing is worth a tap: it says what to do.
	upgrade_->SetInteractable(!atTheTop);
}

void StudioTrack::Pulse() {
	PunchScale(upgrade_->Owner(), {0.12f, 0.25f, 0}, 0.5f, 5);
}

}  // namespace game
