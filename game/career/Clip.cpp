/*
 * Shows one clip as a card with its picture and rewards, and passes clicks on to the VideoEditor.
 * The card knows its clip only by the number given to Initialize.
 */
#include "game/career/Clip.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "game/missions/screens/MissionSelectButton.h"

namespace game {

REGISTER_COMPONENT(Clip);

void Clip::Initialize(int clip, const rules::VideoEditorMissionData& data, const VideoEditor::Photo& photo) {
	clip_ = clip;
	const MissionCardSprite& look = MissionCardSprite::Of(data.missionGenre);
	// Without a photo the card shows the picture of the mission's genre.
	photo ? _thumbnailImage->SetSprite(photo) : _thumbnailImage->SetSprite(look.sprite);
	_followersText->SetText(std::to_string(data.rewards.followers));
	_moneyText->SetText(std::to_string(data.rewards.money));
	Get<engine::Button>()->OnClick.Add(this, &Clip::ToggleSelection);
}

void Clip::ToggleSelection() {
	VideoEditor& editor = *VideoEditor::Instance;
	// The click only asks the editor; _isSelected and the border change in SetSelectedState, so a
	// clip that the editor refuses doesn't look chosen.
	_isSelected ? editor.TryRemoveClipFromVideo(clip_) : editor.TryAddClipToVideo(clip_);
}

void Clip::SetSelectedState(bool selected) {
	_isSelected = selected;
	_borderImage->SetStyle(selected ? "card.chosen" : "card");
}

}  // namespace game
