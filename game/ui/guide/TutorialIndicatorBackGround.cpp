/*
 * Shows a dark picture and keeps one control bright in either of two ways. The control can be
 * lifted by a canvas of its own that sorts above the dimmer, or the dimmer can move in among the
 * children of another object. ReleaseTransform undoes the first, ResetBackground the look and size
 * after the second.
 */
#include "game/ui/guide/TutorialIndicatorBackGround.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(TutorialIndicatorBackGround);

TutorialIndicatorBackGround& TutorialIndicatorBackGround::EnableBackgroundImage(bool enabled) {
	image->Owner().SetActive(enabled);
	return *this;
}

TutorialIndicatorBackGround& TutorialIndicatorBackGround::SetBackgroundImageAsParent(engine::Object& control) {
	// Only one canvas is remembered, so the last control must lose its own before this one gets
	// it.
	ReleaseTransform();
	lifted_ = &control.Add<engine::Canvas>();
	lifted_->SetOverrideSorting(true);
	lifted_->SetSortOrder(image->Owner().GetInParents<engine::Canvas>()->SortOrder() + 1);
	return *this;
}

TutorialIndicatorBackGround& TutorialIndicatorBackGround::SetBackGroundImageAsChild(engine::Object& parent,
																					bool needsChildChange,
																					int childIndex) {
	Owner().SetParent(&parent, false);
	if (needsChildChange) Owner().SetSiblingIndex(childIndex);
	// Also puts the scale back to one, so SetScale has to come after this call.
	Stretch();
	return *this;
}

TutorialIndicatorBackGround& TutorialIndicatorBackGround::SetScale(const glm::vec2& scale) {
	Owner().SetLocalScale({scale, 1});
	return *this;
}

TutorialIndicatorBackGround& TutorialIndicatorBackGround::SetBackgroundImageColor(const engine::Colour& colour) {
	image->SetColour(colour);
	return *this;
}

TutorialIndicatorBackGround& TutorialIndicatorBackGround::ReleaseTransform() {
	// Takes away the added canvas, not the control; if the control went with its screen, nothing
	// is left to do.
	if (lifted_) lifted_->Destroy();
	lifted_ = nullptr;
	return *this;
}

void TutorialIndicatorBackGround::ResetBackground() {
	image->SetColour(engine::Colour::From("black/80"));
	Stretch();
	Owner().SetSiblingIndex(0);
}

void TutorialIndicatorBackGround::Stretch() {
	engine::RectTransform::Of(Owner())->Stretch();
	Owner().SetLocalScale(glm::vec3(1));
}

}  // namespace game
