/*
 * Turns the triangles and marks of one tile into data for Detour, by way of Recast. Triangles
 * become a grid of height spans, marks and the walker's radius then cut the open ground, and what
 * is left becomes regions, contours and polygons. Build reads only its own tile, which lets it run
 * on a worker. A stage that fails or leaves nothing ends it with empty data.
 */
#include "engine/navigation/NavTile.h"

#include <DetourNavMeshBuilder.h>
#include <Recast.h>

namespace engine {
namespace {

// With the free function in the type, an Owned needs no deleter at run time, and each early return
// in Build frees what was made so far.
template <class T, void (*Free)(T*)>
struct Freed {
	void operator()(T* thing) const { Free(thing); }
};
template <class T, void (*Free)(T*)>
using Owned = std::unique_ptr<T, Freed<T, Free>>;

rcConfig ConfigFor(const NavTile& tile) {
	rcConfig config{};
	config.cs = NavTile::Cell;
	config.ch = NavTile::CellHeight;
	config.walkableSlopeAngle = NavTile::Slope;
	config.walkableHeight = static_cast<int>(std::ceil(NavTile::WalkerHeight / config.ch));
	config.walkableClimb = static_cast<int>(std::floor(NavTile::Climb / config.ch));
	config.walkableRadius = static_cast<int>(std::ceil(NavTile::WalkerRadius / config.cs));
	config.maxEdgeLen = static_cast<int>(12 / config.cs);
	config.maxSimplificationError = 1.1f;
	// In cells: lone regions under 2.56 square metres vanish, and those under 16 are merged with a
	// neighbour where possible.
	config.minRegionArea = 8 * 8;
	config.mergeRegionArea = 20 * 20;
	config.maxVertsPerPoly = 6;
	config.detailSampleDist = config.cs * 6;
	config.detailSampleMaxError = config.ch;
	config.tileSize = static_cast<int>(std::round(NavTile::Size / config.cs));
	// 2 + 3 = 5 cells on each side, so that erosion and regions at the edge take the neighbour's
	// ground into account. The grid is 128 + 10 = 138 cells wide.
	config.borderSize = config.walkableRadius + 3;
	config.width = config.height = config.tileSize + config.borderSize * 2;
	const float border = static_cast<float>(config.borderSize) * config.cs;
	config.bmin[0] = static_cast<float>(tile.x) * NavTile::Size - border;
	// On a whole step, so that tiles surveyed with different heights share the same steps: 1.23
	// becomes 1.2.
	config.bmin[1] = std::floor(tile.low / config.ch) * config.ch;
	config.bmin[2] = static_cast<float>(tile.z) * NavTile::Size - border;
	config.bmax[0] = static_cast<float>(tile.x + 1) * NavTile::Size + border;
	config.bmax[1] = tile.high;
	config.bmax[2] = static_cast<float>(tile.z + 1) * NavTile::Size + border;
	return config;
}

}  // namespace

NavTile::Data NavTile::Build() const {
	if (corners.empty()) return {};
	rcContext context(false);
	const rcConfig config = ConfigFor(*this);

	const Owned<rcHeightfield, rcFreeHeightField> field(rcAllocHeightfield());
	if (!rcCreateHeightfield(&context, *field, config.width, config.height, config.bmin, config.bmax, config.cs,
							 config.ch)) {
		return {};
	}
	const float flattest = std::cos(glm::radians(Slope));
	for (std::size_t i = 0; i < areas.size(); ++i) {
		const glm::vec3& a = corners[i * 3];
		const glm::vec3& b = corners[i * 3 + 1];
		const glm::vec3& c = corners[i * 3 + 2];
		const glm::vec3 normal = glm::cross(b - a, c - a);
		// Compares without dividing by the length, so a triangle without area is simply blocked.
		// Faces that look down are blocked too, but still drawn, since they take up room.
		const bool stands = normal.y > flattest * glm::length(normal);
		rcRasterizeTriangle(&context, &a.x, &b.x, &c.x, stands ? areas[i] : Blocked, *field, config.walkableClimb);
	}
	// Kerbs and steps within the climb first take the area of the ground below them; the next two
	// filters then remove ledges and places too low to stand in.
	rcFilterLowHangingWalkableObstacles(&context, config.walkableClimb, *field);
	rcFilterLedgeSpans(&context, config.walkableHeight, config.walkableClimb, *field);
	rcFilterWalkableLowHeightSpans(&context, config.walkableHeight, *field);

	const Owned<rcCompactHeightfield, rcFreeCompactHeightfield> open(rcAllocCompactHeightfield());
	if (!rcBuildCompactHeightfield(&context, config.walkableHeight, config.walkableClimb, *field, *open)) return {};
	// Before the erosion, so that walkers keep their radius from blocked marks as from walls.
	// Where marks overlap the later one wins, but Recast leaves ground that is already blocked as
	// it is.
	for (const Mark& mark : marks) {
		rcMarkConvexPolyArea(&context, &mark.outline[0].x, static_cast<int>(mark.outline.size()), mark.low, mark.high,
							 mark.area, *open);
	}
	if (!rcErodeWalkableArea(&context, config.walkableRadius, *open)) return {};
	if (!rcBuildDistanceField(&context, *open)) return {};
	if (!rcBuildRegions(&context, *open, config.borderSize, config.minRegionArea, config.mergeRegionArea)) return {};

	const Owned<rcContourSet, rcFreeContourSet> contours(rcAllocContourSet());
	if (!rcBuildContours(&context, *open, config.maxSimplificationError, config.maxEdgeLen, *contours)) return {};
	const Owned<rcPolyMesh, rcFreePolyMesh> mesh(rcAllocPolyMesh());
	if (contours->nconts == 0 || !rcBuildPolyMesh(&context, *contours, config.maxVertsPerPoly, *mesh)) return {};
	const Owned<rcPolyMeshDetail, rcFreePolyMeshDetail> detail(rcAllocPolyMeshDetail());
	if (!rcBuildPolyMeshDetail(&context, *mesh, *open, config.detailSampleDist, config.detailSampleMaxError, *detail))
		return {};
	if (mesh->npolys == 0) return {};
	// A flag for each area, so that a mask of areas is a mask of flags.
	for (int i = 0; i < mesh->npolys; ++i) mesh->flags[i] = static_cast<unsigned short>(1u << (mesh->areas[i] - 1));

	// Surfaces come out one cell too high.
	mesh->bmin[1] -= config.ch;
	// The detail heights are in metres of the world, while those of the polygons count from bmin,
	// so each needs its own shift.
	for (int i = 0; i < detail->nverts; ++i) detail->verts[i * 3 + 1] -= config.ch;

	// Only borrows the arrays of mesh and detail, which must live until dtCreateNavMeshData has
	// copied them. The walker's measures are in metres here, not in cells.
	dtNavMeshCreateParams params{};
	params.verts = mesh->verts;
	params.vertCount = mesh->nverts;
	params.polys = mesh->polys;
	params.polyFlags = mesh->flags;
	params.polyAreas = mesh->areas;
	params.polyCount = mesh->npolys;
	params.nvp = mesh->nvp;
	params.detailMeshes = detail->meshes;
	params.detailVerts = detail->verts;
	params.detailVertsCount = detail->nverts;
	params.detailTris = detail->tris;
	params.detailTriCount = detail->ntris;
	params.tileX = x;
	params.tileY = z;
	std::copy_n(mesh->bmin, 3, params.bmin);
	std::copy_n(mesh->bmax, 3, params.bmax);
	params.walkableHeight = WalkerHeight;
	params.walkableRadius = WalkerRadius;
	params.walkableClimb = Climb;
	params.cs = config.cs;
	params.ch = config.ch;
	params.buildBvTree = true;
	Data data;
	if (!dtCreateNavMeshData(&params, &data.bytes, &data.size)) return {};
	return data;
}

}  // namespace engine
