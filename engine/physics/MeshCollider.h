#pragma once

#include "engine/physics/Collider.h"

namespace engine {

class TriangleMesh;

// The exact shape of a model, for what stands still or is moved by code. A body that is simulated takes its hull.
class MeshCollider : public Collider {
public:
	const std::shared_ptr<const TriangleMesh>& Mesh() const { return mesh_; }
	void SetMesh(std::shared_ptr<const TriangleMesh> mesh);

protected:
	std::unique_ptr<btCollisionShape> MakeShape(const glm::vec3& scale, bool convex) const override;
	glm::vec3 ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const override;
	std::vector<glm::vec3> SurfaceWithin(const glm::vec3& scale) const override;

private:
	std::shared_ptr<const TriangleMesh> mesh_;

	BOOST_DESCRIBE_CLASS(MeshCollider, (Collider), (), (), ())
};

}  // namespace engine
