#pragma once

#include "game/world/props/InteractablePropsNPC.h"

namespace game {

class Drum;

// Plays a tune when it is hit, and the city's music makes room for it. Whoever comes near dances.
class BoomBox : public InteractablePropsNPC {
public:
	void Damage(engine::Object& attacker) override;

protected:
	void Enabled() override;
	void Disabled() override;
	void TriggerEntered(engine::Collider& other) override;

private:
	engine::Routine StopAfter(float seconds);
	void EndTune();

	engine::Ref<Drum> _drum;
	bool playing_ = false;
	BOOST_DESCRIBE_CLASS(BoomBox, (InteractablePropsNPC), (), (), ())
};

}  // namespace game
