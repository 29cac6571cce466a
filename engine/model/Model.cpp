/*
 * Reads a list of parts from JSON and builds the mesh from it, loading models that parts name
 * through Content.
 */
#include "engine/model/Model.h"

#include "engine/model/ModelBuilder.h"

namespace engine {

REGISTER_ASSET(Model);

void AssetKind<Model>::Read(const Json& json, Model& model) {
	std::vector<ModelPart> parts;
	ReadJson(json, parts, {.strict = true});
	ModelBuilder builder([](const std::string& address) -> const Mesh& { return Content::Load<Model>(address).mesh; });
	model.mesh = builder.Build(parts);
}

}  // namespace engine
