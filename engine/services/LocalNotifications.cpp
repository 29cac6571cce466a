/*
 * Holds messages until the first frame at or after their time, then raises OnDue for each in the
 * order they were scheduled. The title is the key.
 */
#include "engine/services/LocalNotifications.h"

#include <algorithm>

#include "engine/base/Clock.h"

namespace engine {

void LocalNotifications::Schedule(Notification notification) {
	Cancel(notification.title);
	scheduled_.push_back(std::move(notification));
}

void LocalNotifications::Cancel(const std::string& title) {
	std::erase_if(scheduled_, [&](const Notification& n) { return n.title == title; });
}

void LocalNotifications::Frame() {
	if (scheduled_.empty()) return;
	const auto later = std::stable_partition(scheduled_.begin(), scheduled_.end(),
											 [now = Clock::UtcNow()](const auto& n) { return n.when <= now; });
	// Taken off the list before anyone is told, so that a listener may schedule or cancel without
	// upsetting this loop.
	const std::vector<Notification> due(scheduled_.begin(), later);
	scheduled_.erase(scheduled_.begin(), later);
	for (const Notification& notification : due) OnDue(notification);
}

}  // namespace engine
