#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace engine {

// A surface of triangles that any number of colliders share. Each triangle a, b, c shows its front where
// cross(b - a, c - a) points; rays pass through it from behind.
class TriangleMesh {
public:
	TriangleMesh(std::vector<glm::vec3> points, std::vector<uint32_t> corners);
	~TriangleMesh();

	const std::vector<glm::vec3>& Points() const { return points_; }
	const std::vector<uint32_t>& Corners() const { return corners_; }

private:
	friend class MeshCollider;
	struct Tree;  // finds the triangles near a place

	std::vector<glm::vec3> points_;
	std::vector<uint32_t> corners_;
	std::unique_ptr<Tree> tree_;
};

}  // namespace engine
