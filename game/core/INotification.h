#pragma once

#include <string>

namespace game {

// Something that shows whether anything waits, and looks again when told to.
class INotification {
public:
	virtual ~INotification() = default;
	virtual std::string GetName() const = 0;
	virtual void CheckNotifications() = 0;
};

}  // namespace game
