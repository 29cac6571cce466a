/*
 * Looks for the object tagged Player every half second, then spawns a point and gives it the pose
 * of the player, or of CityPlayer::Place() in the car, on each frame.
 */
#include "game/ui/map/PlayerOnMap.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/player/CityPlayer.h"

namespace game {

REGISTER_COMPONENT(PlayerOnMap);

void PlayerOnMap::Enabled() {
	Run(LookOut());
}

engine::Routine PlayerOnMap::LookOut() {
	// With player_ already found, enabling again ends here and spawns no second point.
	while (!player_) {
		player_ = engine::World::Current().FindTagged("Player");
		if (player_) point_ = &point->Spawn(&Owner());
		co_await engine::Seconds(0.5);
	}
}

// On foot, or in the car.
void PlayerOnMap::Frame() {
	const engine::Object* place = CityPlayer::IsInCar() ? CityPlayer::Place() : player_.Get();
	if (point_ && place) point_->SetPose(place->Position(), place->Rotation());
}

}  // namespace game
