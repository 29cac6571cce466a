/*
 * Waits a random moment, then gives the renderer one of two materials.
 */
#include "game/world/InGameAd.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(InGameAd);

void InGameAd::Started() {
	Run(Choose());
}

engine::Routine InGameAd::Choose() {
	co_await engine::Seconds(engine::Random::Range(0.1f, 1.5f));
	// A little over half of the draws take mat2.
	const bool second = engine::Random::Range(0, 100) < 51;
	Get<engine::MeshRenderer>()->SetSharedMaterials({second ? mat2 : mat1});
}

}  // namespace game
