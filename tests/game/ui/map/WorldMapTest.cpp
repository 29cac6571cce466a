/*
 * Tests the world map together with the navigation in the city, using the places, player and
 * missions that CityMapTest sets up. The tests open the map, touch it at points worked out from
 * city positions, and then check both sides: what the map shows, and where NavigationManager leads
 * the player. Tests that move the player let frames pass before they look, because icons, goals
 * and the places of names follow in later frames. The last ones check how signs and names avoid
 * each other and how icons follow the life of their objects.
 */
#include "game/ui/map/WorldMap.h"

#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "engine/ui/LocalizedText.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionTask.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MissionCardData.h"
#include "game/missions/screens/MissionCardInMap.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/missions/screens/MissionsOnMap.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/MapView.h"
#include "game/ui/map/WorldMapMenu.h"
#include "tests/game/ui/map/CityMapTest.h"

namespace game {
namespace {

// Compares only x and z, and accepts less than one unit between them. The height is left out
// because a point read from the map has none worth comparing.
MATCHER_P(IsNear, place, "") {
	*result_listener << "it is (" << arg.x << ", " << arg.z << ")";
	return glm::distance(glm::vec2(arg.x, arg.z), glm::vec2(place.x, place.z)) < 1;
}

class WorldMapTest : public CityMapTest {
protected:
	MapView& View() { return *The("view").Get<MapView>(); }
	// One finger goes down, moves in five equal steps with a frame after each, and lifts where the
	// last step ended. A way of (200, 100) gives steps of (40, 20).
	void Drag(const glm::vec2& from, const glm::vec2& way) {
		engine::Input& input = engine::Input::Current();
		input.TouchBegan(1, from);
		Frames();
		for (int i = 1; i <= 5; ++i) {
			input.TouchMoved(1, from + way * static_cast<float>(i) / 5.0f);
			Frames();
		}
		input.TouchEnded(1, from + way);
		Frames(2);
	}
};

TEST_F(WorldMapTest, OpensWhereThePlayerIsAndFollowsThem) {
	OpenMap();
	EXPECT_TRUE(Sees("Place_Home"));
	EXPECT_TRUE(Sees("Place_FoodStreet"));
	EXPECT_THAT(UnderMiddle(), IsNear(player->Position()));
	player->SetPosition({100, 0, 30});
	Frames(2);
	EXPECT_LT(glm::distance(engine::RectTransform::Of(*Map().Icons().at(player->Id()))->ScreenPosition(),
							OnScreen({100, 0, 30})),
			  1);
	// The inside of the house lies far away from the city at z -700. The icon must then stand at
	// the house's door in the city, at (9.8, -2.5), and not at the real position.
	player->SetPosition({0, 0, -700});
	Frames(2);
	EXPECT_LT(glm::distance(engine::RectTransform::Of(*Map().Icons().at(player->Id()))->ScreenPosition(),
							OnScreen({9.8f, 0, -2.5f})),
			  1)
		<< "in their house they are at home";
	EXPECT_TRUE(Tap("close"));
	EXPECT_FALSE(Sees("Place_Home"));
}

// The player of the fixture is gone before the city opens, and another one appears only later. The
// map has to open over the one handed to SetPlayer last.
TEST_F(WorldMapTest, OpensWhereSomebodyIsWhoCameLater) {
	player->Destroy();
	OpenCity();
	engine::Object& late = world.Create("Player");
	late.SetTag("Player");
	late.SetPosition({-30, 0, 12});
	Wait(0.6);
	Guide().SetPlayer(&late);
	OpenMap();
	EXPECT_THAT(UnderMiddle(), IsNear(late.Position()));
}

TEST_F(WorldMapTest, IsDraggedAndZoomedButNeverBeyondItsEdge) {
	OpenMap();
	const glm::vec3 before = UnderMiddle();
	Drag({700, 300}, {200, 100});
	// The land follows the finger, so the middle moves the opposite way. 200 by 100 pixels come
	// out as 50 by 25 units, which is four pixels to a unit at the zoom the map opens with.
	EXPECT_THAT(UnderMiddle(), IsNear(before - glm::vec3(50, 0, 25)));
	EXPECT_FALSE(Sees("chosen")) << "dragging is no tap";

	const glm::vec3 pointed(100, 0, -30);
	const glm::vec2 place = OnScreen(pointed);
	// The mouse is moved a frame before the wheel turns, so that the zoom already has its position
	// to hold on to.
	engine::Input::Current().MoveMouse(place);
	Frames();
	engine::Input::Current().TurnWheel({0, 4});
	Wait(1.5);
	EXPECT_GT(View().Zoom(), 2);
	EXPECT_LT(glm::distance(OnScreen(pointed), place), 3) << "what lies under the mouse stays there";

	for (int i = 0; i < 4; ++i) EXPECT_TRUE(Tap("zoomOut"));
	Wait(1.5);
	// Four taps are more than are needed; the zoom must stop at 1.
	EXPECT_EQ(View().Zoom(), 1);
	// Together these drags ask for 3600 by 2000 pixels. The corner of the land must stop at the
	// corner of the screen, so that no empty space shows beside it.
	for (int i = 0; i < 4; ++i) Drag({500, 300}, {900, 500});
	engine::RectTransform& land = *engine::RectTransform::Of(The("content"));
	EXPECT_NEAR(land.ToScreen({0, 0}).x, 0, 1);
	EXPECT_NEAR(land.ToScreen({0, 0}).y, 0, 1);
}

TEST_F(WorldMapTest, TwoFingersZoom) {
	OpenMap();
	engine::Input& input = engine::Input::Current();
	input.TouchBegan(1, {800, 300});
	input.TouchBegan(2, {1000, 300});
	Frames();
	for (int i = 1; i <= 10; ++i) {
		input.TouchMoved(1, {800 - 10 * i, 300});
		input.TouchMoved(2, {1000 + 10 * i, 300});
		Frames();
	}
	// The fingers start 200 pixels apart and end 400 apart, at 700 and 1100, so the zoom should
	// about double. The limits leave room for what the first moves lose.
	EXPECT_NEAR(View().Zoom(), 2, 0.25);
	input.TouchEnded(1, {700, 300});
	input.TouchEnded(2, {1100, 300});
	Frames(2);
	EXPECT_FALSE(Sees("chosen"));
}

TEST_F(WorldMapTest, ATapLeadsThePlayerToThePlace) {
	// Both languages are tried because the interface is mirrored in one of them, while a tap must
	// still hit the same point of the city.
	for (const int language : {1, 0}) {
		engine::Localization::Get().Select(language);
		OpenMap();
		EXPECT_TRUE(Tap("zoomIn"));
		Wait(1);
		const glm::vec3 place(75, 0, 10);
		engine::Pointers::Current().TapAt(OnScreen(place));
		Frames(2);
		EXPECT_TRUE(Sees("Marker"));
		EXPECT_TRUE(Sees("chosen"));
		EXPECT_THAT(Guide().PlaceOf(NavigationManager::Goal::Chosen), IsNear(place));
		EXPECT_TRUE(Guide()._targetArrow->IsActive());
		EXPECT_TRUE(Tap("forget"));
		EXPECT_FALSE(Sees("Marker"));
		EXPECT_FALSE(Guide()._targetArrow->IsActive());
		// The map has to be closed again, since OpenMap taps the button in the city in the next
		// round.
		EXPECT_TRUE(Tap("close"));
	}
}

TEST_F(WorldMapTest, APlaceIsChosenAndLetGo) {
	OpenMap();
	EXPECT_TRUE(Tap("Place_ToolShop"));
	EXPECT_EQ(TextOf("chosen"), "Tool shop");
	EXPECT_TRUE(Tap("Place_Home"));
	// Only one place can be chosen: taking Home lets go of the tool shop.
	EXPECT_EQ(Map().HighlightedIcon(), The("Place_Home").Get<Icon>());
	EXPECT_FALSE(The("Place_ToolShop").Get<Icon>()->IsHighlighted());
	EXPECT_THAT(Guide().PlaceOf(NavigationManager::Goal::Chosen), IsNear(glm::vec3(9.8f, 0, -2.5f)))
		<< "the door, not the middle of the house";
	// A second tap on the chosen place lets go of it, and the guiding ends with it.
	EXPECT_TRUE(Tap("Place_Home"));
	EXPECT_EQ(Map().HighlightedIcon(), nullptr);
	EXPECT_FALSE(Sees("chosen"));
	EXPECT_FALSE(Guide().Guides(NavigationManager::Goal::Chosen));
}

TEST_F(WorldMapTest, WhoIsLedHomeSeesTheWayUntilTheyAreInside) {
	OpenCity();
	engine::Object& wayIn = world.Create("Door");
	engine::Object& wayOut = world.Create("Door out");
	wayIn.SetPosition({11, 0, -2.5});
	wayOut.SetPosition({0, 0, -700});
	// The flag tells the two doors apart: false is the one in the street, true the one inside the
	// house. They are set before NavigateToHouse, which takes its goal from the street door.
	Guide().SetDoor(wayIn, false);
	Guide().SetDoor(wayOut, true);
	Guide().NavigateToHouse();
	EXPECT_EQ(Guide().PlaceOf(NavigationManager::Goal::Chosen), wayIn.Position()) << "not only to the kerb";
	// Standing exactly on the goal would end any other guiding. With the doors known, the way home
	// ends only once the player is at the inner door.
	player->SetPosition(Guide().PlaceOf(NavigationManager::Goal::Chosen));
	Frames(2);
	EXPECT_TRUE(Guide().Guides(NavigationManager::Goal::Chosen)) << "the door is still to be found";
	player->SetPosition(wayOut.Position());
	Frames(2);
	EXPECT_FALSE(Guide().Guides(NavigationManager::Goal::Chosen));
}

TEST_F(WorldMapTest, NothingMarksAPlaceAnyMoreOnceThePlayerIsThere) {
	// The marker in the city may not exist yet or may be inactive; both count as not marked.
	const auto isMarkedInCity = [this] {
		const engine::Object* marker = world.FindObject("MarkerInCity");
		return marker && marker->IsActive();
	};
	OpenCity();
	Guide().NavigateToHouse();
	// No doors are set in this test, so here reaching the goal is enough to end the way home.
	player->SetPosition(Guide().PlaceOf(NavigationManager::Goal::Chosen));
	Frames(2);
	EXPECT_FALSE(Guide().Guides(NavigationManager::Goal::Chosen)) << "also of those who have never opened the map";
	player->SetPosition({60, 0, 20});
	OpenMap();
	engine::Pointers::Current().TapAt(OnScreen({75, 0, 10}));
	Frames(2);
	EXPECT_TRUE(isMarkedInCity());
	// One unit from the goal counts as there. The markers in the city and on the map and the line
	// with the chosen place must all go together.
	player->SetPosition({74, 0, 10});
	Frames(2);
	EXPECT_FALSE(isMarkedInCity());
	EXPECT_FALSE(Sees("Marker"));
	EXPECT_FALSE(Sees("chosen"));

	// First a free point, which gets a marker, then a place with an icon of its own. The marker of
	// the free point mustn't stay behind.
	engine::Pointers::Current().TapAt(OnScreen({55, 0, 20}));
	EXPECT_TRUE(Tap("Place_ToolShop"));
	EXPECT_FALSE(isMarkedInCity()) << "they want to go elsewhere now";
	player->SetPosition(Guide().PlaceOf(NavigationManager::Goal::Chosen));
	Frames(2);
	EXPECT_EQ(Map().HighlightedIcon(), nullptr);
}

// The box an object covers on the screen, as two corners in pixels. Signs and names have different
// parents, so only on the screen can their boxes be compared.
engine::Box BoxOf(const engine::Object& object) {
	const engine::RectTransform& rect = *engine::RectTransform::Of(object);
	return {rect.ToScreen({0, 0}), rect.ToScreen(rect.Size())};
}

TEST_F(WorldMapTest, ANameGivesWayToWhoeverStandsThere) {
	OpenMap();
	const engine::Object& shop = The("Place_ToolShop");
	const engine::Object& name = shop.Get<Icon>()->titleText->Owner();
	ASSERT_TRUE(name.IsActive());
	const glm::vec2 usual = BoxOf(name).Middle();
	// Takes a point 60 from the shop's icon on the map and turns it back into a city position, so
	// that the player's icon lands on the name. The check with usual below makes sure that it
	// really does.
	player->SetPosition(
		Map().UIToWorldPosition(engine::RectTransform::Of(shop)->AnchoredPosition() - glm::vec2(0, 60)));
	Frames(3);
	const engine::Object& who = *Map().Icons().at(player->Id());
	EXPECT_TRUE(BoxOf(who).Has(usual));
	EXPECT_TRUE(BoxOf(who).Common(BoxOf(name)).IsEmpty());
	// Once the player is far away, the name must return to its usual place and not stay where it
	// was pushed.
	player->SetPosition({-100, 0, -100});
	Frames(3);
	EXPECT_LT(glm::distance(BoxOf(name).Middle(), usual), 1);
}

TEST_F(WorldMapTest, ANameIsNeverReadAsTheSecondLineOfAnother) {
	OpenMap();
	const engine::Object& karts = The("Place_Karts");
	player->SetPosition(
		Map().UIToWorldPosition(engine::RectTransform::Of(karts)->AnchoredPosition() - glm::vec2(0, 60)));
	Frames(3);
	const engine::Box name = BoxOf(karts.Get<Icon>()->titleText->Owner());
	engine::Box above = BoxOf(The("Place_Lobby").Get<Icon>()->titleText->Owner());
	// Widens the box of the Lobby's name by half the height of the other name. The two must not
	// only be clear of each other but keep that gap, or they would read as one text in two lines.
	above.from.y -= name.Size().y / 2;
	EXPECT_TRUE(above.Common(name).IsEmpty());
}

TEST_F(WorldMapTest, SignsOfPlacesCloseTogetherStandSideBySide) {
	engine::Content::Put(
		"template", "neighbour",
		{{"name", "Neighbour"},
		 {"PointOfIntreset", {{"_iconType", "Park"}, {"autoInit", true}, {"PointName", "Neighbour"}}}});
	OpenMap();
	const engine::Object& shop = The("Place_ToolShop");
	const glm::vec2 place = engine::RectTransform::Of(shop)->AnchoredPosition();
	// The neighbour stands exactly where the shop does, and the player 20 map units beside them,
	// so three signs want nearly the same spot.
	engine::Content::Load<engine::Template>("neighbour").Spawn(Map().UIToWorldPosition(place), {1, 0, 0, 0});
	Map().CheckIconRequests();
	player->SetPosition(Map().UIToWorldPosition(place + glm::vec2(20, 0)));
	Frames(4);
	const engine::Object& self = *Map().Icons().at(player->Id());
	const glm::vec2 own = BoxOf(self).Middle();
	EXPECT_LT(glm::distance(own, engine::RectTransform::Of(self)->ScreenPosition()), 1) << "the player's stays";
	// The list needs one pointer type, and shop is const, so the neighbour is made const as well.
	for (const engine::Object* sign : {&shop, &std::as_const(The("Neighbour"))})
		EXPECT_GT(glm::distance(BoxOf(*sign).Middle(), own), BoxOf(self).Size().x * 0.7f) << sign->Name();
	EXPECT_GT(glm::distance(BoxOf(shop).Middle(), BoxOf(The("Neighbour")).Middle()), BoxOf(shop).Size().x * 0.7f);
}

TEST_F(WorldMapTest, IconsComeAndGoWithTheirThings) {
	engine::Content::Put("template", "lost-ball",
						 {{"name", "Ball"}, {"PointOfIntreset", {{"autoInit", true}, {"PointName", "Ball"}}}});
	engine::Object& ball = engine::Content::Load<engine::Template>("lost-ball").Spawn();
	OpenMap();
	EXPECT_TRUE(Map().Icons().contains(ball.Id()));
	ball.SetActive(false);
	// No frame passes in between: hiding the object must take its icon away at once.
	EXPECT_FALSE(Map().Icons().contains(ball.Id()));
	ball.SetActive(true);
	// Shown and hidden again before requests are handled, so the request still waiting must not
	// bring the icon back.
	ball.SetActive(false);
	Map().CheckIconRequests();
	EXPECT_FALSE(Map().Icons().contains(ball.Id())) << "hidden before it was drawn";
}

TEST_F(WorldMapTest, AMissionIsFollowedFromItsIconAfterOthersHaveEnded) {
	std::vector<MissionCardData*> cards = StartMissions();
	MissionTrackingUI& tracking = *MissionTrackingUI::Instance;
	tracking.OnMissionClickedFromMap(cards[1]->mission);
	// With mission 5 gone from the list, mission 7 moves from index 2 to index 1. Its icon must
	// still lead to the third card, so the match has to be made by mission and not by position.
	std::erase(MissionsInitializer::Instance->initializedMissions, cards[0]->mission);
	Map().RemoveIcon(5);
	OpenMap();
	EXPECT_TRUE(engine::Pointers::Current().Tap(*Map().Icons().at(7)));
	EXPECT_EQ(tracking.GetCurrentSelectedMissionB(), cards[2]);
	EXPECT_EQ(engine::World::Current().Find<MissionsOnMap>()->Cards().size(), 2);
}

}  // namespace
}  // namespace game
