#include "game/player/car/CallCar.h"

#include "engine/base/Maths.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/core/kinds/IScreens.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(CallCar);

using engine::NavMesh;

namespace {

constexpr const char* Street = "Street";
constexpr const char* Walkable = "Walkable";

constexpr std::array<glm::vec3, 4> directions{{{1, 0, 0}, {0, 0, -1}, {-1, 0, 0}, {0, 0, 1}}};

}  // namespace

void CallCar::Init(PlayerControllor* newPlayer, engine::Object* newFollower, engine::Car* newCar) {
	player = newPlayer ? &newPlayer->Owner() : nullptr;
	follower = newFollower;
	car = newCar;
}

void CallCar::StartCallCar() {
	if (car && canCallCar && player && player->IsActive() && !car->IsVisible()) Summon();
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
	if (called && !called->IsVisible()) IScreens::Current().PointAt(called->Owner());
}

void CallCar::ParkNear(engine::Car& parked, const glm::vec3& place) const {
	if (const auto parking = FindParking(place)) Park(parked, *parking);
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

void CallCar::Park(engine::Car& parked, const glm::vec3& place) const {
	// A little further along the kerb: that is the way that the car looks.
	const auto edge = NavMesh::Current().ClosestEdge(place + glm::vec3(0.1f, 0, 0.1f), NavMesh::AreaMask(Street));
	if (!edge) return;
	const glm::vec3 along = engine::Normalised((edge->position - place) * glm::vec3(1, 0, 1));
	const float angle = engine::SignedAngle(engine::Forward, along, engine::Up);
	const glm::quat rotation = engine::FromEuler({0, std::nearbyint(angle / 90) * 90, 0});

	// With all its wheels on the street.
	glm::vec3 spot = place;
	const float halfWidth = parked.Get<engine::BoxCollider>()->Size().x / 2 + 0.2f;
	for (const float side : {halfWidth, -halfWidth}) {
		const glm::vec3 beside = place + rotation * glm::vec3(side, 0, 0);
		if (!IsOnStreet(beside) || IsOnStreet(place - rotation * glm::vec3(side, 0, 0))) continue;
		spot = beside;
	}
	parked.Owner().SetPose(spot, rotation);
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
