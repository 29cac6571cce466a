#include "game/online/cart/PhotonManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartUIManager.h"
#include "game/online/cart/PhotonSpawnManager.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(PhotonManager);

void PhotonManager::Created() {
	Instance = this;
	Outing::Created();
}

void PhotonManager::Arrived() {
	// Whoever has gone left a number behind: the places on the grid go by the order.
	engine::Session& session = Runner();
	const auto& players = session.Players();
	const auto place = std::distance(players.begin(), players.find(session.LocalPlayer()));
	const engine::Object& start = PhotonSpawnManager::instance->GetSpawnPoint(static_cast<int>(place));
	auto& cart =
		*session.Spawn(cart_, start.Position(), start.Rotation(), session.LocalPlayer()).Get<CartPlayerObject>();
	miniGameCartCanvas->Spawn<CartUIManager>().Initialize(cart);
}

}  // namespace game::CartMiniGame
