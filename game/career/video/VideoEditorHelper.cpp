/*
 * Adds up what released videos were paid, shows the sprite and colour of the latest clip, and puts
 * made-up clips into the storage on a click. The first two run from VideoEvents, the last goes
 * through VideoEditor::Instance. The sums live in this component alone and start at 0 with it.
 */
#include "game/career/video/VideoEditorHelper.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "game/career/video/ThumbnailManager.h"
#include "game/career/video/VideoEditor.h"
#include "game/career/video/VideoEvents.h"

namespace game {

REGISTER_COMPONENT(VideoEditorHelper);

using rules::MissionDifficulty;

void VideoEditorHelper::Created() {
	VideoEvents::OnVideoReleased.Add(this, &VideoEditorHelper::AddRewards);
	VideoEvents::OnClipAdded.Add(this, &VideoEditorHelper::ShowKind);
}

void VideoEditorHelper::AddRewards(const rules::VideoEditRewards& rewards) {
	totalMoneyGained += rewards.money;
	totalFollowersGained += rewards.followers;
	totalMoneyText->SetText(fmt::format("Money:{}", totalMoneyGained));
	totalFollowersText->SetText(fmt::format("Followers:{}", totalFollowersGained));
}

void VideoEditorHelper::ShowKind(const rules::VideoEditorMissionData& clip) {
	const auto* thumbnails = engine::World::Current().Find<ThumbnailManager>(true);
	// The thumbnails may not be in the current world; the picture then stays as it was.
	if (!thumbnails) return;
	const auto [sprite, colour] = thumbnails->GetThumbnailData(clip);
	kind->SetSprite(*sprite);
	kind->SetColour(colour);
}

void VideoEditorHelper::OnCompleteMissionClicked() {
	if (!VideoEditor::Instance) return;
	rules::VideoEditorMissionData clip;
	clip.missionGenre = rules::MissionGenre::Promotion;
	clip.missionDifficulty = static_cast<MissionDifficulty>(engine::Random::Below(3));
	clip.rewards = CalculateRewards(clip.missionDifficulty);
	VideoEditor::Instance->AddClipToStorage(clip);
}

rules::VideoEditRewards VideoEditorHelper::CalculateRewards(MissionDifficulty difficulty) {
	// The reward grows in equal steps with the difficulty's number: 0 gives 300 money and 150
	// followers, 2 gives 900 and 450.
	const int size = static_cast<int>(difficulty) + 1;
	return {300 * size, 150 * size};
}

}  // namespace game
