#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "game/core/INotification.h"
#include "game/core/events/GEvent.h"

namespace game {

// Lets all badges look again when something happened that may concern them; not more often than five times a second.
class NotificationMaster : public engine::Referable {
public:
	NotificationMaster();

	void Add(INotification* ni);
	void AddBulk(const std::vector<INotification*>& notifications);
	void Remove(INotification* ni);

	// Put off when the last look was too short a time ago.
	void CheckNotifications();
	bool CanCheckNotifications() const { return timer <= 0; }
	// Once a frame.
	void Update();

private:
	void OnEventTriggered(GEvent id);

	std::vector<engine::Ref<INotification>> notifcationIcons;
	bool initialized = false;
	bool asked_ = false;                 // since the last look
	float timer = 0;                     // seconds of game time
	float notficationCheckDelay = 0.2f;  // seconds
};

}  // namespace game
