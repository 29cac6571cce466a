#pragma once

#include <DetourCrowd.h>

#include <glm/glm.hpp>

#include <vector>

namespace engine {

class NavAgent;
class NavObstacle;

// Detour's crowd and the agents in it. Code owns the objects and the crowd owns the steering: before each step the
// crowd learns where code put things, after it the objects learn where their agents went.
class NavCrowd {
public:
	explicit NavCrowd(dtNavMesh& mesh);
	~NavCrowd();

	void Add(NavAgent& agent);
	void Remove(NavAgent& agent);
	void Add(NavObstacle& obstacle);
	void Remove(NavObstacle& obstacle);

	void SetAreaCost(int area, float cost);
	void GroundChanged() { groundChanged_ = true; }
	void Move(float seconds);

	// --- for one agent
	bool TakePlace(NavAgent& agent);
	bool Send(NavAgent& agent, const glm::vec3& destination);
	void Halt(NavAgent& agent);
	bool IsSearching(const NavAgent& agent) const;
	float Remaining(const NavAgent& agent) const;
	std::vector<glm::vec3> Corners(const NavAgent& agent) const;
	glm::vec3 Velocity(const NavAgent& agent) const;
	void SetVelocity(NavAgent& agent, const glm::vec3& velocity);

private:
	dtCrowdAgent* Walker(int place) const;
	dtNavMeshQuery& Query() const;
	int Enter(const glm::vec3& position, const dtCrowdAgentParams& params);
	bool Shift(dtCrowdAgent& walker, const glm::vec3& position) const;
	void Follow(NavAgent& agent);
	void Follow(NavObstacle& obstacle, float seconds);
	void Steer(NavAgent& agent);
	void Show(NavAgent& agent, float seconds);
	bool Stands(const NavAgent& agent) const;
	unsigned char FilterOf(uint32_t areas);

	dtCrowd* crowd_;
	std::vector<NavAgent*> agents_;
	std::vector<NavObstacle*> obstacles_;
	std::vector<uint32_t> filters_;  // the areas of each filter in use
	bool groundChanged_ = false;
};

}  // namespace engine
