#pragma once

#include "engine/scene/Component.h"
#include "game/missions/MissionFailReason.h"

namespace engine {
class Label;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

class MiniGameSelfi;
class Mission;

// What lies over the city when a mission is won or lost, and the game for the perfect selfie.
class MissionHUD : public engine::Component {
public:
	static inline engine::Ref<MissionHUD> Instance;

	engine::Ref<MiniGameSelfi> missionInterruptSelfiUI;
	bool ShowsResult() const;

protected:
	void Created() override;

private:
	void OnMissionFinished(Mission* mission, float missionTime);
	void OnMissionFailed(Mission* mission, MissionFailReason reason);
	engine::Routine ShowResult(engine::Ref<engine::Object> screen, bool won);

	engine::Ref<engine::Object> display_;  // what goes when a shop has the screen
	engine::Ref<engine::Object> missionWinUI;
	engine::Ref<engine::LocalizedText> winName_;
	engine::Ref<engine::LocalizedText> newClipAdded;
	engine::Ref<engine::Picture> genreIcon_;
	engine::Ref<engine::Picture> genreBackground_;
	engine::Ref<engine::Object> missionFailedUI;
	engine::Ref<engine::LocalizedText> failedName_;
	float fadeOutDelay = 4;  // seconds

	BOOST_DESCRIBE_CLASS(MissionHUD, (engine::Component), (missionInterruptSelfiUI), (),
						 (display_, missionWinUI, winName_, newClipAdded, genreIcon_, genreBackground_, missionFailedUI,
						  failedName_, fadeOutDelay))
};

}  // namespace game
