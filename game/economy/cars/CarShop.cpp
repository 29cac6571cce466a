/*
 * Answers what the player owns, can pay for and drives, and carries out buying and selecting. The
 * list holds what is for sale, while ownership, money and the selected car live in the profile,
 * which must be set before any of these checks.
 */
#include "game/economy/cars/CarShop.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/events/GlobalEventSystem.h"
#include "rules/DataKeys.h"

namespace game {

REGISTER_COMPONENT(CarShop);

// Added at the end, so the indices of earlier cars stay valid.
void CarShop::AddCars(const std::vector<CarShopItem>& cars) {
	items.insert(items.end(), cars.begin(), cars.end());
}

// The index has to lie within Cars(), here and in the checks below, as Item takes it as it is.
bool CarShop::CheckIfOwned(int index) const {
	return PlayerDataProxy->CheckIfCarOwned(Item(index).address);
}
bool CarShop::CheckIfCanAfford(int index) const {
	return PlayerMoney() >= Item(index).price;
}
bool CarShop::CheckIfUnlocked(int index) const {
	return PlayerDataProxy->playerLevel >= Item(index).level;
}
bool CarShop::CheckIfItemEquipped(int index) const {
	return CurrentSelectedCar() == Item(index).address;
}

const std::string& CarShop::CurrentSelectedCar() const {
	return PlayerDataProxy->selectedCar;
}
int CarShop::PlayerMoney() const {
	return PlayerDataProxy->Money();
}

engine::Task<bool> CarShop::BuyItem(int index) {
	const CarShopItem item = Item(index);
	// Holds copies and references that can be tested, because the shop or the profile may be gone
	// when the grant arrives. Money and ownership change here together, and not before.
	const auto granted = [self = engine::Ref(this), player = PlayerDataProxy, item, index] {
		if (!player) return;
		player->DetuctMoney(item.price);
		player->AddCarToOwned(item.address);
		// Whoever has no other drives it, also when the dealer's was left before it was paid for.
		if (self && player->selectedCar.empty()) self->SelectCar(index, nullptr), self->SaveCustomData();
		FirebaseAnalyticsClient::LogEvent("Purchased_Car", "CarID", item.address, true);
		GlobalEventSystem::Instance->CallEvent(GEvent::CarPurchased, {.stringData = item.address});
	};
	return PlayFabController::BuyInventoryCarItem(item, granted);
}

void CarShop::SelectCar(int index, engine::Object* spawnPos) {
	const engine::Object& place = spawnPos ? *spawnPos : *spawnLocation;
	// Copied, so that the listeners' work can't change the address before it reaches the profile.
	const std::string address = Item(index).address;
	OnCarChanged(address, place.Position(), place.Rotation());
	PlayerDataProxy->selectedCar = address;
}

void CarShop::SaveCustomData() {
	// Sends the profile's value, so a new choice must go through SelectCar first.
	PlayFabController::UpdatePlayfabPlayerData(rules::PlayerDataKeys::EquipedCar, CurrentSelectedCar());
}

}  // namespace game
