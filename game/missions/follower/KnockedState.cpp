/*
 * Sets the agent's speed to 0 and shows the swearing emoji while the fan is down; leaving sets the
 * speed to 3.
 */
#include "game/missions/follower/KnockedState.h"

#include "engine/navigation/NavAgent.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/mood/EntityEmoji.h"

namespace game {

void KnockedState::OnEnter() {
	fan_.agent->speed = 0;
	fan_.emoji->ShowEmoji(Emotion::Swear);
}

void KnockedState::OnExit() {
	fan_.agent->speed = 3;
	fan_.emoji->HideEmoji();
}

}  // namespace game
