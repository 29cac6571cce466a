/*
 * Gives access to one shared indicator, spawned from a template on first use, and passes calls on
 * to its hand and its dimmer. SetIndicatorPosition brings up the hand, and End puts both to rest.
 */
#include "game/ui/IndicatorSystem.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "game/ui/TutorialIndicator.h"
#include "game/ui/TutorialIndicatorBackGround.h"

namespace game {

REGISTER_COMPONENT(IndicatorSystem);

IndicatorSystem& IndicatorSystem::Instance() {
	if (!instance_) {
		instance_ = &engine::Content::Load<engine::Template>("TutorialIndicator").Spawn<IndicatorSystem>();
		instance_->Owner().KeepAcrossScenes();
	}
	return *instance_;
}

TutorialIndicator& IndicatorSystem::SetIndicatorPosition(const glm::vec2& targetPosition) {
	// Placed before it is switched on, so the hand does not appear at its former target.
	tutorialIndicator->SetPosition(targetPosition);
	tutorialIndicator->Owner().SetActive(true);
	return *tutorialIndicator;
}

TutorialIndicatorBackGround& IndicatorSystem::SetBackgroundImageAsParent(engine::Object& control) {
	return background->SetBackgroundImageAsParent(control);
}

TutorialIndicatorBackGround& IndicatorSystem::EnableBackgroundImage(bool enabled) {
	return background->EnableBackgroundImage(enabled);
}

void IndicatorSystem::End() {
	// The control is released before the dimmer goes off; the hand is not deactivated here, only
	// told to pause.
	background->ReleaseTransform();
	background->EnableBackgroundImage(false);
	tutorialIndicator->PauseAnimation();
}

}  // namespace game
