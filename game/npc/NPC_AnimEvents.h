#pragma once

#include "engine/scene/Component.h"

namespace game {

class NpcController;

// What the clips of people call at the moments of a blow.
class NPC_AnimEvents : public engine::Component {
public:
	void ActivateHitBox();
	void DeactivateHitBox();
	void PlayPunchSound();

protected:
	void Created() override;

private:
	engine::Ref<NpcController> _npcController;
	BOOST_DESCRIBE_CLASS(NPC_AnimEvents, (engine::Component), (ActivateHitBox, DeactivateHitBox, PlayPunchSound), (),
						 ())
};

}  // namespace game
