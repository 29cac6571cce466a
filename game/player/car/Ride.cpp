/*
 * Registers the component, which just holds the points around a car.
 */
#include "game/player/car/Ride.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(Ride);

}  // namespace game
