#pragma once

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace engine {
class Object;
}

namespace game {

// Whatever the player can pick up and carry in a hand.
class IPickable {
public:
	enum class ThrowType {
		Throw,  // as far as the arm goes
		Drop    // a few steps away
	};
	enum class Hand { Right, Left };

	virtual ~IPickable() = default;
	// `owner` is the place in the hand.
	virtual void Pick(engine::Object& owner) = 0;
	virtual void Drop() = 0;
	virtual void Throw(const glm::vec3& initialVelocity) = 0;  // m/s
	virtual ThrowType GetThrowTpe() const = 0;
	virtual Hand GetHand() const = 0;
};
BOOST_DESCRIBE_ENUM(IPickable::ThrowType, Throw, Drop)
BOOST_DESCRIBE_ENUM(IPickable::Hand, Right, Left)

}  // namespace game
