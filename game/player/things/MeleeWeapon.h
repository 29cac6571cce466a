#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/IUsable.h"

namespace game {

// Something to strike with. It hurts while the arm swings.
class MeleeWeapon : public engine::Component, public IUsable {
public:
	InteractableSprite GetInteractableSprite() const override { return InteractableSprite::None; }
	UsableType Type() const override { return UsableType::MeleeWeapon; }
	void Use(engine::Object& user) override;

	void ActivateHitBox();
	void DecativeHitBox();

private:
	engine::Ref<engine::Object> hurtBox;
	BOOST_DESCRIBE_CLASS(MeleeWeapon, (engine::Component), (), (), (hurtBox))
};

}  // namespace game
