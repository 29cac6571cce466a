// What stands in the picture between the eye and the player, on every pavement of the city.
// PAVEMENT_STEP=10 looks every ten metres, which takes minutes.
#include <cstdlib>

#include "engine/base/Maths.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/content/TextAsset.h"
#include "engine/model/Mesh.h"
#include "engine/model/Model.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "game/npc/crowd/NPCPath.h"
#include "game/player/CameraManager.h"
#include "game/world/occlusion/FadeBlockingObject.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

// Names from the root down, joined by slashes: Building_1 under Map gives Map/Building_1. IsWall
// and IsFixed go by these paths.
std::string PathOf(const engine::Object& object) {
	return (object.Parent() ? PathOf(*object.Parent()) + "/" : "") + object.Name();
}

// What is drawn and stands still, as triangles.
class Scenery {
public:
	Scenery() {
		// Gathered once for all places. Whether a thing is shown just now is left to LookFrom,
		// since that changes as buildings fade.
		for (const engine::MeshRenderer* renderer : engine::World::Current().FindAll<engine::MeshRenderer>(true)) {
			const engine::Mesh* shape = renderer->Shape();
			if (!shape || shape->HasBones() || !IsFixed(renderer->Owner()) || IsStand(*shape)) continue;
			things_.push_back({renderer, &shape->At(engine::Mesh::Fineness::Distant), IsWall(renderer->Owner())});
		}
	}

	// Takes along only what may be in the way within these metres of the eye.
	void LookFrom(const glm::vec3& eye, float farthest) {
		near_.clear();
		for (const Thing& thing : things_) {
			// The renderer may have gone since the constructor ran, so the reference itself is
			// asked first.
			if (!thing.renderer || !thing.renderer->IsActive() || !thing.renderer->IsEnabled()) continue;
			if (thing.renderer->CastShadows() == engine::Shadows::Only) continue;
			const engine::Bounds& box = thing.renderer->WorldBox();
			// Clamping the eye to the box gives the box's nearest point, and the eye itself if it
			// is inside, which makes the distance 0.
			if (glm::distance(glm::clamp(eye, box.low, box.high), eye) < farthest) near_.push_back(thing);
		}
	}

	// Needs LookFrom first, as it searches only what that kept. The way is the whole stretch to
	// look along, not a direction of length one, and nothing past its end counts. Returns the
	// first thing found, which needn't be the nearest, or null if the view is free.
	const engine::Object* Meet(const glm::vec3& from, const glm::vec3& way, bool wallsOnly = false) const {
		for (const Thing& thing : near_) {
			if ((wallsOnly && !thing.isWall) || !Crosses(thing.renderer->WorldBox(), from, way)) continue;
			// Moving the ray into the mesh's own space saves moving every corner out of it. The
			// way is turned and scaled but not shifted, and stays unnormalised, so its end is
			// still at 1.
			const glm::mat4 back = glm::inverse(thing.renderer->Owner().Matrix());
			if (Crosses(*thing.mesh, glm::vec3(back * glm::vec4(from, 1)), glm::mat3(back) * way))
				return &thing.renderer->Owner();
		}
		return nullptr;
	}

private:
	struct Thing {
		engine::Ref<const engine::MeshRenderer> renderer;
		const engine::Mesh* mesh;
		bool isWall;
	};

	// People queue at it, so it stays, and the player's outline shows through it.
	static bool IsStand(const engine::Mesh& shape) {
		// Compared by address: whatever shares the model's mesh is a stand, whatever it is called.
		return std::ranges::any_of(
			std::array{"food-cart", "burger-stand", "ice-cream-stand", "cotton-candy-cart"},
			[&](const char* name) { return &engine::Asset<engine::Model>(name)->mesh == &shape; });
	}
	static bool IsWall(const engine::Object& object) {
		return PathOf(object).find("Building_") != std::string::npos && object.Name() != "Ground floor";
	}
	static bool IsFixed(const engine::Object& object) {
		const std::string path = PathOf(object);
		return path.starts_with("Map/") || path.starts_with("Props/");
	}

	// For each axis, finds the parts of the way at which it enters and leaves the box. With x from
	// 2 to 4, a start at 0 and a way of 8, that is 0.25 to 0.5. The box is crossed if the last
	// entry comes no later than the first exit, and 0 and 1 keep this to the stretch itself.
	static bool Crosses(const engine::Bounds& box, const glm::vec3& from, const glm::vec3& way) {
		const glm::vec3 one = (box.low - from) / way, other = (box.high - from) / way;
		const glm::vec3 in = glm::min(one, other), out = glm::max(one, other);
		return std::max({in.x, in.y, in.z, 0.f}) <= std::min({out.x, out.y, out.z, 1.f});
	}
	static bool Crosses(const engine::Mesh& mesh, const glm::vec3& from, const glm::vec3& way) {
		const auto& corners = mesh.Vertices();
		for (const auto& section : mesh.Sections()) {
			for (const auto& list : section) {
				for (std::size_t i = 0; i + 2 < list.size(); i += 3) {
					const glm::vec3 a = corners[list[i]].position;
					const glm::vec3 ab = corners[list[i + 1]].position - a, ac = corners[list[i + 2]].position - a;
					const glm::vec3 p = glm::cross(way, ac);
					const float size = glm::dot(ab, p);
					// The way runs along the triangle's plane or the triangle has no area;
					// dividing would give nonsense.
					if (std::abs(size) < 1e-9f) continue;
					const float u = glm::dot(from - a, p) / size;
					const glm::vec3 q = glm::cross(from - a, ab);
					const float v = glm::dot(way, q) / size, t = glm::dot(ac, q) / size;
					// u and v place the point within the triangle, t along the way. The sign of
					// size isn't asked, so triangles count from behind too.
					if (u >= 0 && v >= 0 && u + v <= 1 && t > 0 && t < 1) return true;
				}
			}
		}
		return false;
	}

	std::vector<Thing> things_;
	std::vector<Thing> near_;
};

// Every few metres where people walk.
std::vector<glm::vec3> Pavements(float step) {
	std::vector<glm::vec3> places;
	const engine::Asset<engine::TextAsset> text("city/NpcPaths");
	for (const NPCPath& path : engine::ParseJson<std::vector<NPCPath>>(text->text)) {
		glm::vec3 middle{0};
		// The mean of the corners, towards which the second row of places is moved.
		for (const auto& point : path.Points) middle += point.GetPoint() / static_cast<float>(path.Points.size());
		float left = 0;
		for (std::size_t i = 0; i < path.Points.size(); ++i) {
			const glm::vec3 from = path.Points[i].GetPoint();
			const glm::vec3 way = path.Points[(i + 1) % path.Points.size()].GetPoint() - from;
			// What is left over at a corner carries on along the next side. With a step of 10 and
			// a side of 25 the places are at 0, 10 and 20, and the next side begins at 5. The step
			// must be above zero, or this never ends.
			for (; left < glm::length(way); left += step) {
				const glm::vec3 place = from + glm::normalize(way) * left;
				places.push_back(place);
				places.push_back(place + glm::normalize(middle - place) * 2.f);
			}
			left -= glm::length(way);
		}
	}
	return places;
}

struct View {
	float walls = 0;   // part of the picture
	float hidden = 0;  // part of the player
	// The last thing met, if there were several.
	std::string by;
};

class Pavement : public TheCity {
protected:
	// Puts the player there, lets the camera and the fading settle, and then measures with rays
	// from the eye.
	View LookAt(const glm::vec3& place, Scenery& scenery) {
		const auto ground = engine::NavMesh::Current().Nearest(place, 3, engine::NavMesh::AllAreas);
		Character().Owner().SetPosition((ground ? ground->position : place) + glm::vec3(0, 0.05f, 0));
		// Without this the camera would still be on its way from the place before.
		CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
		for (int i = 0; i < 30; ++i) device->world.Step(1 / 30.0);
		const engine::Camera& camera = *device->world.Find<FadeBlockingObject>()->Get<engine::Camera>();
		const glm::vec3 eye = camera.Owner().Position();
		const glm::vec3 player = Character().Owner().Position();
		const glm::vec3 ahead = camera.Owner().Forward() * glm::vec3(1, 0, 1);
		// The length of ahead doesn't matter: it is in far and in the divisor below alike, and
		// cancels out.
		const float far = glm::dot(player - eye, ahead);
		View view;
		// Rays to the edges of the picture are longer than the one to the player, hence the 10 m
		// more.
		scenery.LookFrom(eye, glm::distance(eye, player) + 10);
		const glm::vec2 screen(camera.PictureSize());
		constexpr int across = 24, up = 14;
		for (int x = 0; x < across; ++x) {
			for (int y = 0; y < up; ++y) {
				const glm::vec2 point = (glm::vec2(x, y) + 0.5f) / glm::vec2(across, up) * screen;
				const glm::vec3 direction = camera.ScreenToRay(point).direction;
				// Each ray ends at the upright plane through the player, so walls farther off
				// don't count.
				if (scenery.Meet(eye, direction * (far / glm::dot(direction, ahead)), true))
					view.walls += 1.f / (across * up);
			}
		}
		// Eight points on the body, each an eighth of it. Here everything counts, not just walls.
		for (const float height : {0.3f, 0.8f, 1.2f, 1.6f}) {
			for (const float side : {-0.2f, 0.2f}) {
				const engine::Object* met = scenery.Meet(eye, player + glm::vec3(side, height, 0) - eye);
				if (!met) continue;
				view.hidden += 1 / 8.f;
				view.by = PathOf(*met);
			}
		}
		return view;
	}
};

// The worst there were: beside tall houses, below trees and roofs, and before the cinema's tower.
constexpr glm::vec3 HardPlaces[] = {{-76, 0, -68},   {-100, 0, -144},      {-6.2f, 0, -92}, {82.7f, 0, 26},
									{46.4f, 0, -37}, {-13.6f, 0, -127.7f}, {11.2f, 0, 101}, {-168, 0, -100}};

TEST_F(Pavement, ShowsThePlayerAndTheStreetAround) {
	Enter();
	Character().inHouse = false;
	// Only after Enter, since it collects what is in the world at that moment.
	Scenery scenery;
	std::vector<glm::vec3> places(std::begin(HardPlaces), std::end(HardPlaces));
	if (const char* step = std::getenv("PAVEMENT_STEP")) places = Pavements(std::stof(step));
	for (const glm::vec3& place : places) {
		const View view = LookAt(place, scenery);
		// Of 336 rays, 50 may meet a wall.
		EXPECT_LT(view.walls, 0.15f) << "of the picture is walls, seen at " << place.x << " " << place.z;
		// Four of the eight points may be hidden; eighths add up exactly, so the limit itself
		// still passes.
		EXPECT_LE(view.hidden, 0.5f) << "of the player is hidden by " << view.by << " at " << place.x << " " << place.z;
	}
}

}  // namespace
}  // namespace game
