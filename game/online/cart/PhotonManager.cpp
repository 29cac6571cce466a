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
	// Whoever has gone left a number behind, so the places go by the order; and all must know the same one, whoever
	// leaves while the track loads.
	Runner().SceneBegins.Add(this, [this] {
		const auto& players = Runner().Players();
		place_ = static_cast<int>(std::distance(players.begin(), players.find(Runner().LocalPlayer())));
	});
}

void PhotonManager::Arrived() {
	engine::Session& session = Runner();
	const engine::Object& start = PhotonSpawnManager::instance->GetSpawnPoint(place_);
	auto& cart =
		*session.Spawn(cart_, start.Position(), start.Rotation(), session.LocalPlayer()).Get<CartPlayerObject>();
	miniGameCartCanvas->Spawn<CartUIManager>().Initialize(cart);
}

}  // namespace game::CartMiniGame
