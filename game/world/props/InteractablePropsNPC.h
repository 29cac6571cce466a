#pragma once

#include <vector>

#include "engine/scene/LayerMask.h"
#include "game/world/props/InteractableProps.h"

namespace game {

class NpcController;

// One that people near it don't fail to notice. Each of them counts once for every time that it goes off.
class InteractablePropsNPC : public InteractableProps {
public:
	void Damage(engine::Object& attacker) override;

protected:
	void Enabled() override;
	virtual void DetectNearbyObjects();
	virtual void SetNpcState(NpcController* npc) { Count(npc); }
	// False for one who was counted already.
	bool Count(NpcController* npc);
	bool IsCounted(const NpcController* npc) const;

	std::vector<engine::Ref<NpcController>> npcsEffected;
	float _radius = 2;  // metres

private:
	engine::LayerMask npcLayerMask;
	BOOST_DESCRIBE_CLASS(InteractablePropsNPC, (InteractableProps), (), (_radius), (npcLayerMask))
};

}  // namespace game
