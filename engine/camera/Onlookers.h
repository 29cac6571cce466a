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

	// While the whole picture is covered nobody sees anything.
	static void SetCovered(bool covered) { covered_ = covered; }
	static bool AreCovered() { return covered_; }

private:
	static inline bool covered_ = false;
	std::vector<Ref<Camera>> cameras_;
};

}  // namespace engine
