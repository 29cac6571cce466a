/*
 * Turns the colliders of the world into a tiled Detour mesh and answers questions about it. Survey
 * only queues tiles; the next Frame or Finish runs Collect, which copies nearby triangles into
 * each queued tile and hands the tiles to workers. BuildNext then takes the results in queue order
 * and puts them into the mesh on the calling thread. The queries first look for a polygon near the
 * given place and go on from there. A kind of ground has an index; its Detour area is the index
 * plus one, and its polygon flag is the bit of the index.
 */
#include "engine/navigation/NavMesh.h"

#include <DetourNavMesh.h>
#include <DetourNavMeshQuery.h>

#include <future>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/base/Workers.h"
#include "engine/navigation/GroundStore.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavArea.h"
#include "engine/navigation/NavCrowd.h"
#include "engine/navigation/NavTile.h"
#include "engine/physics/CharacterMover.h"
#include "engine/physics/MeshCollider.h"

namespace engine {
namespace {

NavMesh* current = nullptr;

// Must cover the border that NavTile adds around a tile, 5 cells of 0.2 m = 1 m, or that border
// would lack triangles.
constexpr float reach = 1;        // metres around a tile that shape its border
constexpr float standsOver = 2;   // metres between a place and the ground that it counts to
constexpr int longestPath = 512;  // polygons

std::vector<std::string>& AreaNames() {
	static std::vector<std::string> names{"Walkable", "Street"};
	return names;
}

// Rounds down and not toward zero: x = -1 gives floor(-0.04) = -1, where a bare cast would give
// tile 0, the same as for x = 1.
glm::ivec2 TileAt(const glm::vec3& place) {
	return {static_cast<int>(std::floor(place.x / NavTile::Size)),
			static_cast<int>(std::floor(place.z / NavTile::Size))};
}

// Only what stands there for good shapes the ground.
bool StandsStill(const Collider& collider) {
	return !collider.Body() && !dynamic_cast<const CharacterMover*>(&collider) &&
		   !collider.Owner().GetInParents<NavAgent>();
}

// What one collider gives to the tiles. A mark only changes the area of ground within its outline,
// while other pieces add their triangles and may block the space inside them.
struct Piece {
	uint8_t area = 1;
	bool mark = false;
	std::vector<glm::vec3> corners;
	std::vector<glm::vec3> outline;  // from above, of an upright box
	glm::vec3 low{0};
	glm::vec3 high{0};
};

// Builds the convex hull in x and z from two chains over the sorted points, one in each direction.
// A point that doesn't turn the chain the right way is dropped, which also removes duplicates and
// points on a straight edge: the corners of a unit square and its middle give just the four
// corners. The points must not be empty.
std::vector<glm::vec3> HullFromAbove(std::vector<glm::vec3> points) {
	const auto turn = [](const glm::vec3& a, const glm::vec3& b, const glm::vec3& c) {
		return (b.x - a.x) * (c.z - a.z) - (b.z - a.z) * (c.x - a.x);
	};
	std::sort(points.begin(), points.end(),
			  [](const glm::vec3& a, const glm::vec3& b) { return std::pair(a.x, a.z) < std::pair(b.x, b.z); });
	std::vector<glm::vec3> hull;
	for (int side = 0; side < 2; ++side) {
		const std::size_t begin = hull.size();
		for (const glm::vec3& point : points) {
			while (hull.size() >= begin + 2 && turn(hull[hull.size() - 2], hull.back(), point) <= 0) hull.pop_back();
			hull.push_back(point);
		}
		// The last point of this chain is the first of the next one and would be there twice.
		hull.pop_back();
		std::reverse(points.begin(), points.end());
	}
	return hull;
}

// A trigger counts only with a NavArea and becomes a mark; a solid collider counts with or without
// one. The result is empty for what moves and for a collider without triangles.
std::optional<Piece> PieceOf(const Collider& collider) {
	const NavArea* area = collider.Owner().GetInParents<NavArea>();
	if ((collider.IsTrigger() && !area) || !StandsStill(collider)) return std::nullopt;
	Piece piece;
	piece.mark = collider.IsTrigger();
	if (area && area->Area() == "Not Walkable")
		piece.area = NavTile::Blocked;
	else if (area)
		piece.area = static_cast<uint8_t>(NavMesh::AreaIndex(area->Area()) + 1);
	piece.corners = collider.Surface();
	if (piece.corners.empty()) return std::nullopt;
	piece.low = piece.high = piece.corners.front();
	for (const glm::vec3& corner : piece.corners) {
		piece.low = glm::min(piece.low, corner);
		piece.high = glm::max(piece.high, corner);
	}
	constexpr float house = 1.5f;  // metres; a mesh that is lower may be the ground itself
	// An outline stands for an upright prism. A tall mesh gets its hull, other colliders only when
	// they stand within about 8 degrees of upright (cosine 0.99); a tilted one gives its triangles
	// alone.
	if (dynamic_cast<const MeshCollider*>(&collider)) {
		if (!area && piece.high.y - piece.low.y > house) piece.outline = HullFromAbove(piece.corners);
	} else if (std::abs(collider.Owner().Up().y) > 0.99f) {
		for (const std::size_t i : Collider::SurfaceOutline) piece.outline.push_back(piece.corners[i]);
	}
	return piece;
}

// Copies what touches the tile, widened by its border; the y of low and high here is the world's
// z. Each triangle adds three corners and one area, and NavTile::Build relies on the two lists
// keeping step.
void Add(const Piece& piece, NavTile& tile) {
	const glm::vec2 low(static_cast<float>(tile.x) * NavTile::Size - reach,
						static_cast<float>(tile.z) * NavTile::Size - reach);
	const glm::vec2 high = low + NavTile::Size + 2 * reach;
	if (piece.high.x < low.x || piece.low.x > high.x || piece.high.z < low.y || piece.low.z > high.y) return;
	if (piece.high.y < tile.low || piece.low.y > tile.high) return;
	if (!piece.outline.empty()) {
		constexpr float roof = 0.2f;  // metres; on top of what is solid one can stand
		if (piece.mark)
			tile.marks.push_back({piece.outline, piece.low.y, piece.high.y, piece.area});
		else if (piece.high.y - piece.low.y > roof) {
			// Ground inside a solid thing is blocked, but its top stays free: a crate from 0 to 1
			// m blocks from -0.35 to 0.8 m.
			tile.marks.push_back({piece.outline, piece.low.y - NavTile::Climb, piece.high.y - roof, NavTile::Blocked});
		}
	}
	if (piece.mark) return;
	for (std::size_t i = 0; i + 2 < piece.corners.size(); i += 3) {
		const glm::vec3 *c = &piece.corners[i], least = glm::min(glm::min(c[0], c[1]), c[2]),
						most = glm::max(glm::max(c[0], c[1]), c[2]);
		if (most.x < low.x || least.x > high.x || most.z < low.y || least.z > high.y) continue;
		tile.corners.insert(tile.corners.end(), c, c + 3);
		tile.areas.push_back(piece.area);
	}
}

// The mask can serve as Detour's flags directly because NavTile::Build gives area n the flag 1 <<
// (n - 1).
dtQueryFilter FilterFor(uint32_t areas) {
	dtQueryFilter filter;
	filter.setIncludeFlags(static_cast<unsigned short>(areas));
	return filter;
}

// The place has a meaning only when the polygon isn't 0, which is Detour's reference to nothing.
struct Footing {
	dtPolyRef polygon = 0;
	glm::vec3 place{0};
};

Footing FootingNear(const dtNavMeshQuery& query, const glm::vec3& place, const glm::vec3& within,
					const dtQueryFilter& filter) {
	Footing footing;
	query.findNearestPoly(&place.x, &within.x, &filter, &footing.polygon, &footing.place.x);
	return footing;
}

}  // namespace

NavMesh& NavMesh::Current() {
	return current ? *current : World::Current().Use<NavMesh>();
}

NavMesh::NavMesh() : mesh_(dtAllocNavMesh(), dtFreeNavMesh), query_(dtAllocNavMeshQuery(), dtFreeNavMeshQuery) {
	current = this;
	dtNavMeshParams params{};
	params.tileWidth = params.tileHeight = NavTile::Size;
	// In 32-bit references, 10 bits for tiles and 12 for polygons leave 10 for the salt, the least
	// that Detour accepts. Raising either limit makes init fail.
	params.maxTiles = 1 << 10;
	params.maxPolys = 1 << 12;
	mesh_->init(&params);
	query_->init(mesh_.get(), 4096);
	crowd_ = std::make_unique<NavCrowd>(*mesh_);
}

NavMesh::~NavMesh() {
	current = nullptr;
}

// --- areas

int NavMesh::AreaIndex(std::string_view name) {
	auto& names = AreaNames();
	const auto found = std::find(names.begin(), names.end(), name);
	if (found != names.end()) return static_cast<int>(found - names.begin());
	// One bit for each kind in AllAreas and in Detour's 16-bit polygon flags.
	constexpr std::size_t most = 16;
	if (names.size() == most) {
		Log::Error("There are more than {} kinds of ground: \"{}\" counts as walkable", most, name);
		return 0;
	}
	names.emplace_back(name);
	return static_cast<int>(names.size()) - 1;
}

void NavMesh::SetAreaCost(std::string_view name, float cost) {
	// Detour's areas are one above the index, since 0 is NavTile::Blocked.
	crowd_->SetAreaCost(AreaIndex(name) + 1, cost);
}

// --- the survey

struct TileData {
	// Owns the bytes of a built tile until BuildNext takes them, so a result that nobody collects
	// any more is freed with its future.
	explicit TileData(NavTile::Data made) : data(made) {}
	TileData(TileData&& other) noexcept : data(std::exchange(other.data, {})) {}
	TileData& operator=(TileData&&) = delete;
	~TileData() { dtFree(data.bytes); }
	NavTile::Data data;
};
// The tile is shared with the worker's job, so this entry can be erased while the job still reads
// it.
struct NavMesh::Waiting {
	std::shared_ptr<NavTile> tile = std::make_shared<NavTile>();
	std::future<TileData> data;
};

void NavMesh::Survey(const glm::vec3& low, const glm::vec3& high) {
	// The small step back keeps a region that ends on a tile's edge out of the next tile: 51.2 m
	// gives tile 1 and not 2.
	const glm::ivec2 first = TileAt(low), last = TileAt(high - 1e-3f);
	for (int z = first.y; z <= last.y; ++z) {
		for (int x = first.x; x <= last.x; ++x) {
			// A tile waits at most once, with the heights of the latest survey. Its former ground
			// stays in the mesh until BuildNext replaces it.
			std::erase_if(waiting_, [&](const Waiting& w) { return w.tile->x == x && w.tile->z == z; });
			NavTile& tile = *waiting_.emplace_back().tile;
			tile.x = x;
			tile.z = z;
			tile.low = low.y;
			tile.high = high.y;
		}
	}
	collected_ = false;
}

void NavMesh::Forget(const glm::vec3& low, const glm::vec3& high) {
	const glm::ivec2 first = TileAt(low), last = TileAt(high - 1e-3f);
	std::erase_if(waiting_, [&](const Waiting& w) {
		return w.tile->x >= first.x && w.tile->x <= last.x && w.tile->z >= first.y && w.tile->z <= last.y;
	});
	for (int z = first.y; z <= last.y; ++z) {
		for (int x = first.x; x <= last.x; ++x) mesh_->removeTile(mesh_->getTileRefAt(x, z, 0), nullptr, nullptr);
	}
}

// Reads the world on the calling thread, for all waiting tiles anew, even those collected before.
// Once a tile is handed to a worker nothing writes to it, which is why a second round needs fresh
// ones.
void NavMesh::Collect() {
	collected_ = true;
	for (Waiting& waiting : waiting_) {
		// The former one may be under way.
		auto fresh = std::make_shared<NavTile>();
		fresh->x = waiting.tile->x;
		fresh->z = waiting.tile->z;
		fresh->low = waiting.tile->low;
		fresh->high = waiting.tile->high;
		waiting.tile = std::move(fresh);
	}
	for (const Collider* collider : World::Current().FindAll<Collider>()) {
		const auto piece = PieceOf(*collider);
		if (!piece) continue;
		for (const Waiting& waiting : waiting_) Add(*piece, *waiting.tile);
	}
	for (Waiting& waiting : waiting_) {
		// Shared between the lambda and the worker, so the task outlives this loop. Dropping its
		// future doesn't wait for it.
		const auto work = std::make_shared<std::packaged_task<TileData()>>(
			[tile = std::shared_ptr<const NavTile>(waiting.tile)] { return TileData(GroundStore::Get(*tile)); });
		waiting.data = work->get_future();
		Workers::Run([work] { (*work)(); });
	}
}

// Needs a waiting tile that Collect has handed out, and blocks until its worker is done.
void NavMesh::BuildNext() {
	const NavTile tile = *waiting_.front().tile;
	TileData built = waiting_.front().data.get();
	waiting_.pop_front();
	// Detour refuses a tile where one already lies, so the old one goes first. Empty data thus
	// just clears the square.
	mesh_->removeTile(mesh_->getTileRefAt(tile.x, tile.z, 0), nullptr, nullptr);
	const int size = built.data.size;
	// From here the bytes belong to the mesh if addTile succeeds, and are freed by hand if it
	// fails.
	unsigned char* bytes = std::exchange(built.data.bytes, nullptr);
	if (bytes && dtStatusFailed(mesh_->addTile(bytes, size, DT_TILE_FREE_DATA, 0, nullptr))) {
		dtFree(bytes);
		Log::Error("The ground around {}, {} is too much to find ways on", static_cast<float>(tile.x) * NavTile::Size,
				   static_cast<float>(tile.z) * NavTile::Size);
	}
	crowd_->GroundChanged();
}

void NavMesh::Finish() {
	if (!collected_) Collect();
	while (!waiting_.empty()) BuildNext();
}

void NavMesh::Frame() {
	// A fixed number and not a span of time, so that every run is the same.
	constexpr int tilesAFrame = 2;
	const bool begins = !collected_;  // that is enough for one frame
	if (begins) Collect();
	// A region of 100 by 100 m around the origin covers 4 by 4 tiles and so takes 8 frames after
	// the one that collects. New ground comes before the crowd moves on it.
	for (int i = 0; !begins && i < tilesAFrame && !waiting_.empty(); ++i) BuildNext();
	crowd_->Move(Clock::Delta());
}

// --- questions

std::optional<NavHit> NavMesh::Nearest(const glm::vec3& place, float within, uint32_t areas) const {
	const Footing footing = FootingNear(*query_, place, glm::vec3(within), FilterFor(areas));
	const float distance = glm::distance(place, footing.place);
	// Detour searches a box, whose corners are farther off than its sides: with 1 m, a place 0.9 m
	// away in both x and z is 1.27 m off and doesn't count.
	if (!footing.polygon || distance > within + 1e-3f) return std::nullopt;
	return NavHit{footing.place, distance};
}

std::optional<NavHit> NavMesh::ClosestEdge(const glm::vec3& place, uint32_t areas) const {
	constexpr float farthest = 100;  // metres
	const dtQueryFilter filter = FilterFor(areas);
	const Footing footing = FootingNear(*query_, place, {farthest, standsOver, farthest}, filter);
	if (!footing.polygon) return std::nullopt;
	const float aside = glm::distance(glm::vec2(place.x, place.z), glm::vec2(footing.place.x, footing.place.z));
	// For a place beside the ground, the nearest ground is itself the border.
	if (aside > 0.05f) return NavHit{footing.place, glm::distance(place, footing.place)};  // it lies outside
	NavHit hit;
	glm::vec3 normal;
	if (dtStatusFailed(query_->findDistanceToWall(footing.polygon, &footing.place.x, farthest, &filter, &hit.distance,
												  &hit.position.x, &normal.x)) ||
		hit.distance >= farthest) {
		return std::nullopt;
	}
	return hit;
}

std::optional<NavHit> NavMesh::Raycast(const glm::vec3& from, const glm::vec3& to, uint32_t areas) const {
	const dtQueryFilter filter = FilterFor(areas);
	// Hardly any room aside, since the ray has to begin on the ground below or above the place.
	const Footing footing = FootingNear(*query_, from, {0.05f, standsOver, 0.05f}, filter);
	if (!footing.polygon) return std::nullopt;
	float part = 0;
	glm::vec3 normal;
	int count = 0;
	dtPolyRef passed[longestPath];
	if (dtStatusFailed(query_->raycast(footing.polygon, &footing.place.x, &to.x, &filter, &part, &normal.x, passed,
									   &count, longestPath)) ||
		part > 1) {
		return std::nullopt;
	}
	const glm::vec3 position = footing.place + (glm::vec3(to.x, footing.place.y, to.z) - footing.place) * part;
	return NavHit{position, glm::distance(from, position)};
}

std::vector<glm::vec3> NavMesh::Path(const glm::vec3& from, const glm::vec3& to, uint32_t areas) const {
	const dtQueryFilter filter = FilterFor(areas);
	const glm::vec3 within(standsOver);
	const Footing start = FootingNear(*query_, from, within, filter);
	const Footing end = FootingNear(*query_, to, within, filter);
	if (!start.polygon || !end.polygon) return {};
	std::array<dtPolyRef, longestPath> polygons;
	int count = 0;
	query_->findPath(start.polygon, end.polygon, &start.place.x, &end.place.x, &filter, polygons.data(), &count,
					 longestPath);
	// When the end can't be reached, or lies beyond the longest path, Detour still returns a way
	// to some other polygon. That counts as none.
	if (count == 0 || polygons[static_cast<std::size_t>(count - 1)] != end.polygon) return {};
	// Room for both ends and a corner at each crossing between polygons.
	std::vector<glm::vec3> corners(static_cast<std::size_t>(count) + 2);
	int found = 0;
	query_->findStraightPath(&start.place.x, &end.place.x, polygons.data(), count, &corners[0].x, nullptr, nullptr,
							 &found, static_cast<int>(corners.size()));
	corners.resize(static_cast<std::size_t>(found));
	return corners;
}

}  // namespace engine
