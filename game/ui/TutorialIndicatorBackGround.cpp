/*
 * Switches the dark picture on and off and raises one control above it by giving that control a
 * canvas with its own sort order.
 */
#include "game/ui/TutorialIndicatorBackGround.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"

namespace game {

REGISTER_COMPONENT(TutorialIndicatorBackGround);

TutorialIndicatorBackGround& TutorialIndicatorBackGround::EnableBackgroundImage(bool enabled) {
	image->Owner().SetActive(enabled);
	return *this;
}

TutorialIndicatorBackGround& TutorialIndicatorBackGround::SetBackgroundImageAsParent(engine::Object& control) {
	// Only one canvas is remembered, so the previous one is destroyed before its reference is
	// overwritten.
	ReleaseTransform();
	lifted_ = &control.Add<engine::Canvas>();
	lifted_->SetOverrideSorting(true);
	// One above the picture's canvas: if that sorts at 5, the control gets 6.
	lifted_->SetSortOrder(image->Owner().GetInParents<engine::Canvas>()->SortOrder() + 1);
	return *this;
}

TutorialIndicatorBackGround& TutorialIndicatorBackGround::ReleaseTransform() {
	if (lifted_) lifted_->Destroy();
	lifted_ = nullptr;
	return *this;
}

}  // namespace game
