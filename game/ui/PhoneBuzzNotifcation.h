#pragma once

#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "game/ui/ApplicationIcon.h"

namespace game {

// One toast of the phone: an entry of "GameStrings". Whoever shows it keeps the record and passes the same one again.
struct PhoneBuzzNotifcation {
	PhoneBuzzNotifcation() = default;
	explicit PhoneBuzzNotifcation(std::string content, std::string name = "", std::optional<AppType> app = {})
		: notificationContent(std::move(content)), who(std::move(name)), app(app) {}
	std::string notificationContent;
	std::string who;             // the entry's {name}, when it speaks of somebody
	std::optional<AppType> app;  // that it asks to open: who has done so needs to hear no more of it
	BOOST_DESCRIBE_CLASS(PhoneBuzzNotifcation, (), (notificationContent, who, app), (), ())
};

}  // namespace game
