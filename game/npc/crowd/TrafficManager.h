#pragma once

#include "game/core/Instancer.h"

namespace engine {
class BoxCollider;
class Traffic;
}  // namespace engine

namespace game {

class Ride;

// Lets the city's cars drive around the player, and knows which car is the player's own.
class TrafficManager : public Instancer<TrafficManager> {
public:
	void Init(engine::Object& player);

	engine::Ref<Ride> ride;
	engine::Ref<engine::Object> Car;

	// The body of the car that is nearer than so many metres to a place on the ground. Empty when none is.
	static const engine::BoxCollider* CarAt(const glm::vec3& place, float room);

protected:
	void Created() override;

private:
	engine::Ref<engine::Traffic> _trafficComponent;

	BOOST_DESCRIBE_CLASS(TrafficManager, (engine::Component), (), (), ())
};

}  // namespace game
