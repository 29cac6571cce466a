#pragma once

#include <glm/glm.hpp>

#include <list>
#include <memory>
#include <optional>
#include <vector>

#include "engine/scene/World.h"

class dtNavMesh;
class dtNavMeshQuery;

namespace engine {

class NavAgent;
class NavCrowd;
class NavObstacle;
struct NavTile;

struct NavHit {
	glm::vec3 position{0};
	float distance = 0;  // from the place that was asked about
};

// Where in the world one can walk, and the agents that do. Areas of the ground have names; a set of them is a mask,
// in which an area has the bit of its index.
class NavMesh : public System {
public:
	static constexpr uint32_t AllAreas = 0xffff;

	static NavMesh& Current();
	NavMesh();
	~NavMesh() override;

	// --- areas
	static int AreaIndex(std::string_view name);
	static uint32_t AreaMask(std::string_view name) { return 1u << AreaIndex(name); }
	// How much farther a metre of it feels to those who look for the shortest path; 1 at first.
	void SetAreaCost(std::string_view name, float cost);

	// --- the survey (see NavRegion)
	void Survey(const glm::vec3& low, const glm::vec3& high);
	void Forget(const glm::vec3& low, const glm::vec3& high);
	bool IsReady() const { return waiting_.empty(); }
	// The rest of the survey at once, however long it takes.
	void Finish();

	// --- questions
	std::optional<NavHit> Nearest(const glm::vec3& place, float within, uint32_t areas = AllAreas) const;
	// The nearest place on the border of the given areas.
	std::optional<NavHit> ClosestEdge(const glm::vec3& place, uint32_t areas = AllAreas) const;
	// Where the straight way along the ground is blocked; empty when it is free, or when it doesn't begin on these
	// areas.
	std::optional<NavHit> Raycast(const glm::vec3& from, const glm::vec3& to, uint32_t areas = AllAreas) const;
	// The corners of the shortest way, both ends included; empty when there is none.
	std::vector<glm::vec3> Path(const glm::vec3& from, const glm::vec3& to, uint32_t areas = AllAreas) const;

	// As Detour keeps it.
	const dtNavMesh& Polygons() const { return *mesh_; }

	void Frame() override;

private:
	friend class NavAgent;
	friend class NavObstacle;

	void Collect();  // from the colliders into the waiting tiles
	void BuildNext();

	std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> mesh_;
	std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> query_;
	std::unique_ptr<NavCrowd> crowd_;
	struct Waiting;  // a tile that is being worked out beside the game
	std::list<Waiting> waiting_;
	bool collected_ = true;
};

}  // namespace engine
