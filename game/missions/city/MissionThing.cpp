#include "game/missions/city/MissionThing.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/player/things/RemoveOnDistance.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(MissionThing);

bool MissionThing::LeaveInHand(engine::Object& object) {
	const auto* item = object.Get<Throwable>();
	if (!item || !item->isPicked) return false;
	if (auto* thing = object.Get<MissionThing>()) thing->Leave();
	return true;
}

void MissionThing::Enabled() {
	VanishUnseen(false);
}

// In a hand it is only put out of sight, as when a screen opens.
void MissionThing::Disabled() {
	const auto* item = Get<Throwable>();
	if (!item || !item->isPicked) Leave();
}

void MissionThing::Leave() {
	GiveBack();
	VanishUnseen(true);
	Destroy();
}

void MissionThing::VanishUnseen(bool allowed) {
	if (auto* watch = Get<RemoveOnDistance>()) watch->SetEnabled(allowed);
}

}  // namespace game
