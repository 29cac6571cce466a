/*
 * Switches a badge's icon by asking the notifiers given to AddApplication whether one has
 * something waiting. Adding the same notifier twice keeps it once.
 */
#include "game/core/NotifcationEntity.h"

#include <algorithm>

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(NotifcationEntity);

void NotifcationEntity::AddApplication(INotifier* notifier) {
	if (std::find(relatedApp.begin(), relatedApp.end(), notifier) == relatedApp.end()) relatedApp.push_back(notifier);
}

void NotifcationEntity::CheckNotifications() {
	// With no notifiers the icon stays as it is.
	if (relatedApp.empty()) return;
	const bool waiting = std::any_of(relatedApp.begin(), relatedApp.end(),
									 [](const auto& notifier) { return notifier && notifier->HasNotifcation(); });
	if (notifactionIcon) notifactionIcon->SetActive(waiting);
}

std::string NotifcationEntity::GetName() const {
	return Owner().Name();
}

}  // namespace game
