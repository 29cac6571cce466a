#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace game {

class StarElement;

// A video's points as stars: five points fill one.
class StarsDisplay : public engine::Component {
public:
	// One star after the other.
	void VideoClipUpdated(int clipPoints);
	void UpdateStars(int points);  // at once

protected:
	void Disabled() override { UpdateStars(_currentPoints); }

private:
	engine::Routine Fill(bool rising);
	float TargetOf(std::size_t star) const;

	std::vector<engine::Ref<StarElement>> _starElements;
	int _currentPoints = 0;
	engine::RoutineHandle filling_;

	BOOST_DESCRIBE_CLASS(StarsDisplay, (engine::Component), (), (), (_starElements))
};

}  // namespace game
