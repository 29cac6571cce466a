/*
 * Dresses its puppet in the recycle box skin and plays one unlooped BoxLoop on the first frame,
 * then again after each secondsDelay.
 */
#include "game/economy/rewards/RecycleBoxUI.h"

#include "engine/animation/Puppet.h"
#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(RecycleBoxUI);

void RecycleBoxUI::Started() {
	box = Get<engine::Puppet>();
	box->SetSkin("RecycleBox");
}

void RecycleBoxUI::Frame() {
	timer -= engine::Clock::Delta();
	if (timer > 0) return;
	timer = secondsDelay;
	box->SetAnimation(0, "BoxLoop", false);
}

}  // namespace game
