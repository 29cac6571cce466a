/*
 * Shows the multiplier label and, after a new result, an arrow that points up or down for a while.
 * SetDataAndShow compares the new points with those of the last showing and then builds on Show,
 * which stores them for the next comparison.
 */
#include "game/career/video/VideoEditorBoosterHolder.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace game {

REGISTER_COMPONENT(VideoEditorBoosterHolder);

void VideoEditorBoosterHolder::SetDataAndShow(const std::string& multiplier, int clipPoints) {
	// This has to come before Show, which overwrites currentPoints. Equal points count as up, and
	// after Hide the comparison starts from 0.
	const bool up = clipPoints >= currentPoints;
	Show(multiplier, clipPoints);
	PunchScale(Owner(), glm::vec3(0.35f), 0.4f, 4);
	Run(PlayArrow(up));
}

void VideoEditorBoosterHolder::Show(const std::string& multiplier, int clipPoints) {
	boosterText->SetText(multiplier);
	currentPoints = clipPoints;
	boosterImage->Owner().SetActive(false);
	Owner().SetActive(true);
}

engine::Routine VideoEditorBoosterHolder::PlayArrow(bool up) {
	boosterImage->SetSprite(up ? noDecaySprite : containsDecaySprite);
	boosterImage->SetColour(engine::Colour::From(up ? "success" : "danger"));
	boosterImage->Owner().SetActive(true);
	PunchPosition(boosterImage->Owner(), {0, up ? 16 : -16, 0}, 1, 3);
	co_await engine::Seconds(1.4);
	boosterImage->Owner().SetActive(false);
}

void VideoEditorBoosterHolder::Hide() {
	currentPoints = 0;
	Owner().SetActive(false);
}

}  // namespace game
