#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/IDamagable.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/core/kinds/InteractableType.h"

namespace game {

// A thing of the street that wants to be hit: it says so to the whole game, and each kind does something of its own.
class InteractableProps : public engine::Component, public IDamagable, public ISoundEntity {
public:
	engine::Event<> OnInteractalbeHit;
	InteractableType interactableType = InteractableType::TrashCan;

	void Damage(engine::Object& attacker) override;

protected:
	void Enabled() override;
	void Disabled() override;
	virtual void OnInteractableHit() { PlayInteractableAudio(); }
	void PlayInteractableAudio();

private:
	void Answer() { OnInteractableHit(); }

	BOOST_DESCRIBE_CLASS(InteractableProps, (engine::Component), (interactableType), (), ())
};

}  // namespace game
