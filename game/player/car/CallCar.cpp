#include "game/player/car/CallCar.h"

#include "engine/base/Maths.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/core/kinds/IScreens.h"
#include "game/npc/NpcController.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(CallCar);

using engine::NavMesh;

namespace {

constexpr const char* Street = "Street";
constexpr const char* Walkable = "Walkable";

constexpr std::array<glm::vec3, 4> directions{{{1, 0, 0}, {0, 0, -1}, {-1, 0, 0}, {0, 0, 1}}};

// With a little to the kerb on each side.
float WidthOf(const engine::Car& car) {
	return car.Get<engine::BoxCollider>()->Size().x + 0.4f;
}

}  // namespace

void CallCar::Init(PlayerControllor* newPlayer, engine::Object* newFollower, engine::Car* newCar) {
	player = newPlayer ? &newPlayer->Owner() : nullptr;
	follower = newFollower;
	car = newCar;
}

void CallCar::StartCallCar() {
	if (!car || !canCallCar || !player || !player->IsActive()) return;
	if (!car->IsVisible()) return void(Summon());
	IScreens::Current().PointAt(car->Owner());  // there may be a house before it
}

void CallCar::RepositionCar() {
	if (car && canCallCar && car->CurrentSpeed() <= carSpeedCheck) Summon();
}

engine::Task<> CallCar::Summon() {
	canCallCar = false;
	const engine::Ref<engine::Car> called = car;
	const glm::vec3 beside = GetOffsetPosition(player->Position());
	called->Owner().SetActive(false);
	co_await engine::Milliseconds(delay);
	{
		// Whatever goes wrong, the car is there again and can be called again.
		struct Return {
			CallCar& calling;
			const engine::Ref<engine::Car>& car;
			~Return() {
				if (car) car->Owner().SetActive(true);
				calling.canCallCar = true;
			}
		} const back{*this, called};
		if (called) {
			ParkNear(*called, beside);
			MakeRoom(*called);
		}
	}
	co_await engine::NextFrame();
	if (called) IScreens::Current().PointAt(called->Owner());
}

void CallCar::ParkNear(engine::Car& parked, const glm::vec3& place) const {
	const auto kerb = FindParking(place);
	if (const auto there = kerb ? PoseAt(*kerb, parked) : std::nullopt) {
		const Pose free = GoOnAlong(*there, parked);
		parked.Owner().SetPose(free.place, free.rotation);
	}
	parked.Reset();
}

// --- where to

// Around the corner from the player, so that the car comes to stand beside them and not on them.
glm::vec3 CallCar::GetOffsetPosition(const glm::vec3& place) const {
	for (std::size_t i = 0; i < directions.size(); ++i) {
		const glm::vec3 aside = place + directions[i] * offset;
		if (!IsOnStreet(aside)) continue;
		for (const std::size_t turn : {i + 3, i + 1}) {
			const glm::vec3 corner = aside + directions[turn % 4] * offset;
			if (IsOnStreet(corner)) return corner;
		}
	}
	return place;
}

bool CallCar::IsOnStreet(const glm::vec3& place) const {
	constexpr float beneath = 0.5f;  // metres
	const auto street = NavMesh::Current().Nearest(place, beneath, NavMesh::AreaMask(Street));
	return street && glm::distance(glm::vec2(street->position.x, street->position.z), {place.x, place.z}) < 0.1f;
}

// At the kerb.
std::optional<glm::vec3> CallCar::FindParking(const glm::vec3& place) const {
	const auto kerb = IsOnStreet(place)
						  ? NavMesh::Current().Nearest(place, distanceWalkable, NavMesh::AreaMask(Walkable))
						  : NavMesh::Current().Nearest(place, distanceStreet, NavMesh::AreaMask(Street));
	return kerb ? std::optional(kerb->position) : std::nullopt;
}

std::optional<CallCar::Pose> CallCar::PoseAt(const glm::vec3& place, const engine::Car& parked) const {
	// A little further along the kerb: that is the way that the car looks.
	const auto edge = NavMesh::Current().ClosestEdge(place + glm::vec3(0.1f, 0, 0.1f), NavMesh::AreaMask(Street));
	if (!edge) return std::nullopt;
	const glm::vec3 along = engine::Normalised((edge->position - place) * glm::vec3(1, 0, 1));
	const float angle = engine::SignedAngle(engine::Forward, along, engine::Up);
	const glm::quat rotation = engine::FromEuler({0, std::nearbyint(angle / 90) * 90, 0});

	// With all its wheels on the street.
	glm::vec3 spot = place;
	const float halfWidth = WidthOf(parked) / 2;
	for (const float side : {halfWidth, -halfWidth}) {
		const glm::vec3 beside = place + rotation * glm::vec3(side, 0, 0);
		if (!IsOnStreet(beside) || IsOnStreet(place - rotation * glm::vec3(side, 0, 0))) continue;
		spot = beside;
	}
	return Pose{spot, rotation};
}

// Along the kerb until there is room.
CallCar::Pose CallCar::GoOnAlong(const Pose& pose, const engine::Car& parked) const {
	constexpr float step = 1.5f, farthest = 45;  // metres
	const float width = WidthOf(parked);
	for (float along = 0; along < farthest; along += step) {
		for (const float way : {along, -along}) {
			// Round a corner the kerb runs beside the line.
			for (const float aside : {0.f, width / 2, -width / 2}) {
				const Pose next{pose.place + pose.rotation * glm::vec3(aside, 0, way), pose.rotation};
				if (IsAtKerb(next, width) && IsFree(next, parked)) return next;
			}
		}
	}
	return pose;
}

// With all wheels on the street, the pavement beside it, and no crossing near by.
bool CallCar::IsAtKerb(const Pose& pose, float width) const {
	constexpr float street = 12, corner = 9;  // metres across, and from the middle of the car to the next corner
	const auto isStreet = [&](float aside, float along) {
		return IsOnStreet(pose.place + pose.rotation * glm::vec3(aside, 0, along));
	};
	const float wheels = width / 2 - 0.1f, kerb = width / 2 + 0.6f, opposite = kerb - street - 1.2f;
	if (!isStreet(wheels, 0) || !isStreet(-wheels, 0)) return false;
	return std::ranges::any_of(std::array{1.f, -1.f}, [&](float side) {
		return std::ranges::none_of(std::array{-corner, 0.f, corner}, [&](float along) {
			return isStreet(side * kerb, along) || isStreet(side * opposite, along);
		});
	});
}

// People step aside.
bool CallCar::IsFree(const Pose& pose, const engine::Car& parked) const {
	constexpr float above = 0.3f, high = 1.5f;  // metres: over the kerb, and under the trees
	const glm::vec3 room = parked.Get<engine::BoxCollider>()->Size() + 0.4f;
	std::array<engine::Ref<engine::Collider>, 16> found;
	const int count = engine::PhysicsWorld::Current().OverlapBox(pose.place + engine::Up * (above + high / 2),
																 {room.x, high, room.z}, pose.rotation, found,
																 engine::Layers::All, engine::Triggers::Ignored);
	return std::all_of(found.begin(), found.begin() + count, [&](const engine::Ref<engine::Collider>& thing) {
		return thing->Owner().IsWithin(parked.Owner()) || thing->Owner().GetInParents<NpcController>();
	});
}

void CallCar::MakeRoom(const engine::Car& parked) const {
	if (!follower || !player) return;
	const glm::vec3 size = parked.Get<engine::BoxCollider>()->Size();
	const glm::vec3 away = glm::abs(follower->Position() - parked.Owner().Position());
	if (away.x >= size.x || away.z >= size.z) return;
	follower->SetActive(false);
	follower->SetPosition(player->Position() + engine::Right);
	follower->SetActive(true);
}

}  // namespace game
