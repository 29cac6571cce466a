#pragma once

#include "engine/scene/Component.h"
#include "game/ui/PhoneBuzzNotifcation.h"

namespace game {

class InfluencePoint;

// Celebrates the moment in which the player has more followers than any star of the city.
class TopOfTheCity : public engine::Component {
protected:
	void Started() override;

private:
	void OnFollowers(const InfluencePoint& now);

	int followers = 0;  // of the greatest star
	PhoneBuzzNotifcation message;
	int64_t before_ = 0;

	BOOST_DESCRIBE_CLASS(TopOfTheCity, (engine::Component), (), (), (followers, message))
};

}  // namespace game
