#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"

namespace engine {
class MeshRenderer;
}

namespace game {

// A tile of a dance floor: each step on it lights it up in its next colour and plays that colour's note.
class Discosquare_ColorIndex : public engine::Component, public ISoundEntity {
protected:
	void Created() override;
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	engine::Ref<engine::MeshRenderer> rend;
	int colorIndex = 0;
	int colorCount = 3;
	std::vector<Sounds> sounds{Sounds::Tile0, Sounds::Tile1, Sounds::Tile2};
	BOOST_DESCRIBE_CLASS(Discosquare_ColorIndex, (engine::Component), (), (), (colorCount, sounds))
};

}  // namespace game
