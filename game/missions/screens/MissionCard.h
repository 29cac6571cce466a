#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LayoutElement;
class Picture;
class RectTransform;
}  // namespace engine

namespace game {

// Lets the player make room: the mission's card shrinks to its name and its time, and back. While it is small it opens
// by itself for a moment whenever there is something new to do.
class MissionCard : public engine::Component {
public:
	void Expand();
	void Shrink();
	void Toggle();  // by the player, who wants it to stay like that
	void CallShrink();
	void ShowNews();

private:
	void Resize(float height, bool open);
	engine::Routine ShrinkAfterAWhile();

	engine::Ref<engine::LayoutElement> details_;  // what goes while it is small
	engine::Ref<engine::Picture> ButtonImage;     // up, or down
	float duration = 0.25f;                       // seconds
	float openSize = 0;                           // pixels, as it was last seen
	bool isOpen = true;
	bool staysOpen_ = true;
	engine::RoutineHandle shrinking_;

	BOOST_DESCRIBE_CLASS(MissionCard, (engine::Component), (Toggle), (), (details_, ButtonImage, duration))
};

}  // namespace game
