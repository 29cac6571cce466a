/*
 * Passes two moments of the high five on to the NpcFollower on the same object, as the sounds of a
 * whistle and an impact.
 */
#include "game/missions/follower/Follower_AnimListener.h"

#include "engine/scene/ClassInfo.h"
#include "game/missions/follower/NpcFollower.h"

namespace game {

REGISTER_COMPONENT(Follower_AnimListener);

void Follower_AnimListener::PlayHighFiveInitiatedSound() {
	Get<NpcFollower>()->OnSoundEmitted(Sounds::FollowerWhistleSound);
}
void Follower_AnimListener::PlayHighFiveImpactSound() {
	Get<NpcFollower>()->OnSoundEmitted(Sounds::FollowerHighFiveImpact);
}

}  // namespace game
