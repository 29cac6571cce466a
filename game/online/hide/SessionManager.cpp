#include "game/online/hide/SessionManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/core/LoadingManager.h"

namespace game {

REGISTER_COMPONENT(SessionManager);

void SessionManager::Created() {
	Instance = this;
	Owner().KeepAcrossScenes();
	runner_ = &Owner().GetOrAdd<engine::Session>();
	runner_->SceneLoaded.Add(this, [this] { playing_ = true; });
	runner_->Ended.Add(this, [this] { Return(); });
}

bool SessionManager::CanBegin() const {
	return runner_->IsMaster() && static_cast<int>(runner_->Players().size()) >= MinimumPlayerNumber;
}

void SessionManager::BeginGame() {
	if (!CanBegin()) return;
	runner_->CloseToNewPlayers();
	runner_->LoadScene("HideNSeek", engine::Scenes::Mode::Alone);
}

void SessionManager::LeaveRoom() {
	runner_->Shutdown();
}

void SessionManager::Return() {
	Owner().Destroy();
	if (playing_) LevelLoading::LoadingManager::Instance().LoadScenes(*city_, LevelLoading::LoadingVisual::Icon);
}

}  // namespace game
