/*
 * Sells throwable things from the shop's own list of offers and tosses them out at the spawn
 * location. The list starts from the ItemsHolder asset, and price and level are written over it
 * whenever the backend's rows are fetched. BuyItem takes payment first, then gets the object from
 * the offer's pool, throws it and tells the listeners of OnItemBought.
 */
#include "game/economy/ToolsShop.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/line/PlayFabDataManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/FirebaseAnalyticsClient.h"

namespace game {

REGISTER_ASSET(ItemsHolder);
REGISTER_COMPONENT(ToolsShop);

void ToolsShop::Created() {
	// A copy, so that new prices, additions and removals don't reach the asset.
	_equipments = itemsHolder->equipments;
	// Run once for rows that are already there; the event covers those fetched later.
	FetchItemsData();
	PlayFabDataManager::OnThrowableDataFetched.Add(this, &ToolsShop::FetchItemsData);
}

// Prices and levels are the backend's.
void ToolsShop::FetchItemsData() {
	for (const ThrowablesData& row : DataContainer::throwablesData) {
		for (Equipment& offer : _equipments) {
			// The kind's enum name has to equal the row's id. The search goes on after a match, so
			// several offers of one kind all get the price, and an offer without a row keeps its
			// own.
			if (engine::EnumName(offer.equipment) != row.itemId) continue;
			offer.Name = row.itemId;
			offer.price = row.itemPrice;
			offer.level = row.level;
		}
	}
}

PlayerData& ToolsShop::PlayerDataProxy() const {
	return PlayerData::Current();
}

bool ToolsShop::CheckIfCanAfford(int index) const {
	return PlayerDataProxy().Money() >= Offer(index).price;
}

bool ToolsShop::CheckIfUnlocked(int index) const {
	return PlayerDataProxy().playerLevel >= Offer(index).level;
}

engine::Task<bool> ToolsShop::BuyItem(int index) {
	// Copied because the list can change while the payment is awaited, which would leave a
	// reference dangling.
	const Equipment offer = Offer(index);
	// An offer at price 0 skips the backend and is handed out at once.
	if (offer.price > 0) {
		const engine::Task<bool> payment = PlayFabController::BuyThrowableItem(offer);
		const bool paid = co_await payment;
		if (!paid) co_return false;
		PlayerDataProxy().DetuctMoney(offer.price);
	}
	engine::Object& item = offer.pool->Get();
	item.SetPosition(spawnLocation->Position());
	item.SetRotation(spawnLocation->Rotation());
	// Up plus forward throws at 45 degrees. With the default multiplier of 3 the impulse is about
	// 4.24, which sets a body of 1 kg off at 4.24 m/s.
	if (auto* body = item.Get<engine::RigidBody>())
		body->AddForce((spawnLocation->Up() + spawnLocation->Forward()) * forceMultiplier, engine::ForceMode::Impulse);
	FirebaseAnalyticsClient::LogEvent(EventName::Purchased_Item,
									  {{"ItemID", std::string(engine::EnumName(offer.equipment))}}, true);
	OnItemBought(item, offer);
	co_return true;
}

void ToolsShop::RemoveEquipment(game::Equipments equipment) {
	// Searched from the back, because AddEquipment appends: the added offer goes and an earlier
	// one of the same kind stays.
	const auto last = std::ranges::find(_equipments.rbegin(), _equipments.rend(), equipment, &Equipment::equipment);
	// The base of a reverse iterator lies one past its element, hence the step. In a list of three
	// with the match at index 2, this erases index 2.
	if (last != _equipments.rend()) _equipments.erase(std::next(last).base());
}

void ToolsShop::SetSpecifytItem(bool isSpecify, game::Equipments item) {
	if (isSpecify) {
		askedFor_.push_back(item);
	} else if (const auto it = std::ranges::find(askedFor_, item); it != askedFor_.end()) {
		// Takes out a single request, so a thing that two have asked for stays asked for. After
		// asking for A and then B, dropping B brings the shop back to A, and dropping A leaves
		// None.
		askedFor_.erase(it);
	}
	isSpecifytItem = !askedFor_.empty();
	specifytItem = isSpecifytItem ? askedFor_.back() : Equipments::None;
}

}  // namespace game
