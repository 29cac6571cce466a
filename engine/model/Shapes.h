#pragma once

#include "engine/model/Mesh.h"
#include "engine/model/ModelPart.h"

// The basic shapes, white, at the origin.
namespace engine::shapes {

Mesh Box(const glm::vec3& size, float bevel);
Mesh Pane(const glm::vec2& size);
Mesh Sphere(const glm::vec3& size, int detail);
Mesh Cylinder(const RoundShape& shape);
Mesh Capsule(const RoundShape& shape, int detail);
Mesh Lathe(const TurnedShape& shape);
// Throws std::runtime_error when the outline crosses itself.
Mesh Cut(const CutShape& shape);

// The same shape with a flat light on each of its triangles.
Mesh Faceted(const Mesh& mesh);

}  // namespace engine::shapes
