#pragma once

#include <boost/describe.hpp>

#include "game/core/kinds/InteractableSprite.h"

namespace engine {
class Object;
}

namespace game {

// A thing in the hand that does something when the player strikes.
class IUsable {
public:
	enum class UsableType { PaintGun, MeleeWeapon, Drum, BoxThrowable, MusicGun };

	virtual ~IUsable() = default;
	// The sign on its button.
	virtual InteractableSprite GetInteractableSprite() const = 0;
	// How it is held.
	virtual UsableType Type() const = 0;
	// `user` has it in the hand.
	virtual void Use(engine::Object& user) { (void)user; }
};
BOOST_DESCRIBE_ENUM(IUsable::UsableType, PaintGun, MeleeWeapon, Drum, BoxThrowable, MusicGun)

}  // namespace game
