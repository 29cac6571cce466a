#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

class Mission;

// Tells that a mission is won, what it was, and that there is a new clip. It goes for whatever the player opens, or by
// itself; then the next mission is offered.
class MissionWinUI : public engine::Component {
public:
	void ShowWinUI(const Mission& mission);

protected:
	void Enabled() override;
	void Frame() override;

private:
	void ShowScore(const Mission& mission);

	engine::Ref<engine::LocalizedText> description;  // the mission's name
	engine::Ref<engine::LocalizedText> newClipAdded;
	engine::Ref<engine::LocalizedText> score_;  // of one that is played for points
	engine::Ref<engine::Picture> _missionGenreSprite;
	engine::Ref<engine::Picture> _missionGenreBackGround;
	float fadeOutDelay = 4;  // seconds
	float left_ = 0;
	double shownAt_ = 0;  // real time; what was open before isn't in the way, whatever lay over it

	BOOST_DESCRIBE_CLASS(MissionWinUI, (engine::Component), (), (),
						 (description, newClipAdded, score_, _missionGenreSprite, _missionGenreBackGround,
						  fadeOutDelay))
};

}  // namespace game
