/*
 * Guides the player to a check-in spot and ends the phase once a check-in succeeds. After the
 * opening dialog LeadToSpot draws a spot, lays the way to it over the map and starts
 * LeadElsewhere, which waits for that spot to vanish and then calls LeadToSpot again. Meanwhile
 * the map is darkened at its first opening, and OnFinished takes down what the others have put up.
 */
#include "game/onboarding/CheckinOnBoarding.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/RectTransform.h"
#include "game/account/line/DataContainer.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/daily/CheckInManager.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/onboarding/guide/InteractablePointer.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/map/WorldMapMenu.h"

namespace game {

REGISTER_COMPONENT(CheckinOnBoarding);

namespace {

// Null without a map, without a spot or without an icon for it, so callers may pass a spot that
// has vanished meanwhile.
Icon* IconOf(const CheckInPoint* spot) {
	if (!WorldMap::Instance || !spot) return nullptr;
	const auto icon = WorldMap::Instance->Icons().find(spot->Owner().Id());
	return icon == WorldMap::Instance->Icons().end() || !icon->second ? nullptr : icon->second->Get<Icon>();
}

}  // namespace

void CheckinOnBoarding::Init() {
	checkInManager = engine::World::Current().Find<CheckInManager>();
	if (checkInManager->CheckInPoints().empty()) checkInManager->Init();
	// The selfie was taken, and the game was closed before anybody could say so. Another one would cost something.
	if (DataContainer::checkInData.numberOfCheckIns > 0) return EndPhase(OnBoardingPhase::Checkin);
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	MissionTrackingUI::Instance->SetMissionCardData(keys.Custom_Mission3_Name, keys.Custom_Mission3_Desc);
	GlobalEventSystem::Instance->Listen(GEvent::CheckinSuccess, this, &CheckinOnBoarding::OnFinished);
	CreateDialog(&CheckinOnBoarding::LeadToSpot, checkinInitialConversation);
}

void CheckinOnBoarding::LeadToSpot() {
	const auto& spots = checkInManager->CheckInPoints();
	if (spots.empty()) {  // they are still on their way from the backend
		Later(0.5, &CheckinOnBoarding::LeadToSpot);
		return;
	}
	// Draws among the first two spots of the list: of five, index 0 or 1; of a single one, index
	// 0.
	const int choice = std::min(2, static_cast<int>(spots.size()));
	nearestCheckpoint = spots[static_cast<std::size_t>(engine::Random::Below(choice))];
	Pointer().Begin(nearestCheckpoint->Owner(), InteractableSprite::CheckIn, arrowOffset);
	std::vector<GuidedWay::Control> way = WayOnMap([this] { return IconOf(nearestCheckpoint.Get()); });
	WorldMapMenu::Opened.Add(this, &CheckinOnBoarding::DarkenMap);
	WorldMapMenu::Closed.Add(this, &CheckinOnBoarding::BrightenMap);
	way.push_back(Pointer().Button());
	Way().Lead(std::move(way));
	// When LeadElsewhere itself calls this, that is its last step, so the handle replaced here
	// belongs to a routine with nothing left to do.
	leading_ = Run(LeadElsewhere());
}

// The event may end while somebody is on the way, and with it its spots.
engine::Routine CheckinOnBoarding::LeadElsewhere() {
	co_await engine::Until([this] { return !nearestCheckpoint; });
	Pointer().End();
	Way().End();
	BrightenMap();
	LeadToSpot();
}

// The first time that it is open only the spots are bright, until the player chooses theirs.
void CheckinOnBoarding::DarkenMap() {
	WorldMapMenu::Opened.Remove(this, &CheckinOnBoarding::DarkenMap);
	Icon* wanted = IconOf(nearestCheckpoint.Get());
	// Without an icon to choose, or with the right one chosen already, nothing would lift the
	// darkness by a choice, so none is laid.
	if (!wanted || wanted->IsHighlighted()) return;
	wanted->OnIconHighlighted.Add(this, &CheckinOnBoarding::BrightenMap);
	dark_ = &darkness->Spawn(&WorldMapMenu::instance->map->Parent()->Owner());
	// Must follow the spawning of the darkness, or it would lie over the icons as well.
	for (const auto& spot : checkInManager->CheckInPoints()) {
		if (Icon* icon = IconOf(spot.Get())) icon->Owner().MoveToFront();
	}
}

void CheckinOnBoarding::BrightenMap() {
	if (dark_) dark_->Destroy();
}

void CheckinOnBoarding::OnFinished() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::CheckinSuccess, this, &CheckinOnBoarding::OnFinished);
	// Otherwise a spot that vanishes after the success would send the player off to another one.
	leading_.Stop();
	MissionTrackingUI::Instance->RemoveMissionCardData();
	LeaveMap();
	Pointer().End();
	Way().End();
	EndPhase(OnBoardingPhase::Checkin);
}

}  // namespace game
