#pragma once

#include "engine/physics/Contact.h"

namespace game {

// By a car, or by something as heavy that a car has knocked over.
bool HitByCar(const engine::Contact& contact);

}  // namespace game
