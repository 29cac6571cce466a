/*
 * Plays the banner's sounds one after another, as a routine that waits between them.
 */
#include "game/missions/screens/ResultBanner.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "game/ui/UIMaster.h"

namespace game {

REGISTER_COMPONENT(ResultBanner);

engine::Routine ResultBanner::Play() {
	constexpr double Unrolls = 0.3, Jingle = 1.3;  // seconds
	UIMaster& sounds = UIMaster::Instance();
	sounds.PlaySound(Sounds::PaperRollUI);
	co_await engine::Seconds(Unrolls);
	sounds.PlaySound(news);
	// Without a sign it ends here; with one, the sparkle comes 1.6 seconds after the start.
	if (!sign) co_return;
	co_await engine::Seconds(Jingle);
	sounds.PlaySound(Sounds::MissionWinSecond);
	engine::PunchScale(*sign, glm::vec3(0.3f), 0.5f, 4);
}

}  // namespace game
