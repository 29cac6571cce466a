#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/IPickable.h"
#include "game/core/kinds/IUsable.h"

namespace engine {
class Animator;
}

namespace game {

class MeleeWeapon;

// What the player's hands can use, where a thing goes in them, and the pose that fits it.
class Hands : public engine::Component {
public:
	engine::Ref<IUsable> usableItem;
	engine::Ref<game::MeleeWeapon> MeleeWeapon;  // while it is ready to strike with
	bool HasWeapon() const { return MeleeWeapon; }
	bool CanStrike() const { return !usableItem || HasWeapon(); }

	engine::Object& AnchorFor(const IPickable& item) const;
	void PickedItem(bool holds);
	void SetUsableAnimation(IUsable& usable, bool active);
	// Of whatever they hold.
	void EndPose();

protected:
	void Created() override;

private:
	engine::Ref<engine::Object> _holdPosition;  // in the right hand
	engine::Ref<engine::Object> _holdPositionLeft;
	engine::Ref<engine::Animator> animator_;

	BOOST_DESCRIBE_CLASS(Hands, (engine::Component), (), (), (_holdPosition, _holdPositionLeft))
};

}  // namespace game
