/*
 * Places the crowds of fans and takes them away again as periods, levels and missions change. Init
 * subscribes to those events and starts the first period; BeginPeriods either asks the backend for
 * fresh counts or goes on with the known ones, and both ways lead to InitEvents. Crowds are kept
 * in two lists, unscheduled and scheduled, and SetupEvent fills both. Placing spreads over several
 * waits, so crowds can vanish in between: references are tested again after a wait, and
 * scheduledPlacing_ stops a round that is out of date.
 */
#include "game/career/MeetAndGreetFeature.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/StoredSettings.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/career/studio/Studio.h"
#include "game/core/Utilities.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/city/MissionNpcLocation.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/events/GeneralKinds.h"
#include "game/player/GenericInteractable.h"
#include "game/ui/map/PointOfIntreset.h"
#include "game/world/effects/RotateTowardsTarget.h"
#include "rules/Fans.h"
#include "rules/PlayerResults.h"

namespace game {

REGISTER_COMPONENT(MeetAndGreetFeature);

namespace {

constexpr const char* MeetAndGreetKey = "MeetAndGreetKey";
constexpr int unscheduledNpcEventCount = 3;

using rules::Fans;

rules::MeetAndGreetData& Data() {
	return DataContainer::meetAndGreetData;
}

bool IsParkTaken() {
	const MissionNpcLocation& mission = MissionNpcLocation::Get();
	return mission.isActive && mission.missionArea == Area::Park;
}

}  // namespace

void MeetAndGreetFeature::Created() {
	Instance = this;
}

void MeetAndGreetFeature::Init() {
	// A second call would subscribe every handler again.
	if (std::exchange(isInitialized, true)) return;
	meetAndGreetLevel = DataContainer::studioData.meetAndGreetLevel;
	Studio::instance->OnManagerLeveledUp.Add(this, &MeetAndGreetFeature::OnManagerLeveledUp);
	MissionsHandler::MissionStarted.Add(this, &MeetAndGreetFeature::OnMissionStarted);
	MissionsHandler::MissionEnded.Add(this, &MeetAndGreetFeature::OnMissionOver);
	MissionsHandler::MissionAbandoned.Add(this, &MeetAndGreetFeature::OnMissionOver);
	MissionsHandler::OnMissionFailed.Add(this, &MeetAndGreetFeature::OnMissionOver);
	// Below this level nothing is placed yet; OnManagerLeveledUp begins the periods once it is
	// reached.
	if (meetAndGreetLevel >= Fans::UnscheduledLevel) BeginPeriods();
}

void MeetAndGreetFeature::BeginPeriods() {
	const auto now = engine::Clock::UtcNow();
	// One period that has run out is enough to fetch both counts anew.
	if (Fans::IsUnscheduledOver(Data(), now) || Fans::IsScheduledOver(Data(), now))
		ResetAndInitData();
	else
		InitEvents();
}

float MeetAndGreetFeature::GetSingleValue(int level) const {
	return static_cast<float>(Fans::Scheduled(level));
}

bool MeetAndGreetFeature::IsScheduled(const Crowd& crowd) const {
	return std::ranges::find(scheduledEvents, crowd) != scheduledEvents.end();
}

// --- placing them

engine::Task<> MeetAndGreetFeature::ResetAndInitData() {
	if (!ConnectionValidator::Require(this, &MeetAndGreetFeature::ResetAndInitData)) co_return;
	const auto result = co_await CloudFunctionsHandler::InitMeetAndGreetData();
	if (!result || result->ResponseCode != 200) {
		engine::Log::Error("No fans today: the backend didn't say how many were met");
		co_return;
	}
	Data() = result->meetAndGreetData;
	// Fans of the last period may still be on their way out. Then isReset leaves the placing to
	// OnNpcReleased, which does it when the last of them has gone.
	if (resetNPCs.empty())
		InitEvents();
	else
		isReset = true;
}

void MeetAndGreetFeature::InitEvents() {
	// Lets one placing through until PeriodIsOver clears the flag.
	if (std::exchange(isSpawned, true)) return;
	isReset = false;
	InitUnscheduled();
	InitScheduled();
}

engine::Task<> MeetAndGreetFeature::InitUnscheduled() {
	// Crowds already met aren't replaced: with none met three are wanted, with one met two.
	const int wanted = unscheduledNpcEventCount - Data().unscheduledTakes;
	if (meetAndGreetLevel < Fans::UnscheduledLevel || Data().unscheduledTakes >= Fans::UnscheduledTakes) co_return;
	const std::string stored = engine::StoredSettings::GetText(MeetAndGreetKey, "{}");
	try {
		meetAndGreetPoints = engine::ParseJson<MeetAndGreetPoints>(stored);
	} catch (const engine::JsonError& error) {
		engine::Log::Warning("The fans have forgotten where they stood: {}", error.what());
	}
	auto& [isNearHouse, indexes] = meetAndGreetPoints;
	// No stored points means a new period, so the house is drawn again. With a chance of 0.1 a
	// crowd stands there about one time in ten.
	if (indexes.empty()) isNearHouse = engine::Random::Range(0.f, 1.f) <= persentNearHouse;
	// The crowd at the house is known by its place, less than one unit away, as the list doesn't
	// mark it. This keeps a repeated call from putting a second one there.
	const auto atHouse = [this](const Crowd& crowd) {
		return crowd && glm::distance(crowd->Owner().Position(), unscheduledHousePoint->Position()) < 1;
	};
	if (isNearHouse && std::ranges::none_of(unscheduledEvents, atHouse) &&
		static_cast<int>(unscheduledEvents.size()) < wanted) {
		const auto placing = SetupEvent(*unscheduledHousePoint, Fans::OfACrowd, unscheduledEvents);
		co_await placing;
	}
	// SetupEvent appends to the list that is measured here, so each pass brings the end one crowd
	// nearer.
	while (static_cast<int>(unscheduledEvents.size()) < wanted) {
		// The crowd at the house has no entry in the indexes and is left out of the count. With it
		// and one other standing, the size is 2 and k is 1; without it, two crowds give k = 2.
		const std::size_t k = unscheduledEvents.size() - isNearHouse;
		// Stored indexes are used first, so that the crowds stand where they stood before; a new
		// point is drawn when they run out.
		if (k >= indexes.size()) indexes.push_back(DrawPoint());
		// The stored text may not fit the authored points: of eight points, -1 and 8 are both
		// drawn again.
		if (indexes[k] < 0 || indexes[k] >= static_cast<int>(unscheduledPoint.size())) indexes[k] = DrawPoint();
		StorePoints();
		const auto placing =
			SetupEvent(*unscheduledPoint[static_cast<std::size_t>(indexes[k])], Fans::OfACrowd, unscheduledEvents);
		co_await placing;
	}
}

// Somewhere else than the others, and not beside the latest of them when there is a choice.
int MeetAndGreetFeature::DrawPoint() const {
	// Needs at least one point that isn't in the list yet, because one of the free ones is
	// returned in any case.
	std::vector<int> free;
	for (int i = 0; i < static_cast<int>(unscheduledPoint.size()); ++i) {
		if (std::ranges::find(meetAndGreetPoints.indexList, i) == meetAndGreetPoints.indexList.end()) free.push_back(i);
	}
	// After the shuffle at most maxTrysDistance + 1 candidates are kept, six by default. The first
	// that is far enough from the latest crowd wins; if all are too near, the last candidate is
	// taken.
	Utilities::ShuffleList(free);
	if (free.size() > static_cast<std::size_t>(maxTrysDistance) + 1)
		free.resize(static_cast<std::size_t>(maxTrysDistance) + 1);
	const auto isFar = [this](int index) {
		const auto& last = unscheduledEvents.back();
		return !last ||
			   glm::distance(last->Owner().Position(), unscheduledPoint[static_cast<std::size_t>(index)]->Position()) >=
				   static_cast<float>(unscheduledDistance);
	};
	const auto found = unscheduledEvents.empty() ? free.begin() : std::ranges::find_if(free, isFar);
	return found == free.end() ? free.back() : *found;
}

void MeetAndGreetFeature::StorePoints() const {
	engine::StoredSettings::SetText(MeetAndGreetKey, engine::ToJsonText(meetAndGreetPoints));
}

engine::Task<> MeetAndGreetFeature::InitScheduled() {
	if (meetAndGreetLevel < Fans::ScheduledLevel || IsParkTaken()) co_return;
	// Marks this round. A later call or a mission in the park raises the number, and the check
	// after the wait then ends this loop.
	const int placing = ++scheduledPlacing_;
	// Shared out point by point. If a crowd held at most 5 and 7 fans remained, the first point
	// would get 5 and the second 2.
	int remaining = Fans::Scheduled(meetAndGreetLevel) - Data().scheduledTakes;
	for (std::size_t i = 0; remaining > 0 && i < scheduledPoint.size(); ++i, remaining -= Fans::MostOfACrowd) {
		// A crowd that stands already is passed over, but its share still comes off the remainder.
		if (i < scheduledEvents.size()) continue;
		const auto setup = SetupEvent(*scheduledPoint[i], std::min(remaining, Fans::MostOfACrowd), scheduledEvents);
		ShowOnMap();
		co_await setup;
		if (placing != scheduledPlacing_) co_return;
	}
}

engine::Task<> MeetAndGreetFeature::SetupEvent(const engine::Object& point, int fans, Crowds& crowds) {
	const Crowd crowd = npcEventPrefab->Spawn(point.Position(), point.Rotation(), &Owner()).Get<GeneralNPCEventSpawn>();
	// Taken before the crowd joins the list, so the first crowd gets game 0. With three games a
	// fourth crowd would share the last one.
	const std::size_t place = std::min(crowds.size(), miniGameUnscheduledPrefab.size() - 1);
	const engine::Template* game =
		&crowds == &scheduledEvents ? miniGameScheduledPrefab.Get() : miniGameUnscheduledPrefab[place].Get();
	// Listed before the wait, so that DestroyEvents also finds a crowd whose fans are still being
	// spawned.
	crowds.push_back(crowd);
	crowd->Get<GenericInteractable>()->OnInteract.Add(this,
													  [this, crowd, game](engine::Object&) { Greet(crowd, *game); });
	const auto spawning = crowd->SpawnEvent(Area::Park, {std::min(Fans::OfACrowd, fans), fans, nullptr});
	co_await spawning;
	// The crowd may have been sent away while its fans were spawned.
	if (!crowd) co_return;
	for (const auto& fan : crowd->npcs) {
		if (fan) SetupFan(*fan);
	}
}

// They keep looking at the player. Whoever is angry or afraid spoils the picture, until they are back.
void MeetAndGreetFeature::SetupFan(NpcController& fan) {
	auto& facing = fan.Owner().GetOrAdd<RotateTowardsTarget>();
	facing.target = fan.Player;
	facing.active = true;
	fan.OnGoalChanged.Add(this, [](NPCGoal goal, NpcController* who) {
		const bool isCalm = goal == NPCGoal::None;
		if (auto* look = who->Get<RotateTowardsTarget>()) look->active = isCalm;
		const NPCEventSpawn* crowd = who->Company->NpcEvent();
		// StartSelfi destroys the interactable, so a fan can change its goal when there is none
		// left to switch.
		auto* offer = crowd ? crowd->Get<GenericInteractable>() : nullptr;
		if (offer) offer->SetCanInteract(isCalm);
	});
}

void MeetAndGreetFeature::DestroyEvents(Crowds& crowds) {
	// The member is emptied first, and the loop runs over the old list.
	for (const auto& crowd : std::exchange(crowds, {})) {
		if (!crowd) continue;
		for (const auto& fan : crowd->npcs) {
			if (!fan) continue;
			fan->OnGoalChanged.RemoveAll(this);
			if (auto* facing = fan->Get<RotateTowardsTarget>()) facing->Destroy();
		}
		crowd->ClearEvent(true);
		crowd->Owner().Destroy();
	}
}

// The nearest appointment.
void MeetAndGreetFeature::ShowOnMap() {
	if (!scheduledEvents.empty() && scheduledEvents.front())
		scheduledEvents.front()->Get<PointOfIntreset>()->SetEnabled(true);
}

void MeetAndGreetFeature::OnManagerLeveledUp() {
	const int level = DataContainer::studioData.meetAndGreetLevel;
	if (std::exchange(meetAndGreetLevel, level) == level) return;
	if (level == Fans::UnscheduledLevel) return BeginPeriods();
	if (level == Fans::ScheduledLevel) return void(InitScheduled());
	// With no crowd to add to, the new level takes effect at the next placing, which reads
	// meetAndGreetLevel.
	if (scheduledEvents.empty() || !scheduledEvents.back()) return;
	GeneralNPCEventSpawn& last = *scheduledEvents.back();
	// One level brings one fan: the last crowd takes it while it has room, otherwise a crowd of
	// one opens at the next free point.
	if (last.npcCount < Fans::MostOfACrowd) {
		if (NpcController* fan = last.SpawnOneMore(Area::Park)) SetupFan(*fan);
	} else if (scheduledEvents.size() < scheduledPoint.size()) {
		SetupEvent(*scheduledPoint[scheduledEvents.size()], 1, scheduledEvents);
	}
}

// --- missions have the park first

void MeetAndGreetFeature::OnMissionStarted() {
	if (!IsParkTaken()) return;
	// Raised before the crowds go, or a round still waiting would carry on and fill the park
	// again.
	++scheduledPlacing_;
	DestroyEvents(scheduledEvents);
}

void MeetAndGreetFeature::OnMissionOver() {
	if (isSpawned && scheduledEvents.empty()) Run(ReturnToPark());
}

engine::Routine MeetAndGreetFeature::ReturnToPark() {
	co_await engine::Seconds(0.1);
	co_await engine::Until([] { return !NpcsManager::Instance() || !NpcsManager::Instance()->currentLocation; });
	// Asked again, because another placing may have filled the list during the wait.
	if (scheduledEvents.empty()) InitScheduled();
}

}  // namespace game
