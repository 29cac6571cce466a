#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace game {

class NpcController;

// A place in which people are not themselves, such as a bad smell.
class Effect : public engine::Component {
public:
	bool isActive = false;
	engine::Event<NpcController*> OnEnterEffect;
	engine::Event<NpcController*> OnExitEffect;

	virtual glm::vec3 GetPosition() const = 0;
	virtual bool IsActive() const = 0;
	virtual void Startffect(NpcController* npc) = 0;
	virtual void EndEffect(NpcController* npc) = 0;
	// Somebody whom another one holds now.
	virtual void Forget(const NpcController* npc) = 0;

private:
	BOOST_DESCRIBE_CLASS(Effect, (engine::Component), (isActive), (), ())
};

}  // namespace game
