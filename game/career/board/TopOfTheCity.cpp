/*
 * Compares each new follower count with the one before it, and shows a message when the player
 * climbs past the greatest star's.
 */
#include "game/career/board/TopOfTheCity.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/profile/GameManager.h"
#include "game/ui/PhoneBuzz.h"

namespace game {

REGISTER_COMPONENT(TopOfTheCity);

void TopOfTheCity::Started() {
	before_ = static_cast<int64_t>(PlayerData::Current().InfluencePoint.GetValue());
	GameManager::Instance->InfluenceChange.Add(this, &TopOfTheCity::OnFollowers);
}

void TopOfTheCity::OnFollowers(const InfluencePoint& now) {
	const auto value = static_cast<int64_t>(now.GetValue());
	// With followers at 1000, a step from 1000 to 1001 shows the message and one from 1001 to 1500
	// doesn't.
	if (std::exchange(before_, value) <= followers && value > followers) PhoneBuzz::Instance->ShowNotification(message);
}

}  // namespace game
