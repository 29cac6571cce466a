/*
 * Keeps the badges and has them look again after certain events. Events, direct calls and Update
 * all end in CheckNotifications, which either looks at once or, while the timer runs, leaves
 * asked_ set for a later Update. A burst of events thus costs one further look.
 * GlobalEventSystem::Instance must exist before the constructor runs; otherwise Add and
 * CheckNotifications do nothing.
 */
#include "game/core/NotificationMaster.h"

#include <algorithm>
#include <array>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {
namespace {

constexpr std::array Concerning{GEvent::CheckinSuccess,
								GEvent::MeetAndGreet,
								GEvent::FollowersGained,
								GEvent::StudioUpgraded,
								GEvent::HouseUpgraded,
								GEvent::MoneyUpdated,
								GEvent::GemsUpdated,
								GEvent::DailyLoginClaimed,
								GEvent::NewCustomizationOpened,
								GEvent::MissionNotifcationEvent,
								GEvent::StoreNotificationEvent};

}  // namespace

NotificationMaster::NotificationMaster() {
	if (!GlobalEventSystem::Instance) {
		engine::Log::Info("Global event system not found");
		return;
	}
	initialized = true;
	GlobalEventSystem::Instance->EventTriggered.Add(this, &NotificationMaster::OnEventTriggered);
}

void NotificationMaster::Add(INotification* ni) {
	if (!initialized) return;
	if (std::find(notifcationIcons.begin(), notifcationIcons.end(), ni) != notifcationIcons.end())
		engine::Log::Info("Already contain {}", ni->GetName());
	else
		notifcationIcons.push_back(ni);
}

void NotificationMaster::AddBulk(const std::vector<INotification*>& notifications) {
	for (INotification* notification : notifications) Add(notification);
}

void NotificationMaster::Remove(INotification* ni) {
	std::erase(notifcationIcons, ni);
}

void NotificationMaster::CheckNotifications() {
	if (!initialized) return;
	asked_ = !CanCheckNotifications();
	if (asked_) return;
	std::erase(notifcationIcons, nullptr);  // badges of screens that are gone
	// Loops over a copy: a badge that calls Add or Remove during its look would otherwise upset
	// the iteration.
	const auto icons = notifcationIcons;
	for (const auto& icon : icons) {
		if (icon) icon->CheckNotifications();
	}
	timer = notficationCheckDelay;
}

void NotificationMaster::Update() {
	// Counts down before asked_ is tested, so the frame that ends the wait can look. An event 0.1
	// s after a look waits about 0.1 s more.
	if (timer > 0) timer -= engine::Clock::Delta();
	if (asked_) CheckNotifications();
}

void NotificationMaster::OnEventTriggered(GEvent id) {
	if (std::find(Concerning.begin(), Concerning.end(), id) != Concerning.end()) CheckNotifications();
}

}  // namespace game
