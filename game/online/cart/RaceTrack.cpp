/*
 * Builds a closed track from a list of points: road, rails, gates, starting places and what stands
 * beside it. Measure must run first, since the rest works on its ring of steps, each with a place
 * and two directions. Afterwards PartAt and OntoRoad answer from the nearest step, so a position
 * along the track is a step's index divided by their number, not an exact length.
 */
#include "game/online/cart/RaceTrack.h"

#include <glm/gtx/spline.hpp>

#include "engine/base/Maths.h"
#include "engine/model/Mesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/online/cart/CartCheckPointManager.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(RaceTrack);

namespace {

constexpr float Kerb = 0.7f;  // metres wide
constexpr float Rail = 0.4f;
constexpr float RailHeight = 0.5f;
constexpr std::size_t RailSteps = 3;
constexpr glm::vec3 GateSize{1.5f, 4, 1.5f};  // and as wide as the road

}  // namespace

void RaceTrack::Created() {
	instance = this;
	Measure();
	BuildRoad();
	BuildRails();
	BuildGates();
	for (const Roadside& row : roadside) Line(row);
}

// Walks along the curve through the points, a metre at a time.
void RaceTrack::Measure() {
	const std::size_t count = points.size();
	// The index wraps around, which closes the curve; a point's y becomes z on the ground. There
	// must be at least one point.
	const auto point = [&](std::size_t i) { return glm::vec3(points[i % count].x, 0, points[i % count].y); };
	glm::vec3 last = point(0);
	steps_.push_back({last, {}, {}});
	for (std::size_t i = 0; i < count; ++i) {
		for (float t = 0; t < 1; t += 0.005f) {
			const glm::vec3 next = glm::catmullRom(point(i + count - 1), point(i), point(i + 1), point(i + 2), t);
			// The curve is tried 200 times between two points, and a place is kept once it is a
			// metre from the last. Over 20 metres that is about every 0.1, so steps are 1 to about
			// 1.1 metres long. The gap back to the first step may differ.
			if (glm::distance(next, last) < 1) continue;
			steps_.push_back({next, {}, {}});
			last = next;
		}
	}
	for (std::size_t i = 0; i < steps_.size(); ++i) {
		Step& step = steps_[i];
		// Needs the neighbours on both sides, hence a second pass. Adding the size before taking
		// one off keeps the unsigned index from going below zero.
		step.forward = glm::normalize(steps_[(i + 1) % steps_.size()].place -
									  steps_[(i + steps_.size() - 1) % steps_.size()].place);
		// A quarter turn on the ground: forward (0, 0, 1) gives right (1, 0, 0).
		step.right = glm::vec3(step.forward.z, 0, -step.forward.x);
		const glm::vec3 way = glm::abs(steps_[(i + 1) % steps_.size()].place - step.place);
		// Adds the longer axis only: a step of 0.6 by 0.8 adds 0.8, not 1.
		lengthAlongAxes_ += std::max(way.x, way.z);
	}
}

const RaceTrack::Step& RaceTrack::At(float part) const {
	const auto count = static_cast<float>(steps_.size());
	// Whole laps drop out, so -0.25 and 1.75 both give 0.75. The remainder catches a part that
	// rounds up to exactly 1.
	return steps_[static_cast<std::size_t>((part - std::floor(part)) * count) % steps_.size()];
}

std::size_t RaceTrack::NearestStep(const glm::vec3& place) const {
	const auto nearest = std::ranges::min_element(
		steps_, {}, [&](const Step& step) { return glm::distance(step.place, glm::vec3(place.x, 0, place.z)); });
	return static_cast<std::size_t>(nearest - steps_.begin());
}

float RaceTrack::PartAt(const glm::vec3& place) const {
	return static_cast<float>(NearestStep(place)) / static_cast<float>(steps_.size());
}

glm::vec3 RaceTrack::OntoRoad(const glm::vec3& place) const {
	constexpr float fromKerb = 0.7f;
	const Step& step = steps_[NearestStep(place)];
	const float most = width / 2 - fromKerb;
	const float aside = glm::dot(place - step.place, step.right);
	// Moves the place sideways only. On a road 8 metres wide the most is 3.3, so 5 to the right
	// moves back by 1.7, and what lies within stays. The width must be at least 1.4, or the bounds
	// cross.
	return place + step.right * (std::clamp(aside, -most, most) - aside);
}

void RaceTrack::Put(engine::Object& object, const Step& step, float aside) {
	object.SetPose(step.place + step.right * aside, engine::LookRotation(step.forward));
}

// --- what is seen

void RaceTrack::BuildRoad() {
	auto mesh = std::make_shared<engine::Mesh>();
	const float edge = width / 2;
	AddStrip(*mesh, -edge, edge, 0.04f, {"asphalt"}, 1);
	for (const float side : {-1.f, 1.f}) {
		AddStrip(*mesh, side * edge, side * (edge + Kerb), 0.05f, {"coral", "white"}, 2);
		AddStrip(*mesh, side * (edge + Kerb), side * (edge + Kerb + Rail), RailHeight, {"white", "white", "grape"}, 3);
	}
	Owner().GetOrAdd<engine::MeshRenderer>().SetMesh(mesh);
}

// A strip of the way, so many metres beside its middle, with a wall down to the ground where it is high.
void RaceTrack::AddStrip(engine::Mesh& mesh, float from, float to, float height, std::vector<std::string> colours,
						 std::size_t every) const {
	const glm::vec3 up(0, height, 0);
	for (std::size_t i = 0; i < steps_.size(); ++i) {
		const Step& here = steps_[i];
		const Step& next = steps_[(i + 1) % steps_.size()];
		// Divides first: with every = 2 and two colours, steps 0 and 1 get the first, 2 and 3 the
		// second, and 4 the first again.
		const auto colour = engine::Colour::From(colours[i / every % colours.size()]);
		mesh.AddQuad({here.place + here.right * from + up, here.place + here.right * to + up,
					  next.place + next.right * to + up, next.place + next.right * from + up},
					 {0, 1, 0}, colour);
		// Asphalt and kerbs are too low for walls; of the strips built here, the rails get them.
		if (height < 0.1f) continue;
		for (const float side : {from, to}) {
			// Strips on the left run from the inner edge to a smaller number, which flips the
			// sign: from -4 to -5, the wall at -4 faces right, towards the road.
			const glm::vec3 outwards = here.right * (side == from ? -1.f : 1.f) * (to > from ? 1.f : -1.f);
			mesh.AddQuad({here.place + here.right * side, here.place + here.right * side + up,
						  next.place + next.right * side + up, next.place + next.right * side},
						 outwards, colour);
		}
	}
}

// Where the road comes back to itself, or bends around them, there may be no room for all.
void RaceTrack::Line(const Roadside& row) {
	const float side = row.away < 0 ? -1.f : 1.f;
	const float aside = width / 2 + Kerb + Rail + std::abs(row.away);
	const auto count = static_cast<float>(steps_.size());
	std::optional<glm::vec3> last;
	std::size_t next = 0;
	// A row may run over the finish line: with 200 steps, 0.75 to 1.25 covers 150 to 249, and the
	// last fifty wrap to 0 to 49. A negative start would not survive the unsigned cast.
	for (auto i = static_cast<std::size_t>(row.from * count); i < static_cast<std::size_t>(row.to * count); ++i) {
		const Step& here = steps_[i % steps_.size()];
		const glm::vec3 place = here.place + here.right * (side * aside);
		if (last && glm::distance(*last, place) < row.every) continue;
		// If the road's middle comes more than a metre closer than meant, the place is left out:
		// at 8 metres aside, 6 is too near and 7.5 will do.
		if (glm::distance(steps_[NearestStep(place)].place, place) < aside - 1) continue;
		// Counts on only when something is placed, so gaps don't upset the sequence.
		engine::Object& thing = row.things[next++ % row.things.size()]->Spawn(&Owner());
		thing.SetPose(place, engine::LookRotation(here.right * -side));
		last = place;
	}
}

// --- what is felt

void RaceTrack::BuildRails() {
	for (std::size_t i = 0; i < steps_.size(); i += RailSteps) {
		const Step& here = steps_[i];
		// The last rail wraps past the start and closes the ring: with 200 steps it runs from 198
		// to 1.
		const Step& next = steps_[(i + RailSteps) % steps_.size()];
		for (const float side : {-1.f, 1.f}) {
			const float aside = side * (width / 2 + Kerb + Rail / 2);
			const glm::vec3 a = here.place + here.right * aside, b = next.place + next.right * aside;
			engine::Object& rail = engine::World::Current().Create("Rail", &Owner());
			rail.SetPose((a + b) / 2.f, engine::LookRotation(b - a));
			auto& box = rail.Add<engine::BoxCollider>();
			// The extra 0.3 metres let neighbouring boxes overlap, against gaps in bends. They are
			// far taller than the rail that is seen.
			box.SetSize({Rail, 4, glm::distance(a, b) + 0.3f});
			box.SetCentre({0, 2, 0});
			box.SetField("friction", 0);
		}
	}
}

void RaceTrack::BuildGates() {
	const glm::vec3 size{width + 1, GateSize.y, GateSize.z};
	const auto makeGate = [&](engine::Object& object) {
		auto& box = object.GetOrAdd<engine::BoxCollider>();
		box.SetTrigger(true);
		box.SetSize(size);
		box.SetCentre({0, size.y / 2, 0});
	};
	Put(*finish, steps_.front());
	makeGate(*finish);
	for (int i = 0; i < gates; ++i) {
		engine::Object& gate = engine::World::Current().Create(fmt::format("Gate {}", i + 1), checkPoints);
		// Three gates stand at 0.25, 0.5 and 0.75, so none falls on the finish line at 0.
		Put(gate, At(static_cast<float>(i + 1) / static_cast<float>(gates + 1)));
		makeGate(gate);
		gate.Add<CartCheckPoint>().Id = i;
	}
	for (int i = 0; i < places; ++i) {
		engine::Object& place = engine::World::Current().Create(fmt::format("Place {}", i + 1), grid);
		// Counts a step as a metre: the first place is 3 behind the line, the second 4.7, on
		// alternate sides of the middle. They lie at the end of the ring, which is why WayOf takes
		// a lap off before the first gate.
		const float behind = 3 + 1.7f * static_cast<float>(i);
		Put(place, At(1 - behind / static_cast<float>(steps_.size())), width * (i % 2 == 0 ? 0.22f : -0.22f));
		place.SetPosition(place.Position() + glm::vec3(0, 0.15f, 0));
	}
}

}  // namespace game::CartMiniGame
