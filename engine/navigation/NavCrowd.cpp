/*
 * Walks agents over the navigation mesh with Detour's crowd. Agents and obstacles hold the number
 * of their walker there in place_, or -1 while they have none. Move first carries over what code
 * did to the objects (Follow), then sets each agent's speed and limits (Steer), lets Detour take
 * the step and writes the result back (Show). The fields shown_ and seenPose_ remember what the
 * crowd last knew of an object, so that its own moves aren't mistaken for those of code. Paths are
 * asked for with Send and stay with the walker.
 */
#include "engine/navigation/NavCrowd.h"

#include "engine/base/Maths.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavObstacle.h"
#include "engine/navigation/NavTile.h"
#include "engine/scene/Object.h"

namespace engine {
namespace {

// Agents and obstacles share these; when all are taken, Enter returns -1.
constexpr int mostWalkers = 512;
constexpr float largestRadius = 1;     // metres
constexpr float there = 0.1f;          // metres; nearer than this is there
constexpr int longestWay = 256;        // polygons, as in Detour's crowd
constexpr float stepsOntoMesh = 1.5f;  // metres

glm::vec3 ToVector(const float* v) {
	return {v[0], v[1], v[2]};
}

// Leaves out the height, since an object may stand a little above or below the mesh.
float Aside(const glm::vec3& a, const glm::vec3& b) {
	return glm::distance(glm::vec2(a.x, a.z), glm::vec2(b.x, b.z));
}

// Speed, acceleration and flags stay 0, which makes a walker that doesn't go by itself. Obstacles
// remain so; Steer fills in the rest for agents. A radius of 0.3 looks 2.4 m around for others and
// 9 m ahead for short cuts.
dtCrowdAgentParams ParamsFor(float radius) {
	dtCrowdAgentParams params{};
	params.radius = radius;
	params.height = NavTile::WalkerHeight;
	params.collisionQueryRange = radius * 8;
	params.pathOptimizationRange = radius * 30;
	return params;
}

}  // namespace

// The place of a mask in filters_ is also the number of its filter in the crowd; number 0 lets all
// areas through.
NavCrowd::NavCrowd(dtNavMesh& mesh) : crowd_(dtAllocCrowd()), filters_{0xffff} {
	crowd_->init(mostWalkers, largestRadius, &mesh);
	dtObstacleAvoidanceParams avoidance = *crowd_->getObstacleAvoidanceParams(0);
	// Five directions on two rings and standing still, in a single pass, make 11 velocities to try
	// for a walker.
	avoidance.velBias = 0.5f;
	avoidance.adaptiveDivs = 5;
	avoidance.adaptiveRings = 2;
	avoidance.adaptiveDepth = 1;
	crowd_->setObstacleAvoidanceParams(0, &avoidance);
}

NavCrowd::~NavCrowd() {
	dtFreeCrowd(crowd_);
}

dtCrowdAgent* NavCrowd::Walker(int place) const {
	// Callers take null to mean that it isn't on the ground.
	return place < 0 ? nullptr : crowd_->getEditableAgent(place);
}
dtNavMeshQuery& NavCrowd::Query() const {
	// The corridor's movePosition asks for a query that isn't const.
	return const_cast<dtNavMeshQuery&>(*crowd_->getNavMeshQuery());
}

// --- who takes part

void NavCrowd::Add(NavAgent& agent) {
	// It is listed even if it finds no place now; Follow tries again once it moves or the ground
	// changes.
	agents_.push_back(&agent);
	TakePlace(agent);
}
void NavCrowd::Remove(NavAgent& agent) {
	std::erase(agents_, &agent);
	// The crowd may give the number to another walker, so it mustn't be kept.
	if (agent.place_ >= 0) crowd_->removeAgent(std::exchange(agent.place_, -1));
}
void NavCrowd::Add(NavObstacle& obstacle) {
	obstacles_.push_back(&obstacle);
	// Otherwise the first step would take the whole way to its place for speed.
	obstacle.last_ = obstacle.Owner().Position();
}
void NavCrowd::Remove(NavObstacle& obstacle) {
	std::erase(obstacles_, &obstacle);
	if (obstacle.place_ >= 0) crowd_->removeAgent(std::exchange(obstacle.place_, -1));
}

int NavCrowd::Enter(const glm::vec3& position, const dtCrowdAgentParams& params) {
	const int place = crowd_->addAgent(&position.x, &params);
	if (place < 0) return -1;
	const dtCrowdAgent& walker = *Walker(place);
	// Detour hands out a place even when it finds no ground, and may find some up to 2 m aside.
	// Ground 1.2 m away will do; at 1.8 m the place is given back.
	if (walker.state == DT_CROWDAGENT_STATE_WALKING && Aside(ToVector(walker.npos), position) <= stepsOntoMesh)
		return place;
	crowd_->removeAgent(place);
	return -1;
}

bool NavCrowd::TakePlace(NavAgent& agent) {
	// The old walker goes, and its path and velocity with it. Whoever wants to keep the
	// destination must read it beforehand.
	if (agent.place_ >= 0) crowd_->removeAgent(agent.place_);
	agent.shown_ = agent.Owner().Position();
	// Noted even if no place is found, so that Follow doesn't try again in each step for an object
	// that stands still.
	agent.seenPose_ = agent.Owner().PoseVersion();
	dtCrowdAgentParams params = ParamsFor(agent.radius);
	params.queryFilterType = FilterOf(agent.mask_);
	agent.place_ = Enter(agent.shown_, params);
	return agent.place_ >= 0;
}

unsigned char NavCrowd::FilterOf(uint32_t areas) {
	const auto found = std::find(filters_.begin(), filters_.end(), areas);
	if (found != filters_.end()) return static_cast<unsigned char>(found - filters_.begin());
	// Once all filters are taken, further masks share number 0 and may walk everywhere.
	if (filters_.size() == DT_CROWD_MAX_QUERY_FILTER_TYPE) return 0;
	// Copying filter 0 brings the area costs along; only the areas differ.
	const int index = static_cast<int>(filters_.size());
	*crowd_->getEditableFilter(index) = *crowd_->getFilter(0);
	crowd_->getEditableFilter(index)->setIncludeFlags(static_cast<unsigned short>(areas));
	filters_.push_back(areas);
	return static_cast<unsigned char>(index);
}

void NavCrowd::SetAreaCost(int area, float cost) {
	// Filters not yet in use get it as well, so the cost doesn't depend on the order of calls.
	for (int i = 0; i < DT_CROWD_MAX_QUERY_FILTER_TYPE; ++i) crowd_->getEditableFilter(i)->setAreaCost(area, cost);
}

// --- a step

void NavCrowd::Move(float seconds) {
	// Following an obstacle divides by the time.
	if (seconds <= 0) return;
	for (NavObstacle* obstacle : obstacles_) Follow(*obstacle, seconds);
	for (NavAgent* agent : agents_) Follow(*agent);
	for (NavAgent* agent : agents_) Steer(*agent);
	// Cleared only after both rounds of Follow, which use it to try again for those without a
	// place.
	groundChanged_ = false;
	crowd_->update(seconds, nullptr);
	for (NavAgent* agent : agents_) Show(*agent, seconds);
}

// Puts a walker elsewhere without disturbing its path; false when the way there isn't on the ground.
bool NavCrowd::Shift(dtCrowdAgent& walker, const glm::vec3& position) const {
	walker.corridor.movePosition(&position.x, &Query(), crowd_->getFilter(walker.params.queryFilterType));
	// The corridor slides along the ground and stops at its edge, so falling short means there is
	// no way. It has moved by then, though npos hasn't; Follow gives such a walker up.
	if (Aside(ToVector(walker.corridor.getPos()), position) > there) return false;
	std::copy_n(walker.corridor.getPos(), 3, walker.npos);
	return true;
}

void NavCrowd::Follow(NavAgent& agent) {
	const uint32_t pose = agent.Owner().PoseVersion();
	// Nothing to do unless code touched the object, or it waits for ground and the ground has
	// changed.
	if (pose == agent.seenPose_ && !(agent.place_ < 0 && groundChanged_)) return;
	agent.seenPose_ = pose;
	const glm::vec3 position = agent.Owner().Position();
	// It was only turned.
	if (agent.place_ >= 0 && glm::distance(position, agent.shown_) < 1e-4f) return;
	agent.shown_ = position;
	dtCrowdAgent* walker = Walker(agent.place_);
	if (walker && Shift(*walker, position)) return;
	const bool travels = walker && walker->targetState != DT_CROWDAGENT_TARGET_NONE;
	// Read before TakePlace, which removes the walker. An agent put down elsewhere thus sets out
	// for the same destination again.
	const glm::vec3 destination = travels ? ToVector(walker->targetPos) : position;
	if (TakePlace(agent) && travels) Send(agent, destination);
}

void NavCrowd::Follow(NavObstacle& obstacle, float seconds) {
	const glm::vec3 position = obstacle.Owner().Position();
	const glm::vec3 velocity = (position - obstacle.last_) / seconds;
	const bool moved = position != obstacle.last_;
	obstacle.last_ = position;
	dtCrowdAgent* walker = Walker(obstacle.place_);
	if (!walker || !Shift(*walker, position)) {
		// Without a move or new ground another attempt would fail like the last.
		if (!walker && !moved && !groundChanged_) return;
		if (walker) crowd_->removeAgent(obstacle.place_);
		obstacle.place_ = Enter(position, ParamsFor(obstacle.radius));
		walker = Walker(obstacle.place_);
		if (!walker) return;
	}
	constexpr float leap = 40;  // m/s; faster than that it was put there
	// At 0.02 s a step, 0.5 m counts as 25 m/s, while 1 m would be 50 and counts as standing.
	const glm::vec3 pace = glm::length(velocity) < leap ? velocity : glm::vec3(0);
	// Without a target or acceleration Detour keeps this velocity through the step, so others
	// steer clear of where the obstacle is heading. All three must agree for that.
	for (float* one : {walker->vel, walker->dvel, walker->nvel}) std::copy_n(&pace.x, 3, one);
}

// Stands firm: stopped, there, or without a way to go.
bool NavCrowd::Stands(const NavAgent& agent) const {
	// The agent must have a place; Steer and Show check it first.
	const dtCrowdAgent& walker = *Walker(agent.place_);
	return agent.isStopped || walker.targetState != DT_CROWDAGENT_TARGET_VALID ||
		   Remaining(agent) <= std::max(agent.stoppingDistance, 0.f);
}

void NavCrowd::Steer(NavAgent& agent) {
	if (agent.place_ < 0) return;
	// Made anew in each step, so changed fields of the agent take effect at once. While it stands,
	// the speed stays 0 and it brakes to a halt with its path kept: an acceleration of 12 brakes
	// with 36.
	dtCrowdAgentParams params = ParamsFor(agent.radius);
	params.queryFilterType = FilterOf(agent.mask_);
	params.maxAcceleration = agent.acceleration * 3;  // it stops sooner than it starts
	if (!Stands(agent)) {
		params.maxAcceleration = agent.acceleration;
		params.maxSpeed = agent.speed;
		params.updateFlags =
			DT_CROWD_ANTICIPATE_TURNS | DT_CROWD_OBSTACLE_AVOIDANCE | DT_CROWD_OPTIMIZE_VIS | DT_CROWD_OPTIMIZE_TOPO;
	}
	crowd_->updateAgentParameters(agent.place_, &params);
}

void NavCrowd::Show(NavAgent& agent, float seconds) {
	dtCrowdAgent* walker = Walker(agent.place_);
	if (!walker) return;
	const glm::vec3 velocity = ToVector(walker->vel);
	constexpr float still = 0.02f;  // m/s
	if (glm::length(velocity) < still && Stands(agent)) {
		// Others may have jostled it. It is where code put it, which may be a seat.
		if (ToVector(walker->npos) != agent.shown_) Shift(*walker, agent.shown_);
		return;
	}
	agent.shown_ = ToVector(walker->npos);
	Object& object = agent.Owner();
	object.SetPosition(agent.shown_);
	const glm::vec3 heading(velocity.x, 0, velocity.z);
	constexpr float knowsWhereItGoes = 0.15f;  // m/s
	// The direction of a very slow walker jitters. Height is left out of the heading so the object
	// stays upright.
	if (agent.updateRotation && glm::length(heading) > knowsWhereItGoes) {
		object.SetRotation(RotateTowards(object.Rotation(), LookRotation(heading), agent.angularSpeed * seconds));
	}
	// Must come after the last change to the object, or the next Follow would take this move for
	// one made by code.
	agent.seenPose_ = object.PoseVersion();
}

// --- paths

bool NavCrowd::Send(NavAgent& agent, const glm::vec3& destination) {
	// Takes in a move made since the last step, so the path begins where the object is now. Follow
	// may itself call Send, but by then the pose is noted and the place taken, so it goes no
	// deeper.
	if (agent.Owner().PoseVersion() != agent.seenPose_ || agent.place_ < 0) Follow(agent);
	if (agent.place_ < 0 && !TakePlace(agent)) return false;
	const dtQueryFilter* filter = crowd_->getFilter(FilterOf(agent.mask_));
	// Reaches this far to either side: ground 2 m aside or 3 m above or below still counts. If
	// there is none, polygon stays 0.
	const glm::vec3 within(2, 3, 2);
	dtPolyRef polygon = 0;
	glm::vec3 place;
	Query().findNearestPoly(&destination.x, &within.x, filter, &polygon, &place.x);
	return polygon && crowd_->requestMoveTarget(agent.place_, polygon, &place.x);
}

void NavCrowd::Halt(NavAgent& agent) {
	if (agent.place_ >= 0) crowd_->resetMoveTarget(agent.place_);
}

bool NavCrowd::IsSearching(const NavAgent& agent) const {
	const dtCrowdAgent* walker = Walker(agent.place_);
	return walker && (walker->targetState == DT_CROWDAGENT_TARGET_REQUESTING ||
					  walker->targetState == DT_CROWDAGENT_TARGET_WAITING_FOR_QUEUE ||
					  walker->targetState == DT_CROWDAGENT_TARGET_WAITING_FOR_PATH);
}

float NavCrowd::Remaining(const NavAgent& agent) const {
	const dtCrowdAgent* walker = Walker(agent.place_);
	if (!walker) return 0;
	// The path isn't known yet; the straight line keeps the distance from reading 0 too early.
	if (IsSearching(agent)) return glm::distance(ToVector(walker->npos), ToVector(walker->targetPos));
	if (walker->targetState != DT_CROWDAGENT_TARGET_VALID) return 0;
	glm::vec3 at = ToVector(walker->npos);
	float length = 0;
	const int last = walker->ncorners - 1;
	// Detour keeps just the next few corners. If the last is the end of the path they cover the
	// whole way, and no search is needed: corners 3 m on and 4 m after that make 7. Otherwise
	// Corners works out the full path.
	if (last < 0 || (walker->cornerFlags[last] & DT_STRAIGHTPATH_END)) {
		for (int i = 0; i <= last; ++i) {
			const glm::vec3 corner = ToVector(walker->cornerVerts + i * 3);
			length += Aside(at, corner);
			at = corner;
		}
		if (last < 0) length = Aside(at, ToVector(walker->corridor.getTarget()));
	} else {
		for (const glm::vec3& corner : Corners(agent)) {
			length += glm::distance(at, corner);
			at = corner;
		}
	}
	// Makes the last 0.1 m count as arrived, even with a stopping distance of 0.
	return length <= there ? 0 : length;
}

std::vector<glm::vec3> NavCrowd::Corners(const NavAgent& agent) const {
	const dtCrowdAgent* walker = Walker(agent.place_);
	if (!walker || walker->targetState != DT_CROWDAGENT_TARGET_VALID) return {};
	std::array<glm::vec3, longestWay> corners;
	int count = 0;
	// Pulls the path tight through its polygons, starting with the walker's own position. Past 256
	// corners it is cut off; if it fails, count is 0 and the list empty.
	Query().findStraightPath(walker->corridor.getPos(), walker->corridor.getTarget(), walker->corridor.getPath(),
							 walker->corridor.getPathCount(), &corners[0].x, nullptr, nullptr, &count, longestWay);
	return {corners.begin(), corners.begin() + count};
}

glm::vec3 NavCrowd::Velocity(const NavAgent& agent) const {
	const dtCrowdAgent* walker = Walker(agent.place_);
	return walker ? ToVector(walker->vel) : glm::vec3(0);
}

void NavCrowd::SetVelocity(NavAgent& agent, const glm::vec3& velocity) {
	// The next step speeds up or brakes from this velocity; without a place the call has no
	// effect.
	if (dtCrowdAgent* walker = Walker(agent.place_)) std::copy_n(&velocity.x, 3, walker->vel);
}

}  // namespace engine
