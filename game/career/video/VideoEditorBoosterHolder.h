#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace game {

// What a video's stars multiply its reward by, and whether new edits have made the video better or worse.
class VideoEditorBoosterHolder : public engine::Component {
public:
	void SetDataAndShow(const std::string& multiplier, int clipPoints);
	// Without a word about better or worse.
	void Show(const std::string& multiplier, int clipPoints);
	void Hide();

private:
	engine::Routine PlayArrow(bool up);

	engine::Ref<engine::Label> boosterText;
	engine::Ref<engine::Picture> boosterImage;  // the arrow
	std::string noDecaySprite = "up";
	std::string containsDecaySprite = "down";
	int currentPoints = 0;  // of the last showing

	BOOST_DESCRIBE_CLASS(VideoEditorBoosterHolder, (engine::Component), (), (),
						 (boosterText, boosterImage, noDecaySprite, containsDecaySprite))
};

}  // namespace game
