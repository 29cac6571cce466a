#pragma once

#include <vector>

#include "game/player/things/Throwable.h"

namespace game {

class NpcController;
class StinkEffect;

// Its smell goes wherever it goes: with who carries it, and for a while with who was hit by it.
class ThrowableStink : public Throwable {
public:
	void Pick(engine::Object& owner) override;
	void Drop() override;
	void Throw(const glm::vec3& initialVelocity) override;

protected:
	void Enabled() override;
	void Touched(const engine::Contact& contact) override;
	void Disabled() override;

private:
	struct Carrier {
		engine::Ref<NpcController> npc;
		engine::Ref<engine::Object> smell;  // a copy of its own
	};
	void TakeSmellTo(engine::Object& place);
	engine::Routine Stink(engine::Ref<NpcController> npc);
	void Free(const Carrier& carrier);
	void SetMeets(NpcController& npc, bool meets);

	engine::Ref<StinkEffect> stinkEffect;
	engine::Asset<engine::Template> cloud_;  // what who was hit takes along
	float duration = 8;                      // seconds
	std::vector<Carrier> carriers_;
	BOOST_DESCRIBE_CLASS(ThrowableStink, (Throwable), (), (), (stinkEffect, cloud_, duration))
};

}  // namespace game
