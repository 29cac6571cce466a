/*
 * Lists the cars that the player owns and swaps the one standing at a garage. OpenSelectUI notes
 * which garage is meant and switches the panel on, and Enabled then draws the buttons and fits the
 * height. A click clears the parking place, has CarShop select and save the car, and closes the
 * panel. CarShop's change event comes back here to renew the picture at both garages.
 */
#include "game/economy/cars/CarSelectUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopCell.h"
#include "game/player/car/GarageStatus.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(CarSelectUI);

void CarSelectUI::Init(CarShop* shop, engine::Object* newPlayer, engine::Object* newFollower,
					   GarageStatus* garageInHouse, GarageStatus* garageOutHouse) {
	carShop = shop;
	player = newPlayer;
	follower = newFollower;
	carSpawnInHouse = garageInHouse;
	carSpawnOutHouse = garageOutHouse;
	carShop->OnCarChanged.Add(this, &CarSelectUI::ShowParkedCar);
	// The event tells of later changes, so the present car's picture is loaded by hand.
	LoadCarSprite(carShop->CurrentSelectedCar());
}

void CarSelectUI::OpenSelectUI(bool isInHouse) {
	// Without a selected car a dialog takes the place of the panel.
	if (carShop->CurrentSelectedCar().empty())
		return DialogMenuMaster::Instance->OpenDialogSingleOption("MyCars", "NoCarYet");
	inHouse = isInHouse;
	Owner().SetActive(true);
}

void CarSelectUI::Close() {
	Owner().SetActive(false);
}

void CarSelectUI::Enabled() {
	if (!carShop) return;
	DrawButtons();
	Run(FitPanel());
}

void CarSelectUI::Disabled() {
	DestroyButtons();
}

// --- the list

void CarSelectUI::DrawButtons() {
	for (int i = 0; i < static_cast<int>(carShop->Cars().size()); ++i) {
		if (!carShop->CheckIfOwned(i)) continue;
		CarShopCell& cell = buttons.Add(*cell_, &container->Owner());
		// The cell's place and the car's index differ once a car is skipped. If cars 1 and 3 are
		// owned, the cells are 0 and 1, while their clicks pass on 1 and 3.
		cell.Show(buttons.Count() - 1, carShop->Cars()[static_cast<std::size_t>(i)].spriteAddress);
		cell.TheButton().OnClick.Add(this, [this, i] { OnCarButtonClicked(i); });
		const bool isSelected = carShop->CheckIfItemEquipped(i);
		cell.SetLabel(isSelected ? "Selected" : "Select");
		if (isSelected) cell.SetColours(ownedColor, ownedTextColor);
	}
}

void CarSelectUI::DestroyButtons() {
	buttons.Clear();
}

// Higher for many cars, up to a point.
engine::Routine CarSelectUI::FitPanel() {
	constexpr float highest = 680;
	// Sizes are read after the layout of this frame, when the new cells count.
	co_await engine::EndOfFrame();
	// The height of the content plus what the panel has around its window. Content 450, panel 500
	// and window 400 need 550; content 700 would need 800 and gets 680.
	const float needed = container->Size().y + panel->Size().y - window_->Size().y;
	if (needed > panel->Size().y) panel->SetSize({panel->Size().x, std::min(needed, highest)});
}

// --- another car

void CarSelectUI::OnCarButtonClicked(int index) {
	// People leave the place before the car is put there. Saving comes after SelectCar, because it
	// sends the car that the profile then names.
	HandleOverlapWithCar();
	carShop->SelectCar(index, Garage().carSpawnPosition);
	carShop->SaveCustomData();
	Close();
}

void CarSelectUI::HandleOverlapWithCar() {
	GarageStatus& garage = Garage();
	const glm::vec3 place = garage.carSpawnPosition->Position();
	// Reading the flag also clears it, so a second choice doesn't move the same person again. The
	// two offsets keep player and follower half a unit apart.
	if (std::exchange(garage.playerInGarage, false)) MoveAside(player, place + glm::vec3(-2, 0, 0));
	if (std::exchange(garage.followerInGarage, false)) MoveAside(follower, place + glm::vec3(-2.5f, 0, 0));
}

void CarSelectUI::MoveAside(engine::Object* person, const glm::vec3& place) {
	if (!person) return;
	// The position changes while the person is inactive. Afterwards they are active, whatever they
	// were before.
	person->SetActive(false);
	person->SetPosition(place);
	person->SetActive(true);
}

void CarSelectUI::ShowParkedCar(const std::string& address, const glm::vec3&, const glm::quat&) {
	// Goes by the address passed in, since the profile still names the former car during this
	// event.
	LoadCarSprite(address);
}

void CarSelectUI::LoadCarSprite(const std::string& address) {
	const auto& cars = carShop->Cars();
	const auto car = std::find_if(cars.begin(), cars.end(), [&](const auto& one) { return one.address == address; });
	// An address that isn't in the shop's list, such as an empty one, leaves the pictures as they
	// are.
	if (car == cars.end()) return;
	carSelectSpriteHandle.Release();
	carSelectSpriteHandle = engine::LoadLater<engine::Sprite>(car->spriteAddress);
	carSelectSpriteHandle.WhenDone(this, [this](const engine::Sprite* picture) {
		// After a failed load the garages keep their former picture.
		if (!picture) return;
		for (const auto& garage : {carSpawnInHouse, carSpawnOutHouse}) {
			if (garage && garage->carImage) garage->carImage->SetSprite(*picture);
		}
	});
}

}  // namespace game
