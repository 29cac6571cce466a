#pragma once

#include <string>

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
};

}  // namespace engine
