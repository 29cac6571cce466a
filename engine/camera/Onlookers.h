#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "engine/model/Bounds.h"

namespace engine {

class Camera;

// The cameras whose picture is on the screen: for all that has to come and go unnoticed.
class Onlookers {
public:
	// Whether any has the thing in its view, with no wall before it.
	bool See(const Bounds& thing);

private:
	std::vector<Ref<Camera>> cameras_;
};

}  // namespace engine
