/*
 * Shows one stored clip and passes taps on to the VideoEditor. The tap itself leaves the selected
 * state alone, since the editor may refuse; SetSelectedState has to be called from outside to
 * bring the border in line with the video.
 */
#include "game/career/video/Clip.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "game/core/StringUtilities.h"

namespace game {

REGISTER_COMPONENT(Clip);

namespace {

constexpr float AnimationDuration = 0.2f;  // seconds

}  // namespace

void Clip::Initialize(int clip, const rules::VideoEditorMissionData& data, const VideoStorage::Photo& photo) {
	clip_ = clip;
	_thumbnailImage->SetSprite(photo);
	_followersText->SetText(StringUtilities::Grouped(data.rewards.followers));
	_moneyText->SetText(StringUtilities::Grouped(data.rewards.money));
	Get<engine::Button>()->OnClick.Add(this, &Clip::ToggleSelection);
}

void Clip::ToggleSelection() {
	VideoEditor& editor = *VideoEditor::Instance;
	_isSelected ? editor.TryRemoveClipFromVideo(clip_) : editor.TryAddClipToVideo(clip_);
}

void Clip::SetSelectedState(bool selected) {
	// A repeated call with the same state ends here, so the border's fade is not started again.
	if (selected == _isSelected) return;
	_isSelected = selected;
	FadeTo(*_borderImage, selected ? 1.f : 0.f, AnimationDuration);
}

}  // namespace game
