#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Says what kind of ground the colliders on and below its object are: "Walkable" (as all ground is without one),
// "Street", "Not Walkable", or any other name. A trigger marks the ground within it instead.
// Colliders are solid, and a mesh as high as a house is taken for one: give it an area if people walk about in it.
class NavArea : public Component {
public:
	const std::string& Area() const { return area_; }
	void SetArea(std::string area) { area_ = std::move(area); }

private:
	std::string area_ = "Walkable";

	BOOST_DESCRIBE_CLASS(NavArea, (Component), (), (), (area_))
};

}  // namespace engine
