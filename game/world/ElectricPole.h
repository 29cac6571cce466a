#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"

namespace game {

// A pole of the city with the wires that hang from it.
class ElectricPole : public engine::Component {
public:
	void AddWire(engine::Object& wire) { wires_.emplace_back(&wire); }
	const std::vector<engine::Ref<engine::Object>>& Wires() const { return wires_; }

private:
	std::vector<engine::Ref<engine::Object>> wires_;
};

}  // namespace game
