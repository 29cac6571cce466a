#pragma once

#include <string>

#include "engine/base/Json.h"

namespace game {

// One toast of the phone: an entry of "GameStrings". Whoever shows it keeps the record and passes the same one again.
struct PhoneBuzzNotifcation {
	PhoneBuzzNotifcation() = default;
	explicit PhoneBuzzNotifcation(std::string content, std::string name = "")
		: notificationContent(std::move(content)), who(std::move(name)) {}
	std::string notificationContent;
	std::string who;  // the entry's {name}, when it speaks of somebody
	BOOST_DESCRIBE_CLASS(PhoneBuzzNotifcation, (), (notificationContent, who), (), ())
};

}  // namespace game
