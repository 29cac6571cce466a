#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

class BouncerController;
class NpcController;

// The reach within which a bouncer looks after people of note. Once he has seen them, a blow at one of them is his
// business for good; so is anybody who comes near with something to throw.
class NPC_Bodyguard : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;
	void TriggerEntered(engine::Collider& other) override;

private:
	void Protect(NpcController& npc);

	std::vector<engine::Ref<NpcController>> npcs;
	engine::Ref<BouncerController> bouncerController;

	BOOST_DESCRIBE_CLASS(NPC_Bodyguard, (engine::Component), (), (), (npcs, bouncerController))
};

}  // namespace game
