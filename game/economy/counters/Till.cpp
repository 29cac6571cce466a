/*
 * Plays a sound when money or gems go down. The amounts at the start are the first to compare
 * with, and each event replaces them, up or down: 100 to 80 is heard, 80 to 90 isn't.
 */
#include "game/economy/counters/Till.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/ui/UIMaster.h"

namespace game {

REGISTER_COMPONENT(Till);

void Till::Started() {
	const PlayerData& player = PlayerData::Current();
	money_ = player.Money();
	gems_ = player.Gems();
	GlobalEventSystem& events = *GlobalEventSystem::Instance;
	events.Listen(GEvent::MoneyUpdated, this, [this](const EventData& data) { Hear(data.intData, money_); });
	events.Listen(GEvent::GemsUpdated, this, [this](const EventData& data) { Hear(data.intData, gems_); });
}

void Till::Hear(int now, int& before) {
	if (now < std::exchange(before, now)) UIMaster::Instance().PlayWinSound();
}

}  // namespace game
