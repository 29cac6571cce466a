#pragma once

#include "engine/base/Colour.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

// A splash of paint on its way. It goes back to its pool when it has met something, or nothing for a while.
class PaintBullet : public engine::Component {
protected:
	void Enabled() override { curretTime = duration; }
	void Frame() override;
	void Touched(const engine::Contact& contact) override;

private:
	void ReturnToPool();

	engine::Asset<engine::Template> hitVfx;
	engine::Colour color;
	float duration = 3;    // seconds
	float speed = 5;       // m/s
	float curretTime = 0;  // left
	BOOST_DESCRIBE_CLASS(PaintBullet, (engine::Component), (), (), (hitVfx, color, duration, speed))
};

}  // namespace game
