#pragma once

#include "engine/content/Content.h"
#include "engine/model/Mesh.h"

namespace engine {

// A thing's shape, built from its description in content/: a list of parts, see ModelPart.
struct Model {
	Mesh mesh;
};

template <>
struct AssetKind<Model> {
	static constexpr auto Name = "model";
	static void Read(const Json& json, Model& model);
};

}  // namespace engine
