/*
 * Looks at what is beneath the player while they move and, when it has changed, gives the sound
 * handler the new ground and resets the step sounds. Indoors it is wood without a look; outdoors a
 * ray decides between stone and grass.
 */
#include "game/player/Footing.h"

#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Layers.h"
#include "game/player/PlayerControllor.h"
#include "game/sound/SoundHandler.h"

namespace game {

REGISTER_COMPONENT(Footing);

void Footing::Created() {
	player_ = Get<PlayerControllor>();
}

void Footing::Frame() {
	auto* sounds = player_->isMoving ? Get<SoundHandler>() : nullptr;
	if (!sounds) return;
	const Ground beneath = Beneath();
	if (std::exchange(ground_, beneath) == beneath) return;
	sounds->SetGround(beneath);
	player_->ResetSounds();  // the next step begins the other ones
}

Ground Footing::Beneath() const {
	if (player_->inHouse) return Ground::Wood;
	engine::Hit hit;
	constexpr float reach = 1;  // metres
	// The ray starts 0.3 above the position and is 1 long, so it ends 0.7 below.
	const bool found =
		engine::PhysicsWorld::Current().Raycast(Owner().Position() + engine::Up * 0.3f, -engine::Up, reach, &hit,
												engine::Layers::Mask({"Road", "Default"}), engine::Triggers::Ignored);
	// Finding nothing counts as paved, and testing that first keeps the empty hit from being read.
	const bool isPaved = !found || hit.collider->Owner().Layer() == engine::Layers::Number("Road");
	return isPaved ? Ground::Stone : Ground::Grass;
}

}  // namespace game
