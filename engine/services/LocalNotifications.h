#pragma once

#include <vector>

#include "engine/scene/World.h"
#include "engine/services/Notifier.h"

namespace engine {

// Keeps messages for the player until their time has come. Whoever ends the program may hand on what is left.
class LocalNotifications : public System {
public:
	static LocalNotifications& Current() { return World::Current().Use<LocalNotifications>(); }

	// In place of an earlier one with this title.
	void Schedule(Notification notification);
	void Cancel(const std::string& title);
	void CancelAll() { scheduled_.clear(); }
	const std::vector<Notification>& Scheduled() const { return scheduled_; }

	Event<const Notification&> OnDue;

private:
	void Frame() override;
	std::vector<Notification> scheduled_;
};

}  // namespace engine
