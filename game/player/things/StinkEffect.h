#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "game/core/kinds/Effect.h"

namespace game {

// A bad smell: whoever breathes it holds their nose, and then waits for its end. The object's trigger is its reach.
class StinkEffect : public Effect {
public:
	std::vector<engine::Ref<NpcController>> npcsEffected;  // whom it holds
	bool Holds(const NpcController* npc) const;
	void Forget(const NpcController* npc) override;

	glm::vec3 GetPosition() const override { return Owner().Position(); }
	bool IsActive() const override { return isActive && Owner().IsActive(); }
	void Startffect(NpcController* npc) override;
	void EndEffect(NpcController* npc) override;
	void EndAllEffect();

protected:
	void TriggerEntered(engine::Collider& other) override { Catch(other); }
	void TriggerStayed(engine::Collider& other) override { Catch(other); }

	engine::Asset<engine::Template> onFootVFX;

private:
	void Catch(engine::Collider& other);
	engine::Task<> LetGo(engine::Ref<NpcController> npc);

	int npcWaitTime = 4;   // seconds of holding their nose
	int npcWaitAfter = 2;  // seconds before it can catch them again

	BOOST_DESCRIBE_CLASS(StinkEffect, (Effect), (EndAllEffect), (onFootVFX), (npcWaitTime, npcWaitAfter))
};

}  // namespace game
