#pragma once

#include "engine/scene/Component.h"
#include "rules/Career.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace game {

// For developers: counts what all videos have brought since the game began, and brings clips without a mission. The
// backend doesn't know those, and counts clips by their places: until the next login a release may take others.
class VideoEditorHelper : public engine::Component {
public:
	void OnCompleteMissionClicked();

protected:
	void Created() override;

private:
	void AddRewards(const rules::VideoEditRewards& rewards);
	void ShowKind(const rules::VideoEditorMissionData& clip);
	static rules::VideoEditRewards CalculateRewards(rules::MissionDifficulty difficulty);

	engine::Ref<engine::Label> totalMoneyText;
	engine::Ref<engine::Label> totalFollowersText;
	engine::Ref<engine::Picture> kind;  // of the latest clip
	int totalMoneyGained = 0;
	int totalFollowersGained = 0;
	BOOST_DESCRIBE_CLASS(VideoEditorHelper, (engine::Component), (OnCompleteMissionClicked), (),
						 (totalMoneyText, totalFollowersText, kind))
};

}  // namespace game
