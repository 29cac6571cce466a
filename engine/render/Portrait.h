#pragma once

#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/model/Model.h"
#include "engine/render/Image.h"

namespace engine {

// How a thing is shown in a list of things to have: a small picture of its model, seen from the front and a little from
// the side. It is drawn without the graphics card, so it needs neither a window nor a place in the world.
// In files it is a sprite: {"portrait": {"models": [{"model": "Cap"}], "turn": 25}}
struct Portrait {
	struct Part {
		Asset<Model> model;
		Colour colour = Colour::White();  // of what is tinted
		BOOST_DESCRIBE_CLASS(Part, (), (model, colour), (), ())
	};
	std::vector<Part> models;
	float turn = 25;            // degrees to the side
	float tilt = 10;            // and down
	Asset<AnimationClip> clip;  // bodies hold themselves as in this clip,
	float at = 0.5f;            // at this part of it
	float closeUp = 1;          // how much of it is shown, from the top
	int size = 192;             // pixels

	Image Draw() const;

	BOOST_DESCRIBE_CLASS(Portrait, (), (models, turn, tilt, clip, at, closeUp, size), (), ())
};

}  // namespace engine
