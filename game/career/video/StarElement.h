#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Picture;
}

namespace game {

// One star of a rating, filled in part.
class StarElement : public engine::Component {
public:
	static constexpr float Seconds = 0.2f;

	bool Shows(float part) const;
	void Set(float part);     // at once
	void FillTo(float part);  // in so many seconds

private:
	engine::Ref<engine::Picture> activeStarImage;

	BOOST_DESCRIBE_CLASS(StarElement, (engine::Component), (), (), (activeStarImage))
};

}  // namespace game
