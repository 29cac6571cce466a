#pragma once

#include "game/missions/Mission.h"
#include "game/missions/MissionTask.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MissionCardData.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/ui/UIManager.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/map/WorldMapMenu.h"
#include "game/ui/navigation/NavigationManager.h"
#include "tests/game/ui/CityInterfaceTest.h"

namespace game {

// The city's interface with the places of the city and somebody who stands in it.
class CityMapTest : public CityInterfaceTest {
protected:
	void SetUp() override {
		CityInterfaceTest::SetUp();
		engine::Content::Load<engine::Template>("CityGuide").Spawn();
		engine::Content::Put("template", "walker",
							 {{"name", "Walker"},
							  {"position", {60, 0, 20}},
							  {"rotation", {0, 60, 0}},
							  {"PointOfIntreset", {{"_iconType", "Player"}, {"_dynamic", true}, {"autoInit", true}}}});
		player = &engine::Content::Load<engine::Template>("walker").Spawn();
		Guide().Init();
		Guide().SetPlayer(player);
	}
	void OpenMap() {
		if (!UIManager::Instance) OpenCity();
		EXPECT_TRUE(Tap("map"));
		Wait(2);
	}
	NavigationManager& Guide() { return *NavigationManager::Instance; }
	WorldMap& Map() { return *WorldMap::Instance; }

	// Where a point of the city is to be seen on the screen, and which one is in the middle.
	glm::vec2 OnScreen(const glm::vec3& world) {
		const engine::RectTransform& picture = Picture();
		return picture.ToScreen(picture.Size() * 0.5f + Map().WorldToUIPosition(world));
	}
	glm::vec3 UnderMiddle() {
		const engine::RectTransform& picture = Picture();
		return Map().UIToWorldPosition(picture.FromScreen({960, 540}) - picture.Size() * 0.5f);
	}
	const engine::RectTransform& Picture() { return *WorldMapMenu::instance->map; }

	// Three of them, with the ids 5, 6 and 7; gives their cards over the city.
	std::vector<MissionCardData*> StartMissions() {
		if (!UIManager::Instance) OpenCity();
		auto& running = world.Create("missions").Add<MissionsInitializer>();
		auto& tracking = world.Create("tracking").Add<MissionTrackingUI>();
		std::vector<MissionCardData*> cards;
		for (int i = 0; i < 3; ++i) {
			auto& mission = world.Create("mission").Add<Mission>();
			mission.missionID = 5 + i;
			mission.missionMapColor = static_cast<MissionColor>(i);
			MissionData data;
			data.missionName = fmt::format("CM_{}_Name", i);
			mission.missionData = std::make_shared<const MissionData>(std::move(data));
			running.initializedMissions.emplace_back(&mission);
			cards.push_back(&world.Create("card", &tracking.Owner()).Add<MissionCardData>());
			cards.back()->mission = &mission;
			cards.back()->SetEnabled(false);  // it has no texts here
			Map().DrawMissionIcon({-10 + 60 * i, 0, 40 - 40 * i}, 5 + i, IconType::Mission, mission.missionMapColor,
								  mission.Name());
		}
		return cards;
	}

	engine::Object* player = nullptr;
};

}  // namespace game
