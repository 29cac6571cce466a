/*
 * Watches distances in two phases: first the player's, until they are noticed, then the runner's.
 * A runner that no longer exists counts as having got away.
 */
#include "game/missions/city/ChaseStartPoint.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(ChaseStartPoint);

void ChaseStartPoint::Frame() {
	const auto isHere = [this](const engine::Object& who) {
		return glm::distance(who.Position(), Owner().Position()) <= radius_;
	};
	if (!isPlayerEntered) {
		const bool away = Controls::Current().Steers() == Controls::Seat::Away;  // with friends
		if (away || !CityPlayer::Character() || !isHere(CityPlayer::Character()->Owner()) || !IsPlayerReady()) return;
		NoticePlayer();
	} else if (!npc || !isHere(*npc)) {
		OnNpcExit(this);
	}
}

void ChaseStartPoint::NoticePlayer() {
	// Just the first call gets through, so the reach grows once, from 4 to 6 metres by default.
	if (std::exchange(isPlayerEntered, true)) return;
	radius_ *= radiusChase;
	OnPlayerEntered();
}

}  // namespace game
