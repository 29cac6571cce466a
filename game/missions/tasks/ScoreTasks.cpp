/*
 * Runs the tasks that score by knocking people down, hitting them with things or throwing trash
 * into bins. The first kind puts an effect around the player in Begin and takes the same one away
 * in End. The trash task keeps its own supply: Begin and Watch both call Litter, which looks at
 * the nearest bins and has DropLitter place trash by those that lack it. HasLitter and
 * PlaceToThrowFrom must agree on LitterFromBin, or a dropped item would not be recognised on the
 * next pass and more would follow.
 */
#include "game/missions/tasks/ScoreTasks.h"

#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/World.h"
#include "game/core/events/EventData.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionNavigator.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/city/MissionThing.h"
#include "game/missions/offers/TaskRandomizer.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"
#include "game/npc/mood/PlayerEffector.h"
#include "game/player/things/Throwable.h"
#include "game/world/props/TrashCan.h"

namespace game {
namespace {

constexpr float LitterFromBin = 5;  // metres: what is thrown from nearer by flies over the bin

std::vector<engine::Object*> Bins() {
	std::vector<engine::Object*> bins;
	for (TrashCan* bin : engine::World::Current().FindAll<TrashCan>()) bins.push_back(&bin->Owner());
	return bins;
}

// True when some trash lies between 4 and 6 metres from the bin. The metre of leeway on either
// side covers a place that the mesh has shifted a little from the exact 5.
bool HasLitter(const engine::Object& bin) {
	return std::ranges::any_of(MissionSystem::instance->GetThrowables(ThrowableType::Trash),
							   [&](const Throwable* item) {
								   const float away = glm::distance(item->Owner().Position(), bin.Position());
								   return std::abs(away - LitterFromBin) < 1;
							   });
}

// On the pavement, with nothing in between.
std::optional<glm::vec3> PlaceToThrowFrom(const glm::vec3& bin) {
	const auto& ground = engine::NavMesh::Current();
	const uint32_t pavement = engine::NavMesh::AreaMask("Walkable");
	constexpr int Ways = 16;
	const int first = engine::Random::Range(0, Ways);
	// The index may run past Ways, which merely takes the angle past 360 degrees. From first = 10
	// it goes from 225 to 562.5 in steps of 22.5, so each of the sixteen directions is still tried
	// once, from a random start.
	for (int i = first; i < first + Ways; ++i) {
		const glm::vec3 way = engine::FromEuler({0, 360.f / Ways * static_cast<float>(i), 0}) * glm::vec3(0, 0, 1);
		const auto place = ground.Nearest(bin + way * LitterFromBin, 0.5f, pavement);
		// The ray ends one metre out from the bin's centre, on the thrower's side, not at the
		// centre itself.
		if (place && !ground.Raycast(place->position, bin + way, pavement)) return place->position;
	}
	return {};
}

}  // namespace

void HitTaskScore::Begin() {
	MissionTaskScore::Begin();
	effectData = PlayerEffector::BeginOnPlayer({makesAngry ? EffectType::Aggro : EffectType::Scared, area, true});
}

void HitTaskScore::End() {
	MissionTaskScore::End();
	PlayerEffector::EndOnPlayer(effectData);
}

void HitTaskScore::RandomizeTask(TaskRandomizer& random) {
	des = "RandomHitTaskDesc";
	area = random.GenerateRandomArea();
	timer = {10, 4, 0.5f, 0.8f, 0.3f};
}

bool ThrowableTaskScore::IsMeant(const EventData& event) {
	return event.throwableType == throwableType && MissionTaskScore::IsMeant(event);
}

std::vector<std::string> ThrowableTaskScore::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType), TaskLocalizationUtil::GetAreaString(area)};
}

void ThrowableTaskScore::RandomizeTask(TaskRandomizer& random) {
	des = "RandomThrowTaskDesc";
	area = random.GenerateRandomArea();
	throwableType = random.GenerateThrowableType();
	timer = {10, 1.5f, 1.2f, 1, 0.3f};
}

// Litter comes first because TaskWithThing::Begin activates the pickup requirement, which needs
// trash to lead to.
void ThrowTrashTaskScore::Begin() {
	Litter();
	TaskWithThing::Begin();
}

// Restocking comes before the base's check, which can fail the task when no thing is to be found.
void ThrowTrashTaskScore::Watch() {
	Litter();
	TaskWithThing::Watch();
}

engine::Object* ThrowTrashTaskScore::NextThing() const {
	return MissionNavigator::Nearest(Bins());
}

// Wherever the player has taken the mission there is some by the nearest bins, far enough away to be thrown.
void ThrowTrashTaskScore::Litter() {
	constexpr int BinsWithLitter = 3;
	std::vector<engine::Object*> bins = Bins();
	for (int i = 0; i < BinsWithLitter && !bins.empty(); ++i) {
		engine::Object* bin = MissionNavigator::Nearest(bins);
		// Taking the bin out of the list makes the next call to Nearest yield the next one. A bin
		// that already has litter still uses up one of the three turns.
		std::erase(bins, bin);
		if (!HasLitter(*bin)) DropLitter(*bin);
	}
}

void ThrowTrashTaskScore::DropLitter(const engine::Object& bin) {
	const auto place = PlaceToThrowFrom(bin.Position());
	// A bin with no free place around it is passed over; the next Watch tries again.
	if (!place) return;
	engine::Object& trash = MissionItemsHolder::Instance->GetItemGO(Equipments::Trash);
	trash.SetPosition(*place + glm::vec3(0, 0.2f, 0));
	trash.Get<Throwable>()->throwableState = ThrowableState::OnGround;
	trash.GetOrAdd<MissionThing>();
	taskCreatedGameobjects.emplace_back(&trash);
}

}  // namespace game
