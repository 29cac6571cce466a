#include "game/online/cart/PhotonManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "game/core/LoadingManager.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartUIManager.h"
#include "game/online/cart/PhotonSpawnManager.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(PhotonManager);

constexpr const char* Track = "MiniGameCart";

void PhotonManager::Created() {
	Instance = this;
	Owner().KeepAcrossScenes();
	runner_ = &Owner().GetOrAdd<engine::Session>();
	runner_->SceneLoaded.Add(this, &PhotonManager::InitializePlayer);
	runner_->Ended.Add(this, [this] { Return(); });
}

void PhotonManager::InitializePlayer(const std::string& scene) {
	if (scene != Track || racing_) return;
	racing_ = true;
	// Whoever has gone left a number behind: the places on the grid go by the order.
	const auto& players = runner_->Players();
	const auto place = std::distance(players.begin(), players.find(runner_->LocalPlayer()));
	const engine::Object& start = PhotonSpawnManager::instance->GetSpawnPoint(static_cast<int>(place));
	auto& cart =
		*runner_->Spawn(cart_, start.Position(), start.Rotation(), runner_->LocalPlayer()).Get<CartPlayerObject>();
	miniGameCartCanvas->Spawn<CartUIManager>().Initialize(cart);
}

void PhotonManager::CleanUp() {
	runner_->Shutdown();
}

void PhotonManager::Return() {
	Owner().Destroy();
	if (racing_) LevelLoading::LoadingManager::Instance().LoadScenes(*city_, LevelLoading::LoadingVisual::Icon);
}

}  // namespace game::CartMiniGame
