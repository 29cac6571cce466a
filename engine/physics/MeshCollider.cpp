/*
 * Turns a model's triangles into collision shapes and finds near points on the same triangles. A
 * TriangleMesh keeps its points and corners together with a Bullet tree over them; MakeShape wraps
 * that tree for shapes that may be concave and builds a hull where a convex one is asked for. A
 * table of weak pointers lets colliders of one model share a mesh, which goes when its last holder
 * lets go.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/physics/Bullet.h"
#include "engine/physics/TriangleMesh.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(MeshCollider);

struct TriangleMesh::Tree {
	// Bullet copies neither points nor corners but reads them where they lie in the mesh, so both
	// vectors must stay unchanged as long as the tree lives.
	explicit Tree(TriangleMesh& mesh)
		: data(static_cast<int>(mesh.corners_.size() / 3), reinterpret_cast<int*>(mesh.corners_.data()),
			   3 * static_cast<int>(sizeof(uint32_t)), static_cast<int>(mesh.points_.size()), &mesh.points_[0].x,
			   static_cast<int>(sizeof(glm::vec3))),
		  shape(&data, true) {}
	// Must stand before the shape, which reads it while being built.
	btTriangleIndexVertexArray data;
	btBvhTriangleMeshShape shape;
};

TriangleMesh::TriangleMesh(std::vector<glm::vec3> points, std::vector<uint32_t> corners)
	: points_(std::move(points)), corners_(std::move(corners)) {
	// Cuts off an unfinished triangle: 8 corners become 8 / 3 * 3 = 6.
	corners_.resize(corners_.size() / 3 * 3);
	if (!corners_.empty()) tree_ = std::make_unique<Tree>(*this);
}
TriangleMesh::~TriangleMesh() = default;

namespace {

std::shared_ptr<const TriangleMesh> TrianglesOf(const Model& model) {
	static std::unordered_map<const Model*, std::weak_ptr<const TriangleMesh>> known;
	std::weak_ptr<const TriangleMesh>& shared = known[&model];
	if (const auto triangles = shared.lock()) return triangles;
	std::vector<glm::vec3> points;
	for (const Vertex& vertex : model.mesh.Vertices()) points.push_back(vertex.position);
	std::vector<uint32_t> corners;
	// Door handles and the like are left out, unless the whole thing is as small.
	constexpr std::size_t coarse = 2;
	// Details 0 and 1 are both taken; detail 2 is looked at only when those gave no corners, and
	// so on.
	for (std::size_t detail = 0; detail < std::tuple_size_v<Mesh::Section> && (detail < coarse || corners.empty());
		 ++detail) {
		for (const Mesh::Section& section : model.mesh.Sections()) {
			const auto& drawn = section[detail];
			for (std::size_t i = 0; i + 2 < drawn.size(); i += 3) {  // drawn triangles turn the other way
				for (const std::size_t corner : {i, i + 2, i + 1}) corners.push_back(drawn[corner]);
			}
		}
	}
	const auto triangles = std::make_shared<const TriangleMesh>(std::move(points), std::move(corners));
	shared = triangles;
	return triangles;
}

}  // namespace

void MeshCollider::Enabled() {
	if (!mesh_ && model_) mesh_ = TrianglesOf(*model_);
	Collider::Enabled();
}

void MeshCollider::SetModel(const Asset<Model>& model) {
	model_ = model;
	SetMesh(model ? TrianglesOf(*model) : nullptr);
}

void MeshCollider::SetMesh(std::shared_ptr<const TriangleMesh> mesh) {
	mesh_ = std::move(mesh);
	Changed();
}

std::unique_ptr<btCollisionShape> MeshCollider::MakeShape(const glm::vec3& scale, bool convex) const {
	// PhysicsBody takes null as nothing to bump into and drops the part.
	if (!mesh_ || !mesh_->tree_) return nullptr;
	if (!convex) return std::make_unique<btScaledBvhTriangleMeshShape>(&mesh_->tree_->shape, ToBullet(scale));
	auto hull = std::make_unique<btConvexHullShape>(&mesh_->points_[0].x, static_cast<int>(mesh_->points_.size()),
													static_cast<int>(sizeof(glm::vec3)));
	hull->setLocalScaling(ToBullet(scale));
	// Drops the points inside the hull, so that each later query has fewer to go through.
	hull->optimizeConvexHull();
	return hull;
}

// Tries each triangle and compares squared distances; of equally near ones the first wins. Without
// triangles the answer is the centre.
glm::vec3 MeshCollider::ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const {
	if (!mesh_) return glm::vec3(0);
	glm::vec3 closest(0);
	float nearest = std::numeric_limits<float>::max();
	const auto& corners = mesh_->Corners();
	for (std::size_t i = 0; i < corners.size(); i += 3) {
		const glm::vec3 on =
			ClosestOnTriangle(point, mesh_->Points()[corners[i]] * scale, mesh_->Points()[corners[i + 1]] * scale,
							  mesh_->Points()[corners[i + 2]] * scale);
		const float distance = glm::dot(on - point, on - point);
		if (distance >= nearest) continue;
		nearest = distance;
		closest = on;
	}
	return closest;
}

std::vector<glm::vec3> MeshCollider::SurfaceWithin(const glm::vec3& scale) const {
	std::vector<glm::vec3> corners;
	if (!mesh_) return corners;
	for (const uint32_t corner : mesh_->Corners()) corners.push_back(mesh_->Points()[corner] * scale);
	return corners;
}

}  // namespace engine
