#pragma once

#include <vector>

#include "engine/scene/World.h"
#include "engine/services/Notifier.h"

namespace engine {

// Keeps messages for the player until their time has come. It comes only while the program runs.
class LocalNotifications : public System {
public:
	static LocalNotifications& Current() { return World::Current().Use<LocalNotifications>(); }

	void Schedule(Notification notification) { scheduled_.push_back(std::move(notification)); }
	void CancelAll() { scheduled_.clear(); }
	const std::vector<Notification>& Scheduled() const { return scheduled_; }

	Event<const Notification&> OnDue;

private:
	void Frame() override;
	std::vector<Notification> scheduled_;
};

}  // namespace engine
