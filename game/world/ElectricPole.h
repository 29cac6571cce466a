#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/world/props/IEntites.h"

namespace game {

// A pole of the city with the wires that hang from it. They come down when a car runs into it.
class ElectricPole : public engine::Component, public IEntites {
public:
	void AddWire(engine::Object& wire) { wires.emplace_back(&wire); }
	void EnablesWires() { ShowWires(true); }
	void DisbleWires() { ShowWires(false); }
	void Apply() override;

protected:
	void Touched(const engine::Contact& contact) override;

private:
	void ShowWires(bool up);

	std::vector<engine::Ref<engine::Object>> wires;
	bool _hit = false;
	BOOST_DESCRIBE_CLASS(ElectricPole, (engine::Component), (), (), (wires))
};

}  // namespace game
