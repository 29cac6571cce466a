#pragma once

#include "engine/scene/RefForm.h"

namespace engine {
class Button;
class Picture;
}  // namespace engine

namespace game {

class IApplication;
class INotifier;

enum class AppType { Leaderboard, Mission, Profile, Studio, Store, CarRecall, Map, DailyLogin, HouseCus, Friends };
BOOST_DESCRIBE_ENUM(AppType, Leaderboard, Mission, Profile, Studio, Store, CarRecall, Map, DailyLogin, HouseCus,
					Friends)

// One app of the phone, with its button and badge.
struct ApplicationIcon {
	engine::Ref<IApplication> application;  // the screen behind it; these two are found by the phone
	engine::Ref<INotifier> notifier;
	AppType appType = AppType::Leaderboard;
	engine::Ref<engine::Button> applicationButton;
	engine::Ref<engine::Picture> notificationIcon;
	BOOST_DESCRIBE_CLASS(ApplicationIcon, (), (appType, applicationButton, notificationIcon), (), ())
};

}  // namespace game
