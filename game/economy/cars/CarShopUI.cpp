/*
 * Runs the dealership screen from opening to purchase. OpenMenu hides the player's car and
 * activates the owner, Enabled then draws the cells and selects a car, and each selection goes
 * through OnCarButtonClicked, which renews the button, the highlight, the preview and the level
 * notice together. SelectCar acts on currentSelected, and a car that is taken leads through
 * TakeCar to CloseMenu. Cells and carsShop->Cars() share their indices, so both must keep the same
 * order.
 */
#include "game/economy/cars/CarShopUI.h"

#include "engine/camera/VirtualCamera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/Purchase.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopCell.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/ui/widgets/RotateObject.h"

namespace game {

REGISTER_COMPONENT(CarShopUI);

// --- coming and going

void CarShopUI::Created() {
	buyButton->OnClick.Add(this, [this] { SelectCar(); });
}

void CarShopUI::OpenMenu() {
	// A second call while the menu is open does nothing, so the priority raised below is matched
	// by the single step down in CloseMenu.
	if (Owner().IsActive() || !carsShop || carsShop->Cars().empty()) return;
	CameraManager::Instance()->EnableCamera(CameraIDs::CarDealership);
	if (auto* view = CameraManager::Instance()->GetCam(CameraIDs::CarDealership)) view->Priority++;
	carsShop->SetCarActive(false);
	Owner().SetActive(true);
	GlobalEventSystem::Instance->CallEvent(GEvent::CarShopOpened);
}

void CarShopUI::Enabled() {
	if (!carsShop) return;
	ClearView();
	// Whoever comes back within deleteButtonsDelay finds the old cells. Without this the deletion
	// still pending from Disabled would empty the list while it is in use.
	CancelCalls(&CarShopUI::DestroyButtons);
	if (buttons.IsEmpty()) DrawButtons();
	const auto& cars = carsShop->Cars();
	const auto asked = std::ranges::find(cars, carsShop->specifiedCar, &CarShopItem::address);
	// If no car has the address in specifiedCar, the equipped one is selected. A match in third
	// place gives index 2.
	OnCarButtonClicked(asked == cars.end() ? equipped : static_cast<int>(asked - cars.begin()));
}

void CarShopUI::CloseMenu(bool newCar) {
	if (!Owner().IsActive()) return;
	if (previewCar) previewCar->Destroy();
	// Without a new car, the one that OpenMenu hid has to be shown again.
	if (newCar)
		carsShop->SaveCustomData();
	else
		carsShop->SetCarActive(true);
	if (auto* view = CameraManager::Instance()->GetCam(CameraIDs::CarDealership)) view->Priority--;
	CameraManager::Instance()->DisableCamera(CameraIDs::CarDealership);
	Owner().SetActive(false);
	GlobalEventSystem::Instance->CallEvent(GEvent::CarShopClosed);
}

// Neither the player's fan nor the arrows over the player hide the car.
void CarShopUI::ClearView() {
	std::vector<const engine::Object*> inTheWay;
	if (const engine::Object* fan = CityPlayer::Fan()) inTheWay.push_back(fan);
	if (const NavigationManager* way = NavigationManager::Instance) {
		for (const auto& arrow : {way->_targetArrow, way->_missionArrow}) {
			if (arrow) inTheWay.push_back(arrow.Get());
		}
	}
	for (const engine::Object* object : inTheWay) {
		for (auto* part : object->GetAllInChildren<engine::MeshRenderer>(true)) {
			// Parts that were off already aren't noted, so Disabled won't switch on something that
			// was meant to be hidden.
			if (!part->IsEnabled()) continue;
			part->SetEnabled(false);
			hidden_.emplace_back(part);
		}
	}
}

void CarShopUI::Disabled() {
	// The exchange leaves hidden_ empty for the next visit, and the test passes over parts that
	// have gone in the meantime.
	for (const auto& part : std::exchange(hidden_, {})) {
		if (part) part->SetEnabled(true);
	}
	loadCarOps.Release();
	Later(deleteButtonsDelay, &CarShopUI::DestroyButtons);
}

// --- the list

void CarShopUI::DrawButtons() {
	// Stays 0, the first car, if the shop reports none as equipped.
	equipped = 0;
	for (int i = 0; i < static_cast<int>(carsShop->Cars().size()); ++i) {
		CarShopCell& cell = buttons.Add(*cell_, container);
		cell.Show(i, carsShop->Cars()[static_cast<std::size_t>(i)].spriteAddress);
		cell.TheButton().OnClick.Add(this, [this, i] { OnCarButtonClicked(i); });
		ShowPrice(i);
		if (carsShop->CheckIfItemEquipped(i)) equipped = i;
	}
	// Must point at an existing cell before OnCarButtonClicked runs, because that first takes the
	// highlight off this one.
	currentSelected = equipped;
}

void CarShopUI::DestroyButtons() {
	buttons.Clear();
}

void CarShopUI::ShowPrice(int index) {
	CarShopCell& cell = *buttons.At(index);
	if (carsShop->CheckIfOwned(index)) {
		cell.SetLabel(LocalizationKeys::Instance().Owned);
		cell.SetColours(ownedColor, ownedTextColor);
	} else {
		cell.SetPrice(carsShop->Cars()[static_cast<std::size_t>(index)].price, !carsShop->CheckIfUnlocked(index));
	}
}

void CarShopUI::HighlightButton(int index, bool on) {
	buttons.At(index)->Highlight(on);
}

// --- the car that is looked at

void CarShopUI::OnCarButtonClicked(int index) {
	UpdateBuyButton(index);
	// Off first, then on, so that a second tap on the same car leaves its cell lit.
	HighlightButton(currentSelected, false);
	currentSelected = index;
	HighlightButton(index, true);
	LoadPreview(carsShop->Cars()[static_cast<std::size_t>(index)].address);
	ShowLevel(index);
}

void CarShopUI::UpdateBuyButton(int index) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const int price = carsShop->Cars()[static_cast<std::size_t>(index)].price;
	// Ownership is asked before the price, so a free car that the player already has doesn't read
	// as free.
	if (carsShop->CheckIfOwned(index)) return buyButtonTxt->SetKey(keys.Call);
	if (price <= 0) return buyButtonTxt->SetKey(keys.FreeStore);
	// The old text may stay for a locked car, since ShowLevel hides the whole button right after.
	if (!carsShop->CheckIfUnlocked(index)) return;
	buyButtonTxt->Clear();
	buyButtonTxt->Get<engine::Label>()->SetText(StringUtilities::Price(price));
}

void CarShopUI::ShowLevel(int index) {
	// An owned car counts as reached whatever its level, and the notice and the button are never
	// shown together.
	const bool isReached = carsShop->CheckIfOwned(index) || carsShop->CheckIfUnlocked(index);
	levelRequirement->SetActive(!isReached);
	buyButton->Owner().SetActive(isReached);
	if (!isReached) levelRequiremntTxt->SetVariable("LV", carsShop->Cars()[static_cast<std::size_t>(index)].level);
}

// One that comes too late isn't shown.
void CarShopUI::LoadPreview(const std::string& car) {
	loadCarOps.Release();
	// The preview is a template of its own, found by the suffix: a car at "abc" is previewed by
	// "abc_P".
	loadCarOps = engine::LoadLater<engine::Template>(car + "_P");
	loadCarOps.WhenDone(this, [this](const engine::Template* loaded) {
		if (loaded) PreviewCar(*loaded);
	});
}

void CarShopUI::PreviewCar(const engine::Template& car) {
	if (previewCar) previewCar->Destroy();
	const engine::Object& place = *carsShop->Stage();
	previewCar = &car.Spawn(place.Position(), place.Rotation());
	turning_->SetRotationObject(previewCar);
}

// --- taking it

void CarShopUI::SelectCar() {
	if (!ConnectionValidator::Require(this, &CarShopUI::SelectCar)) return;
	const int index = currentSelected;
	// Four cases, in this order: an equipped car just closes the menu, an owned one is taken, an
	// unlocked one is bought, and a locked one does nothing.
	if (carsShop->CheckIfItemEquipped(index)) {
		carsShop->SelectCar(index, nullptr);
		CloseMenu(false);
	} else if (carsShop->CheckIfOwned(index)) {
		TakeCar(index);
	} else if (carsShop->CheckIfUnlocked(index)) {
		Run(Buy(index));
	}
}

void CarShopUI::TakeCar(int index) {
	if (!carsShop->CheckIfItemEquipped(index)) carsShop->SelectCar(index, nullptr);
	equipped = index;
	UpdateBuyButton(index);
	CloseMenu(true);
}

// The index is passed by value because currentSelected may move to another car while the purchase
// is awaited. A purchase that fails leaves the menu open and the equipped car as it was.
engine::Routine CarShopUI::Buy(int index) {
	CarShop& shop = *carsShop;
	const engine::Task<bool> purchase =
		game::Buy(shop, shop.CheckIfCanAfford(index), [&shop, index] { return shop.BuyItem(index); });
	const bool isBought = co_await purchase;
	if (!isBought) co_return;
	// TakeCar renews the buy button but not the cell, so the cell is turned to "owned" here.
	ShowPrice(index);
	TakeCar(index);
}

}  // namespace game
