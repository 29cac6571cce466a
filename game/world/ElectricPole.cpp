/*
 * Hides a pole's wires at the first hit by a car and shows them again on Apply, with _hit
 * remembering the state between.
 */
#include "game/world/ElectricPole.h"

#include "engine/scene/ClassInfo.h"
#include "game/world/props/HitByCar.h"

namespace game {

REGISTER_COMPONENT(ElectricPole);

void ElectricPole::Touched(const engine::Contact& contact) {
	if (_hit || !HitByCar(contact)) return;
	_hit = true;
	DisbleWires();
}

void ElectricPole::Apply() {
	// Reads and clears the mark at once, so a pole that wasn't hit changes nothing.
	if (std::exchange(_hit, false)) EnablesWires();
}

void ElectricPole::ShowWires(bool up) {
	for (const auto& wire : wires) {
		if (wire) wire->SetActive(up);
	}
}

}  // namespace game
