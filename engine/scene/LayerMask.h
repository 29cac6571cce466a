#pragma once

#include "engine/base/Json.h"
#include "engine/scene/Layers.h"

namespace engine {

// A set of layers. Files write the names of those in it, or of those that are not: ["Ground", "House"], ["-Phone"].
struct LayerMask {
	uint32_t bits = Layers::All;

	bool Has(int layer) const { return bits >> layer & 1; }
	friend bool operator==(const LayerMask&, const LayerMask&) = default;
};

template <>
struct JsonForm<LayerMask> {
	static Json Write(const LayerMask& mask, const JsonStyle&);
	static void Read(const Json& json, LayerMask& mask, const JsonStyle&);
};

}  // namespace engine
