#pragma once

#include "engine/content/Content.h"
#include "engine/model/Model.h"
#include "engine/physics/Collider.h"

namespace engine {

class TriangleMesh;

// The exact shape of a model, for what stands still or is moved by code. A body that is simulated takes its hull.
// Colliders of one model share its triangles.
class MeshCollider : public Collider {
public:
	const std::shared_ptr<const TriangleMesh>& Mesh() const { return mesh_; }
	void SetMesh(std::shared_ptr<const TriangleMesh> mesh);
	void SetModel(const Asset<Model>& model);

protected:
	void Enabled() override;
	std::unique_ptr<btCollisionShape> MakeShape(const glm::vec3& scale, bool convex) const override;
	glm::vec3 ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const override;
	std::vector<glm::vec3> SurfaceWithin(const glm::vec3& scale) const override;

private:
	std::shared_ptr<const TriangleMesh> mesh_;
	Asset<Model> model_;

	BOOST_DESCRIBE_CLASS(MeshCollider, (Collider), (), (), (model_))
};

}  // namespace engine
