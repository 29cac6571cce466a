#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/content/Template.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/vehicle/Traffic.h"
#include "engine/vehicle/TrafficCar.h"
#include "tests/game/core/CoreFixture.h"

namespace {

using namespace engine;

// The city's cars on its streets, without the city.
class CityTraffic : public CoreFixture, public testing::WithParamInterface<std::tuple<int, bool>> {};

// Cars that are left behind appear elsewhere, and crossings are where most can go wrong with that.
TEST_P(CityTraffic, FlowsWithoutACarWithinAnotherWhileThePlayerWalksAbout) {
	const auto [seed, isCarLeft] = GetParam();
	Random::Seed(static_cast<uint64_t>(seed));
	auto& traffic = *Content::Load<Template>("CityTraffic").Spawn().Get<Traffic>();
	Object& player = world.Create("player");
	traffic.StartAround(player);
	// Somebody may have left their car in a lane, a little before a crossing.
	Object& left = world.Create("left");
	left.SetPosition({-30, isCarLeft ? 0.f : -50.f, 40});
	left.Add<BoxCollider>().SetSize({4, 1.4f, 1.8f});
	left.Get<BoxCollider>()->SetCentre({0, 0.9f, 0});
	left.Add<RigidBody>().SetKinematic(true);
	std::map<const TrafficCar*, std::pair<glm::vec3, int>> still;  // where, and for how many looks
	constexpr int looks = 5 * 60 * 4;                              // four a second
	for (int look = 0; look < looks; ++look) {
		const float way = static_cast<float>(look) / looks * 360;
		player.SetPosition(FromEuler({0, way, 0}) * glm::vec3(0, 0, 90));
		for (int frame = 0; frame < 8; ++frame) world.Step(1 / 32.0);
		for (const auto& car : traffic.Cars()) {
			if (!car->IsActive()) continue;
			const glm::vec3 place = car->Owner().Position();
			auto& [before, times] = still[car];
			times = glm::distance(before, place) < 0.5f ? times + 1 : 0;
			if (times == 0) before = place;
			EXPECT_LT(times, 22 * 4) << "who queues at a crossing gets a turn sooner; stands at " << place.x << " "
									 << place.z;
			for (const auto& other : traffic.Cars()) {
				if (other.Get() >= car.Get() || !other->IsActive()) continue;
				EXPECT_GT(glm::distance(other->Owner().Position(), place), 1.8f) << "at " << place.x << " " << place.z;
			}
		}
		if (HasFailure()) return;
	}
}
INSTANTIATE_TEST_SUITE_P(Seeds, CityTraffic, testing::Combine(testing::Values(2, 5, 8, 34), testing::Bool()));

}  // namespace
