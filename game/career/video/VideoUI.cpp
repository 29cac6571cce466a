/*
 * Fills one video's card on screen from a finished AutomatedVideo: clip count, followers, money
 * and stars.
 */
#include "game/career/video/VideoUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "game/career/video/AutomatedVideoEditor.h"
#include "game/career/video/StarsDisplay.h"
#include "game/core/StringUtilities.h"

namespace game {

REGISTER_COMPONENT(VideoUI);

// With 3 clips and a capacity of 5 the first label reads "3/5".
void VideoUI::Initialize(const AutomatedVideo& made, int clipCapacity) {
	_clipsAmountText->SetText(fmt::format("{}/{}", made.video.ClipsCount(), clipCapacity));
	_followersText->SetText(StringUtilities::Grouped(made.rewards.followers));
	_moneyText->SetText(StringUtilities::Grouped(made.rewards.money));
	_starsDisplay->VideoClipUpdated(made.video.Points());
}

}  // namespace game
