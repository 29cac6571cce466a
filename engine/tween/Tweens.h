#pragma once

#include <memory>
#include <vector>

#include "engine/scene/World.h"
#include "engine/tween/Tween.h"

namespace engine {

// Moves all tweens on, each frame after the components and routines have worked.
class Tweens : public System {
public:
	Tweens();

	void Add(const std::shared_ptr<Motion>& motion);
	std::vector<Tween> Of(const Referable* thing) const;

	bool realTimeByDefault = false;

private:
	void Frame() override;
	static void Move(Motion& motion, double seconds);

	std::vector<std::shared_ptr<Motion>> motions_;
	double lastNow_;
	double lastRealNow_;
};

}  // namespace engine
