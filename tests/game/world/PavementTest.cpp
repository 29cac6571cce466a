// What stands in the picture between the eye and the player, on every pavement of the city.
// PAVEMENT_STEP=6 looks every six metres and prints the worst places.
#include <algorithm>
#include <cstdlib>
#include <iostream>
#include <set>

#include "engine/base/Maths.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/content/TextAsset.h"
#include "engine/model/Mesh.h"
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

std::string PathOf(const engine::Object& object) {
	return (object.Parent() ? PathOf(*object.Parent()) + "/" : "") + object.Name();
}

// What is drawn and stands still, as triangles.
class Scenery {
public:
	Scenery() {
		for (const engine::MeshRenderer* renderer : engine::World::Current().FindAll<engine::MeshRenderer>(true)) {
			const engine::Mesh* shape = renderer->Shape();
			if (!shape || shape->HasBones() || !IsFixed(renderer->Owner())) continue;
			things_.push_back({renderer, &shape->At(engine::Mesh::Fineness::Distant)});
		}
	}

	// Takes along only what may be in the way within these metres of the eye.
	void LookFrom(const glm::vec3& eye, float farthest) {
		near_.clear();
		for (const Thing& thing : things_) {
			if (!thing.renderer || !thing.renderer->IsActive() || !thing.renderer->IsEnabled()) continue;
			if (thing.renderer->CastShadows() == engine::Shadows::Only) continue;
			const engine::Bounds& box = thing.renderer->WorldBox();
			if (glm::distance(glm::clamp(eye, box.low, box.high), eye) < farthest) near_.push_back(thing);
		}
	}

	// The first thing on the way, or nothing.
	const engine::Object* Meet(const glm::vec3& from, const glm::vec3& way) const {
		for (const Thing& thing : near_) {
			if (!Crosses(thing.renderer->WorldBox(), from, way)) continue;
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
	};

	static bool IsFixed(const engine::Object& object) {
		const std::string path = PathOf(object);
		static std::set<std::string> seen;
		if (seen.insert(path.substr(0, path.find('/'))).second) std::cout << path << "\n";
		return true;
	}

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
					if (std::abs(size) < 1e-9f) continue;
					const float u = glm::dot(from - a, p) / size;
					const glm::vec3 q = glm::cross(from - a, ab);
					const float v = glm::dot(way, q) / size, t = glm::dot(ac, q) / size;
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
		for (const auto& point : path.Points) middle += point.GetPoint() / static_cast<float>(path.Points.size());
		float left = 0;
		for (std::size_t i = 0; i < path.Points.size(); ++i) {
			const glm::vec3 from = path.Points[i].GetPoint();
			const glm::vec3 way = path.Points[(i + 1) % path.Points.size()].GetPoint() - from;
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
	glm::vec3 place;
	float walls = 0;   // part of the picture
	float things = 0;  // other than walls
	float hidden = 0;  // part of the player
	std::string by;
};

class Pavement : public TheCity {
protected:
	View LookAt(const glm::vec3& place, Scenery& scenery) {
		const auto ground = engine::NavMesh::Current().Nearest(place, 3, engine::NavMesh::AllAreas);
		Character().Owner().SetPosition((ground ? ground->position : place) + glm::vec3(0, 0.05f, 0));
		CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
		for (int i = 0; i < 30; ++i) device->world.Step(1 / 30.0);
		const engine::Camera& camera = *device->world.Find<FadeBlockingObject>()->Get<engine::Camera>();
		const glm::vec3 eye = camera.Owner().Position();
		const glm::vec3 player = Character().Owner().Position();
		const glm::vec3 ahead = camera.Owner().Forward() * glm::vec3(1, 0, 1);
		const float far = glm::dot(player - eye, ahead);
		View view;
		view.place = player;
		scenery.LookFrom(eye, glm::distance(eye, player) + 10);
		const glm::vec2 screen(camera.PictureSize());
		constexpr int across = 24, up = 14;
		for (int x = 0; x < across; ++x) {
			for (int y = 0; y < up; ++y) {
				const glm::vec2 point = (glm::vec2(x, y) + 0.5f) / glm::vec2(across, up) * screen;
				const glm::vec3 direction = camera.ScreenToRay(point).direction;
				const engine::Object* met = scenery.Meet(eye, direction * (far / glm::dot(direction, ahead)));
				if (!met || IsGround(*met)) continue;
				((PathOf(*met).find("Building_") != std::string::npos) ? view.walls : view.things) +=
					1.f / (across * up);
			}
		}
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
	static bool IsGround(const engine::Object& object) {
		return (PathOf(object).find("Street") != std::string::npos) ||
			   (PathOf(object).find("Sidewalk") != std::string::npos) || PathOf(object).ends_with("Plinth");
	}
};

TEST_F(Pavement, ShowsThePlayerAndTheStreetAround) {
	const char* chosen = std::getenv("PAVEMENT_STEP");
	Enter();
	Character().inHouse = false;
	Scenery scenery;
	std::vector<View> views;
	for (const glm::vec3& place : Pavements(chosen ? std::stof(chosen) : 40)) views.push_back(LookAt(place, scenery));
	const auto print = [&](const char* what, float View::*part) {
		std::sort(views.begin(), views.end(), [&](const View& a, const View& b) { return a.*part > b.*part; });
		float sum = 0;
		for (const View& view : views) sum += view.*part;
		std::cout << fmt::format("{}: {} places, {:.3f} on average\n", what, views.size(), sum / views.size());
		for (std::size_t i = 0; i < std::min<std::size_t>(views.size(), 25); ++i)
			std::cout << fmt::format("  {:.1f} {:.1f}: {:.2f} {}\n", views[i].place.x, views[i].place.z, views[i].*part,
									 views[i].by);
	};
	print("walls", &View::walls);
	print("things", &View::things);
	print("player hidden", &View::hidden);
	int bad[4] = {};
	for (const View& view : views) {
		bad[0] += view.walls > 0.15f;
		bad[1] += view.walls > 0.25f;
		bad[2] += view.walls > 0.4f;
		bad[3] += view.hidden > 0.3f;
	}
	std::cout << fmt::format("over 15 %: {}, 25 %: {}, 40 %: {}; hidden {}\n", bad[0], bad[1], bad[2], bad[3]);
}

}  // namespace
}  // namespace game
