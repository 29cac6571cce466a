/*
 * Checks that the house seen from the street shows the furniture chosen inside. The test changes
 * the furniture through the controller, walks the player away and back to the door, and then looks
 * at the objects in the city.
 */
#include "engine/model/Model.h"
#include "engine/render/MeshRenderer.h"
#include "game/customization/house/HouseCustomizationController.h"
#include "tests/game/player/CarInTheCity.h"

namespace game {
namespace {

using HomeFromStreet = CarInTheCity;

TEST_F(HomeFromStreet, ShowsWhatStandsInTheHouse) {
	Open("");
	auto& rooms = *world.Find<HouseCustomizationController>(true);
	// The way from far to near matters: furniture is changed while the player stands elsewhere,
	// and the view is brought up to date on the approach.
	const auto lookIn = [&] {
		player->inHouse = false;
		player->Owner().SetPosition({11, 0.2f, 40});  // far from it,
		Run(3);
		player->Owner().SetPosition({11, 0.2f, -2});  // and then before its door
		Run(3);
	};
	const engine::Asset<engine::Model> sofa("LS1_4");
	rooms.ChangeHouseCustomization(rules::HouseCustomization::LS1, sofa);
	rooms.RemoveHouseCustomization(rules::HouseCustomization::LT);
	lookIn();
	engine::Object* seat = world.FindObject("City/Home from the street/LS1");
	engine::Object* lamp = world.FindObject("City/Home from the street/LT/Before");
	ASSERT_TRUE(seat);
	// The same mesh by address, so the model itself is shown and not just something under its
	// name.
	EXPECT_EQ(seat->Get<engine::MeshRenderer>()->Shape(), &sofa->mesh);
	EXPECT_TRUE(lamp) << "what lay about before there was a television";
	rooms.ChangeHouseCustomization(rules::HouseCustomization::LT, engine::Asset<engine::Model>("LT_1"));
	lookIn();
	EXPECT_FALSE(lamp->IsActive());
}

}  // namespace
}  // namespace game
