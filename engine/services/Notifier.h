#pragma once

#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace engine {

struct Notification {
	std::string title;
	std::string text;
	Utc when;
};

// Shows messages outside the game.
class Notifier {
public:
	virtual ~Notifier() = default;
	virtual void Show(const Notification& notification) = 0;

	// Each at its time, whether the program runs or not.
	virtual void Keep(const std::vector<Notification>&) {}
	virtual void ForgetKept() {}
};

}  // namespace engine
