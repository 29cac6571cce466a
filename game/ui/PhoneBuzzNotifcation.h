#pragma once

#include <string>

#include "engine/base/Json.h"

namespace game {

// One toast of the phone: an entry of "GameStrings". Whoever shows it keeps the record and passes the same one again.
struct PhoneBuzzNotifcation {
	PhoneBuzzNotifcation() = default;
	explicit PhoneBuzzNotifcation(std::string content) : notificationContent(std::move(content)) {}
	std::string notificationContent;
	BOOST_DESCRIBE_CLASS(PhoneBuzzNotifcation, (), (notificationContent), (), ())
};

}  // namespace game
