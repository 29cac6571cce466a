/*
 * Gives the whole game one hand, one arrow and one dimmer, and passes each request on to the
 * component that does the work. Instance spawns them from a template on first use and again if the
 * dimmer has been lost. The dimmer may be moved under a screen's own object, so End has to bring
 * it back. Conversations are separate: each gets a box of its own, which removes itself.
 */
#include "game/ui/guide/IndicatorSystem.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/guide/DialogManager.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/guide/TutorialIndicatorBackGround.h"

namespace game {

REGISTER_COMPONENT(IndicatorSystem);

IndicatorSystem& IndicatorSystem::Instance() {
	// The dimmer may have gone with a screen that it lay in.
	if (instance_ && !instance_->background) instance_->Owner().Destroy();
	// Also true right after the Destroy above, as long as the Ref reads empty once its object is
	// gone; then a new set is spawned in the same call.
	if (!instance_) {
		instance_ = &engine::Content::Load<engine::Template>("TutorialIndicator").Spawn<IndicatorSystem>();
		instance_->Owner().KeepAcrossScenes();
		engine::RectTransform::Of(instance_->Owner())->Rebuild();  // it points in this frame already
	}
	return *instance_;
}

// --- the hand

TutorialIndicator& IndicatorSystem::PointAt(engine::Object& control) {
	// Active before it points, because disabling the indicator stops the hand and drops its
	// control.
	tutorialIndicator->Owner().SetActive(true);
	tutorialIndicator->PointAt(control);
	return *tutorialIndicator;
}

TutorialIndicator& IndicatorSystem::SetIndicatorPosition(const glm::vec2& targetPosition) {
	tutorialIndicator->SetPosition(targetPosition);
	tutorialIndicator->Owner().SetActive(true);
	return *tutorialIndicator;
}

TutorialIndicator& IndicatorSystem::SetIndicatorParent(engine::Object& parent) {
	return tutorialIndicator->SetParent(&parent);
}

// --- the arrow

TutorialIndicator& IndicatorSystem::SetArrowIndicator(engine::Object& target, const glm::vec3& localPosition) {
	// The arrow shows only while the indicator itself is active, so this comes before the arrow is
	// placed.
	tutorialIndicator->Owner().SetActive(true);
	return tutorialIndicator->SetArrowLocal(target, localPosition);
}

TutorialIndicator& IndicatorSystem::SetArrowIndicatorPosition(const glm::vec3& position) {
	tutorialIndicator->Owner().SetActive(true);
	return tutorialIndicator->SetArrowPosition(position);
}

void IndicatorSystem::HideArrow() {
	tutorialIndicator->HideArrow();
}

void IndicatorSystem::ShowArrow() {
	tutorialIndicator->ShowArrow();
}

void IndicatorSystem::EndArrow() {
	tutorialIndicator->EndArrow();
}

// --- the dimmer

TutorialIndicatorBackGround& IndicatorSystem::EnableBackgroundImage(bool enabled) {
	return background->EnableBackgroundImage(enabled);
}

TutorialIndicatorBackGround& IndicatorSystem::SetBackgroundImageAsParent(engine::Object& control) {
	return background->SetBackgroundImageAsParent(control);
}

TutorialIndicatorBackGround& IndicatorSystem::SetBackGroundImageAsChild(engine::Object& parent, bool needsChildChange,
																		int childIndex) {
	return background->SetBackGroundImageAsChild(parent, needsChildChange, childIndex);
}

TutorialIndicatorBackGround& IndicatorSystem::SetBackGroundScale(const glm::vec2& scale) {
	return background->SetScale(scale);
}

TutorialIndicatorBackGround& IndicatorSystem::SetBackgroundImageColor(const engine::Colour& colour) {
	return background->SetBackgroundImageColor(colour);
}

void IndicatorSystem::End() {
	// The lifted control gets its old place back first. The dimmer must be under this object again
	// before ResetBackground, which stretches it to its parent and makes it the first child there.
	background->ReleaseTransform();
	background->EnableBackgroundImage(false);
	background->Owner().SetParent(&Owner(), false);
	background->ResetBackground();
	tutorialIndicator->PauseAnimation();
	tutorialIndicator->SetParent(nullptr);
}

// --- conversations

DialogManager& IndicatorSystem::CreateDialog(const engine::Referable* owner, std::function<void()> finished,
											 const Conversation& conversation,
											 const engine::Template* specificDialogBox) {
	DialogManager& box = (specificDialogBox ? specificDialogBox : dialog.Get())->Spawn<DialogManager>();
	// Both listeners are added before the conversation starts, so that an end during the start is
	// heard too. Without a callback the box still removes itself, with everything under its root.
	if (finished) box.OnDialogFinished.Add(owner, std::move(finished));
	box.OnDialogFinished.Add(&box, [&box] { box.Owner().Root().Destroy(); });
	box.StartConversation(conversation);
	return box;
}

}  // namespace game
